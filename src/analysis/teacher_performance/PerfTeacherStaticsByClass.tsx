/*
 * Lists one teacher's classes by a single metric, each opening the lessons behind its figure. The
 * page's params form the query and also travel on to the lesson page, so teacher and period stay
 * the same there. Rows lie in the reply under the metric's key, and a reply without that key
 * counts as an empty list.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import { type OfTeacher, queryOf } from './OfTeacher';
import { metricOf, type PerfKey } from './PerfMetric';
import { PerfRow } from './PerfRow';
import { getTeacherPerfStaticsByClass, type PerfClassRow } from './TeacherPerformanceApi';

interface Row extends PerfClassRow {
  metric?: PerfKey;
  best: PerfClassRow;
}

/** What a teacher comes to by one metric, class by class. */
export default function PerfTeacherStaticsByClass(given: OfTeacher) {
  const { perf_type, perf_title = '' } = given;
  const navigation = useNavigation();
  const list = useWholeList({
    load: (loading) => getTeacherPerfStaticsByClass(perf_type, queryOf(given), loading),
    rows: (reply) => {
      const rows = reply[metricOf(perf_type).key] ?? [];
      // Class is given nothing but its item, so the metric and the leading row travel in each row.
      // Rows come largest first, which makes rows[0] the best.
      return rows.map((row): Row => ({ ...row, metric: perf_type, best: rows[0] }));
    },
    id: (row) => row.class.id,
    open: (row) =>
      jumpPage(navigation, 'teacher_perf_statics_lesson', {
        ...given,
        class_id: row.class.id,
        class_name: row.class.name,
      }),
  });
  return (
    <Page title={`${perf_title}分班统计`}>
      <PagedList {...list} row={Class} empty="暂无班级" />
    </Page>
  );
}

const Class = ({ item }: { item: Row }) => (
  <PerfRow opens metric={item.metric} name={item.class.name} row={item} best={item.best} />
);
