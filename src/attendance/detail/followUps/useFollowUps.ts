/*
 * Collects the handlers behind the follow-up cards. Showing and adding open a page with parameters
 * that depend on the detail or the moment. Records can also be edited or deleted from a menu:
 * deleting ends in `reload`, while editing first asks `latest` for the detail, so that the form
 * starts from current data.
 */
import { useNavigation } from '@react-navigation/native';
import { pickBy } from 'es-toolkit/object';
import { jumpPage } from '../../../app/navigation';
import { ask } from '../../../common/ask';
import { chooseAction } from '../../../common/choose';
import type { ActivityEntry } from '../../../growth/LeadsActivity';
import type { MomentItem } from '../../../growth/MomentItem';
import { openActivityMenu } from '../../../growth/openActivityMenu';
import { requestStudentActivityDelete } from '../../../students/StudentApi/activities';
import type { SignDetail } from '../../SignDetail';
import type { Subject } from '../Subject';

export type FollowUps = ReturnType<typeof useFollowUps>;

/** What a lesson leads to: reviews, works, and records of what was talked about. */
export function useFollowUps(
  { lesson_id, student_id }: Pick<Subject, 'lesson_id' | 'student_id'>,
  reload: () => void,
  latest: () => Promise<SignDetail | undefined>,
) {
  const navigation = useNavigation();
  const editor = 'add_edit_teacher_review_and_student_works';

  function addInteractive({ interactive_menu = [], student }: SignDetail) {
    // Each entry pairs a menu text with its handler, under the key that `interactive_menu` uses.
    // `as const` keeps the pairs typed as tuples for `Object.fromEntries` below.
    const actions = {
      add_teacher_review: [
        '课后点评',
        () =>
          jumpPage(navigation, editor, {
            lesson_id,
            student_id,
            student_name: student?.name,
            type: 'teacher_review',
          }),
      ],
      add_student_works: [
        '作品上传',
        () =>
          jumpPage(navigation, editor, {
            lesson_id,
            students: student && [student],
            type: 'student_works',
          }),
      ],
    } as const;
    // Keeps the actions that the menu names, then drops the keys: `['add_student_works']` leaves
    // just 作品上传 with its handler. Names without an entry above are ignored.
    const offered = pickBy(actions, (_, key) => interactive_menu.includes(key));
    return chooseAction(Object.fromEntries(Object.values(offered)));
  }

  // A review is found by its lesson and student, anything else by an id named after its type: type
  // 'student_works' with id 7 gives `student_works_id: 7`.
  const openMoment = ({ id, type, lesson, student }: MomentItem) =>
    jumpPage(navigation, 'teacher_review_and_student_works_detail', {
      lesson_id: lesson?.id,
      type,
      ...(type === 'teacher_review' ? { student_id: student?.id } : { [`${type}_id`]: id }),
    });

  const showMoments = () => jumpPage(navigation, 'student_grow_record', { student_id });

  const showActivities = ({ simple_consume }: SignDetail) =>
    jumpPage(navigation, 'student_activity_list', {
      student_id,
      type: simple_consume ? 'simple_consume' : 'lesson',
    });

  // A new record belongs either to the `simple_consume` or to the lesson, and only that one id is
  // sent.
  const addActivity = ({ simple_consume }: SignDetail) =>
    jumpPage(navigation, 'add_edit_follow_record', {
      student_id,
      ...(simple_consume ? { simple_consume_id: simple_consume.id } : { lesson_id }),
    });

  // A declined question sends nothing, and a failed delete rejects before `reload`.
  async function removeActivity(student_activity_id: number) {
    if (!(await ask('是否删除当前跟进记录？'))) return;
    await requestStudentActivityDelete({ student_activity_id });
    reload();
  }

  /** The form sends the whole record back. */
  async function editActivity(id: number) {
    // Looked up again by id, as the entry that the menu was opened on may be outdated. If there is
    // no detail or the record has gone, no form opens.
    const entry = (await latest())?.student_activities?.find(({ activity }) => activity.id === id);
    if (!entry) return;
    const { activity } = entry;
    jumpPage(navigation, 'add_edit_follow_record', { student_id, lesson_id, activity });
  }

  const openMenu = (entry: ActivityEntry) => {
    // The handlers get only the id, so neither works on an old copy of the record.
    const { id } = entry.activity;
    return openActivityMenu(entry, {
      edit: () => editActivity(id),
      delete: () => removeActivity(id),
    });
  };

  return {
    addInteractive,
    openMoment,
    showMoments,
    showActivities,
    addActivity,
    openActivityMenu: openMenu,
  };
}
