import type { Note, SentNote } from '../orders/note/Note';
import { NoteForm } from '../orders/note/NoteForm';
import { financePaymentChangeNote } from './FinanceApi';

interface Props extends Note {
  /** Left out before the money has been recorded. */
  payment_id?: number;
  editNoteFinish?: (note: Required<Note>) => void;
}

/** The note of a payment. */
export default function SelfPayNote({ payment_id, editNoteFinish, ...note }: Props) {
  const save = payment_id
    ? (sent: SentNote) => financePaymentChangeNote({ ...sent, payment_id })
    : undefined;
  return <NoteForm {...note} save={save} onDone={editNoteFinish} />;
}
