/*
 * Lists teachers by one metric, exports that list, and leads from a teacher to their counts by
 * class. useWholeList keeps the query, loads with it and turns the reply into rows. The filter
 * changes the query through reload, and both the export and the next page read it from the list,
 * so they cover the days on screen.
 */
import { useNavigation } from '@react-navigation/native';
import { toast } from '../../app/NativeUtils/feedback';
import { shareExportFile } from '../../app/NativeUtils/files';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import { PerfFilter, thisMonth } from './PerfFilter';
import { metricOf, type PerfKey, shownValue } from './PerfMetric';
import { PerfRow } from './PerfRow';
import {
  exportTeacherPerfStatics,
  getTeacherPerfStatics,
  type PerfTeacherRow,
} from './TeacherPerformanceApi';

interface Params {
  perf_type?: PerfKey;
  perf_title?: string;
}

/**
 * Teacher is defined outside the page and sees nothing but its item, so each row carries the
 * metric and the row it is measured against.
 */
interface Row extends PerfTeacherRow {
  metric?: PerfKey;
  best: PerfTeacherRow;
}

/** All teachers by one metric, for any days. */
export default function PerfTeacherDetail({ perf_type, perf_title = '' }: Params) {
  const navigation = useNavigation();
  // Falls back to the first metric, while the request gets perf_type as it came: opened without
  // one, the page reads its rows from teach_hour.
  const metric = metricOf(perf_type);
  const list = useWholeList({
    query: thisMonth(),
    load: (loading, query) => getTeacherPerfStatics(perf_type, query, loading),
    rows: (reply) => {
      const rows = reply[metric.key] ?? [];
      // The first row of the reply is the full measure for all of them, itself included, so the
      // order of the reply matters.
      return rows.map((row): Row => ({ ...row, metric: perf_type, best: rows[0] }));
    },
    id: ({ teacher }) => teacher.id,
    open({ teacher, ...row }) {
      // Catches a missing value as well as 0, since shownValue turns the former into 0.
      if (!shownValue(metric, row)) return toast('暂无数据');
      jumpPage(navigation, 'teacher_perf_statics_class', {
        perf_type,
        perf_title,
        ...query,
        teacher_id: teacher.id,
        teacher_name: teacher.name,
      });
    },
  });
  // open, above, uses this too. That works because it runs on a press, when the render has long
  // passed this line.
  const { query } = list;
  const exportAll = useOneAtATime(async () =>
    shareExportFile(await exportTeacherPerfStatics(perf_type, query)),
  );

  return (
    <Page
      title={`老师${perf_title}业绩统计`}
      right={<HeaderButton quiet title="导出" onPress={exportAll} />}
    >
      <PerfFilter query={query} onChange={list.reload} offers={list.first?.view_configs} />
      <PagedList {...list} row={Teacher} textAt={72} empty="暂无数据" />
    </Page>
  );
}

/**
 * A teacher at 0 gets opens as false, in keeping with open, which then shows a toast and stays on
 * the page.
 */
const Teacher = ({ item: { metric, teacher, best, ...row } }: { item: Row }) => (
  <PerfRow
    metric={metric}
    name={teacher.name}
    person={teacher}
    row={row}
    best={best}
    opens={shownValue(metricOf(metric), row) > 0}
  />
);
