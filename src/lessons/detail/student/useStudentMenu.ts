/*
 * Turns a tap on a student into their sign page or a menu, and carries out what is picked.
 * studentMenu decides which actions are offered; each handler here sends its request inside
 * `during` and edits the roll call only after the reply. A sign or a leave may be asked back
 * about, and then goes out again with the answer. A handler that opens a page closes the search
 * first.
 */
import { useNavigation } from '@react-navigation/native';
import { pick } from 'es-toolkit/object';
import { type ApiError, QUIETLY, tellFailure } from '../../../app/api';
import { toast } from '../../../app/NativeUtils/feedback';
import { jumpPage, useIsHere } from '../../../app/navigation';
import type { Given, PageName, PageParams } from '../../../app/pageTable';
import { useModal } from '../../../app/useModal';
import { signsV2Tag } from '../../../attendance/SignApi';
import { SignDetailMakeTagModal } from '../../../attendance/SignDetailMakeTagModal';
import { SignNeedMoreInfoModal } from '../../../attendance/SignNeedMoreInfoModal';
import { ask } from '../../../common/ask';
import { usualCategory } from '../../../common/CardCategory';
import { chooseAction } from '../../../common/choose';
import { sendConfirmed } from '../../../common/load/sendConfirmed';
import type { Lesson } from '../../Lesson';
import { requestLessonCancelAppointment, requestRemoveLessonStudent } from '../../LessonApi/roster';
import { requestSignCreate } from '../../LessonApi/signing';
import type { LessonStudent, SignOutcome } from '../../LessonStudent';
import type { Mark } from '../../marks';
import { isSettled, patch, type RosterStudent, remove } from '../roster';
import type { EditedRoster } from '../useRoster';
import { type StudentAction, studentMenu } from './studentMenu';

/** What a tap on a student opens: their sign, or the menu of what can be done with them. */
export function useStudentMenu(lesson_id: number, { data, edit, during, search }: EditedRoster) {
  const navigation = useNavigation();
  const openModal = useModal();
  const isHere = useIsHere();

  function open<Name extends PageName>(name: Name, ...params: Given<PageParams<Name>>) {
    search.close(); // it would lie over the page
    jumpPage(navigation, name, ...params);
  }

  const openSign = ({ id }: LessonStudent) =>
    open('student_sign_detail', { lesson_id, student_id: id });

  const sign = ({ id, name }: LessonStudent) =>
    during(id, async () => {
      // Goes out without a confirmation first. If the reply asks back, the second function puts
      // the question, and its answer is spread into the same request, as confirm_sign: 1 is for a
      // card that is used up.
      const reply = await sendConfirmed(
        (confirmation) =>
          requestSignCreate({ lesson_id, student_id: id, ...confirmation }, QUIETLY).catch(
            tellOf(name),
          ),
        async (content) => {
          const title = '学员课卡已用完';
          if (isHere()) return openModal(SignNeedMoreInfoModal, { title, content });
          toast(`${name}未签到：${title}`); // whoever has left the roll call still hears of it
        },
      );
      // Nothing comes back when the question is given up, and the row stays as it was.
      if (!reply) return;
      // The empty tag clears an earlier 旷课 or 请假, as a student who is signed in is no longer
      // absent.
      const signed = { tag: '', signed: true, signed_or_makeuped: true } as const;
      edit(patch(id, { ...signed, ...outcomeOf(reply) }));
    });

  // A student without a use_type is asked in the usual category of the lesson's cards, so that the
  // question still has a unit to count in.
  const mark = (
    { id, name, use_type = usualCategory(data?.lesson.support_card_categories) }: LessonStudent,
    tag: Mark,
  ) =>
    during(id, async () => {
      const params = {
        lesson_id,
        student_id: id,
        tag,
        consume_free_ask_for_leave_count: 0,
      } as const;
      const reply = await sendConfirmed(
        (answer) => signsV2Tag({ ...params, ...answer }),
        (question) => openModal(SignDetailMakeTagModal, { tag, name, question, use_type }),
        Boolean,
      );
      // `signed` is left alone: a student with just a mark isn't settled, and the next tap opens
      // the menu again, where they can still be signed in.
      if (reply) edit(patch(id, { tag, ...outcomeOf(reply) }));
    });

  const takeOff = async (
    { id }: LessonStudent,
    question: string,
    send: typeof requestRemoveLessonStudent,
  ) => {
    // Asked before `during`, so a question that is given up has started nothing.
    if (!(await ask(question))) return;
    await during(id, async () => {
      await send({ lesson_id, student_id: id });
      // Comes after the request, so a student whose removal fails keeps their row.
      edit(remove(id));
    });
  };

  // Both ways start from the same list: this student, with this lesson as the one to make up for.
  function makeUp({ id }: LessonStudent) {
    const students = [{ student_id: id, lesson_ids: [lesson_id] }];
    return chooseAction({
      跟班补课: () => open('select_lesson', { students, type: 'make_up_lesson' }),
      单独补课: () => open('add_makeup_lesson', { students }),
    });
  }

  function openMenu(student: LessonStudent, lesson: Lesson) {
    // Being a Record over StudentAction, this fails to compile when an action is added there
    // without a handler here.
    const all: Record<StudentAction, () => unknown> = {
      签到: () => sign(student),
      完成补课: () => sign(student),
      标记旷课: () => mark(student, '旷课'),
      标记请假: () => mark(student, '请假'),
      '安排补课...': () => makeUp(student),
      删除此临时学员: () =>
        takeOff(student, '确定从当前课节删除此学员？', requestRemoveLessonStudent),
      取消此学员的约课: () =>
        takeOff(student, '确认将此学员移除？', requestLessonCancelAppointment),
      '更多...': () => openSign(student),
    };
    // The menu keeps the order of `actions`, not that of `all`. For a terminated card the title
    // has two lines, the name and then the reason; otherwise it is the name alone.
    const { title, actions } = studentMenu(student, lesson);
    // Named, as rows move while a teacher taps: a sign is charged, and the parents are told.
    return chooseAction(pick(all, actions), {
      title: [student.name, title].filter(Boolean).join('\n'),
    });
  }

  return (student: RosterStudent) => {
    // Taps are dropped while something is being done with the student, so nothing is sent twice,
    // and as long as the lesson isn't loaded.
    if (student.busy || !data) return;
    if (isSettled(student) || student.read_only) openSign(student);
    else openMenu(student, data.lesson);
  };
}

/** Several are signed in at once: a failure says whom it is about. */
const tellOf = (name: string) => (error: ApiError) => {
  tellFailure(error, name);
  // Thrown on after it is told, or the failure would pass for a reply that is undefined.
  throw error;
};

/**
 * Absent fields get values of their own, so the patch overwrites what an earlier sign left in the
 * row. An empty remain_desc counts as told: CardRemain asks only while it is undefined.
 */
const outcomeOf = ({ opsign_user = {}, remain_desc = '', need_renew = false }: SignOutcome) => ({
  opsign_user,
  remain_desc,
  need_renew,
});
