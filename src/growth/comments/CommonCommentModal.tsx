/*
 * A sheet that sends either the typed text or one picture as a comment, each on its own. The text
 * lives in local state and is reported to the opener through onType at every change, so it can
 * outlive the sheet. Both ways of sending go through the same sendOnce and close the sheet after
 * it has resolved. Recording is not done here: the sheet closes with 'record' and leaves the rest
 * to the opener.
 */
import Camera from 'lucide-react-native/icons/camera';
import ImagePlus from 'lucide-react-native/icons/image-plus';
import Mic from 'lucide-react-native/icons/mic';
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { color, icon, radius, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import type { PickedMedia } from '../../app/NativeUtils/Native';
import { TextInput } from '../../app/TextInput';
import type { Closable } from '../../app/useModal';
import { useModalFocus } from '../../app/useModalFocus';
import { storePicture } from '../../common/attachments/changePicture';
import { ALBUM, CAMERA, selectUploadImage } from '../../common/attachments/ImageUploadUtils';
import { requestPermissionAlert } from '../../common/CommonUtils/requestPermissionAlert';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { SheetSurface } from '../../common/sheet/SheetSurface';
import type { CommentContent } from '../CommentApi';

/**
 * close is called with 'record' for the microphone and with nothing after a comment was sent.
 * useComment goes on to record on that one answer.
 */
interface Props extends Closable<'record'> {
  placeholder: string;
  /** What was typed before. */
  draft?: string;
  onType: (text: string) => void;
  /** The sheet closes once this has succeeded. */
  send: (comment: CommentContent) => Promise<unknown>;
}

/** Takes a comment: a text or a picture. Answers when the user wants to record one instead. */
export function CommonCommentModal({ placeholder, draft = '', onType, send, close }: Props) {
  // The draft is read once, when the sheet opens. Later changes of the prop don't reach the field.
  const [content, setContent] = useState(draft);
  const type = (typed: string) => {
    setContent(typed);
    onType(typed);
  };

  const sendOnce = useSendOnce(); // whether it has arrived only shows beneath the sheet
  // If sending throws, neither the draft is emptied nor the sheet closed, so the text is still
  // there for another try.
  const sendText = useSubmit(async () => {
    if (!content) return toast('评论内容不能为空');
    Keyboard.dismiss();
    await sendOnce({ content }, send);
    // Empties the kept draft. Without this the text just sent would be back the next time the
    // sheet opens under the same key.
    onType('');
    close();
  });
  // The picture is stored first, and the comment carries the key this yields. A typed text is
  // neither sent with it nor cleared, so it remains as the draft.
  const sendPicture = useSubmit((image: PickedMedia) =>
    storePicture(image, async ({ key }) => {
      await sendOnce({ attachments: [{ image: key }] }, send);
      close();
    }),
  );
  const pick = async (mode: number) => {
    Keyboard.dismiss();
    sendPicture(await selectUploadImage('', mode));
  };
  // Without the permission nothing more happens, and the sheet stays open.
  const photograph = async () => {
    const why = 'Tovrel需要访问您的相机,用于拍摄图片上传';
    if (await requestPermissionAlert(['android.permission.CAMERA'], 'camera', why)) pick(CAMERA);
  };

  return (
    <SheetSurface>
      <View style={styles.row}>
        <TextInput
          {...useModalFocus()}
          multiline
          autoCorrect={false}
          style={styles.input}
          placeholder={placeholder}
          placeholderTextColor={color.hint}
          value={content}
          onChangeText={type}
        />
        <HeaderButton title="发送" onPress={sendText} />
      </View>
      <View style={styles.icons}>
        <IconButton
          icon={ImagePlus}
          look={icon.row}
          label="从相册选择"
          onPress={() => pick(ALBUM)}
        />
        <IconButton icon={Camera} look={icon.row} label="拍照" onPress={photograph} />
        <IconButton icon={Mic} look={icon.row} label="录音" onPress={() => close('record')} />
      </View>
    </SheetSurface>
  );
}

const styles = StyleSheet.create({
  row: {
    paddingTop: 12,
    paddingLeft: space.inside,
    paddingRight: 8,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  input: {
    ...text.row,
    flex: 1,
    minWidth: 0,
    minHeight: 40,
    maxHeight: 104,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: radius.card,
    backgroundColor: color.bg,
    textAlignVertical: 'top',
  },
  icons: { paddingTop: 4, paddingHorizontal: 8, flexDirection: 'row' },
});
