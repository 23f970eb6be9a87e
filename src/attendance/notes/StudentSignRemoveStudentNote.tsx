import { useState } from 'react';
import { Keyboard } from 'react-native';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { LongText } from '../../common/form/LongText';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { lessonRemoveStudentFromLesson } from '../../lessons/LessonApi/roster';

interface Props {
  lesson_id?: number;
  student_id?: number;
  note?: string;
  /** Leaves the page behind, too: the student that it is about isn't in the lesson any more. */
  removeStudentSuccessAndGoBack?: () => void;
}

/** Takes a student off the roll call of a lesson, for a reason. */
export default function StudentSignRemoveStudentNote({
  lesson_id = 0,
  student_id = 0,
  ...props
}: Props) {
  const goBack = useGoBack();
  const { removeStudentSuccessAndGoBack = goBack } = props;
  const [note, setNote] = useState(props.note ?? '');

  const submit = useSubmit(async () => {
    Keyboard.dismiss();
    if (!note) return toast('请输入移除学员原因');
    await lessonRemoveStudentFromLesson({ student_id, lesson_id, note });
    removeStudentSuccessAndGoBack();
  });

  return (
    <Page dropsTyped title="移除学员" right={<HeaderButton title="确定" onPress={submit} />}>
      <Scroll>
        <LongText placeholder="输入移除原因" value={note} onChange={setNote} autoFocus />
      </Scroll>
    </Page>
  );
}
