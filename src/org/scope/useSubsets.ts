/*
 * Turns a loaded scope into its three subsets, each with its kind, its noun, its present members
 * and a way to choose others. The hook returns a function because hooks have to run on each
 * render, while the scope is known only after loading. Each chooser starts from the present
 * members and hands `save` a request that carries the whole new set, not the difference.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import { SelectLearningStationsModal } from '../../resources/SelectLearningStationsModal';
import type { Student } from '../../students/Student';
import {
  requestAdminScopeSetCourses,
  requestAdminScopeSetLearningStation,
  requestAdminScopeSetStudents,
  type Scope,
  type StaffScope,
} from '../OrgApi/scope';
import { SelectAdminScopeCourseModal } from './SelectAdminScopeCourseModal';
import type { Subset } from './SubsetRows';

/**
 * Skips rows without an id: `[{ id: 4 }, {}]` gives `[4]`, as `flatMap` flattens the empty array
 * away. An id of 0 would stay, since `??` replaces only null and undefined.
 */
const idsOf = (rows: { id?: number }[]) => rows.flatMap(({ id }) => id ?? []);

/** What an admin looks after in each scope but "all", and how others are chosen for it. */
export function useSubsets(user_id: number, save: (writing: Promise<void>) => void) {
  const navigation = useNavigation();
  const openModal = useModal();

  return (scope: StaffScope): Record<Exclude<Scope, 'all'>, Subset> => {
    const { admin_students = [], admin_courses = [], admin_locations = [], location_type } = scope;
    return {
      subset_students: {
        kind: 'student',
        noun: '学员',
        rows: admin_students,
        // Students are picked on a page and not in a modal, so the result comes back through the
        // `selectStudents` callback instead of a promise.
        choose: () =>
          jumpPage(navigation, 'select_student_list', {
            is_multiple: true,
            is_select_empty: true,
            students: admin_students,
            selectStudents: (students: Partial<Student>[]) =>
              save(requestAdminScopeSetStudents({ user_id, student_ids: idsOf(students) })),
          }),
      },
      subset_courses: {
        kind: 'course',
        noun: '课程',
        rows: admin_courses,
        async choose() {
          const given = { user_id, chosen: admin_courses };
          const chosen = await openModal(SelectAdminScopeCourseModal, given);
          // Undefined means no answer, and nothing is written. An empty array is truthy, so
          // unticking everything is saved as an empty set.
          if (chosen) save(requestAdminScopeSetCourses({ user_id, course_ids: idsOf(chosen) }));
        },
      },
      subset_locations: {
        kind: 'location',
        noun: location_type === 'venue' ? '场馆' : '教学点',
        rows: admin_locations,
        async choose() {
          const given = { location_type, chosen: admin_locations };
          const chosen = await openModal(SelectLearningStationsModal, given);
          // As with courses, only a missing answer stops here; an empty array goes on to be saved.
          if (!chosen) return;
          save(requestAdminScopeSetLearningStation({ user_id, location_ids: idsOf(chosen) }));
        },
      },
    };
  };
}
