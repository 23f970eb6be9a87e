/*
 * Shows one mass message with its actions and, once it went out with a receipt asked for, who has
 * read it and who hasn't. useWholeList loads message and students together and repeats that every
 * ten seconds, so the counts on the tabs and the rows keep up with each other. The chosen tab is
 * the list's query and decides which students are fetched. Menu, sending anew and resending come
 * from useMassActions, which works on the same list.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import { compact } from 'es-toolkit';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Inbox from 'lucide-react-native/icons/inbox';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { color, layout, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import type { PageName } from '../../app/pageTable';
import { Text } from '../../app/Text';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Tabs } from '../../common/controls/Tabs';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import { CommonStudentView } from '../../students/CommonStudentView';
import { MassMessage } from './MassMessage';
import { useMassActions } from './useMassActions';
import type { WechatMass, WechatMassStudent } from './WechatMass';
import {
  getOrgWechatMass,
  getOrgWechatMassNotReceivedStudents,
  getOrgWechatMassReceivedStudents,
} from './WechatMassApi';

/**
 * wechat_mass_id wins, and id is its default: given only { id: 7 }, both are 7. This works because
 * id comes first in the destructuring.
 */
interface Props {
  wechat_mass_id?: number;
  /** The same, as the shell's messages name it. */
  id?: number;
}

/**
 * The tabs' ids are also the names of the server's fields.
 */
type Tab = 'not_received_students' | 'received_students';

/** Parents confirm it at any time. */
const POLL = 10_000;

/** Only then is it known who has read it. */
const isFollowed = ({ feedback, first_send }: WechatMass) => !!feedback && !!first_send;

async function getStudents(id: number, tab: Tab): Promise<WechatMassStudent[]> {
  const groups =
    tab === 'received_students'
      ? (await getOrgWechatMassReceivedStudents(id)).received_students
      : (await getOrgWechatMassNotReceivedStudents(id)).not_received_students;
  // { A: [a], B: [b, c] } becomes [a, b, c], in the order of the object's keys. compact drops
  // empty entries, since each row reads the student's id; a missing answer gives an empty list.
  return compact(Object.values(groups ?? {}).flat());
}

/** A message to many parents, and who has confirmed it. */
export default function WechatMassDetail({ id = 0, wechat_mass_id = id }: Props) {
  const navigation = useNavigation();
  const backPageName = useRoute().name as PageName;
  // query is taken out as tab, and the rest goes to PagedList and useMassActions as it is.
  const { query: tab, ...list } = useWholeList({
    query: 'not_received_students' as Tab,
    load: async (loading, tab) => {
      // The message has to come first, as it tells whether there is anything to ask about
      // students. When nobody is followed, the second request is spared.
      const { wechat_mass: mass } = await getOrgWechatMass(wechat_mass_id, loading);
      return { mass, students: isFollowed(mass) ? await getStudents(wechat_mass_id, tab) : [] };
    },
    // The answer holds the message too, so the list must be told where its rows are.
    rows: ({ students }) => students,
    id: (student) => student.id,
    every: POLL,
  });
  // Until the first answer there is no message, so the page shows neither menu nor card.
  const { mass, students = [] } = list.first ?? {};
  const { openMenu, sendAgain, resend } = useMassActions(list);

  // True only with a message at hand, which is why tabs and end below can read mass without
  // checking it again.
  const followed = mass && isFollowed(mass);
  const isUnread = tab === 'not_received_students';
  // The numbers come from the message, not from the rows: only one tab's students are loaded, yet
  // both tabs need a count.
  const tabs = followed && (
    <View style={styles.tabs}>
      <Tabs
        tabs={[
          { id: 'not_received_students', name: `未读(${mass.not_received_students_count ?? 0})` },
          { id: 'received_students', name: `已读(${mass.received_students_count ?? 0})` },
        ]}
        chosen={tab}
        onChange={(other: Tab) => list.reload(other, false)}
      />
    </View>
  );
  // An empty list means opposite things on the two tabs: all have read it, or nobody has yet.
  // Resending is offered under the unread only, and not for a deleted message or somebody else's.
  const end = followed && (
    <View style={layout.column}>
      {!students.length &&
        (isUnread ? (
          <Picture icon={CircleCheck} text="学员已经全部已读" />
        ) : (
          <Picture icon={Inbox} text="暂无已读学员" />
        ))}
      {isUnread && !mass.deleted && !mass.read_only && (
        <Text style={styles.resend} role="button" onPress={() => resend(students)}>
          再次通知未读学员
        </Text>
      )}
    </View>
  );

  // A deleted message leaves one action, sending it once more; otherwise the menu opens, also from
  // 修改 on the card. open follows the spread to override what the list may bring, and || undefined
  // turns a false into a missing prop.
  return (
    <Page
      right={
        mass?.deleted ? (
          <HeaderButton plain title="再发一次" onPress={sendAgain} />
        ) : (
          mass && <IconButton icon={Ellipsis} label="更多" onPress={openMenu} />
        )
      }
    >
      <PagedList
        {...list}
        open={undefined}
        row={isUnread ? UnreadRow : ReadRow}
        textAt={72}
        pinned={tabs || undefined}
        end={end || undefined}
        top={
          mass && (
            <View style={styles.top}>
              <MassMessage
                mass={mass}
                onChange={openMenu}
                openStudents={() =>
                  jumpPage(navigation, 'select_student_alpha_list', {
                    type: 'wechat_mass_preview_students',
                    wechat_mass_id,
                    backPageName,
                  })
                }
              />
            </View>
          )
        }
      />
    </Page>
  );
}

/**
 * Both rows stand outside the page, so they keep their identity between renders and polling
 * doesn't mount them anew.
 */
const ReadRow = ({ item }: { item: WechatMassStudent }) => (
  <View style={styles.row}>
    <CommonStudentView student={item} />
  </View>
);

function UnreadRow({ item }: { item: WechatMassStudent }) {
  const { bind_wechat, resend_count } = item;
  // Not being bound to WeChat comes before the number of resends, and only an explicit false
  // counts as unbound. Otherwise 2 resends give 已重发2次, while 0 or none gives no note.
  const note = bind_wechat === false ? '未绑定微信' : !!resend_count && `已重发${resend_count}次`;
  return (
    <View style={styles.row}>
      <CommonStudentView student={item} />
      {!!note && <Text style={text.small}>{note}</Text>}
    </View>
  );
}

/**
 * The tabs need a background of their own because they are pinned while rows scroll beneath them.
 */
const styles = StyleSheet.create({
  top: { paddingTop: 8 },
  tabs: { backgroundColor: color.bg },
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  resend: {
    ...text.row,
    paddingVertical: 16,
    paddingHorizontal: space.text,
    color: color.blue,
    textAlign: 'right',
  },
});
