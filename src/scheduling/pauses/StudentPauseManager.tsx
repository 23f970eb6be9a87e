/*
 * Lists pauses month by month, either those that began or those that ended, depending on `type`.
 * The flag `resumes` drawn from it goes into the list request and the export alike and also picks
 * title, header button and month header, so these cannot disagree. `useCursorMonths` feeds
 * `PagedList`, whose month headers lead on to the analysis page.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { AnalysedMonth } from '../../classes/AnalysedMonth';
import { chooseAction } from '../../common/choose';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { filled } from '../../common/list/joinGroups';
import { PagedList } from '../../common/list/PagedList';
import { useCursorMonths } from '../../common/list/usePagedList';
import { useMonthExport } from '../../common/time/useMonthExport';
import {
  type PauseMonth,
  requestPauseExport,
  requestStudentPauseList,
  type StudentPauseRow,
} from '../PauseApi';
import { StudentPauseCell } from './StudentPauseCell';

interface Props {
  /** Who came back, instead of who began to pause. */
  type?: 'cancel_pause_record';
}

/** Students who began to pause, or came back, by month. */
export default function StudentPauseManager({ type }: Props) {
  const navigation = useNavigation();
  // Any other `type`, or none, means pauses that began.
  const resumes = type === 'cancel_pause_record';
  const share = useMonthExport((month) => requestPauseExport(resumes, month));
  const list = useCursorMonths({
    // Only `periods` is changed on the way through, by `filled`; the rest of the reply is passed
    // on untouched for the paging.
    load: async (cursor, loading) => {
      const { periods, ...reply } = await requestStudentPauseList(resumes, cursor, loading);
      return { ...reply, periods: filled(periods) };
    },
    id: ({ student_pause }: StudentPauseRow) => student_pause.id,
    open: ({ student_pause: { id } }) =>
      jumpPage(navigation, 'student_pause_detail', { student_pause_id: id }),
  });

  // Offered only for pauses that began. The list of resumes has just the export, which is
  // therefore a button of its own there.
  const openMenu = () =>
    chooseAction({
      // Leads to this same page with the other `type`, stacked on top, so going back returns to
      // the pauses.
      复课记录: () => jumpPage(navigation, 'student_pause', { type: 'cancel_pause_record' }),
      休学中学员查询: () => jumpPage(navigation, 'student_pause_list'),
      导出明细: share,
    });
  return (
    <Page
      title={resumes ? '复课管理' : '休学管理'}
      right={
        resumes ? (
          <HeaderButton quiet title="导出明细" onPress={share} />
        ) : (
          <HeaderButton quiet title="更多" onPress={openMenu} />
        )
      }
    >
      <PagedList
        {...list}
        header={resumes ? ResumeMonth : PausedMonth}
        row={StudentPauseCell}
        empty="暂无数据"
      />
    </Page>
  );
}

/**
 * Stands outside the page so that it stays one and the same component over all renders; made anew
 * inside, React would mount the headers again each time. A month without a count reads 0.
 */
const PausedMonth = (month: { title: string }) => (
  <AnalysedMonth<PauseMonth>
    {...month}
    says={({ total_pause_count = 0 }) => `新增休学${total_pause_count}人次`}
    analyse={(navigation, period) =>
      jumpPage(navigation, 'student_pause_or_cancel_pause_analysis', {
        is_cancel_pause_record: false,
        ...period,
      })
    }
  />
);
/**
 * Counterpart for students who came back: it reads the other total and opens the same analysis
 * page with the flag set to true.
 */
const ResumeMonth = (month: { title: string }) => (
  <AnalysedMonth<PauseMonth>
    {...month}
    says={({ total_cancel_pause_count = 0 }) => `新增复课${total_cancel_pause_count}人次`}
    analyse={(navigation, period) =>
      jumpPage(navigation, 'student_pause_or_cancel_pause_analysis', {
        is_cancel_pause_record: true,
        ...period,
      })
    }
  />
);
