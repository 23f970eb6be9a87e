import type { AttachmentItem, AttachmentType } from '../../src/common/attachments/AttachmentItem';
import type { AttachmentParam } from '../../src/common/attachments/getParamsAttachments';
import { settings } from '../../src/settings';

const TYPES: AttachmentType[] = ['image', 'video', 'audio', 'file', 'code'];

/** Attachments as a form sends them, as the school keeps them and sends them back. */
export const keptAttachments = (sent: AttachmentParam[] = []) =>
  sent.map((param): AttachmentItem => {
    const type = TYPES.find((one) => param[one]);
    if (!type) return { type: 'file', ...param };
    const { [type]: file_key = '', ...more } = param;
    return { ...more, type, file_key, url: settings.fileHost + file_key };
  });

/** The key of a picture that the object store holds, if it does. */
export const keyOf = (uri = '') =>
  uri.startsWith(settings.fileHost) ? uri.slice(settings.fileHost.length) : undefined;
