import { requestReceiptOrderChangeNote } from '../../settlement/ReceiptOrderApi';
import type { SavedOrder } from '../SavedOrder';
import { studentOrderChangeNote } from '../StudentOrderApi';
import type { Note, SentNote } from './Note';
import { NoteForm } from './NoteForm';

type Props = Note & SavedOrder & { setNoteObj?: (note: Required<Note>) => void };

/** The note of an order, or of a request for payment. */
export default function SetOrderNoteAndImage({ note, attachments, setNoteObj, ...order }: Props) {
  return (
    <NoteForm note={note} attachments={attachments} save={saverOf(order)} onDone={setNoteObj} />
  );
}

function saverOf(order: SavedOrder) {
  if (order.from === 'student_order_detail') {
    const { student_order_id } = order;
    return (sent: SentNote) => studentOrderChangeNote({ ...sent, student_order_id });
  }
  if (order.from === 'receipt_order_detail') {
    const { receipt_order_id } = order;
    return (sent: SentNote) => requestReceiptOrderChangeNote({ ...sent, receipt_order_id });
  }
}
