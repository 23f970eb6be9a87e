/*
 * Describes four ways for a student from outside the class to join a lesson, all in the same three
 * steps. ask loads the student's cards or classes and lets the user pick one, tell words that pick
 * for display, and send posts all joiners in one request. Two ways send card ids, the other two
 * send students with a class. The hook only fetches the modal opener, so the function it returns
 * can be called with a lesson id outside of rendering.
 */
import { toast } from '../../app/NativeUtils/feedback';
import { useModal } from '../../app/useModal';
import type { Picked } from '../../students/choose/ChooseStudents';
import type { ChosenStudent } from '../../students/choose/ChosenStudent';
import type { Student } from '../../students/Student';
import {
  getLessonCanUseCardsWithStudent,
  getStudentsClassesForTempBind,
  requestStudentCards,
} from '../../students/StudentApi/cards';
import { SelectStudentCardModal } from '../joining/SelectStudentCardModal';
import {
  type JoinInfo,
  SelectStudentJoinLessonInfoModal,
} from '../joining/SelectStudentJoinLessonInfoModal';
import { SelectStudentOriginLessonModal } from '../joining/SelectStudentOriginLessonModal';
import {
  type Adding,
  type AddReply,
  getTempShiftLessonByClass,
  type OriginLesson,
  requestLessonAddAppointmentStudent,
  requestLessonAddTempShiftStudent,
  requestLessonAddTempStudent,
  requestLessonAddTempStudentByCard,
} from '../LessonApi/adding';

/** What a student joins a lesson with: one of their cards, or one of their classes. */
export interface Means extends JoinInfo {
  /** The lesson of that class that they leave for it. */
  origin_lesson_id?: number;
}
type Joiner = Picked<Means>;
type Asked = Pick<Student, 'id'> & Partial<Student>;

/**
 * The caller runs ask for a student first, as tell and send both read the answer that it gave.
 */
interface Way {
  /** What has to be known of each student. The user is told when they can't come. */
  ask: (student: Asked) => Promise<Means | undefined>;
  tell: (joiner: Joiner) => Pick<ChosenStudent, 'org_name' | 'note'>;
  send: (joiners: Joiner[], adding: Adding) => Promise<AddReply>;
}

/**
 * A name 年卡 with the remainder 3次 becomes 年卡（3次）; without a remainder the name stands alone.
 */
const withRemain = (name = '', remain?: string) => (remain ? `${name}（${remain}）` : name);

const tellCard: Way['tell'] = ({ student, answer }) => ({
  org_name: student.org_name,
  note: `关联课卡：${withRemain(answer.card_type?.name, answer.card_remain)}`,
});
const tellClass =
  (label: string): Way['tell'] =>
  ({ answer }) => ({
    org_name: answer.org_name,
    note: `${label}：${withRemain(answer.class?.name, answer.remain_desc)}`,
  });

/**
 * An answer without an id, or with 0, adds nothing: 5, 0 and 7 give [5, 7].
 */
const cardsOf = (joiners: Joiner[]) => joiners.flatMap(({ answer }) => answer.id || []);
/**
 * Keeps one entry per joiner in the same order, which the send of shift relies on. A class id of 0
 * is sent as undefined.
 */
const placesOf = (joiners: Joiner[]) =>
  joiners.map(({ student, answer }) => ({
    student_id: student.id,
    class_id: answer.class?.id || undefined,
  }));

/** The ways in which students who aren't in a class can come to one of its lessons. */
export function useWaysToJoin() {
  const openModal = useModal();
  return (lesson_id: number) => waysInto(lesson_id, openModal);
}

function waysInto(lesson_id: number, openModal: ReturnType<typeof useModal>) {
  // Shared by shift and byClass. It gives undefined after the toast when the student has no class;
  // accepts, if given, is handed to the modal to judge a row.
  async function askClass(
    { id: student_id }: Asked,
    title: string,
    accepts?: (row: JoinInfo) => Promise<boolean>,
  ) {
    const { classes: rows = [] } = await getStudentsClassesForTempBind({ lesson_id, student_id });
    if (rows.length) return openModal(SelectStudentJoinLessonInfoModal, { title, rows, accepts });
    toast('此学员还未分班，无法来临时上课');
  }

  const appointment: Way = {
    async ask({ id: student_id }) {
      const reply = await getLessonCanUseCardsWithStudent({ lesson_id, student_id });
      const { student_cards: rows = [] } = reply;
      const title = '选择使用的课卡';
      if (rows.length) return openModal(SelectStudentJoinLessonInfoModal, { title, rows });
      toast('此学员没有可用于约课的课卡');
    },
    tell: tellCard,
    send: (joiners, adding) =>
      requestLessonAddAppointmentStudent({ ...adding, student_card_ids: cardsOf(joiners) }),
  };

  const shift: Way = {
    async ask(student) {
      // Filled by the callback below while the classes are open, and read once one is picked, so
      // the lessons needn't be loaded twice.
      let lessons: OriginLesson[] = [];
      const from = await askClass(student, '选择学员原班级', async ({ class: of }) => {
        const params = { class_id: of?.id ?? 0, student_id: student.id };
        lessons = (await getTempShiftLessonByClass(params)).list ?? [];
        // A class without lessons is answered with false, as there would be nothing to choose from
        // in the second modal.
        if (!lessons.length) toast('近期原班级未排课');
        return lessons.length > 0;
      });
      // Without a class there is no second modal. If no lesson is picked there, the whole answer
      // is undefined, even though a class was chosen.
      const left = from && (await openModal(SelectStudentOriginLessonModal, { rows: lessons }));
      return left && { ...from, origin_lesson_id: left.id };
    },
    tell: tellClass('调课原班级'),
    send: (joiners, adding) => {
      // place and joiners[index] are the same student, because placesOf neither drops nor reorders
      // anybody.
      const students = placesOf(joiners).map((place, index) => ({
        ...place,
        origin_lesson_id: joiners[index].answer.origin_lesson_id || undefined,
      }));
      return requestLessonAddTempShiftStudent({ ...adding, students });
    },
  };

  const byClass: Way = {
    ask: (student) => askClass(student, '课耗算到学生哪个班'),
    tell: tellClass('课耗归入'),
    send: (joiners, adding) =>
      requestLessonAddTempStudent({ ...adding, students: placesOf(joiners) }),
  };

  // Unlike appointment, this asks for the student's cards with requestStudentCards and passes the
  // name on to its own modal.
  const byCard: Way = {
    async ask({ id: student_id, name: student }) {
      const { student_cards: rows = [] } = await requestStudentCards({ student_id, lesson_id });
      const title = '选择所用课卡';
      if (rows.length) return openModal(SelectStudentCardModal, { title, student, rows });
      toast('学员无可用课卡');
    },
    tell: tellCard,
    send: (joiners, adding) =>
      requestLessonAddTempStudentByCard({ ...adding, student_card_ids: cardsOf(joiners) }),
  };

  return { appointment, shift, byClass, byCard };
}
