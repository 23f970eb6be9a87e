/*
 * Builds the menus for changing many lessons of a class: all of them, those that are ticked, or
 * those of a repeating rule. Short changes are asked for and sent right here, while longer ones go
 * to a page of their own that gets a callback. In both cases onChange is called only once
 * something has changed. Backing out returns early and a failed request throws before that call,
 * so the lessons stay ticked.
 */
import { useNavigation } from '@react-navigation/native';
import { LOADING, type Loading } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { jumpPage } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import { useChangeLessonConsume } from '../../attendance/useChangeLessonConsume';
import { ask } from '../../common/ask';
import { type CardDeductions, countedIn } from '../../common/CardCategory';
import { chooseAction } from '../../common/choose';
import type { Lesson } from '../../lessons/Lesson';
import {
  requestBatchChangeLessonClasroom,
  requestBatchChangeLessonConsume,
  requestBatchChangeLessonTeacher,
  requestBatchDeleteLesson,
} from '../../lessons/LessonApi/changing';
import {
  type LessonRecurrence,
  requestDeleteLessonRecurrences,
} from '../../lessons/LessonApi/scheduling';
import { ConflictSelectClassroomModal } from '../../lessons/pickers/ConflictSelectClassroomModal';
import { ConflictSelectTeacherModal } from '../../lessons/pickers/ConflictSelectTeacherModal';
import { type AreaType, roomWord } from '../../resources/Classroom';
import { comingOf } from './useMoving';

/**
 * The cards of the class decide how deductions can be changed, its type helps to decide how
 * teachers are picked, and the area type only words a menu entry.
 */
interface Options {
  class_id: number;
  class_type: string;
  support_card_categories: CardDeductions;
  area_type?: AreaType;
  /** Lessons have changed: those that were ticked needn't be any more. */
  onChange: (loading: Loading, isSameMonth?: boolean) => void;
}

/** What can be done with several lessons of a class at once. */
export function useBatchChanges(options: Options) {
  const { class_id, class_type, support_card_categories, area_type, onChange } = options;
  const navigation = useNavigation();
  const openModal = useModal();
  const changeLessonConsume = useChangeLessonConsume();
  // Pages get this wrapper rather than onChange itself, so nothing they might pass along can be
  // taken for its arguments.
  const didRefresh = () => onChange(false);

  async function remove(question: string, params: Parameters<typeof requestBatchDeleteLesson>[0]) {
    if (!(await ask(question))) return;
    await requestBatchDeleteLesson(params);
    onChange(LOADING);
  }

  async function changeDeduction(lesson_ids: number[]) {
    // No counted kind means there is nothing to change, a second one needs the page with a field
    // for each, and a single one is asked for on the spot.
    const [kind, other] = countedIn(support_card_categories);
    if (!kind) return toast('时段卡课数无法修改');
    if (other) {
      return jumpPage(navigation, 'change_multi_lesson_consume', {
        lesson_ids,
        support_card_categories,
        didRefresh: () => onChange(false, true),
      });
    }
    const count = await changeLessonConsume(kind);
    // Undefined means the user backed out. A count of 0 is an answer and is sent.
    if (count === undefined) return;
    await requestBatchChangeLessonConsume({
      lesson_ids,
      support_card_categories: { [kind]: { count } },
    });
    onChange(LOADING);
  }

  async function changeTeachers(lesson_ids: number[]) {
    // Assistants can't be chosen in the modal, so such a class goes to the page, which starts with
    // no teachers as the lessons may have different ones.
    if (getLocalOrg().teacher_assistant && class_type === 'group') {
      return jumpPage(navigation, 'change_teacher', { lesson_ids, teachers: [], didRefresh });
    }
    const teachers = await openModal(ConflictSelectTeacherModal, { query: { lesson_ids } });
    // No answer means backing out, but an empty list means taking the teachers away from all these
    // lessons, and that is asked about first.
    if (!teachers) return;
    if (!teachers.length && !(await ask('未选择老师，确定清空所选课节的授课老师？'))) return;
    const main_teacher_ids = teachers.map(({ id }) => id);
    await requestBatchChangeLessonTeacher({ lesson_ids, main_teacher_ids });
    onChange(LOADING);
  }

  async function changeRoom(lesson_ids: number[]) {
    const room = await openModal(ConflictSelectClassroomModal, { query: { lesson_ids } });
    // Clearing the room must come back as an object without an id. Anything falsy counts as
    // backing out and changes nothing.
    if (!room) return;
    await requestBatchChangeLessonClasroom({ lesson_ids, classroom_id: room.id });
    onChange(LOADING);
  }

  return {
    changeAll: () =>
      chooseAction({
        批量延后: async () => {
          // The lessons are fetched only once this entry is chosen, which can take several
          // requests for a long class. The page needs them to look for clashes, even though the
          // change itself names just the class.
          const lessons = await comingOf(class_id);
          const all = { is_all: true, class_id, lessons, didRefresh };
          jumpPage(navigation, 'batch_delay_lesson_time', all);
        },
        删除: () => remove('是否确认删除所有未签到和未课消的课节？', { chage_all: '1', class_id }),
      }),

    changeSome(lessons: Lesson[]) {
      // Taken when the menu opens, so all its entries work on the same lessons. Pages that move
      // lessons get the lessons too, for their present times.
      const lesson_ids = lessons.map(({ id }) => id);
      return chooseAction({
        修改上课时间: () =>
          jumpPage(navigation, 'change_lesson_date', { lesson_ids, lessons, didRefresh }),
        批量延后: () =>
          jumpPage(navigation, 'batch_delay_lesson_time', {
            class_id,
            lesson_ids,
            lessons,
            didRefresh,
          }),
        批量停课: () =>
          jumpPage(navigation, 'suspend_lesson', { lesson_ids, suspended: true, didRefresh }),
        修改每节扣课数: () => changeDeduction(lesson_ids),
        修改老师: () => changeTeachers(lesson_ids),
        // The entry is named after what the class calls its rooms, for example "修改教室".
        [`修改${roomWord(area_type)}`]: () => changeRoom(lesson_ids),
        删除: () => remove('是否确定删除当前已选中课节？', { chage_all: '0', lesson_ids }),
      });
    },

    changeRule: (lesson_recurrence: LessonRecurrence) =>
      chooseAction({
        编辑规则: () =>
          jumpPage(navigation, 'add_edit_lesson', {
            class_id,
            support_card_categories,
            lesson_recurrence,
            didRefresh,
          }),
        // Lessons of the rule that somebody has signed outlive it.
        删除: async () => {
          if (!(await ask('是否确定删除此循环规则？'))) return;
          await requestDeleteLessonRecurrences({ lesson_recurrence_id: lesson_recurrence.id });
          onChange(LOADING);
        },
      }),
  };
}
