/*
 * Draws one homework in the list of a day: who handed it in and when, its text and its
 * attachments, with buttons to mark it or give it back. The list hands a cell nothing but its
 * item, so the scoring rule comes from the `MarkedBy` context around the list. Marking starts from
 * the cell through `useMarking`, while returning leads to a page that takes the reason.
 */
import { useNavigation } from '@react-navigation/native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { createContext, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { color, icon, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { chooseAction } from '../../common/choose';
import { ActionChip } from '../../common/controls/ActionChip';
import { Avatar } from '../../common/controls/Avatar';
import type { Assignment } from '../Assignment';
import type { HomeworkSubmission } from '../HomeworkSubmission';
import { HomeworkState } from '../marking/HomeworkState';
import { useMarking } from '../marking/useMarking';

/** The assignment of a list's homeworks, by which they are scored. */
export const MarkedBy = createContext<Partial<Assignment>>({});

/** What a student has handed in. It can be marked or returned on the spot. */
export function SubmitHomeworkListCell({ item }: { item: HomeworkSubmission }) {
  // `read_only` belongs to the single homework, so cells with and without buttons can stand in one
  // list.
  const { id, student, create_time, timeout, content, attachments, read_only } = item;
  const navigation = useNavigation();
  // Outside a provider this is the empty default: the cell still draws, but `mark` is then given
  // neither a scoring rule nor an `assignment_type`.
  const rule = use(MarkedBy);
  const mark = useMarking();
  // Nothing is sent from here. Only the id goes along, and the homework isn't returned by opening
  // the page.
  const giveBack = () => jumpPage(navigation, 'set_homework_return_reason', { homework_id: id });

  // The buttons are children of `HomeworkState`, which also gets the whole item and so decides
  // with it what stands beside the name. The audio key is built from the homework's id, as in
  // "homeworkId:12", which gives each homework's recordings a key apart from those of other cells.
  return (
    <View>
      <View style={styles.top}>
        <Avatar size={40} uri={student?.avatar_uri} />
        <View style={styles.who}>
          <View style={styles.line}>
            <Text style={[text.name, styles.name]} numberOfLines={1}>
              {student?.name}
            </Text>
            <HomeworkState {...item}>
              {!read_only && (
                <>
                  <ActionChip
                    title="批改"
                    onPress={() =>
                      mark({ homework: item, rule, assignment_type: rule.assignment_type })
                    }
                  />
                  <View style={styles.more}>
                    <IconButton
                      icon={Ellipsis}
                      look={icon.small}
                      label="更多操作"
                      onPress={() =>
                        chooseAction({ 退回修改: giveBack }, { destructive: '退回修改' })
                      }
                    />
                  </View>
                </>
              )}
            </HomeworkState>
          </View>
          <Text style={text.small}>
            提交于{formatTime(create_time, 'YYYY.MM.DD HH:mm:ss')}
            {timeout && <Text style={styles.late}>（补交）</Text>}
          </Text>
        </View>
      </View>
      {!!content && <Text style={styles.content}>{content}</Text>}
      <AttachmentsView
        style={styles.attachments}
        attachments={attachments}
        playAudioKey={`homeworkId:${id}`}
      />
    </View>
  );
}

/**
 * The name takes the free width and is cut to one line, so a long one doesn't push the buttons
 * out. `more` has a negative margin of 12 on both sides, so the icon button takes up 24 less in
 * its row than its own width.
 */
const styles = StyleSheet.create({
  top: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  who: { flex: 1, gap: 2 },
  line: { height: 24, gap: 12, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1 },
  late: { color: color.absent },
  more: { marginHorizontal: -12 },
  content: { ...text.body, marginTop: 12 },
  attachments: { marginTop: 12 },
});
