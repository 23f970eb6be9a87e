import type { AttachmentItem } from './AttachmentItem';

/** What a form asks of its `CommonEditAttachmentsView`. */
export interface AttachmentsEditor {
  /** Pictures and videos in the order of the grid, then recordings, then files. */
  getAttachments(): AttachmentItem[];
  forceReplaceAttachments(items: AttachmentItem[]): void;
  /** Adds pictures that lie on this device, and uploads them. */
  insertImages(images?: Partial<AttachmentItem>[]): void;
  /** Adds files of the org's library. */
  insertAttachments(items: AttachmentItem[]): void;
}
