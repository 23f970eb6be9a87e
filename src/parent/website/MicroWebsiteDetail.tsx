/*
 * Serves as the hub of the small website: one load of the main page feeds the visit counts, the
 * content, the stores and the trial lessons, and most of these lead on to pages of their own.
 * Sections whose data the reply lacks are left out, while the title, the counts and the card store
 * are drawn even before it arrives. Two ways out do some work first: the pictures are fetched
 * anew, and a store is opened only after a look at the payment state.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { openWechatService } from '../../app/NativeUtils/device';
import { openWebPage } from '../../app/NativeUtils/windows';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { RetryMore } from '../../common/list/RetryMore';
import { useLoad } from '../../common/load/useLoad';
import { HubCounts } from '../hub/HubCounts';
import { HubTop } from '../hub/HubTop';
import { useSharePoster } from '../hub/useSharePoster';
import { getMicroWebsitePreViewQrCode, getOrgMicroWebsiteMainPage } from './MicroWebsiteApi';
import { MicroWebsiteShareView } from './MicroWebsiteShareView';
import { StoreCard } from './StoreCard';
import { WechatPayNotOpenTipModal } from './WechatPayNotOpenTipModal';

/** The org's small website: who has been there, what it shows and what it sells. */
export default function MicroWebsiteDetail() {
  const navigation = useNavigation();
  const openModal = useModal();
  const share = useSharePoster(MicroWebsiteShareView, getMicroWebsitePreViewQrCode);
  // The loader wants its parameters first, so this wrapper puts `loading` in second place.
  const { data, error, reload, latest } = useLoad((loading) =>
    getOrgMicroWebsiteMainPage({}, loading),
  );
  // True as well while nothing is loaded. That has no effect, because the rows that look at it are
  // drawn only when their data is there.
  const canChange = !data?.read_only;
  // The empty object lets the fields be taken apart before the first reply; all of them are
  // undefined then.
  const {
    moment_count,
    trial_lesson_appointment_guide: guide,
    trial_lesson_appointment_count: wishes,
    org_micro_website: site,
  } = data ?? {};

  // The picture page saves its whole list, so starting it from old data could undo what was
  // changed elsewhere. Hence `latest()` is awaited instead of passing on `site`. If that brings no
  // website, the user stays here; a website without pictures opens with an empty list.
  async function openPictures() {
    const { org_micro_website } = (await latest()) ?? {};
    if (!org_micro_website) return;
    const { head_attachments: attachments = [] } = org_micro_website;
    jumpPage(navigation, 'micro_website_header_image', { attachments });
  }
  /** Nothing can be sold before the org takes payments in WeChat. */
  async function openStore(name: 'card_type_goods_list' | 'sundry_store_setting') {
    // Only an explicit false holds the user back. When the field is missing or the page is not
    // loaded yet, the store opens. Past this line `data` must exist, which is why the next one
    // reads it without a check.
    if (data?.wechat_pay_open !== false) return jumpPage(navigation, name);
    const { wechat_pay_apply_url: url } = data;
    // The modal learns whether there is an address to apply at; an empty one counts as none.
    const answer = await openModal(WechatPayNotOpenTipModal, { canApply: !!url });
    // Any other answer, such as none at all, leaves the user on this page. `url` is tested again
    // below because the answer alone does not prove to the type checker that it is there.
    if (answer === 'service') openWechatService();
    if (answer === 'apply' && url) openWebPage(url);
  }

  // Counts are compared with undefined instead of being tested for truth, so that a zero is still
  // shown. With no guide and `wishes` at 0, the trial section appears and its list reads "0条";
  // with neither present, the section is gone. Rows that may not be changed stay visible and
  // merely lose their `onPress`.
  return (
    <Page title="">
      <Scroll>
        <HubTop title="微官网" note="机构对外招生、营销平台" />
        <Card>
          <HubCounts
            counts={{ 今日访问: data?.today_visit_count, 本周访问: data?.week_visit_count }}
          />
          <Button title="分享小程序" onPress={() => share(data)} />
        </Card>
        {error && <RetryMore onPress={() => reload()} />}
        {site && (
          <>
            <FormNote>展示内容</FormNote>
            <Rows>
              <ListRow
                title="官网头图"
                value={`${site.head_attachments?.length ?? 0}张`}
                onPress={canChange ? openPictures : undefined}
              />
              {moment_count !== undefined && (
                <ListRow
                  title="精彩互动"
                  value={`${moment_count}条`}
                  onPress={() => jumpPage(navigation, 'org_micro_website_moments_info_list')}
                />
              )}
            </Rows>
            <View style={styles.note}>
              <FormNote>修改“师资团队、明星学员、品牌介绍”信息，请登录电脑端</FormNote>
            </View>
          </>
        )}
        <StoreCard
          title="课卡售卖"
          isOn={data?.card_sales}
          desc={data?.card_store_desc}
          onPress={() => openStore('card_type_goods_list')}
        />
        {data?.view_config?.show_sundry_store && (
          <StoreCard
            title="小商店"
            isOn={data.sundry_sales}
            desc={data.sundry_store_desc}
            onPress={() => openStore('sundry_store_setting')}
          />
        )}
        {(!!guide || wishes !== undefined) && (
          <>
            <FormNote>预约试听</FormNote>
            <Rows>
              <ListRow
                title="预约配置"
                value={guide}
                onPress={
                  canChange
                    ? () => jumpPage(navigation, 'trial_lesson_appointment_update')
                    : undefined
                }
              />
              {wishes !== undefined && (
                <ListRow
                  title="申请预约列表"
                  value={`${wishes}条`}
                  onPress={() => jumpPage(navigation, 'trial_lesson_appointment_list')}
                />
              )}
            </Rows>
          </>
        )}
        {site && (
          <Rows>
            <ListRow
              title="功能配置"
              onPress={() => jumpPage(navigation, 'micro_website_config')}
            />
          </Rows>
        )}
      </Scroll>
    </Page>
  );
}

/**
 * Pulls the note 12 closer to the rows above it.
 */
const styles = StyleSheet.create({
  note: { marginTop: -12 },
});
