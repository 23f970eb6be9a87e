/*
 * Shows the school's standing payment code, lets staff choose what payers must fill in, and saves
 * a printable picture of the code. The loaded setting is the one source for the code and the
 * switches, and a change replaces it with the server's reply. The picture is a second, larger
 * drawing of the same code that is laid out along with the page but kept out of sight, and saving
 * captures that view instead of the visible card.
 */
import { StyleSheet, View } from 'react-native';
import { color, layout, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { SaveAlbumModule } from '../../app/NativeUtils/modules';
import { openWebPage } from '../../app/NativeUtils/windows';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { useSubmit } from '../../common/form/useSubmit';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import { outOfSight, useCapture } from '../../common/share/useCapture';
import {
  getUnifiedCollectionCodeSetting,
  type PayerField,
  requestUpdateUnifiedCollectionCodeSetting,
} from '../../org/OrgApi/cashier';
import { PaymentCode } from '../PaymentCode';

/**
 * Gives the order and captions of the switches. Each key is also the name of a cell in the
 * setting, both when it is read and when it is sent.
 */
const FIELDS: { key: PayerField; title: string }[] = [
  { key: 'student_name', title: '学员姓名' },
  { key: 'student_mobile', title: '手机号' },
  { key: 'description', title: '购买描述' },
  { key: 'address', title: '地址' },
  { key: 'birthday', title: '生日' },
  { key: 'age', title: '年龄' },
  { key: 'sex', title: '性别' },
  { key: 'school', title: '学校' },
  { key: 'grade', title: '年级' },
];

/** The one code at the front desk by which anybody can pay, and what its payers are asked for. */
export default function UnifiedCollectionQrCode() {
  const load = useLoad(getUnifiedCollectionCodeSetting);
  // The ref belongs to the hidden poster. It is rendered together with the save button, so the
  // view exists by the time the button can be pressed. Being marked as not collapsable keeps React
  // Native from dropping the native view that the capture needs.
  const { ref, capture } = useCapture();

  // Sends just the cell that was switched, as in { age: true }. The switches read the loaded
  // setting, so one moves when the reply has come, and a failed request leaves it as it was.
  const change = useSubmit(async (key: PayerField, isOn: boolean) => {
    const fresh = await requestUpdateUnifiedCollectionCodeSetting({ cells: { [key]: isOn } });
    load.change(() => fresh);
  });
  const save = useOneAtATime(async () => {
    try {
      const picture = await capture('base64');
      // A capture that yields nothing is passed over without a message; one that throws ends in
      // the toast.
      if (picture) SaveAlbumModule.saveImageToAlbum(picture);
    } catch {
      toast('保存失败');
    }
  });

  // Without a url the page body stays empty, as there is nothing to draw, preview or save. Missing
  // cells count as switched off. The switch for the student's name is disabled, so its value can
  // be seen but not changed here.
  return (
    <Page>
      <LoadedSettings {...load}>
        {({ qr_code_url: url, unified_collection_code_setting: { cells = {} } = {} }) =>
          !!url && (
            <>
              <Scroll>
                <View style={styles.card}>
                  <Text style={styles.hint}>
                    支持支付宝、微信直接扫码付款。支付宝支持花呗支付、微信支持信用卡支付
                  </Text>
                  <PaymentCode text={url} size={200} />
                </View>
                <Rows>
                  <ListRow title="预览收款页面" onPress={() => openWebPage(url)} />
                </Rows>
                <FormNote>客户付款时需要提交的信息</FormNote>
                <Rows>
                  {FIELDS.map(({ key, title }) => (
                    <SwitchRow
                      key={key}
                      label={title}
                      isOn={!!cells[key]}
                      disabled={key === 'student_name'}
                      onChange={(isOn) => change(key, isOn)}
                    />
                  ))}
                </Rows>
              </Scroll>
              <BottomBar>
                <Button title="下载可打印的收款图片" onPress={save} />
              </BottomBar>
              <View ref={ref} style={styles.poster} collapsable={false}>
                <Text style={styles.title}>扫码付款</Text>
                <View style={styles.paper}>
                  <PaymentCode text={url} size={250} />
                </View>
                <Text style={styles.ways}>支持微信、支付宝</Text>
              </View>
            </>
          )
        }
      </LoadedSettings>
    </Page>
  );
}

/**
 * The poster has a fixed height and a code of 250 where the visible card has 200, so the saved
 * picture doesn't depend on the card's layout.
 */
const styles = StyleSheet.create({
  card: {
    ...layout.card,
    paddingVertical: 20,
    paddingHorizontal: space.inside,
    gap: 12,
    alignItems: 'center',
  },
  hint: { ...text.small, textAlign: 'center' },
  poster: {
    ...outOfSight,
    height: 655,
    paddingTop: 64,
    alignItems: 'center',
    backgroundColor: color.blue,
  },
  title: { ...text.loginTitle, color: color.card },
  paper: {
    marginTop: 24,
    marginBottom: 32,
    padding: 16,
    borderRadius: 12,
    backgroundColor: color.card,
  },
  ways: { ...text.header, color: color.card },
});
