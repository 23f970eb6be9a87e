/*
 * Asks the server to end a pause, at most twice: first unconfirmed, then confirmed if it wants an
 * alert and the user agrees. The caller's `reload` runs only once an answer asks for nothing more;
 * a refusal or a jump to the page for delay days ends the run without it.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../app/navigation';
import { ask } from '../common/ask';
import { useSubmit } from '../common/form/useSubmit';
import { requestCancelStudentPause } from './StudentApi/record';

/** Brings a student back from a pause; their classes may have to be confirmed, or days added. */
export function useResume(reload: () => void) {
  const navigation = useNavigation();
  return useSubmit(async (student_id: number, pause_time?: number) => {
    for (const confirm_resume of [false, true]) {
      const { need_more_info: asked } = await requestCancelStudentPause({
        student_id,
        confirm_resume,
      });
      if (asked === 'need_delay_days') {
        if (pause_time) jumpPage(navigation, 'student_cancel_pause', { student_id, pause_time });
        return;
      }
      if (asked !== 'need_alert') return reload();
      if (!(await ask('确定复课？复课后将自动恢复之前加入的班级。'))) return;
    }
  });
}
