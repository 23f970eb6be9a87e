/*
 * Loads what an order still needs after payment and turns the reply into a column of cards, each
 * shown just when the reply gives reason for it. Cards and goods come from lists in the reply,
 * while the receipt, the notice and the face card depend on flags in view_config. Most steps lead
 * to other pages with the order or student id; sending the notice happens here and is remembered
 * in local state. Opening the page also tells the rest of the app that a payment took place.
 */
import { useNavigation } from '@react-navigation/native';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { emit } from '../../app/events';
import { color, icon, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { ActionChip } from '../../common/controls/ActionChip';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { SideBySide } from '../../common/controls/SideBySide';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  getStudentOrdersAllocateClassInfo,
  studentOrdersSendWechatNotify,
} from '../../orders/StudentOrderApi';
import { BoughtCard } from './BoughtCard';
import { BoughtSundries } from './BoughtSundries';

interface Props {
  student_order_id: number;
  /** The payment that was just collected; without it the order was paid as it was made. */
  client_sn?: string;
}

/** What is left to do once an order is paid: classes, contracts, goods, receipt, notice, face. */
export default function StudentOrderPaySuccess({ student_order_id, client_sn }: Props) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  // Lives as long as the page does and isn't read from the server, so a page opened anew offers to
  // send again.
  const [isSent, setIsSent] = useState(false);
  // The whole page hangs on this one request; the header button stands outside Loaded and so
  // doesn't wait for it.
  const load = useLoad((loading) =>
    getStudentOrdersAllocateClassInfo({ student_order_id }, loading),
  );
  // The empty dependency list makes this run on mount, not again after a refresh or after the
  // notice is sent. It doesn't wait for the load either. The void matters: React takes what an
  // effect returns as its cleanup, and the result of emit must not end up there.
  useEffect(() => void emit('student_wallet_recharge_success'), []);

  // The order of steps counts: if the request throws, the two lines after it are skipped, so the
  // button stays and the notice can be sent again.
  const notify = useSubmit(async () => {
    await studentOrdersSendWechatNotify({ student_order_id });
    setIsSent(true);
    toast('发送成功');
  });
  // Without a client_sn the spread adds nothing, so the key is left out of the parameters instead
  // of being passed as undefined. The same value decides whether the button speaks of a payment
  // voucher or a receipt.
  const print = () =>
    jumpPage(navigation, 'printer_index', { student_order_id, ...(client_sn && { client_sn }) });

  return (
    <Page right={<HeaderButton plain title="完成" onPress={goBack} />}>
      <Loaded {...load}>
        {({ allocate_infos = [], sundry_items = [], student, face_info, ...order }) => {
          // A missing view_config becomes an empty object, so each flag reads as undefined and the
          // receipt button, the notice and the face card stay hidden, while cards and goods still
          // show.
          const { print_order_receipt, ...config } = order.view_config ?? {};
          // A student without a registered face has no update_time, and the card then invites to
          // take a photo instead of giving a date.
          const { update_time } = face_info ?? {};
          return (
            <Scroll pull={load.pull} refreshing={load.refreshing}>
              <View style={styles.top}>
                <CircleCheck {...icon.picture} color={color.blue} />
                <Text style={text.title}>{order.is_move_out_order ? '转课成功' : '报名成功'}</Text>
                <View style={styles.buttons}>
                  <SideBySide>
                    <Button kind="secondary" title="订单详情" onPress={goBack} />
                    {print_order_receipt && (
                      <Button
                        kind="secondary"
                        title={client_sn ? '打印支付凭证' : '打印小票'}
                        onPress={print}
                      />
                    )}
                  </SideBySide>
                </View>
              </View>
              {allocate_infos.length > 0 && (
                <Rows>
                  {allocate_infos.map((info) => (
                    <BoughtCard key={info.student_order_item_id} info={info} student={student} />
                  ))}
                </Rows>
              )}
              {sundry_items.length > 0 && (
                <BoughtSundries
                  items={sundry_items}
                  onReceive={() => jumpPage(navigation, 'received_sundries', { student_order_id })}
                />
              )}
              {config.send_wechat_notify && (
                <Card
                  title="发送微信通知"
                  right={
                    isSent ? (
                      <Text style={text.small}>已发送</Text>
                    ) : (
                      <ActionChip title="发送" onPress={notify} />
                    )
                  }
                >
                  <Text style={text.small}>将此报名订单信息发送给家长，可代替纸质小票</Text>
                </Card>
              )}
              {config.have_face_recognition && student && (
                <Card
                  title="人脸库"
                  onPress={() =>
                    jumpPage(navigation, 'upload_face_photo', {
                      student_id: student.id,
                      student_name: student.name,
                    })
                  }
                >
                  <Text style={text.small}>
                    {update_time
                      ? `于${formatTime(update_time, 'YYYY年MM月DD日')}注册`
                      : '暂未采集此学员人脸，点击前往采集'}
                  </Text>
                </Card>
              )}
            </Scroll>
          );
        }}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  top: { paddingHorizontal: 12, paddingBottom: 24, gap: 12, alignItems: 'center' },
  buttons: { alignSelf: 'stretch', marginTop: 8 },
});
