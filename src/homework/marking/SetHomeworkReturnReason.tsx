/*
 * Takes the reason for a return and sends it, either as a new return or as a change to the one
 * that stands. Which of the two it is depends on whether a reason was passed in.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { LongText } from '../../common/form/LongText';
import { Scroll } from '../../common/form/Scroll';
import { useLeaveForm } from '../../common/form/useLeaveForm';
import { useSubmit } from '../../common/form/useSubmit';
import { requestEditReturnHomeworkReason, requestReturnHomework } from '../HomeworkApi';

interface Props {
  homework_id?: number;
  /** Of the return that stands; without one the homework is returned now. */
  reason?: string;
}

/** Tells a student what to do better, and gives the homework back. */
export default function SetHomeworkReturnReason({ homework_id = 0, reason: old = '' }: Props) {
  const goBack = useGoBack();
  const [reason, setReason] = useState(old);
  const submit = useSubmit(async () => {
    // Blanks alone don't count as a reason. The page stays open so that the teacher can go on
    // typing.
    if (!reason.trim()) return toast('请输入退回修改理由');
    // Without an old reason the homework is returned; with one, a request goes out only if the
    // text differs. An unchanged reason sends nothing and just closes the page.
    if (!old) await requestReturnHomework({ homework_id, reason });
    else if (reason !== old) await requestEditReturnHomeworkReason({ homework_id, reason });
    goBack();
  });
  // Compares with the reason the page opened with, so typing something and undoing it counts as no
  // change.
  const leave = useLeaveForm(() => reason !== old);
  return (
    <Page onBack={leave} right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <LongText placeholder="输入退回理由" value={reason} onChange={setReason} autoFocus />
      </Scroll>
    </Page>
  );
}
