/*
 * Shows one homework with its student, content, attachments, marking and comments, and offers to
 * mark or return it while it is still open. `useLoad` fetches the detail, repeats this at an
 * interval and supplies the `reload` that is handed down to the children, which call it after they
 * have changed something. What appears depends on three states: returned, marked, or waiting to be
 * marked.
 */
import { useNavigation } from '@react-navigation/native';
import Undo2 from 'lucide-react-native/icons/undo-2';
import { StyleSheet, View } from 'react-native';
import { useEvent } from '../../app/events';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Avatar } from '../../common/controls/Avatar';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getHomeworkDetail } from '../HomeworkApi';
import { Correction } from './Correction';
import { HomeworkComments } from './HomeworkComments';
import { ReturnNotice } from './ReturnNotice';
import { useMarking } from './useMarking';

/** Students hand in again and parents comment at any time. */
const POLL = 10_000;

/** What a student has handed in, for the teacher to mark, to return or to talk about. */
export default function HomeworkDetail({ homework_id = 0 }: { homework_id?: number }) {
  const navigation = useNavigation();
  // Takes the homework with its rule and type, and is called by the marking button at the bottom.
  const mark = useMarking();
  const reply = useLoad((loading) => getHomeworkDetail({ homework_id }, loading), {
    of: 'homework',
    every: POLL,
  });
  // `pull` and `refreshing` serve the scroll view, while `reload` serves the event below and the
  // child components.
  const { reload, refreshing, pull } = reply;
  // `CorrectionHomework` emits this after sending a marking that began with drawn pictures, as it
  // then lies in another window and can't reach `reload` itself.
  useEvent('refreshHomeworkDetail', () => void reload(undefined, false));

  return (
    <Page>
      <Loaded {...reply}>
        {({ homework, correction = {}, assignment = {}, score_setting: rule, ...reply }) => {
          // Inside this function `reply` is the rest of the loaded answer, not the result of the
          // hook. Its `read_only` hides the comment buttons, while the homework's own `read_only`
          // hides the bottom bar.
          const { student, content, attachments, create_time, is_returned, read_only } = homework;
          // The reason outlives the return. While the homework is returned it stands in
          // `ReturnNotice`; once it has been handed in again, it becomes the note at the top that
          // says why it had been sent back.
          const { reason } = homework.return_info ?? {};
          const { assignment_type } = assignment;
          // The same bundle feeds the marking button and `Correction`, so new and edited markings
          // work from one rule.
          const toMark = { homework, rule, assignment_type };
          // A missing correction was defaulted to an empty object, so its `id` is what tells
          // whether the homework has been marked. The bottom bar needs all three: no correction,
          // not returned and not read-only.
          return (
            <>
              <Scroll refreshing={refreshing} pull={pull}>
                {!is_returned && !!reason && (
                  <FormNote>
                    此为重新提交作业，上次退回理由：
                    <Text style={styles.reason}>{reason}</Text>
                  </FormNote>
                )}
                <Card>
                  <View style={styles.top}>
                    <Avatar size={40} uri={student?.avatar_uri} />
                    <View style={styles.who}>
                      <Text style={text.title} numberOfLines={1}>
                        {student?.name}
                      </Text>
                      <Text style={text.small}>
                        {formatTime(create_time, 'YYYY年MM月DD日 HH:mm')}提交
                      </Text>
                    </View>
                  </View>
                  {!!content && <Text style={styles.content}>{content}</Text>}
                  <AttachmentsView
                    style={styles.attachments}
                    attachments={attachments}
                    playAudioKey={`homeworkId:${homework_id}`}
                  />
                  <HomeworkComments
                    homework={homework}
                    hideButtons={!!reply.read_only || assignment_type === 'practice'}
                    reload={reload}
                  >
                    {is_returned && !!reason && (
                      <ReturnNotice homework={homework} reload={reload} />
                    )}
                    {!!correction.id && (
                      <Correction {...toMark} correction={correction} reload={reload} />
                    )}
                  </HomeworkComments>
                </Card>
              </Scroll>
              {!correction.id && !is_returned && !read_only && (
                <BottomBar
                  actions={[
                    {
                      icon: Undo2,
                      title: '退回修改',
                      // The reason is entered on a page of its own, which gets just the homework
                      // id.
                      onPress: () =>
                        jumpPage(navigation, 'set_homework_return_reason', { homework_id }),
                    },
                  ]}
                >
                  <Button title="批改作业" onPress={() => mark(toMark)} />
                </BottomBar>
              )}
            </>
          );
        }}
      </Loaded>
    </Page>
  );
}

/**
 * In `content` the margin follows the spread text style, so it holds even if that style sets one.
 */
const styles = StyleSheet.create({
  reason: { color: color.absent },
  top: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  who: { flex: 1 },
  content: { ...text.row, marginTop: 12 },
  attachments: { marginTop: 12 },
});
