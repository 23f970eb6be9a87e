/*
 * Lists the make-ups month by month, with filters, an export and a button to arrange more. The
 * query is held by the list: the chip and the filter panel both change it through reload, and the
 * export reads the same query. Its teacher is an object with a name for display, which paramsOf
 * turns into an id before a request is sent.
 */
import { useNavigation } from '@react-navigation/native';
import { pickBy } from 'es-toolkit/object';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { AnalysedMonth } from '../../classes/AnalysedMonth';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { FilterBar } from '../../common/controls/FilterBar';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { filled } from '../../common/list/joinGroups';
import { PagedList } from '../../common/list/PagedList';
import { useCursorMonths } from '../../common/list/usePagedList';
import { useMonthExport } from '../../common/time/useMonthExport';
import {
  type MakeupListFilters,
  type MakeupMonth,
  type MakeupRecord,
  requestStudentMakeupsByMonth,
  requestStudentsMakeupsExport,
} from '../MakeupApi';
import { MakeupCell } from './MakeupCell';
import { type ChosenFilters, MakeupManagerFiltersView } from './MakeupManagerFiltersView';

/**
 * The sign status is set by the chip above the list and not in the panel, so it is kept apart from
 * ChosenFilters.
 */
interface Query extends ChosenFilters {
  sign_status?: MakeupListFilters['sign_status'];
}
/**
 * Undefined values are dropped, so filters that aren't set are not sent. For example, a
 * sign_status of 'not_sign' with a teacher whose id is 7 becomes sign_status 'not_sign' and
 * teacher_id 7; without the teacher only the status is left.
 */
const paramsOf = ({ teacher, ...filters }: Query): MakeupListFilters =>
  pickBy({ ...filters, teacher_id: teacher?.id }, (value) => value !== undefined);

const QUICK = [{ id: 'not_sign', name: '未签到' }] as const;

/** Where students make up what they missed, by month. */
export default function StudentMakeUpByMonthList() {
  const navigation = useNavigation();
  const openModal = useModal();
  const list = useCursorMonths({
    query: {} as Query,
    // The query comes in as an argument, so a reload asks with the filters it was just given.
    load: async (cursor, loading, query) => {
      const params = { ...cursor, ...paramsOf(query) };
      const { periods, ...reply } = await requestStudentMakeupsByMonth(params, loading);
      return { ...reply, periods: filled(periods) };
    },
    // The missed lesson is part of the id because a student may make up several misses in one
    // lesson. Without an origin lesson that part reads "undefined", which is still a usable key.
    id: ({ student, origin_lesson, lesson }: MakeupRecord) =>
      `${student.id} ${origin_lesson?.id} ${lesson.id}`,
    // This opens the lesson in which the student makes up, not the one missed.
    open: ({ student, lesson }) =>
      jumpPage(navigation, 'student_sign_detail', { lesson_id: lesson.id, student_id: student.id }),
  });
  const { query } = list;
  // The export is narrowed by the filters that the list shows at that moment.
  const share = useMonthExport((month) =>
    requestStudentsMakeupsExport({ ...month, ...paramsOf(query) }),
  );
  // The sign status is taken out before the panel opens and put back afterwards, so a reset in the
  // panel leaves the chip as it was. A dismissed panel causes no reload.
  async function filter(top: number) {
    const { sign_status, ...filters } = query;
    const chosen = await openModal(MakeupManagerFiltersView, { top, filters });
    if (chosen) list.reload({ sign_status, ...chosen });
  }
  return (
    <Page right={<HeaderButton quiet title="导出明细" onPress={share} />}>
      <FilterBar
        chips={QUICK}
        chosen={query.sign_status}
        onChange={(sign_status) => list.reload({ ...query, sign_status })}
        isFiltered={!!query.makeup_type || !!query.teacher}
        onFilter={filter}
      />
      <PagedList {...list} header={Month} row={MakeupCell} empty="暂无数据" />
      <BottomBar>
        <Button
          title="新增补课安排"
          onPress={() => jumpPage(navigation, 'select_wait_makeup_lesson_student')}
        />
      </BottomBar>
    </Page>
  );
}

/**
 * Counts that a month lacks are shown as 0.
 */
const Month = (month: { title: string }) => (
  <AnalysedMonth<MakeupMonth>
    {...month}
    says={({ total_makeup_count = 0, total_finished_makeup_count = 0 }) =>
      `共${total_makeup_count}个补课安排，${total_finished_makeup_count}个已完成`
    }
    analyse={(navigation, period) =>
      jumpPage(navigation, 'student_make_up_analysis_detail', period)
    }
  />
);
