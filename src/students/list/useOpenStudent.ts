import { useOpenPage } from '../../app/navigation';
import type { Student } from '../Student';

/** Opens whoever was searched for. Somebody whose page is closed to the user can still be enrolled. */
export function useOpenStudent() {
  const openPage = useOpenPage();
  return (student: Student) =>
    student.followed_by
      ? openPage('create_student_order', { student })
      : openPage('student_detail', { student_id: student.id });
}
