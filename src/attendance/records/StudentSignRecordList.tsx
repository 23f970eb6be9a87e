/*
 * The page of one student's attendance, grouped by month. The query of useMonthList is the one
 * source for the filters: the bar and the panel ask for a reload with a changed copy, and the
 * chips, the list and the spreadsheet read it from there. The first reply decides what else is
 * offered: the export button, the classes to filter by and the way to the analysis.
 */
import { useNavigation } from '@react-navigation/native';
import { shareExportFile } from '../../app/NativeUtils/files';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { FilterBar } from '../../common/controls/FilterBar';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { filled } from '../../common/list/joinGroups';
import { PagedList } from '../../common/list/PagedList';
import { useMonthList } from '../../common/list/usePagedList';
import { EXPORTED, MARKS, type MarkKey, marks } from '../../lessons/marks';
import { requestSignRecord, requestSignRecordExport, type SignMonth } from '../SignRecordApi';
import type { StudentSignRecord } from '../StudentSignRecord';
import { StudentSignRecordCell } from './StudentSignRecordCell';
import { type SignFilters, StudentSignRecordFilterModal } from './StudentSignRecordFilterModal';
import { AnalyseMonth, StudentSignRecordListHeader } from './StudentSignRecordListHeader';

interface Props {
  student_id?: number;
  student_name?: string;
  /** Unix seconds, up to the first one after it: the days that it opens with. */
  start_ts?: number;
  end_ts?: number;
}
interface Query extends SignFilters {
  status?: MarkKey;
}

const ABSENCES = marks.map((name) => ({ id: MARKS[name].key, name }));

/** The same filters as the list and the spreadsheet take them. */
const listParams = ({ status, range, classIds }: Query) => ({
  ...(range && { start_ts: range.start_time, end_ts: range.end_time }),
  ...(classIds.length && { class_ids: classIds.join() }),
  ...(status && { status }),
});
/**
 * The same filters under other names, with the status as a code from EXPORTED: 'absent' goes out
 * as 2. Spreading undefined or 0 adds no key, so a filter that isn't set is left out. Classes 3
 * and 5 go out as "3,5".
 */
const exportParams = ({ status, range, classIds }: Query) => ({
  ...(range && { start_date: range.start_time, end_date: range.end_time }),
  ...(classIds.length && { filter_class_ids: classIds.join() }),
  ...(status && { filter_sign_status: EXPORTED[status] }),
});

/** How a student attended, lesson by lesson. */
export default function StudentSignRecordList({
  student_id = 0,
  student_name = '',
  start_ts,
  end_ts,
}: Props) {
  const navigation = useNavigation();
  const openModal = useModal();
  // A range needs both ends: with one of them missing or 0 the page opens without a limit on the
  // days.
  const list = useMonthList({
    query: {
      classIds: [],
      range: start_ts && end_ts ? { start_time: start_ts, end_time: end_ts } : undefined,
    } as Query,
    // This query is the one being loaded. The one in force, read from the list below, differs from
    // it while a reload is under way and after one that failed.
    load: async (paging, loading, query) => {
      const params = { ...paging, student_id, ...listParams(query) };
      const { periods, ...reply } = await requestSignRecord(params, loading);
      return { ...reply, periods: filled(periods) };
    },
    id: ({ sign }: StudentSignRecord) => sign.lesson_id,
    open: ({ sign: { lesson_id } }) =>
      jumpPage(navigation, 'student_sign_detail', { student_id, lesson_id }),
  });
  const { query, first } = list;

  // The function becomes the value of a context, and a changed value renders all its readers
  // again, hence useStable. The month '2026-08' leads to the start of 1 August.
  const analyse = useStable(({ month }: SignMonth) =>
    jumpPage(navigation, 'student_sign_analysis', {
      student_id,
      student_name,
      start_ts: dayjs(`${month}-01`).unix(),
    }),
  );

  // The answer is laid over the query, so the status stays as it was. After a reset, range is
  // present as undefined and so overwrites the old days. Without an answer nothing is loaded
  // again.
  async function filter(top: number) {
    const { range, classIds } = query;
    const classes = first?.classes ?? [];
    const chosen = await openModal(StudentSignRecordFilterModal, { top, classes, range, classIds });
    if (chosen) list.reload({ ...query, ...chosen });
  }
  // Takes the query in force, so after a failed reload the spreadsheet still follows the filters
  // that the bar shows.
  const share = useOneAtATime(async () => {
    const params = { filter_student_ids: student_id, ...exportParams(query) };
    shareExportFile(await requestSignRecordExport(params));
  });

  // There is no export button before the first reply. The headings get the analysis through the
  // context, and undefined there takes the link away.
  return (
    <Page
      title={`${student_name}的考勤记录`}
      right={first && <HeaderButton quiet title="导出" onPress={share} />}
    >
      <FilterBar
        chips={ABSENCES}
        chosen={query.status}
        onChange={(status) => list.reload({ ...query, status })}
        isFiltered={!!query.range || query.classIds.length > 0}
        onFilter={filter}
      />
      <AnalyseMonth value={first?.view_configs?.show_sign_analysis ? analyse : undefined}>
        <PagedList
          {...list}
          header={StudentSignRecordListHeader}
          row={StudentSignRecordCell}
          empty="暂无记录"
        />
      </AnalyseMonth>
    </Page>
  );
}
