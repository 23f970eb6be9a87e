/*
 * Loads a lesson's students and message templates, lets the user choose a template and narrow the
 * receivers, then sends the reminder and goes back. The receivers are the loaded students until
 * the selection page calls setPicked with a list that replaces them. The template is held by its
 * name, which both marks the chosen option and is sent as notify_name.
 */
import { useNavigation } from '@react-navigation/native';
import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, space, text } from '../../app/look';
import { openWechatService } from '../../app/NativeUtils/device';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { lessonStudentList } from '../LessonApi/detail';
import { lessonTimeNotify, notifyTemplatesLessonTime } from '../LessonApi/notices';
import { type Receiver, ReceiversRow } from './ReceiversRow';

/** Reminds the students of a lesson, all of them unless some are picked. */
export default function SendLessonNotify({ lesson_id = 0 }: { lesson_id?: number }) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  // The requests run one after the other and form one load: if either throws, the load as a whole
  // fails, since templates without students could not be sent to anyone.
  const reply = useLoad(
    async () => {
      const { list: students = [] } = await lessonStudentList({ lesson_id });
      const { templates = [] } = await notifyTemplatesLessonTime({ lesson_id });
      return { students, templates };
    },
    { again: false },
  );
  // The send button stands outside Loaded and can be tapped before the reply. The list is empty
  // then and no template is chosen, so the checks in send stop it.
  const { students = [] } = reply.data ?? {};
  // Undefined means that nobody has picked yet. An empty list is a choice of its own and does not
  // fall back to all students.
  const [picked, setPicked] = useState<Receiver[]>();
  const [notify_name, setName] = useState('');
  const receivers = picked ?? students;

  const send = useSubmit(async () => {
    if (!notify_name) return toast('请选择短信模板');
    // Ids 4 and 7 become "4,7"; without receivers the text is empty, which the next check catches.
    const student_ids = receivers.map(({ id }) => id).join();
    if (!student_ids) return toast('请选择通知的学员');
    // If this throws, neither the success message nor goBack is reached, so the page stays open
    // with its choices.
    await lessonTimeNotify({ notify_name, lesson_id, student_ids });
    toast('发送成功！');
    goBack();
  });
  // Passing the present receivers as the selection starts the page with all students selected the
  // first time, and with the last choice after that.
  const pickReceivers = () =>
    jumpPage(navigation, 'lesson_notify_select_student', {
      students,
      selectStudents: receivers,
      selectStudentFinish: setPicked,
    });

  return (
    <Page right={<HeaderButton title="发送" onPress={send} />}>
      <Loaded {...reply}>
        {({ templates }) => (
          <Scroll>
            <Rows>
              <ReceiversRow receivers={receivers} onPress={pickReceivers} />
            </Rows>
            <FormNote>选择合适的短信内容(关注微信公众号的发微信通知)</FormNote>
            {templates.length ? (
              <>
                <Rows>
                  {templates.map(({ template_code, name, title, content }) => (
                    <OptionRow
                      key={template_code ?? name}
                      name={title}
                      note={content}
                      chosen={name === notify_name}
                      onPress={() => setName(name)}
                    />
                  ))}
                </Rows>
                <CustomButton style={styles.others} onPress={() => openWechatService()}>
                  <Text style={text.small}>
                    想用其他模板,可在<Text style={styles.link}>《意见反馈》说明情况</Text>
                  </Text>
                  <Arrow color={color.blue} />
                </CustomButton>
              </>
            ) : (
              <Picture icon={MessageSquareText} />
            )}
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  others: { height: 44, marginHorizontal: space.text, flexDirection: 'row', alignItems: 'center' },
  link: { color: color.blue },
});
