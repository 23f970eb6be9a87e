/*
 * Shows the return of a homework as an urgent Remark, and lets the teacher reword the reason or
 * take the return back. Both actions are withheld when the homework is read-only: an empty record
 * makes Remark draw no button.
 */
import { useNavigation } from '@react-navigation/native';
import Undo2 from 'lucide-react-native/icons/undo-2';
import { jumpPage } from '../../app/navigation';
import { useSubmit } from '../../common/form/useSubmit';
import { requestCancelReturnHomework } from '../HomeworkApi';
import type { HomeworkSubmission } from '../HomeworkSubmission';
import { Remark } from './Remark';

interface Props {
  homework: HomeworkSubmission;
  reload: () => Promise<unknown>;
}

/** Why a homework went back to its student. */
export function ReturnNotice({ homework, reload }: Props) {
  const { id: homework_id, return_info = {} } = homework;
  const { reason, staff, return_time } = return_info;
  const navigation = useNavigation();
  const cancel = useSubmit(async () => {
    // The reload has to wait for this, or it could fetch the homework while it is still returned.
    // If the request fails, nothing is reloaded.
    await requestCancelReturnHomework({ homework_id });
    await reload();
  });
  return (
    <Remark
      title="已退回"
      icon={Undo2}
      urgent
      content={reason}
      by={staff}
      time={return_time}
      actions={
        homework.read_only
          ? {}
          : {
              // The present reason goes along, which makes the form edit this return instead of
              // making a new one.
              修改退回理由: () =>
                jumpPage(navigation, 'set_homework_return_reason', { homework_id, reason }),
              取消退回: cancel,
            }
      }
    />
  );
}
