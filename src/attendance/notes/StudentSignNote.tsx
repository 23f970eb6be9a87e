import { useState } from 'react';
import { Keyboard } from 'react-native';
import { emit } from '../../app/events';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { LongText } from '../../common/form/LongText';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { type ConsumeType, requestChangeStudentCardConsumeNote } from '../ConsumeApi';
import { requestSignNote } from '../SignApi';

interface Props {
  lesson_id?: number;
  student_id?: number;
  /** Without a lesson, what was taken off the card. */
  consume_type?: ConsumeType;
  data_id?: number;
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
  const [note, setNote] = useState(props.note);

  const submit = useSubmit(async () => {
    Keyboard.dismiss();
    if (consume_type) {
      await requestChangeStudentCardConsumeNote(consume_type, data_id, note);
      if (consume_type === 'simple_consume') emit('add_simple_consume_success');
    } else await requestSignNote({ lesson_id, student_id, note, emphasize: 1 });
    goBack();
  });

  return (
    <Page dropsTyped right={<HeaderButton title="确定" onPress={submit} />}>
      <Scroll>
        <LongText placeholder="备注" value={note} onChange={setNote} autoFocus />
      </Scroll>
    </Page>
  );
}
