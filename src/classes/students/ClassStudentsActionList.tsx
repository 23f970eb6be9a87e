/*
 * Pages through the moves of students in one class and draws each with its title, times, note and
 * operator. The loader wraps every action in a `Step` that carries its position over all pages,
 * and the list uses that position as the id. `StepRow` then unwraps the action and leaves out the
 * lines it has no data for.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { dateFormattingMethod, formatStart } from '../../common/CommonUtils/dateTexts';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { type ClassMove, getClassStudentsActionList } from '../MembershipApi';

interface Step {
  action: ClassMove;
  /** Its place in the list: steps have no ids. */
  place: number;
}

/** Who joined a class, changed class or quit, and who saw to it. */
export default function ClassStudentsActionList({ class_id = 0 }: { class_id?: number }) {
  const steps = usePagedList({
    load: async (paging, loading) => {
      const asked = { ...paging, class_ids: `${class_id}` };
      const { list = [] } = await getClassStudentsActionList(asked, loading);
      // With a `cpp` of 40, the page with `pn` 1 starts at place 40 and its third row gets 42, so
      // places do not repeat from page to page.
      const before = paging.pn * paging.cpp;
      return list.map(({ action }, index): Step => ({ action, place: before + index }));
    },
    rows: (reply) => reply,
    id: ({ place }) => place,
    size: 40,
  });
  return (
    <Page>
      <PagedList {...steps} row={StepRow} empty="暂无分班/转班/退班记录" />
    </Page>
  );
}

/**
 * A type that is missing here is labelled "操作时间" by `StepRow`.
 */
const LABELS: Record<string, string> = {
  add: '加入时间',
  'move-out': '转出时间',
  'move-in': '转入时间',
  quit: '退班时间',
};

/**
 * The time of creation appears only where it differs from that of the action, so a step recorded
 * as it happened does not show one moment twice.
 */
const StepRow = ({ item: { action: item } }: { item: Step }) => (
  <View style={styles.row}>
    <Text style={text.name}>{item.title}</Text>
    {!!item.action_time && (
      <Text style={text.small}>
        {LABELS[item.type] ?? '操作时间'}：{formatStart(item.action_time, 'YYYY-MM-DD HH:mm:ss')}
      </Text>
    )}
    {!!item.note && <Text style={text.small}>备注：{item.note}</Text>}
    {!!item.op_user?.name && <Text style={text.small}>操作人：{item.op_user.name}</Text>}
    {!!item.create_time && item.create_time !== item.action_time && (
      <Text style={text.caption}>{dateFormattingMethod(item.create_time)}</Text>
    )}
  </View>
);

const styles = StyleSheet.create({ row: { gap: 4 } });
