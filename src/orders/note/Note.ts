import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import type { AttachmentParam } from '../../common/attachments/getParamsAttachments';

/** A note for the staff, with its pictures. */
export interface Note {
  note?: string;
  attachments?: AttachmentItem[];
}

/** What requests send of it. */
export interface SentNote {
  note: string;
  attachments: AttachmentParam[];
}
