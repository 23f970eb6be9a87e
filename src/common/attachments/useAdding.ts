/*
 * Turns a tap on an add button of an editor into new items. The returned handler clears the way,
 * then passes the tap to the org's library, the correction callback, the recorder or the picker.
 * Limits are checked against `newest()` at the moment of the tap, and what the user records or
 * picks goes on to `uploads`.
 */
import { Keyboard } from 'react-native';
import { toast } from '../../app/NativeUtils/feedback';
import { openRecordAudioView } from '../../app/NativeUtils/files';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import { stopAudio } from '../../app/SoundManager';
import { requestPermissionAlert } from '../CommonUtils/requestPermissionAlert';
import { choose } from '../choose';
import type { AddKind } from './AddBar';
import { isMedia } from './AttachmentItem';
import { log } from './log';
import { pickMedia } from './pickMedia';
import type { HeldItems } from './useItems';
import type { Uploads } from './useUploads';

export interface AddingOptions {
  /** The most pictures and videos together. */
  max_count?: number;
  /** Opens the org's library; what is chosen there comes back through `insertAttachments`. */
  clickSelectCourseResource?: () => void;
  didCorrection?: () => void;
}

const MOST_RECORDINGS = 3;
const FULL = '达到最大上传个数';

/**
 * The position of an option is its meaning: `pick` takes index 1 for the camera, so the order must
 * not change alone.
 */
const SOURCES = {
  image: { title: '选择媒体文件', options: ['从相册选择', '拍照'] },
  video: { title: '仅限上传5分钟内视频', options: ['从相册选择'] },
};

/** What the add buttons of an editor do. */
export function useAdding({ newest }: HeldItems, uploads: Uploads, options: AddingOptions) {
  const { max_count = 15, clickSelectCourseResource, didCorrection } = options;

  const record = async () => {
    if (newest().filter(({ type }) => type === 'audio').length >= MOST_RECORDINGS) {
      return toast(FULL);
    }
    const why = 'Tovrel需要访问您的录音机,用于录音并上传';
    if (!(await requestPermissionAlert(['android.permission.RECORD_AUDIO'], 'audio', why))) return;
    const recording = await openRecordAudioView();
    if (recording) uploads.addRecording(recording);
  };

  const pick = async (type: 'image' | 'video') => {
    // Recordings and files take no room: with the default of 15, four pictures and two videos
    // leave nine, however many recordings there are.
    const room = max_count - newest().filter(isMedia).length;
    if (room <= 0) return toast(FULL);
    const { title, options } = SOURCES[type];
    const source = IS_ANDROID ? 0 : await choose(options, { title }); // Android's picker has the camera
    // A negative answer stands for no choice, so the picker stays closed.
    if (source < 0) return;
    const items = await pickMedia({ openCamera: source === 1, type, max_count: room });
    if (items.length) uploads.add(items);
  };

  return (kind: AddKind) => {
    Keyboard.dismiss();
    stopAudio();
    // The library comes before the check for compression, so it opens even while a video is being
    // compressed.
    if (kind === 'course_resource') return clickSelectCourseResource?.();

    // The ending matches both `compressing` and `wait_compressing`; items without a status count
    // as not compressing.
    const compressing = newest().some(({ status = '' }) => status.endsWith('compressing'));
    if (IS_ANDROID && compressing) return toast('有媒体文件正在压缩中，请稍后添加');
    log(kind);
    if (kind === 'correction') didCorrection?.();
    else if (kind === 'audio') record();
    else pick(kind);
  };
}
