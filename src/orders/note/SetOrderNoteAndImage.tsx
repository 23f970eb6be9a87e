import { LOADING } from '../../app/api';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { keepTheirs } from '../../common/form/keepTheirs';
import { mayReplaceNote } from '../../common/form/mayReplaceNote';
import { useSendOnce } from '../../common/form/useSendOnce';
import {
  getReceiptOrderDetail,
  requestReceiptOrderChangeNote,
} from '../../settlement/ReceiptOrderApi';
import type { SavedOrder } from '../SavedOrder';
import { getStudentOrderDetailV3, studentOrderChangeNote } from '../StudentOrderApi';
import type { Note, SentNote } from './Note';
import { NoteForm } from './NoteForm';

type Props = Note & SavedOrder & { setNoteObj?: (note: Required<Note>) => void };

const sentOf = ({ note = '', attachments = [] }: Note): SentNote => ({
  note,
  attachments: getParamsAttachments(attachments) ?? [],
});

/** The note of an order, or of a request for payment. */
export default function SetOrderNoteAndImage({ note, attachments, setNoteObj, ...order }: Props) {
  const sendOnce = useSendOnce();
  const saved = savedIn(order);
  const save =
    saved &&
    ((written: SentNote) =>
      sendOnce(written, saved.send, async () => {
        const [given, now] = [{ note, attachments }, await saved.look()].map(sentOf);
        if (!(await mayReplaceNote(written.note, given.note, now.note))) return;
        return keepTheirs(written, given, now);
      }));
  return <NoteForm note={note} attachments={attachments} save={save} onDone={setNoteObj} />;
}

/** How a note that is there already is looked at, and sent. */
function savedIn(order: SavedOrder) {
  if (order.from === 'student_order_detail') {
    const { student_order_id } = order;
    return {
      look: async () => (await getStudentOrderDetailV3({ student_order_id }, LOADING)).order,
      send: (sent: SentNote) => studentOrderChangeNote({ ...sent, student_order_id }),
    };
  }
  if (order.from === 'receipt_order_detail') {
    const { receipt_order_id } = order;
    return {
      look: () => getReceiptOrderDetail(receipt_order_id),
      send: (sent: SentNote) => requestReceiptOrderChangeNote({ ...sent, receipt_order_id }),
    };
  }
}
