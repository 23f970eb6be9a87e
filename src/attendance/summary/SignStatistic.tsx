/*
 * The page of attendance over some days: a summary, then the students of the chosen kind. Days and
 * kind sit together in the query of usePagedList, and a change of either reloads with both, so
 * figures and rows belong to the same choice. A student leads to the sheet of their lessons, and
 * the lesson picked there to its detail page.
 */
import { useNavigation } from '@react-navigation/native';
import { shareExportFile } from '../../app/NativeUtils/files';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { fetchCharts } from '../../common/chart/fetchCharts';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import type { TimeSlot } from '../../common/time/TimeSlot';
import { SignLessonListModal } from '../records/SignLessonListModal';
import {
  getNoSignedList,
  getSignStatisticInPeriod,
  requestNoSignExport,
  type SignedStudent,
  type SignKind,
  type SignStatistic as Statistic,
} from '../SignRecordApi';
import { ListedFor, SignedStudentRow } from './SignedStudentRow';
import { SignSummary } from './SignSummary';

// Runs when this module is loaded and isn't awaited, so the page may render before it is done.
fetchCharts();

interface Query {
  range: TimeSlot;
  kind: SignKind;
}
const spanOf = ({ start_time, end_time }: TimeSlot) => ({ start_ts: start_time, end_ts: end_time });

/** How the students attended on some days, and who was missing. The end isn't in them any more. */
export default function SignStatistic({ start_ts = 0, end_ts = 0 }) {
  const navigation = useNavigation();
  const openModal = useModal();
  const list = usePagedList({
    query: { range: { start_time: start_ts, end_time: end_ts }, kind: 'not_sign' } as Query,
    load: async (paging, loading, { range, kind }) => {
      const span = spanOf(range);
      // The figures cover all the days and not one page, so they are requested with page 0 only
      // and read from the first reply below. Both requests run at once, and if either fails the
      // whole load does.
      const [statistic, { students = [] }] = await Promise.all([
        paging.pn ? undefined : getSignStatisticInPeriod(span.start_ts, span.end_ts, loading),
        getNoSignedList({ ...span, type: kind, ...paging }, loading),
      ]);
      return { statistic, students };
    },
    rows: ({ students }) => students,
    id: ({ student }) => student.id,
    open: async ({ student, signs = [] }: SignedStudent) => {
      // A student without lessons gives 0 here and no sheet opens. The test below also stops when
      // the sheet gives no record back.
      const sign = signs.length && (await openModal(SignLessonListModal, { signs }));
      if (!sign) return;
      const { lesson_id } = sign.sign;
      jumpPage(navigation, 'student_sign_detail', { student_id: student.id, lesson_id });
    },
  });
  const { range, kind } = list.query;
  const statistic: Statistic | undefined = list.first?.statistic;
  // The spreadsheet follows the days but not the kind.
  const share = useOneAtATime(async () =>
    shareExportFile(await requestNoSignExport(spanOf(range))),
  );

  // The kind reaches the rows by context, as the row is handed over as a bare component. The
  // summary waits for the figures. Its hasRows looks into the groups, since a group can be there
  // and be empty.
  return (
    <Page>
      <ListedFor value={kind}>
        <PagedList
          {...list}
          headed
          textAt={72}
          top={
            statistic && (
              <SignSummary
                range={range}
                onRange={({ start_time, end_time }) =>
                  list.reload({ range: { start_time, end_time }, kind })
                }
                onExport={share}
                statistic={statistic}
                kind={kind}
                onKind={(kind) => list.reload({ range, kind })}
                hasRows={list.groups.some((group) => group.list.length > 0)}
              />
            )
          }
          row={SignedStudentRow}
          empty="暂无数据"
        />
      </ListedFor>
    </Page>
  );
}
