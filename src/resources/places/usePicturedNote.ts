import { useRef, useState } from 'react';
import type { AttachmentsEditor } from '../../common/attachments/AttachmentsEditor';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { removeLocalAttachments } from '../../common/attachments/removeLocalAttachments';
import type { Classroom } from '../Classroom';

/** What students are told of a place, with pictures: drawn by `PicturedNote`. */
export function usePicturedNote(given: Pick<Classroom, 'note' | 'attachments'>) {
  const [note, onChange] = useState(given.note ?? '');
  const editor = useRef<AttachmentsEditor>(null);
  return {
    input: { value: note, onChange, editor, attachments: given.attachments },
    /** Sends it with the rest of the form; not while a picture isn't ready, and the user is told. */
    async save(send: (sent: ReturnType<typeof filled>) => Promise<void>) {
      const items = editor.current?.getAttachments() ?? [];
      const attachments = getParamsAttachments(items);
      if (!attachments) return false;
      await send(filled(note, attachments));
      removeLocalAttachments(items);
      return true;
    },
  };
}

const filled = (
  note: string,
  attachments: NonNullable<ReturnType<typeof getParamsAttachments>>,
) => ({
  ...(note && { note }),
  ...(attachments.length > 0 && { attachments }),
});
