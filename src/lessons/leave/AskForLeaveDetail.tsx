/*
 * Loads one request for leave, shows its progress, student, lesson and reason, and lets it be
 * agreed to or refused while it is waiting. Both decisions go through send and, once it has
 * succeeded, through show, which writes the result into the loaded reply and then loads again. The
 * result in that reply is what drives the page: it hides the buttons and brings up the banner with
 * the decision. A parent can follow along through updateStatus, which is called from the loader.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { SignDetailMakeTagModal } from '../../attendance/SignDetailMakeTagModal';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import { usualCategory } from '../../common/CardCategory';
import { getLessonTimeInfo } from '../../common/CommonUtils/lessonTexts';
import { Avatar } from '../../common/controls/Avatar';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { sendConfirmed } from '../../common/load/sendConfirmed';
import { useLoad } from '../../common/load/useLoad';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';
import {
  getAskForLeaveListDetail,
  type LeaveDecision,
  requestAskForLeaveResult,
} from '../AskForLeaveApi';
import type { LeaveRequest } from '../LeaveRequest';
import { LeaveProgress } from './LeaveProgress';
import { LeaveResult } from './LeaveResult';

interface Props {
  ask_for_leave_id?: number;
  /** Gets the request after each load. */
  updateStatus?: (request: LeaveRequest) => void;
}

/** One request for leave, and the decision about it. */
export default function AskForLeaveDetail({ ask_for_leave_id = 0, updateStatus }: Props) {
  const navigation = useNavigation();
  const openModal = useModal();
  const reply = useLoad(
    async (loading) => {
      // The call sits inside the loader so that reloads report too, including the one after a
      // decision. The local change made by show doesn't reach the parent by itself; it hears of
      // the decision once the reload has succeeded.
      const fresh = await getAskForLeaveListDetail({ ask_for_leave_id }, loading);
      if (fresh.ask_for_leave) updateStatus?.(fresh.ask_for_leave);
      return fresh;
    },
    { of: ['ask_for_leave.student', 'ask_for_leave.lesson.class'] },
  );
  // Undefined until the first load has come, hence the optional chaining outside of Loaded. Inside
  // Loaded the render function gets its own request, which hides this one.
  const request = reply.data?.ask_for_leave;

  // The decision is spread last, so what sendConfirmed or the refusal adds goes along with the
  // ids. The fallbacks to 0 serve the types: the buttons that lead here are drawn only for a
  // loaded request.
  const send = (decision: Pick<LeaveDecision, 'result'> & Partial<LeaveDecision>) =>
    requestAskForLeaveResult({
      student_id: String(request?.student.id ?? 0),
      lesson_id: String(request?.lesson.id ?? 0),
      ask_for_leave_id: String(ask_for_leave_id),
      ...decision,
    });
  /** It shows at once: nobody can decide twice, even if the load fails. */
  function show(result: LeaveDecision['result'], refuse_reason?: string) {
    // Only the result and the reason are written. Who decided and when is known to the server
    // alone, so LeaveResult offers its retry until a load brings reply_time.
    reply.change(({ ask_for_leave: old }) => ({
      ask_for_leave: { ...old, result, refuse_reason },
    }));
    reply.reload();
  }

  // Agreeing may take two rounds: sendConfirmed can put a question through the modal and send
  // again with the answer in more. The modal gets the lesson's usual card category to work with.
  const agree = useSubmit(async () => {
    const isDone = await sendConfirmed(
      (more) => send({ result: 'agreed', ...more }),
      (question) =>
        openModal(SignDetailMakeTagModal, {
          question,
          use_type: usualCategory(request?.lesson.support_card_categories),
        }),
    );
    // Without a completed request nothing is shown as agreed, and the buttons stay for another
    // try.
    if (isDone) show('agreed');
  });
  const refuse = () =>
    openModal(CommonAlertInput, {
      title: '确定拒绝该学员请假申请?',
      placeholder: '输入拒绝原因',
      isEnableEmpty: true,
      async onConfirm(refuse_reason, closeModal) {
        // An empty reason is left out of the request altogether, since spreading an empty string
        // adds no field. If the request throws, the sheet stays open with the reason, and the page
        // still shows the request as waiting.
        await send({ result: 'refused', ...(refuse_reason && { refuse_reason }) });
        closeModal();
        show('refused', refuse_reason);
      },
    });

  return (
    <Page>
      <Loaded {...reply}>
        {({ ask_for_leave: request }) => (
          <Scroll>
            <LeaveProgress request={request} />
            {request.result !== 'waiting' && (
              <LeaveResult request={request} onRetry={() => reply.reload()} />
            )}
            <Rows>
              <ListRow
                left={<Avatar size={40} uri={request.student.avatar_uri} />}
                name={request.student.name}
                heavy
              />
              <PickedRow
                label="当前课节"
                onPress={() =>
                  jumpPage(navigation, 'lesson_detail', { lesson_id: request.lesson.id })
                }
              >
                <Text style={text.row} numberOfLines={1}>
                  {request.lesson.class.name}
                </Text>
                <Text style={text.small}>{getLessonTimeInfo(request.lesson)}</Text>
              </PickedRow>
            </Rows>
            <Card title="请假原因">
              <Text style={styles.reason}>{request.ask_for_reason}</Text>
              <AttachmentsView
                style={styles.attachments}
                attachments={request.attachments}
                playAudioKey={`ask_for_leave:${ask_for_leave_id}`}
              />
            </Card>
          </Scroll>
        )}
      </Loaded>
      {request?.result === 'waiting' && !reply.data?.read_only && (
        <BottomBar>
          <Button kind="secondary" title="拒绝" onPress={refuse} />
          <Button title="同意" onPress={agree} />
        </BottomBar>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  reason: { ...text.body, lineHeight: 22, color: color.ink2 },
  attachments: { marginTop: 12 },
});
