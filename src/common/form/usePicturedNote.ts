import { useRef, useState } from 'react';
import type { AttachmentItem } from '../attachments/AttachmentItem';
import type { AttachmentsEditor } from '../attachments/AttachmentsEditor';
import { getParamsAttachments } from '../attachments/getParamsAttachments';
import { removeLocalAttachments } from '../attachments/removeLocalAttachments';

interface Given {
  note?: string;
  attachments?: AttachmentItem[];
}

/** A note of a form, with pictures: drawn by `PicturedNote`. */
export function usePicturedNote(given: Given = {}) {
  const [note, onChange] = useState(given.note ?? '');
  const editor = useRef<AttachmentsEditor>(null);
  return {
    input: { value: note, onChange, editor, attachments: given.attachments },
    /**
     * Sends it with the rest of the form; not while a picture isn't ready, and the user is told.
     * Resolves with whether it was sent: `send` may still say false.
     */
    async save(send: (sent: ReturnType<typeof filled>) => Promise<unknown>) {
      const items = editor.current?.getAttachments() ?? [];
      const attachments = getParamsAttachments(items);
      if (!attachments) return false;
      if ((await send(filled(note, attachments))) === false) return false;
      removeLocalAttachments(items);
      return true;
    },
  };
}

/** A stored note as it was sent. */
export const noteOf = ({ note = '', attachments = [] }: Given) =>
  filled(note, getParamsAttachments(attachments) ?? []);

const filled = (
  note: string,
  attachments: NonNullable<ReturnType<typeof getParamsAttachments>>,
) => ({
  ...(note && { note }),
  ...(attachments.length > 0 && { attachments }),
});
