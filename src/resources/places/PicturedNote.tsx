/*
 * Draws a long text field with an image picker inside it, from the input object that
 * usePicturedNote returns plus a placeholder.
 */
import type { RefObject } from 'react';
import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import type { AttachmentsEditor } from '../../common/attachments/AttachmentsEditor';
import {
  CommonEditAttachmentsView,
  imageType,
} from '../../common/attachments/CommonEditAttachmentsView';
import { LongText } from '../../common/form/LongText';

interface Props {
  value: string;
  onChange: (text: string) => void;
  placeholder: string;
  /**
   * The pictures aren't reported through onChange: the save of usePicturedNote reads them from
   * this ref when the form is sent.
   */
  editor: RefObject<AttachmentsEditor | null>;
  attachments?: AttachmentItem[];
}

/**
 * editor and attachments are taken out for the picker; whatever else is in Props goes on to
 * LongText, a newly added prop included.
 */
export const PicturedNote = ({ editor, attachments, ...input }: Props) => (
  <LongText {...input}>
    <CommonEditAttachmentsView
      ref={editor}
      attachments={attachments}
      supportSelectTypes={[imageType]}
    />
  </LongText>
);
