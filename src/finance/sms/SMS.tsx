/*
 * Shows how many SMS the school has left and leads to buying more, to past orders and to web pages
 * about their uses. The count comes from one request. On Android a further button recommends the
 * service to other schools: it fetches the link and its texts, asks where they should go and
 * passes them to the native WeChat share.
 */
import { useNavigation } from '@react-navigation/native';
import { copyText } from '../../app/NativeUtils/files';
import { ShareModule } from '../../app/NativeUtils/modules';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import { openWebPage } from '../../app/NativeUtils/windows';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { Figure, UNKNOWN } from '../../common/controls/Figure';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { useLoad } from '../../common/load/useLoad';
import { CommonShareModal } from '../../common/share/CommonShareModal';
import { getSmsCount, getSmsShareResource } from '../../org/OrgApi/sms';
import { settings } from '../../settings';

/** What they are good for, and the page that explains it. */
const USES = {
  发签到通知: 'send_sign_sms',
  '上课提醒、课节时间修改提醒等': 'send_lesson_sms',
  '学生转班、退班通知等': 'send_student_sms',
};

/** How many SMS the school can still send, and the way to more. */
export default function SMS() {
  const navigation = useNavigation();
  const openModal = useModal();
  // While there is no data the figure shows UNKNOWN, so that a count still loading isn't taken for
  // zero.
  const { data } = useLoad(getSmsCount);

  const recommend = useOneAtATime(async () => {
    // Fetched before the modal opens: if the request fails, the user isn't asked for a target that
    // nothing could be sent to.
    const { sms_share = {} } = await getSmsShareResource();
    const target = await openModal(CommonShareModal, { types: ['wx_friend', 'wx_timeline'] });
    // Without a target, nothing is shared or copied.
    if (!target) return;
    // Fields that are missing become empty texts, so the native call gets a string for each of its
    // arguments.
    const { url = '', title = '', description = '', image_url = '' } = sms_share;
    // WeChat tells its scenes apart by number, here passed as text: 1 is the timeline, 0 a chat.
    const scene = target === 'wx_timeline' ? '1' : '0';
    // The call isn't awaited, so the catch is for what it throws at once. The link then goes to
    // the clipboard, with a hint to paste it in WeChat.
    try {
      ShareModule.shareUrlToWechat(url, title, description, image_url, scene);
    } catch {
      copyText(url, '前往微信,粘贴链接进行分享');
    }
  });

  return (
    <Page
      right={
        <HeaderButton plain title="购买记录" onPress={() => jumpPage(navigation, 'sms_orders')} />
      }
    >
      <Scroll>
        <Card>
          <Figure caption="余量" value={data ? data.sms?.total_count : UNKNOWN} unit="条" />
        </Card>
        <FormNote>公费短信用于</FormNote>
        <Rows>
          {Object.entries(USES).map(([title, page]) => (
            <ListRow
              key={page}
              title={title}
              value="查看"
              onPress={() => openWebPage(`${settings.webHost}/h5_static/${page}.html`)}
            />
          ))}
        </Rows>
        <FormNote>公费短信由机构所有成员共同使用,不消耗个人短信流量</FormNote>
      </Scroll>
      <BottomBar>
        {IS_ANDROID && (
          <Button title="推荐给其他机构" note="免费得短信" kind="secondary" onPress={recommend} />
        )}
        <Button title="购买公费短信" onPress={() => jumpPage(navigation, 'buy_sms')} />
      </BottomBar>
    </Page>
  );
}
