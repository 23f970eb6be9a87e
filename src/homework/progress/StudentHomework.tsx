/*
 * Renders one submission as a pressable block: title and date of handing in, state of marking, the
 * text if there is one, and the attachments. It keeps no state of its own; the data and the press
 * both belong to the parent. The waiting label is passed to `HomeworkState` as its child, next to
 * the fields of the submission.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import type { HomeworkSubmission } from '../HomeworkSubmission';
import { HomeworkState } from '../marking/HomeworkState';

interface Props {
  /**
   * Its `id` goes into the audio key, as in `homeworkId:12`, so two submissions on one page have
   * different keys.
   */
  homework: HomeworkSubmission;
  onPress: () => void;
}

/** What a student has handed in for a day's practice, in `Rows`. */
export const StudentHomework = ({ homework, onPress }: Props) => (
  <CustomButton style={styles.row} role="group" onPress={onPress}>
    <View style={styles.top}>
      <Text style={[text.small, styles.title]}>
        {homework.title} · {formatTime(homework.create_time, 'YYYY.MM.DD')}提交
      </Text>
      <HomeworkState {...homework}>
        <Text style={styles.waits}>{LocalizedString('待批改')}</Text>
      </HomeworkState>
    </View>
    {!!homework.content && <Text style={text.body}>{homework.content}</Text>}
    <AttachmentsView
      attachments={homework.attachments}
      playAudioKey={`homeworkId:${homework.id}`}
    />
    <View style={[layout.underRow, styles.line]} />
  </CustomButton>
);

/**
 * `line` is inset by the same `space.inside` as the row's padding, which keeps it flush with the
 * text; change both together.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: space.inside, paddingVertical: 16, gap: 8 },
  top: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  waits: { ...text.state, color: color.amber },
  line: { left: space.inside, right: space.inside },
});
