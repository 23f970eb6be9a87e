import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import type { StudentProfile } from '../StudentApi/record';

type Recorded = Pick<StudentProfile, 'student' | 'student_info_dict'>;

/** Opens a student's record in the form, which sends all of it back. */
export function useEditRecord(latest: () => Promise<Recorded | undefined>) {
  const navigation = useNavigation();
  return async () => {
    const { student, student_info_dict = {} } = (await latest()) ?? {};
    if (!student) return;
    const given = { from: 'edit_student', student, student_info_dict } as const;
    jumpPage(navigation, 'student_info_form', given);
  };
}
