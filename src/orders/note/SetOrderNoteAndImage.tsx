/*
 * Wraps the note form for two uses: an order that is already saved, whose note is sent from here,
 * and a form that takes the note back through `setNoteObj`. `senderOf` decides by `from`. Before
 * sending, the saved state is read again and compared with what the form was opened with.
 */
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { keepTheirs } from '../../common/form/keepTheirs';
import { mayReplaceNote } from '../../common/form/mayReplaceNote';
import { useSendOnce } from '../../common/form/useSendOnce';
import { requestReceiptOrderChangeNote } from '../../settlement/ReceiptOrderApi';
import type { SavedOrder } from '../SavedOrder';
import { studentOrderChangeNote } from '../StudentOrderApi';
import { savedNow } from '../savedNow';
import type { Note, SentNote } from './Note';
import { NoteForm } from './NoteForm';

type Props = Note & SavedOrder & { setNoteObj?: (note: Required<Note>) => void };

/**
 * Brings opened and saved notes into the shape of a written one, with '' and [] for whatever is
 * absent, so that the three can be compared.
 */
const sentOf = ({ note = '', attachments = [] }: Note): SentNote => ({
  note,
  attachments: getParamsAttachments(attachments) ?? [],
});

/** The note of an order, or of a request for payment. */
export default function SetOrderNoteAndImage({ note, attachments, setNoteObj, ...order }: Props) {
  const sendOnce = useSendOnce();
  const send = senderOf(order);
  // Without a sender this is `undefined`, and the form falls back to `onDone`.
  const save =
    send &&
    ((written: SentNote) =>
      sendOnce(written, send, async () => {
        const [given, now] = [{ note, attachments }, (await savedNow(order)) ?? {}].map(sentOf);
        if (!(await mayReplaceNote(written.note, given.note, now.note))) return;
        // Merges three states. If only a picture was deleted here while a colleague changed the
        // text, their text stays and the picture still goes.
        return keepTheirs(written, given, now);
      }));
  return <NoteForm note={note} attachments={attachments} save={save} onDone={setNoteObj} />;
}

/** How a note that is there already is sent. */
function senderOf(order: SavedOrder) {
  if (order.from === 'student_order_detail') {
    const { student_order_id } = order;
    return (sent: SentNote) => studentOrderChangeNote({ ...sent, student_order_id });
  }
  if (order.from === 'receipt_order_detail') {
    const { receipt_order_id } = order;
    return (sent: SentNote) => requestReceiptOrderChangeNote({ ...sent, receipt_order_id });
  }
}
