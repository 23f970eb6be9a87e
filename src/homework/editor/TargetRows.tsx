/*
 * Lists the targets and lets the user add, remove or narrow them, without keeping any state: each
 * direct change goes to `onChange` as a new array. Classes are picked in a modal whose answer is
 * awaited here. Lessons and students are picked on other pages, which are told the name of this
 * route and hand their choice back to it, where `useTargets` merges it. A target without selected
 * students stands for all of them.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import UserPlus from 'lucide-react-native/icons/user-plus';
import { jumpPage } from '../../app/navigation';
import type { PageName } from '../../app/pageTable';
import { useModal } from '../../app/useModal';
import { SelectClassesModal } from '../../classes/SelectClassesModal';
import { chooseAction } from '../../common/choose';
import { ListRow } from '../../common/controls/ListRow';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import {
  type AssignmentTarget,
  type ClassTarget,
  isClass,
  isLesson,
  kept,
  keyOf,
  lessonText,
  nameOf,
} from './AssignmentTarget';

interface Props {
  targets: AssignmentTarget[];
  onChange: (targets: AssignmentTarget[]) => void;
  /** The editor was opened for a lesson or a class. */
  isGiven: boolean;
}

const countText = ({ selectedStudents = [] }: AssignmentTarget) =>
  selectedStudents.length ? `部分(${selectedStudents.length}名)` : '所有学员';

/** Whom the assignment is for: lessons, classes, or some of their students. */
export function TargetRows({ targets, onChange, isGiven }: Props) {
  const navigation = useNavigation();
  const openModal = useModal();
  // Taken from the current route, so the rows work on whichever page shows them.
  const backPageName = useRoute().name as PageName;

  // Only the lessons go along, since a class may have the same id as a lesson and would look
  // chosen there.
  const pickLessons = () =>
    jumpPage(navigation, 'select_lesson', {
      type: 'assignments',
      selectedLessons: targets.filter(isLesson),
      backPageName,
    });
  async function pickClasses() {
    const chosen = targets.filter(isClass);
    const picked = await openModal(SelectClassesModal, {
      type: 'assignment',
      match_class_id: true,
      chosen,
    });
    // Closing the modal without an answer leaves the targets as they were.
    if (!picked) return;
    // A pick without `class_id` uses its `id`. Other fields are dropped, so that just what a
    // `ClassTarget` needs is stored.
    const classes = picked.map(({ id, class_id = id, name }): ClassTarget => ({ class_id, name }));
    // The picked classes replace the old ones as a whole, and lessons stay in front. `kept` brings
    // back the old object for a class that was there before, so its selected students survive a
    // second visit to the modal.
    onChange([...targets.filter(isLesson), ...kept(classes, targets)]);
  }

  function pickStudents(target: AssignmentTarget) {
    const all = isClass(target) ? '班级所有学员' : '本节课所有学员';
    // The kind of target decides the type and the name of the id field, since the number alone
    // doesn't tell a class from a lesson.
    const of = isClass(target)
      ? ({ type: 'assignments_class', class_id: target.class_id } as const)
      : ({ type: 'assignments_lesson', lesson_id: target.id } as const);
    const { selectedStudents = [] } = target;
    return chooseAction(
      {
        // Comparing by identity works because `target` comes from this same `targets` array. The
        // empty list means everyone.
        [all]: () =>
          onChange(targets.map((one) => (one === target ? { ...one, selectedStudents: [] } : one))),
        部分学员: () =>
          jumpPage(navigation, 'select_student_alpha_list', {
            ...of,
            backPageName,
            selectedStudents,
          }),
      },
      { title: '选择发送范围' },
    );
  }

  return (
    <>
      <FormNote heavy>发送给</FormNote>
      <Rows>
        {targets.map((target) => (
          <ListRow
            key={keyOf(target)}
            heavy
            hasButton={!isGiven}
            left={
              !isGiven && (
                <RemoveButton
                  label={`删除${nameOf(target)}`}
                  onPress={() => onChange(targets.filter((one) => one !== target))}
                />
              )
            }
            name={nameOf(target)}
            note={lessonText(target)}
            value={countText(target)}
            onPress={() => pickStudents(target)}
          />
        ))}
        {!isGiven && (
          <ListRow
            icon={UserPlus}
            title="选择学员"
            onPress={() => chooseAction({ 按课节: pickLessons, 按班级: pickClasses })}
          />
        )}
      </Rows>
    </>
  );
}
