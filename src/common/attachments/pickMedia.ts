import { hideLoading, showLoading } from '../../app/NativeUtils/feedback';
import { sha1WithFilePath } from '../../app/NativeUtils/files';
import {
  MultipleImagePickerModule,
  MultipleUploadMediaModule,
} from '../../app/NativeUtils/modules';
import type { PickedMedia } from '../../app/NativeUtils/Native';
import { IS_ANDROID, IS_IOS } from '../../app/NativeUtils/system';
import type { AttachmentItem } from './AttachmentItem';
import { log } from './log';

interface Options {
  openCamera: boolean;
  type: 'image' | 'video';
  /** How many more may be added. */
  max_count: number;
}

/** Lets the user pick pictures or videos. Those that can't be uploaded come back failed. */
export async function pickMedia(options: Options): Promise<AttachmentItem[]> {
  log('打开原生图片视频选择');
  const picked = await showPicker(options);
  log(picked.length ? '选择图片视频完成' : '选择图片视频完成-未选择');
  const hashed = picked.map((media) => ({ ...media, sha1: sha1WithFilePath(media.path) }));
  const isReadable = hashed.some(({ sha1 }) => sha1); // one without a hash may still go through
  const items = hashed.map((media) => itemOf(media, options.type, isReadable));
  return options.type === 'video' && items.length ? asyncGetVideoCovers(items) : items;
}

const showPicker = (options: Options) =>
  new Promise<PickedMedia[]>((resolve) =>
    MultipleImagePickerModule.showImagePicker(options, (error, items) =>
      resolve(error ? [] : (items ?? [])),
    ),
  );

function itemOf(
  media: PickedMedia & { sha1: string },
  type: Options['type'],
  isReadable: boolean,
): AttachmentItem {
  const { path, fileId, duration, sha1 } = media;
  const key = `local${type}${fileId}`;
  log(`上传文件的sha1:${sha1} duration:${duration}\nitem.path:${path}\nitem.key:${key}`);

  const item = { ...media, type, key, is_local: true };
  const error_message = isReadable ? refusedLength(item) : '无法读取此文件，请重新选择';
  if (error_message) return { ...item, status: 'failed', error_message };
  if (type === 'video') {
    return { ...item, status: 'wait_compressing', ...(IS_IOS && { is_native_compress: true }) };
  }
  return { ...item, status: 'loading', androidRealPath: realPathOf(path) };
}

/** A changed picture is read again under a new address. What a browser picks never changes. */
const realPathOf = (path: string) =>
  IS_ANDROID && !path.startsWith('blob:') ? `${path}?timestamp=${Date.now()}` : undefined;

function refusedLength({ type, duration }: AttachmentItem) {
  if (IS_ANDROID || type !== 'video' || duration === undefined) return;
  if (duration > 300) return '此视频时长已超过5分钟，无法上传！';
  if (duration < 2) return '当前视频长度低于2秒，无法上传！';
}

/** One after the other: phones decode one video at a time. A video without a cover stays. */
async function asyncGetVideoCovers(videos: AttachmentItem[]) {
  showLoading('处理中...');
  log(`开始获取封面 共${videos.length}个视频`);
  const covered: AttachmentItem[] = [];
  for (const video of videos) {
    const cover = video.cover || (await coverOf(video));
    covered.push({ ...video, cover });
    log(`第${covered.length}个封面${cover ? '获取成功' : '获取失败'}`);
  }
  hideLoading();
  return covered;
}

const PATIENCE = 10_000;

const coverOf = ({ path = '', fileId = '' }: AttachmentItem) =>
  new Promise<string>((resolve) => {
    setTimeout(resolve, PATIENCE, '');
    MultipleUploadMediaModule.getVideoFileCover({ path, fileId }, ({ cover = '' }) =>
      resolve(cover),
    );
  });
