import type { AttachmentItem, AttachmentType } from '../../src/common/attachments/AttachmentItem';
import type { AttachmentParam } from '../../src/common/attachments/getParamsAttachments';
import { settings } from '../../src/settings';
import type { School } from '../School';

const TYPES: AttachmentType[] = ['image', 'video', 'audio', 'file', 'code'];

/** Attachments as a form sends them, as the school keeps them and sends them back. */
export const keptAttachments = (sent: AttachmentParam[] = []) =>
  sent.map((param): AttachmentItem => {
    const type = TYPES.find((one) => param[one]);
    if (!type) return { type: 'file', ...param };
    const { [type]: file_key = '', ...more } = param;
    return { ...more, type, file_key, url: settings.fileHost + file_key };
  });

/** With the sizes of pictures and videos, by which pages lay them out. */
export const sizedAttachments = ({ files }: School, attachments: AttachmentItem[]) =>
  attachments.map((one): AttachmentItem => {
    const file = files.get(keyOf(one.url) ?? '');
    const { width, height } = files.get(file?.cover ?? '') ?? file ?? {};
    return width ? { ...one, width, height } : one;
  });

/** The key of a picture that the object store holds, if it does. */
export const keyOf = (uri = '') =>
  uri.startsWith(settings.fileHost) ? uri.slice(settings.fileHost.length) : undefined;
