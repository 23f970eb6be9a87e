import { toast } from '../../app/NativeUtils/feedback';
import { type AttachmentItem, type AttachmentType, isFile, storageKey } from './AttachmentItem';

/** One attachment in a request: its key under its type, or the id of a file of the org's library. */
export interface AttachmentParam extends Partial<Record<AttachmentType, string>> {
  duration?: number;
  name?: string;
  attachment_eid?: string;
}

const FAILED = '媒体文件上传失败';
const UNREADY = {
  success: '',
  failed: FAILED,
  loading: '媒体文件上传中',
  compressing: '媒体文件压缩中',
  wait_compressing: '媒体文件压缩中',
};

/** Why an item can't be saved yet; empty when it can. */
export function unready(item: AttachmentItem) {
  if (item.status && item.status !== 'success') return UNREADY[item.status];
  return storageKey(item) || item.attachment_eid ? '' : FAILED;
}

/** What a request sends for the items. Nothing, and a word to the user, while one of them isn't ready. */
export function getParamsAttachments(items: AttachmentItem[]): AttachmentParam[] | undefined {
  const item = items.find(unready);
  if (!item) return items.map(paramOf);
  const reason = unready(item);
  toast(reason === FAILED ? `${FAILED}：${placeOf(item, items)}` : reason);
}

function paramOf(item: AttachmentItem): AttachmentParam {
  const key = storageKey(item);
  return {
    ...(item.type === 'audio' && { duration: item.duration }),
    ...(isFile(item) && { name: item.name }),
    ...(key ? { [item.type]: key } : { attachment_eid: item.attachment_eid }),
  };
}

const COUNTED = {
  image: '张图片',
  video: '个视频',
  audio: '段录音',
  file: '个文件',
  code: '个文件',
};

function placeOf(item: AttachmentItem, items: AttachmentItem[]) {
  const alike = items.filter(({ type }) => type === item.type);
  return `第${alike.indexOf(item) + 1}${COUNTED[item.type]}`;
}
