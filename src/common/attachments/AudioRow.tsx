/*
 * Puts a player for one recording beside the state of its upload and a delete mark. While the
 * upload runs there is a ring, and after a failure a warning that can be tapped; in other states
 * neither shows. Retrying and deleting are left to the editor through callbacks.
 */
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color } from '../../app/look';
import { qxAlert } from '../CommonUtils/qxAlert';
import type { AttachmentItem } from './AttachmentItem';
import { AudioAttachmentView } from './AudioAttachmentView';
import { DeleteMark } from './DeleteMark';
import { ProgressRing } from './ProgressRing';

interface Props {
  audio: AttachmentItem;
  index: number;
  is_debug?: boolean;
  onRetry: () => void;
  onDelete: () => void;
}

/** A recording in an editor, with how far its upload is. */
export function AudioRow({ audio, index, is_debug, onRetry, onDelete }: Props) {
  // Progress is a fraction. The ring rounds it down, so 0.938 shows as 93 and 100 appears only
  // when it is complete.
  const { fileId = '', status, progress_value = 0, error_message } = audio;
  // A failure with a message can't be retried from here: the message is shown with an offer to
  // delete. Without one, a tap tries again.
  const seeTo = () =>
    error_message ? qxAlert(error_message, [{ text: '删除音频', onPress: onDelete }]) : onRetry();

  // The player's key contains the index, so two recordings without a fileId still differ.
  return (
    <View style={styles.row}>
      <AudioAttachmentView
        attachment={audio}
        playAudioKey={`${fileId},index:${index}`}
        is_debug={is_debug}
      />
      {status === 'loading' && (
        <ProgressRing
          percent={Math.floor(progress_value * 100)}
          radius={15}
          width={2}
          track={color.arrow}
        />
      )}
      {status === 'failed' && (
        <CustomButton onPress={seeTo} hitSlop={10} accessibilityLabel="上传失败">
          <CircleAlert size={24} color={color.red} />
        </CustomButton>
      )}
      <DeleteMark label="删除录音" onPress={onDelete} style={styles.delete} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  delete: { marginLeft: 4 },
});
