import { readJson } from '../../app/NativeUtils/Json';
import { settings } from '../../settings';
import { type AttachmentItem, type AttachmentType, isFile, storageKey } from './AttachmentItem';
import { unready } from './getParamsAttachments';
import { requestOssFindAttachmentsExist } from './OssApi';

/** One attachment in a draft: its key under its type. */
export interface DraftAttachment extends Partial<Record<AttachmentType, string>> {
  url?: string;
  duration?: number;
  name?: string;
  icon_url?: string;
  size?: string;
}

/** What the shell keeps of a form that was left. */
export interface Draft {
  title?: string;
  content?: string;
  attachments?: DraftAttachment[];
  /** The same list, as older versions wrote it. */
  attachmentMoudles?: DraftAttachment[];
}

/** A file of the org's library has the JSON of its ids in place of a key. It begins like this. */
const ORG_FILE = '{"attachment_eid":"';
const TYPES = ['image', 'video', 'audio', 'file', 'code'] as const;

export const attachmentsOf = (draft: Draft) => draft.attachments ?? draft.attachmentMoudles ?? [];

/** The draft's attachments. Those that the object store no longer has come back failed. */
export async function getDraftAttachments(draft: Draft) {
  const items = attachmentsOf(draft).flatMap(read);
  const keys = [...new Set(items.flatMap(({ file_key }) => file_key || []))];
  if (!keys.length) return { attachments: items, failed: false };

  const reply = await requestOssFindAttachmentsExist(keys).catch(() => undefined);
  const existing = reply?.file_md5_keys ?? [];
  const attachments = items.map((item) =>
    !item.file_key || existing.includes(item.file_key) ? item : { ...item, ...EXPIRED },
  );
  return { attachments, failed: !reply };
}
export const EXPIRED = { status: 'failed', error_message: '资源已过期，请重新上传' } as const;

function read(record: DraftAttachment): AttachmentItem[] {
  const type = TYPES.find((one) => record[one]);
  const key = type && record[type];
  if (!key) return [];

  const { url, duration, name, icon_url, size } = record;
  const item: AttachmentItem = {
    type,
    ...(type === 'audio' && { duration }),
    ...(isFile({ type }) && { name, icon_url, size }),
  };
  if (type === 'file' && key.startsWith(ORG_FILE)) {
    return [{ ...item, url: '', ...readJson<Partial<AttachmentItem>>(key) }];
  }
  return [{ ...item, file_key: key, url: url || settings.fileHost + key }];
}

/** What a draft keeps of the items, and whether some of them aren't ready to be kept. */
export function getSaveDraftAttachments(items: AttachmentItem[]) {
  const kept = items.filter((item) => !unready(item)).flatMap(write);
  return { is_need_alert: kept.length < items.length, draft_attachments: kept };
}

function write(item: AttachmentItem): DraftAttachment[] {
  const { type, url = '', duration, name, icon_url = '', size } = item;
  const key = storageKey(item) || (type === 'file' && orgFile(item));
  if (!key) return [];
  return [
    {
      url,
      ...(type === 'audio' && { duration }),
      ...(isFile(item) && { name, icon_url, size }),
      [type]: key,
    },
  ];
}

const orgFile = ({ attachment_eid, course_topic_eid, refer_id, refer_type }: AttachmentItem) =>
  JSON.stringify({
    attachment_eid: String(attachment_eid), // first, and a text: that is how it is known
    ...(course_topic_eid && { course_topic_eid }),
    ...(refer_id && refer_type && { refer_id, refer_type }),
  });
