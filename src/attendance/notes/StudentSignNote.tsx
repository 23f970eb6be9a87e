/*
 * Edits one note and saves it to a lesson's sign or to a card's consume record, depending on
 * consume_type. Submitting goes through sendOnce, which gets the typed note, save to send it, and
 * a step that compares it with the note as it stands now. The page goes back only if the note was
 * sent.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { LOADING } from '../../app/api';
import { emit } from '../../app/events';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { keepTheirs } from '../../common/form/keepTheirs';
import { LongText } from '../../common/form/LongText';
import { mayReplaceNote } from '../../common/form/mayReplaceNote';
import { Scroll } from '../../common/form/Scroll';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { type ConsumeType, requestChangeStudentCardConsumeNote } from '../ConsumeApi';
import { loadDetail, noteOf } from '../detail/loadDetail';
import { requestSignNote } from '../SignApi';

/**
 * Either lesson_id and student_id name the sign, or consume_type and data_id name the record;
 * whichever pair is missing falls back to 0.
 */
interface Props {
  lesson_id?: number;
  student_id?: number;
  /** Without a lesson, what was taken off the card. */
  consume_type?: ConsumeType;
  data_id?: number;
  /**
   * The note as it was when the page opened. It stays the base for telling whether somebody else
   * has changed it since.
   */
  note: string;
}

/** The note of a sign, a free deduction or a booking. */
export default function StudentSignNote({
  lesson_id = 0,
  student_id = 0,
  consume_type,
  data_id = 0,
  ...props
}: Props) {
  const goBack = useGoBack();
  const sendOnce = useSendOnce();
  const [note, setNote] = useState(props.note);

  async function save(sent: { note: string }) {
    // For a free deduction the event is emitted as well, which makes SimpleConsumeList reload.
    if (consume_type) {
      await requestChangeStudentCardConsumeNote(consume_type, data_id, sent.note);
      if (consume_type === 'simple_consume') emit('add_simple_consume_success');
    } else await requestSignNote({ lesson_id, student_id, ...sent, emphasize: 1 });
  }
  const submit = useSubmit(async () => {
    Keyboard.dismiss();
    // Three notes meet here: the typed one, the one first shown and the one just loaded. If the
    // user may not replace the current note, undefined is returned and nothing is to be sent.
    const isSent = await sendOnce({ note }, save, async () => {
      const subject = { lesson_id, student_id, data_type: consume_type, data_id };
      const now = noteOf(await loadDetail(subject, LOADING));
      if (!(await mayReplaceNote(note, props.note, now))) return;
      return keepTheirs({ note }, { note: props.note }, { note: now });
    });
    if (isSent) goBack();
  });

  return (
    <Page dropsTyped right={<HeaderButton title="确定" onPress={submit} />}>
      <Scroll>
        <LongText placeholder="备注" value={note} onChange={setNote} autoFocus />
      </Scroll>
    </Page>
  );
}
