import { deleteFile } from '../../app/NativeUtils/files';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import type { AttachmentItem } from './AttachmentItem';

/** Deletes the copies that the pickers made. On Android they are the user's own files. */
export function removeLocalAttachments(items: AttachmentItem[] = []) {
  if (IS_ANDROID) return;
  for (const { is_local, path } of items) {
    if (is_local && path) deleteFile(path);
  }
}
