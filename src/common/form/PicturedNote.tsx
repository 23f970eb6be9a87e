/*
 * Puts an attachment editor under a multi-line text, on the same card. The text is controlled
 * through value and onChange, while the attachments are handled by the editor behind the ref. The
 * remaining props only set up that editor.
 */
import type { RefObject } from 'react';
import type { AddKind } from '../attachments/AddBar';
import type { AttachmentItem } from '../attachments/AttachmentItem';
import type { AttachmentsEditor } from '../attachments/AttachmentsEditor';
import { CommonEditAttachmentsView, imageType } from '../attachments/CommonEditAttachmentsView';
import { LongText } from './LongText';

interface Props {
  value: string;
  onChange: (text: string) => void;
  placeholder: string;
  /**
   * Attachments have no onChange here, so this ref is the caller's way to the editor. It is null
   * until the editor is mounted.
   */
  editor: RefObject<AttachmentsEditor | null>;
  attachments?: AttachmentItem[];
  /** The most pictures. */
  max_count?: number;
  /** Pictures only, unless told otherwise. */
  supportSelectTypes?: AddKind[];
  /** Pictures can be turned. */
  is_mount_picture?: boolean;
}

/** What `usePicturedNote` holds: a text with pictures. */
export const PicturedNote = ({
  editor,
  attachments,
  max_count,
  supportSelectTypes = [imageType],
  is_mount_picture,
  ...input
}: Props) => (
  <LongText {...input}>
    <CommonEditAttachmentsView
      ref={editor}
      attachments={attachments}
      max_count={max_count}
      supportSelectTypes={supportSelectTypes}
      is_mount_picture={is_mount_picture}
    />
  </LongText>
);
