/*
 * Lays out the hub of what reaches parents, all from a single load of the org's info. The heading,
 * the counts card and the share button are there from the start, while the invitation and the
 * sections below wait for the data. Most rows only lead to a page of their own, and several depend
 * on flags in that data. If the load fails, a retry that runs it again takes its place among them.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { openWechatService } from '../../app/NativeUtils/device';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { SideBySide } from '../../common/controls/SideBySide';
import { WithFigures } from '../../common/controls/WithFigures';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { RetryMore } from '../../common/list/RetryMore';
import { useLoad } from '../../common/load/useLoad';
import { HubCounts } from './HubCounts';
import { HubTop } from './HubTop';
import { getMiniStudentQrCode, getOrgMiniStudentInfo } from './MiniStudentApi';
import { MiniStudentShareView } from './MiniStudentShareView';
import { OfficialAccount } from './OfficialAccount';
import { useSharePoster } from './useSharePoster';

/** All that reaches parents: the mini program, notices, and what they say of the teachers. */
export default function MiniStudentManage() {
  const navigation = useNavigation();
  // The share button is drawn before the info has loaded, so share can be called with undefined.
  const share = useSharePoster(MiniStudentShareView, getMiniStudentQrCode);
  const { data, error, reload } = useLoad((loading) => getOrgMiniStudentInfo({}, loading));
  // The empty default keeps this working before the load ends and for an org without an official
  // account. Without a qrcode_url the invitation button is shown but disabled, as there would be
  // no code to share.
  const { head_img, qrcode_url } = data?.wechat_service ?? {};

  // While the counts are undefined, HubCounts draws nothing, but a count of 0 is shown. The error
  // and the data are tested separately, so a retry doesn't by itself hide sections that have data.
  // The row for 家长端功能配置 needs can_manage_org_setting, the one for 点评老师详情 needs
  // have_teacher_rating, and the offer to change to an account of one's own goes away once
  // self_wechat_service is set. A missing wechat_massed_count reads as 已群发0.
  return (
    <Page title="">
      <Scroll>
        <HubTop title="家长端" note="家长在微信中打开小程序登录" />
        <Card>
          <HubCounts
            counts={{ 使用家长数: data?.student_agent_count, 已绑定学员: data?.wechat_bind_count }}
          />
          <SideBySide>
            <Button title="分享小程序" kind="secondary" onPress={() => share(data)} />
            {data && (
              <Button
                title="邀请家长绑定"
                disabled={!qrcode_url}
                onPress={() =>
                  jumpPage(navigation, 'wechat_notice_share', { head_img, qrcode_url })
                }
              />
            )}
          </SideBySide>
        </Card>
        {error && <RetryMore onPress={() => reload()} />}
        {data && (
          <>
            {data.view_config?.can_manage_org_setting && (
              <Rows>
                <ListRow
                  title="家长端功能配置"
                  onPress={() => jumpPage(navigation, 'mini_student_config')}
                />
              </Rows>
            )}
            <OfficialAccount info={data} />
            {!data.self_wechat_service && (
              <View style={styles.own}>
                <FormNote onPress={() => openWechatService()}>
                  变更为自己的公众号，<Text style={styles.link}>联系专属客服</Text>
                </FormNote>
              </View>
            )}
            <Rows>
              <ListRow
                title="微信群发"
                value={
                  <WithFigures style={styles.sent} figure={text.amount}>
                    {`已群发${data.wechat_massed_count ?? 0}`}
                  </WithFigures>
                }
                onPress={() => jumpPage(navigation, 'wechat_notify_list')}
              />
              {data.have_teacher_rating && (
                <ListRow
                  title="点评老师详情"
                  onPress={() => jumpPage(navigation, 'teacher_rating_list')}
                />
              )}
            </Rows>
          </>
        )}
      </Scroll>
    </Page>
  );
}

/**
 * The negative margin draws the note up towards the official account it speaks of. In sent, color
 * has to follow the spread, or a color in text.body would win.
 */
const styles = StyleSheet.create({
  own: { marginTop: -10, marginBottom: 4 },
  link: { color: color.blue },
  sent: { ...text.body, color: color.ink2 },
});
