/*
 * Lists the lessons of one class that add up to a teacher's figure for a metric. The params give
 * the query, the title and the line above the list; the reply's rows are read under the metric's
 * key and drawn by Lesson, which leaves the wording of the figure to valueText. A tap leads on to
 * the lesson itself.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { color, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime, getWeekStr } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { Phrases } from '../../common/controls/Phrases';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import { type OfTeacher, queryOf } from './OfTeacher';
import { metricOf, type PerfKey, shownValue } from './PerfMetric';
import { getTeacherPerfStaticsByLesson, type PerfLessonRow } from './TeacherPerformanceApi';

interface Params extends OfTeacher {
  class_id: number;
  class_name?: string;
}

interface Row extends PerfLessonRow {
  metric?: PerfKey;
}

/** The lessons of a class that make up what a teacher comes to. */
export default function PerfTeacherStaticsByLesson(given: Params) {
  const { perf_type, perf_title = '', teacher_name = '', class_name = '' } = given;
  const navigation = useNavigation();
  const list = useWholeList({
    load: (loading) => {
      // Params adds class_id to what a teacher's query is made of, so it is put in here beside
      // what queryOf gives.
      const query = { ...queryOf(given), class_id: given.class_id };
      return getTeacherPerfStaticsByLesson(perf_type, query, loading);
    },
    // Lesson stands outside the page and can't see perf_type, so each row takes it along as its
    // metric.
    rows: (reply) =>
      (reply[metricOf(perf_type).key] ?? []).map((row): Row => ({ ...row, metric: perf_type })),
    id: ({ lesson }) => lesson.id,
    open: ({ lesson }) => jumpPage(navigation, 'lesson_detail', { lesson_id: lesson.id }),
  });
  return (
    <Page title={`${perf_title}分班统计`}>
      <PagedList
        {...list}
        row={Lesson}
        top={
          <Text style={styles.what}>
            {`${teacher_name}老师于“${class_name}”的${perf_title}明细`}
          </Text>
        }
        empty="暂无课节"
      />
    </Page>
  );
}

/**
 * Lesson and metric are taken out of the item; what is left holds the figures that valueText
 * reads.
 */
function Lesson({ item: { lesson, metric, ...row } }: { item: Row }) {
  const { start_time, end_time, teacher_name } = lesson;
  const day = formatTime(start_time, 'YYYY年MM月DD日');
  // start_time counts seconds, hence dayjs.unix; day() gives 0 for Sunday up to 6 for Saturday.
  const week = getWeekStr(dayjs.unix(start_time).day());
  const value = valueText(metric, row);
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Phrases
          of={[
            `${day}(周${week})`,
            `${formatTime(start_time, 'HH:mm')} - ${formatTime(end_time, 'HH:mm')}`,
          ]}
          look={text.bodyName}
        />
        {!!teacher_name && <Text style={text.small}>{teacher_name}</Text>}
        {!!value && <Text style={styles.value}>{value}</Text>}
      </View>
      <Text style={text.amount}>
        {lesson.signed_count}/{lesson.student_count}
      </Text>
    </View>
  );
}

/**
 * Words the figure of one lesson. For teach_count it is empty, and Lesson then draws no line at
 * all. A key such as consume_amount begins with "consume", so its value and unit follow 共消耗; other
 * metrics show value and unit alone. The key may be undefined, so the tests go by the key of the
 * metric that metricOf returns.
 */
function valueText(key: PerfKey | undefined, row: Omit<PerfLessonRow, 'lesson'>) {
  const metric = metricOf(key);
  if (metric.key === 'teach_count') return ''; // one each
  const value = `${shownValue(metric, row)}${metric.unit}`;
  return metric.key.startsWith('consume') ? `共消耗${value}` : value;
}

const styles = StyleSheet.create({
  what: { ...text.small, paddingTop: 8, paddingBottom: 8, paddingHorizontal: space.text },
  row: { gap: 12, flexDirection: 'row' },
  texts: { flex: 1, gap: 4 },
  value: { ...text.state, color: color.blue },
});
