/*
 * Lists by month the students who were placed in a class, and exports them. Each page of the reply
 * passes through filled before the list groups it under month headers, and a tapped row opens the
 * class record of its stream. There are no filters, so load passes on nothing but the cursor.
 */
import { useNavigation } from '@react-navigation/native';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { AnalysedMonth } from '../../classes/AnalysedMonth';
import { formatStart } from '../../common/CommonUtils/dateTexts';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { filled } from '../../common/list/joinGroups';
import { PagedList } from '../../common/list/PagedList';
import { useCursorMonths } from '../../common/list/usePagedList';
import { useMonthExport } from '../../common/time/useMonthExport';
import type { StudentStream } from '../../students/StudentStream';
import {
  requestStudentAddStreams,
  requestStudentAddStreamsExport,
  type StreamMonth,
} from '../MovementApi';
import { MovementRow } from './MovementRow';

/** Students who came into a class, by month. */
export default function StreamStudentAddByMonthList() {
  const navigation = useNavigation();
  // With no filters to add, the request can be handed over as it is and gets just the chosen
  // month.
  const share = useMonthExport(requestStudentAddStreamsExport);
  const list = useCursorMonths({
    load: async (cursor, loading) => {
      const { periods, ...reply } = await requestStudentAddStreams(cursor, loading);
      // Only the periods are replaced; the other fields of the reply go on to the list untouched.
      return { ...reply, periods: filled(periods) };
    },
    // The creation time is part of the id, so two records of one stream made at different times
    // stay apart.
    id: ({ stream_id, create_time }: StudentStream) => `${stream_id} ${create_time}`,
    open: ({ stream_id }) => jumpPage(navigation, 'class_record', { stream_id }),
  });
  return (
    <Page right={<HeaderButton quiet title="导出明细" onPress={share} />}>
      <PagedList {...list} header={Month} row={Added} empty="暂无数据" />
    </Page>
  );
}

/**
 * A month without a count is shown with 0.
 */
const Month = (month: { title: string }) => (
  <AnalysedMonth<StreamMonth>
    {...month}
    says={({ total_add_count = 0 }) => `新增分班${total_add_count}次`}
    analyse={(navigation, period) => jumpPage(navigation, 'student_add_stream_analysis', period)}
  />
);

/**
 * The spread hands over the student, and time and by come after it so that they win over fields of
 * the same name. The time at the foot is when the record was made, while add_time is when the
 * student joined the class. Lines whose value is missing are left out.
 */
const Added = ({ item }: { item: StudentStream }) => (
  <MovementRow {...item} time={item.create_time} by={item.op_staff?.name}>
    {!!item.class_name && <Text style={text.name}>{item.class_name}</Text>}
    {!!item.student_card_name && <Text style={text.small}>关联课卡：{item.student_card_name}</Text>}
    {!!item.add_time && (
      <Text style={text.small}>入班时间：{formatStart(item.add_time, 'YYYY-MM-DD HH:mm')}</Text>
    )}
  </MovementRow>
);
