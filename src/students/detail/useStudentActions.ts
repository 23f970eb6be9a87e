/*
 * Gathers what can be done with a whole student into a menu, plus the way back from a pause. The
 * page asks hasMenu whether to show its button and then calls openMenu, and both go through
 * entriesOf, so the button cannot appear over an empty menu. Actions that change the student in
 * place reload the page, erasing leaves it, and several others just open a page of their own.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage, useGoBack } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import { ask, askWhich } from '../../common/ask';
import { chooseAction } from '../../common/choose';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { useEditRecord } from '../form/useEditRecord';
import {
  requestDeleteStudent,
  requestStudentDeleteInfo,
  requestTerminalStudent,
} from '../StudentApi/record';
import type { StudentDetailInfo, StudentOperation } from '../StudentDetailInfo';
import { SelMigrateOrgsModal } from '../share/SelMigrateOrgsModal';
import { useInviteParents } from '../share/useInviteParents';
import { useResume } from '../useResume';
import { EraseStudentModal } from './EraseStudentModal';

/**
 * These labels are more than text: ERASE also tells the menu which entry is destructive, and the
 * answers of askToErase are compared with FORMER and GO_ON.
 */
const ERASE = '抹除学员数据';
const FORMER = '转为历史学员';
const GO_ON = '继续抹除';

/** Students of today had better be kept as former ones. */
const askToErase = () =>
  askWhich('抹除学员数据会导致数据清空。推荐继续保留学员信息，转为历史学员', [FORMER, GO_ON], {
    destructive: GO_ON,
  });

interface Loaded {
  reload: () => void;
  /**
   * Handed to the edit form's hook, which gets this function and not the detail already on screen.
   */
  latest: () => Promise<StudentDetailInfo | undefined>;
}

/** What can be done with a student as a whole. */
export function useStudentActions({ reload, latest }: Loaded) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();
  const invite = useInviteParents('将要分享的二维码只能用于绑定当前学员,不要群发给其他家长');
  const edit = useEditRecord(latest);
  const resume = useResume(reload);

  // The reload waits for the request, so a request that fails skips it. Asks nothing itself; its
  // callers must have got consent first.
  async function finish(student_id: number) {
    await requestTerminalStudent({ student_id });
    reload();
  }
  // Takes two consents before anything is deleted: first a question that depends on the student's
  // status, then a sheet with the counts of what will go.
  async function erase({ student }: StudentDetailInfo) {
    const { id: student_id, new_status } = student;
    if (new_status === 'in_progress') {
      const answer = await askToErase();
      if (answer === FORMER) await finish(student_id);
      // Ends here after FORMER, when finish has already run, and equally when the question was
      // dismissed. GO_ON alone leads further.
      if (answer !== GO_ON) return;
    } else if (!(await ask('是否确认抹除此学员数据？', { destructive: true }))) return;
    // Fetched before the sheet opens, because the sheet is given these counts to show.
    const counts = await requestStudentDeleteInfo({ student_id });
    if (!(await openModal(EraseStudentModal, counts))) return;
    await requestDeleteStudent({ student_id });
    // The student no longer exists, so the page is left and not reloaded.
    goBack();
  }
  async function migrate(student_id: number) {
    const org = await openModal(SelMigrateOrgsModal);
    // Closing the sheet without a choice leaves everything as it was.
    if (org) {
      const params = { student_id, migrate_to_org_id: org.id };
      jumpPage(navigation, 'migrate_org_detail', params);
    }
  }
  async function askToFinish(student_id: number) {
    const question = '转为历史后，学员将从所有班级退班。确定执行此操作？';
    if (await ask(question)) await finish(student_id);
  }

  /** The menu's entries in its order, each with what switches it on. */
  function entriesOf(detail: StudentDetailInfo) {
    // A missing view_config counts as no permission at all and yields an empty menu.
    const { student, view_config = {}, read_only } = detail;
    const { id: student_id, name } = student;
    const entries: [StudentOperation, string, () => unknown][] = [
      ['edit_student', '编辑', edit],
      ['to_history', `结业（${FORMER}）`, () => askToFinish(student_id)],
      ['to_pause', '办理休学', () => jumpPage(navigation, 'student_apply_pause', { student_id })],
      ['show_migrate', '转校', () => migrate(student_id)],
      ['merge_to', '合并学员...', () => jumpPage(navigation, 'student_merge', { student_id })],
      ['personal_bind_qrcode', `邀请「${name}」的家长绑定`, () => invite(student)],
      ['delete_student', ERASE, () => erase(detail)],
    ];
    // Each entry needs its own flag, and read_only removes them all whatever the flags say.
    return entries.filter(([flag]) => view_config[flag] && !read_only);
  }

  return {
    hasMenu: (detail: StudentDetailInfo) => entriesOf(detail).length > 0,
    openMenu: useOneAtATime(async (detail: StudentDetailInfo) => {
      // The names become the keys of an object, so two entries with the same name would merge into
      // one. Their order survives, as text keys keep the order of insertion.
      const entries = entriesOf(detail).map(([, name, act]) => [name, act]);
      await chooseAction(Object.fromEntries(entries), { destructive: ERASE });
    }),
    resume: ({ student, student_pause }: StudentDetailInfo) =>
      resume(student.id, student_pause?.pause_time),
  };
}
