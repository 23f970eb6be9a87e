/*
 * Holds the changes that can be made to one lesson, each as a function that asks what it needs,
 * sends the request and then refreshes or leaves the page. Some take the reply the caller already
 * has, while others call latest first and stop quietly when it brings nothing. Changes to the
 * classroom and the card count also ask through askRange which lessons they apply to, and a
 * dismissed question ends them before anything is sent. Times, suspension and the more complex
 * cases are handed to pages of their own.
 */
import { useNavigation } from '@react-navigation/native';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { submit } from '../../app/sender';
import { useModal } from '../../app/useModal';
import { useChangeLessonConsume } from '../../attendance/useChangeLessonConsume';
import { ask, askWhich } from '../../common/ask';
import { type CountedCategory, countedIn } from '../../common/CardCategory';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';
import { askRange } from '../askRange';
import { useChangeTeachers } from '../changes/useChangeTeachers';
import {
  requestDeleteLesson,
  requestUpdateLessonClassroom,
  requestUpdateLessonConsume,
  requestUpdateMeeting,
} from '../LessonApi/changing';
import type { LessonReply } from '../LessonApi/detail';
import { ConflictSelectClassroomModal } from '../pickers/ConflictSelectClassroomModal';
import { ConflictSelectTeacherModal } from '../pickers/ConflictSelectTeacherModal';
import { isTaken } from './roster';

export type LessonChanges = ReturnType<typeof useLessonChanges>;

interface Loaded {
  reload: () => Promise<unknown>;
  latest: () => Promise<LessonReply | undefined>;
}

/** What can be changed of a lesson, alone or with the later ones of its class. It is then loaded anew. */
export function useLessonChanges({ reload, latest }: Loaded) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();
  const changeLessonConsume = useChangeLessonConsume();
  const changeTeachers = useChangeTeachers();

  async function time() {
    // The sign-in check below decides whether the time may change, so it runs on what latest
    // brings and not on the reply on screen.
    const { lesson } = (await latest()) ?? {};
    if (!lesson) return;
    if (isTaken(lesson)) return toast('本课节已有学员签到,无法进行修改课节(可撤销签到后修改)');
    const { id: lesson_id, start_time, end_time } = lesson;
    jumpPage(navigation, 'lesson_change_time', { lesson_id, start_time, end_time });
  }

  async function teachers() {
    const { lesson, teacher_assistant } = (await latest()) ?? {};
    if (!lesson) return;
    const { id: lesson_id, type: lesson_type, class: of, teachers = [] } = lesson;
    const changed = { lesson_id, lesson_type, class_read_only: of.read_only };
    // The sheet further down picks teachers only. A lesson that already has an assistant, or a
    // group class where teacher_assistant is set, goes to the full page instead, which gets the
    // current staff along.
    const isAssisted = teachers.some(({ teacher_type }) => teacher_type === 'assistant');
    if (isAssisted || (teacher_assistant && of.type === 'group')) {
      return jumpPage(navigation, 'change_teacher', { ...changed, teachers });
    }
    const options = { query: { lesson_id }, chosen: teachers };
    const chosen = await openModal(ConflictSelectTeacherModal, options);
    if (!chosen) return;
    const staff = { teachers: chosen, assistants: [] };
    await submit(async () => {
      // The lesson is loaded anew only if ofLesson reports a change; a falsy result leaves the
      // page as it was.
      if (await changeTeachers.ofLesson(changed, teachers, staff)) await reload();
    });
  }

  async function classroom({ lesson }: LessonReply) {
    const { id: lesson_id, type, classroom } = lesson;
    const options = { query: { lesson_id }, classroom };
    const chosen = await openModal(ConflictSelectClassroomModal, options);
    // Without a chosen classroom the && skips askRange, so closing the first sheet doesn't bring
    // up a second question. One check then covers both sheets.
    const change_lesson = chosen && (await askRange(type, lesson.class.read_only));
    if (!change_lesson) return;
    await requestUpdateLessonClassroom({ lesson_id, change_lesson, classroom_id: chosen.id });
    await reload();
  }

  async function consume({ lesson }: LessonReply, category_type: CountedCategory) {
    const { id: lesson_id, type, support_card_categories: own } = lesson;
    const sign_use_count = await changeLessonConsume(category_type, own?.[category_type]?.count);
    // Compared with undefined and not by truthiness, so a count of 0 is sent like any other
    // number.
    if (sign_use_count === undefined) return;
    const change_lesson = await askRange(type, lesson.class.read_only);
    if (!change_lesson) return;
    const change = { category_type, sign_use_count };
    await requestUpdateLessonConsume({ lesson_id, change_lesson, ...change });
    await reload();
  }

  /** The same, whatever cards the lesson takes. */
  async function consumes() {
    const detail = await latest();
    if (!detail) return;
    const { id: lesson_id, type: lesson_type, ...lesson } = detail.lesson;
    const { support_card_categories = {} } = lesson;
    const class_support_card_categories = lesson.class.support_card_categories;
    // Categories of the lesson and of its class are joined, so one that only the class lists is
    // still offered. Where both have the same key the class's entry wins in this merge, though the
    // page below gets the two apart.
    const counted = countedIn({ ...support_card_categories, ...class_support_card_categories });
    if (!counted.length) return toast('时段卡课数无法修改');
    // One category needs no page: its count is asked for right here, starting from the lesson's
    // own count if it has one. Two or more go to the page that edits them together.
    if (counted.length === 1) return consume(detail, counted[0]);
    jumpPage(navigation, 'change_multi_lesson_consume', {
      lesson_id,
      lesson_type,
      class_read_only: lesson.class.read_only,
      support_card_categories,
      class_support_card_categories,
    });
  }

  const meeting = ({ lesson: { id: lesson_id, meeting_link } }: LessonReply) =>
    openModal(CommonAlertInput, {
      title: '设置会议链接',
      placeholder: '输入邀请链接',
      text: meeting_link,
      multiline: true,
      isEnableEmpty: true,
      // The order matters: if the request throws, closeModal isn't reached and the typed link
      // isn't lost. An empty text is allowed and is sent as it is. The reload isn't waited for, as
      // the sheet has already closed.
      async onConfirm(text, closeModal) {
        await requestUpdateMeeting({ lesson_id, meeting_link: text });
        closeModal();
        reload();
      },
    });

  function suspend({ lesson }: LessonReply) {
    if (isTaken(lesson)) return toast('已有学员签到或课消，无法停课(可撤销签到后修改)');
    jumpPage(navigation, 'suspend_lesson', { lesson_id: lesson.id, suspended: true });
  }

  async function remove(detail: LessonReply) {
    const { id: lesson_id, type, suspended, class: of } = detail.lesson;
    // A suspended lesson has no use for the offer to suspend it, so it counts as having chosen to
    // delete. Any other lesson is asked, and can turn to suspend from there, which makes its own
    // check for sign-ins.
    const way = suspended ? '继续删除' : await askDeletion();
    if (way === '停本节课') return suspend(detail);
    if (!way) return;
    const change_lesson = await askRange(type, of.read_only, '删除');
    if (!change_lesson) return;
    // A suspended lesson has skipped askDeletion. If its type isn't normal it gets a plain
    // yes-or-no question here, so a suspended trial lesson is confirmed once more, while a normal
    // one goes straight on after askRange.
    const isUnasked = suspended && type !== 'normal';
    if (isUnasked && !(await ask('确定删除此课节？'))) return;
    await requestDeleteLesson({ lesson_id, change_lesson });
    // The lesson is gone, so the page is left and not reloaded.
    goBack();
  }

  return { time, teachers, classroom, consume, consumes, meeting, suspend, remove };
}

/** A lesson that is only suspended stays in the timetable. */
const askDeletion = () =>
  askWhich('', ['停本节课', '继续删除'], {
    message: '如果希望保留此次排课记录，可以使用“停课”功能',
  });
