/*
 * Shows the name of the current course and lets the user pick another in a modal; the value stays
 * with the parent, which hears of a choice through `onChange`.
 */
import { useModal } from '../app/useModal';
import { PickedRow } from '../common/form/PickedRow';
import type { Course } from '../resources/Course';
import { SelectCourseModal } from '../resources/SelectCourseModal';

interface Props {
  value?: Partial<Course>;
  placeholder: string;
  onChange: (course?: Course) => void;
}

/** A row of a form that asks what a class teaches. */
export function CourseRow({ value: course, onChange, placeholder }: Props) {
  const openModal = useModal();
  async function pick() {
    const picked = await openModal(SelectCourseModal, { course });
    // Without a result nothing changes. A result that has no `id` stands for "no course" and
    // clears the value.
    if (picked) onChange(picked.id === undefined ? undefined : picked);
  }
  return (
    <PickedRow label="授课课程" placeholder={placeholder} value={course?.name} onPress={pick} />
  );
}
