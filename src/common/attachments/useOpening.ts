import { useNavigation } from '@react-navigation/native';
import { copyText } from '../../app/NativeUtils/files';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import { previewImageOrVideo } from '../../app/NativeUtils/windows';
import { stopAudio } from '../../app/SoundManager';
import { qxAlert } from '../CommonUtils/qxAlert';
import type { AttachmentItem } from './AttachmentItem';
import { EXPIRED } from './Draft';
import { previewOf, previewOrgFile } from './preAttachment';
import type { HeldItems } from './useItems';
import type { Uploads } from './useUploads';

export interface OpeningOptions {
  /** The window's own, unless told otherwise; so is `is_debug`. */
  vcIdentifier?: string;
  /** A tap copies the address. */
  is_debug?: boolean;
  /** Pictures may be changed in the preview. */
  is_mount_picture?: boolean;
  /** The kind of record that the pictures belong to. */
  ref_type?: string;
}

/** What a tap on an item of an editor does: it previews it, or sees to a failed upload. */
export function useOpening(
  { newest }: HeldItems,
  { again, remove }: Uploads,
  { vcIdentifier = '', is_debug, is_mount_picture, ref_type }: OpeningOptions,
) {
  const navigation = useNavigation();
  const openImage = (item: AttachmentItem) => {
    const images = newest().filter(({ type }) => type === 'image');
    const shown = images.map((image) => ({ ...image, url: image.url || image.path }));
    previewImageOrVideo(vcIdentifier, {
      ...previewOf('image', shown, images.indexOf(item)),
      ...(is_mount_picture && ref_type && { ref_type }),
    });
  };

  const openOther = (item: AttachmentItem) => {
    const path = IS_ANDROID ? item.path?.replace('file:///', '') : item.path;
    previewImageOrVideo(vcIdentifier, previewOf(item.type, { ...item, path }, 0));
  };

  const explainFailure = (item: AttachmentItem) => {
    const { type, error_message } = item;
    if (!error_message) return again(item);
    if (type === 'video') return qxAlert(error_message, [{ text: '确定' }]);
    qxAlert(error_message, [
      { text: '删除图片', style: 'destructive', onPress: () => remove(item) },
      ...(error_message === EXPIRED.error_message
        ? []
        : [{ text: '重新上传', onPress: () => again(item) }]),
    ]);
  };

  return {
    openMedia({ key }: AttachmentItem) {
      stopAudio();
      const item = newest().find((one) => one.key === key); // it may have changed since it was drawn
      if (!item) return;
      if (is_debug && item.url) {
        copyText(item.url, '复制url');
      }
      if (item.status === 'failed') explainFailure(item);
      else if (item.type === 'image') openImage(item);
      else openOther(item);
    },
    openFile(file: AttachmentItem) {
      const { url, course_topic_eid, refer_type, refer_id } = file;
      if (url || file.type !== 'file') return openOther(file);
      const owner = refer_type && refer_id ? { refer_type, refer_id } : {};
      previewOrgFile(
        file,
        course_topic_eid ? { refer_type: 'course_topic', refer_id: course_topic_eid } : owner,
        navigation,
      );
    },
  };
}
