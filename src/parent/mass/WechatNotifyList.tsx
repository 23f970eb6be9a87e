/*
 * Lists the messages sent to parents page by page, with a button that starts a new one. Tapping a
 * row opens its detail page by id. Pages that change a message don't touch this list directly:
 * they emit `refreshWechatNotifyList`, and the list reloads itself on that event.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet, View } from 'react-native';
import { useEvent } from '../../app/events';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { FloatingButton } from '../../common/controls/FloatingButton';
import { Tag } from '../../common/controls/Tag';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import type { WechatMass } from './WechatMass';
import { getOrgWechatMasses } from './WechatMassApi';

/** What parents were written in WeChat, newest first. */
export default function WechatNotifyList() {
  const navigation = useNavigation();
  const list = usePagedList({
    load: getOrgWechatMasses,
    // A reply without `wechat_masses` counts as an empty page.
    rows: ({ wechat_masses = [] }) => wechat_masses,
    id: (row: WechatMass) => row.id,
    open: ({ id }) => jumpPage(navigation, 'wechat_mass_detail', { wechat_mass_id: id }),
  });
  useEvent('refreshWechatNotifyList', () => void list.reload(undefined, false));
  return (
    <Page title="群发记录">
      <PagedList {...list} apart row={MassRow} floating empty="暂无数据" />
      <FloatingButton
        icon={Plus}
        title="新建群发"
        onPress={() => jumpPage(navigation, 'wechat_mass_create_edit')}
      />
    </Page>
  );
}

const PATTERN = 'YYYY-MM-DD HH:mm:ss';

/** When it was written, and when it goes out if that is later. */
function timesOf({ create_time, send_time }: WechatMass) {
  if (!create_time) return '';
  // A missing or zero send_time, or one equal to create_time, means there was no delay, so just
  // the creation time is shown.
  const isLater = send_time && send_time !== create_time;
  const later = isLater ? `（延迟发送于${formatTime(send_time, PATTERN)}）` : '';
  return `创建时间：${formatTime(create_time, PATTERN)}${later}`;
}

/**
 * Deletion takes precedence over waiting: a message deleted before it was ever sent shows 已删除 and
 * not 待发送. A message that has first_send and isn't deleted shows neither.
 */
function MassRow({ item }: { item: WechatMass }) {
  const { content, range_desc, op_user, deleted } = item;
  // Absent parts come out as undefined or an empty string and are skipped when drawn. The text
  // itself is the React key, which stays unique because each part begins with a different label.
  const notes = [
    range_desc && `范围：${range_desc}`,
    timesOf(item),
    op_user && `发布者：${getUserNameStr(op_user)}`,
  ];
  return (
    <View style={styles.row}>
      <View style={styles.top}>
        <Text style={styles.content} numberOfLines={2}>
          {content}
        </Text>
        {deleted ? (
          <Tag tone="grey" title="已删除" />
        ) : (
          !item.first_send && <Text style={styles.waiting}>待发送</Text>
        )}
      </View>
      {notes.map(
        (note) =>
          !!note && (
            <Text key={note} style={text.small}>
              {note}
            </Text>
          ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 4 },
  top: { gap: 12, flexDirection: 'row', alignItems: 'flex-start' },
  content: { ...text.name, flex: 1 },
  waiting: { ...text.state, lineHeight: 24, color: color.amber },
});
