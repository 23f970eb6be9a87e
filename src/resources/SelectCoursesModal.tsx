import { LOADING } from '../app/api';
import type { Closable } from '../app/useModal';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { SheetButton } from '../common/sheet/SheetButton';
import { useChosen } from '../common/sheet/useChosen';
import { useModalData } from '../common/sheet/useModalData';
import type { Course } from './Course';
import { CourseOption } from './CourseOption';
import { getOrgCourses } from './ResourceApi';

interface Props extends Closable<Course[]> {
  chosen?: Course[];
  /** Those of others: they can be neither added nor removed. */
  disabled_ids?: number[];
  /** What is offered instead of all courses. */
  load?: () => Promise<{ courses?: Course[] }>;
}

const allCourses = () => getOrgCourses({}, LOADING);

/** Picks any number of the org's courses, in the order of choosing. */
export function SelectCoursesModal({
  disabled_ids = [],
  load = allCourses,
  close,
  ...given
}: Props) {
  const loaded = useModalData(load);
  const { chosen, isChosen, toggle } = useChosen(given.chosen);
  if (!loaded) return null;
  return (
    <CommonBottomSheet
      title="选择授课课程"
      dataSource={loaded.courses ?? []}
      renderItem={(course) => (
        <CourseOption
          several
          course={course}
          chosen={isChosen(course)}
          disabled={disabled_ids.includes(course.id)}
          onPress={() => toggle(course)}
        />
      )}
    >
      <SheetButton onPress={() => close(chosen)} />
    </CommonBottomSheet>
  );
}
