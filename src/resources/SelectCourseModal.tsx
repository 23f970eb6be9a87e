/*
 * Loads the org's courses for a sheet and closes with the one that is tapped, or with an empty
 * object if the choice is cleared. An org without courses gets a toast instead of a sheet.
 */
import { LOADING } from '../app/api';
import { toast } from '../app/NativeUtils/feedback';
import type { Closable } from '../app/useModal';
import type { Cleared } from '../common/controls/Option';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { useModalData } from '../common/sheet/useModalData';
import type { Course } from './Course';
import { CourseOption } from './CourseOption';
import { getOrgCourses } from './ResourceApi';

interface Props extends Closable<Course | Cleared> {
  /** The present one. */
  course?: { id?: number };
}

/** Picks one of the org's courses. */
export function SelectCourseModal({ course, close }: Props) {
  const courses = useModalData(async () => {
    const { courses = [] } = await getOrgCourses({}, LOADING);
    if (!courses.length) {
      toast('您还没有录入课程');
      close();
    }
    // An empty list is returned too, after the modal was closed; the check below then draws
    // nothing.
    return courses;
  });
  // True both before the courses are there and when there are none.
  if (!courses?.length) return null;
  return (
    <CommonBottomSheet
      title="选择授课课程"
      clearSelect={() => close({})}
      dataSource={courses}
      renderItem={(row) => (
        <CourseOption course={row} chosen={row.id === course?.id} onPress={() => close(row)} />
      )}
    />
  );
}
