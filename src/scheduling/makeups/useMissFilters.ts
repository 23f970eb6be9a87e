/*
 * Holds the filters of the missed lessons and the dialogs that change them. The hook keeps no
 * state: it gets the current filters, and each choice calls reload with a complete new set.
 * paramsOf turns such a set into request fields, and namesIn into the label of the filter button.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import { type ChosenClass, SelectClassesModal } from '../../classes/SelectClassesModal';
import { choose, chooseAction } from '../../common/choose';
import type { SignTag } from '../../lessons/LessonStudent';
import { marks } from '../../lessons/marks';
import type { Student } from '../../students/Student';

/** Which missed lessons are listed: those of some students, or of some classes. */
export interface MissFilters {
  tag?: SignTag;
  /**
   * Students and classes replace each other: choosing one kind passes on the tag but not the other
   * kind.
   */
  students?: Partial<Student>[];
  classes?: ChosenClass[];
}

/**
 * The ids become one comma-separated text, so 3 and 7 give "3,7".
 */
const joined = (all: { id?: number }[] = []) => all.map(({ id }) => id).join();

export const paramsOf = ({ tag, students, classes }: MissFilters) => ({
  ...(tag && { tag }),
  ...(students?.length && { student_ids: joined(students) }),
  ...(classes?.length && { class_ids: joined(classes) }),
});

/** Whom the list is narrowed to, by name. */
export const namesIn = ({ students, classes }: MissFilters) =>
  (students?.length ? students : (classes ?? [])).map(({ name }) => name).join();

export const ALL = '所有旷课/请假';
/**
 * The leading undefined stands for no tag and is shown as ALL. toReversed copies, so the shared
 * marks keep their order.
 */
const TAGS: (SignTag | undefined)[] = [undefined, ...marks.toReversed()];

/** Asks for other filters. */
export function useMissFilters(filters: MissFilters, reload: (filters: MissFilters) => unknown) {
  const navigation = useNavigation();
  const openModal = useModal();
  const { tag, students, classes } = filters;

  const chooseStudents = () =>
    jumpPage(navigation, 'select_student_list', {
      is_multiple: true,
      students,
      selectStudents: (students) => reload({ tag, students }),
    });
  async function chooseClasses() {
    // A dismissed dialog changes nothing, whereas an empty pick reloads without classes.
    const picked = await openModal(SelectClassesModal, { filters: true, chosen: classes });
    if (picked) reload({ tag, classes: picked });
  }
  return {
    async chooseTag() {
      // The answer is a position in TAGS, so labels and tags must stay in the same order. A
      // negative place or the tag already set causes no reload.
      const place = await choose(TAGS.map((one) => one ?? ALL));
      if (place >= 0 && TAGS[place] !== tag) reload({ ...filters, tag: TAGS[place] });
    },
    chooseWhose: () =>
      chooseAction({
        按学员筛选: chooseStudents,
        按班级筛选: chooseClasses,
        // The reset drops students and classes but keeps the tag, which has a button of its own.
        重置筛选: () => reload({ tag }),
      }),
  };
}
