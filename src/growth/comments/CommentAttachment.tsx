/*
 * Draws the first attachment of a comment by its type: a recording as a player, a picture or video
 * as a square tile that opens it when pressed. Without an attachment, without a url or with
 * another type it draws nothing, so the caller can place it under every comment.
 */
import { Image, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, radius } from '../../app/look';
import { useAppWindow } from '../../app/WindowParams';
import { AudioAttachmentView } from '../../common/attachments/AudioAttachmentView';
import { PlayMark } from '../../common/attachments/PlayMark';
import { preAttachment } from '../../common/attachments/preAttachment';
import { aliyunImageURL, aliyunVideoImageURL } from '../../common/CommonUtils/aliyunImageURL';
import type { CommentItem } from './CommentItem';

/**
 * Used for the tile and for the size asked of the image server, so the two stay in step.
 */
const SIDE = 100;

/** The picture, video or recording of a comment. */
export function CommentAttachment({ comment: { id, attachments } }: { comment: CommentItem }) {
  // A hook, so it has to run before the early returns below.
  const { vcIdentifier } = useAppWindow();
  const [attachment] = attachments ?? [];
  const { type, url } = attachment ?? {};
  // Also covers a comment without attachments, as url is then undefined.
  if (!url) return null;
  if (type === 'audio') {
    return (
      <View style={styles.place}>
        <AudioAttachmentView attachment={attachment} playAudioKey={`comment:${id}`} />
      </View>
    );
  }
  // From here on the type is one of two, which the choices by isVideo rely on.
  if (type !== 'image' && type !== 'video') return null;

  // A video is shown by a still picture with a play mark, and handed to preAttachment by itself; a
  // picture is handed over in a list.
  const isVideo = type === 'video';
  const uri = isVideo ? aliyunVideoImageURL(url) : aliyunImageURL(url, SIDE, SIDE);
  return (
    <CustomButton
      style={[styles.place, styles.tile]}
      accessibilityLabel={LocalizedString(isVideo ? '视频' : '图片')}
      onPress={() => preAttachment(vcIdentifier, type, isVideo ? attachment : [attachment])}
    >
      <Image source={{ uri, cache: 'force-cache' }} style={StyleSheet.absoluteFill} />
      {isVideo && <PlayMark />}
    </CustomButton>
  );
}

const styles = StyleSheet.create({
  place: { marginTop: 8, marginBottom: 4, alignSelf: 'flex-start' },
  tile: {
    width: SIDE,
    height: SIDE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.picture,
    overflow: 'hidden',
    backgroundColor: color.bg,
  },
});
