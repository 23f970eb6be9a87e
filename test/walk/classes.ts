/*
 * Makes request bodies for joining, leaving and changing classes, drawn from the school's state at
 * each call. Times are start times of lessons, so a move falls on a lesson and not somewhere
 * between two. Cancelling takes just those moves that are still their member's current `left`.
 */
import { isClosed } from '../../school/books/cards';
import type { Actions, Walk } from './walk';

/** Who joins and leaves classes, and with which card. */
export const actions = ({ school, pick, lesson, member, cardOf }: Walk): Actions => ({
  '/student_cards/allocate_class.json': () => ({
    class_id: pick(school.classes).id,
    student_card_id: cardOf((card) => !isClosed(card)).id,
    join_timestamp: lesson().start_time,
    confirm_add: true,
  }),
  '/student_cards/bind_stream.json': () => {
    const { id, student } = member();
    // The card must belong to the same student as the membership and still be open, so the member
    // is drawn first.
    const { id: student_card_id } = cardOf((card) => card.student === student && !isClosed(card));
    return { stream_id: id, student_card_id };
  },
  '/streams/student_quit.json': () => ({
    stream_ids: [member().id],
    join_timestamp: lesson().start_time,
  }),
  '/streams/student_transfer.json': () => ({
    stream_ids: [member().id],
    to_class_id: pick(school.classes).id,
    join_timestamp: lesson().start_time,
    confirm_add: true,
  }),
  '/streams/change_time': () => ({ action_id: pick(school.moves).id, time: lesson().start_time }),
  '/streams/cancel_quit': () => ({
    action_id: pick(school.moves.filter((one) => one === one.member.left)).id,
  }),
});
