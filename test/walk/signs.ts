/*
 * Draws random requests around the roll call: signing, leave, makeups, shifts to another lesson,
 * and guests. place() supplies a lesson and a student who is on its roll, and a condition passed
 * to it narrows the choice to entries the request suits, such as signed ones for a cancellation.
 */
import { isClosed } from '../../school/books/cards';
import { isGuest } from '../../school/timetable/roll';
import type { Actions, Walk } from './walk';

/** Signing in, and who is in another lesson for once. */
export const actions = ({
  school,
  between,
  pick,
  place,
  lesson,
  cardOf,
  used_count,
}: Walk): Actions => ({
  '/sign/create': () => ({ ...place(), confirm_sign: 1 }),
  '/sign/cancel': () => place(({ signed }) => signed),
  '/signs/v2/tag.json': () => ({
    ...place(({ signed }) => !signed),
    tag: pick(['请假', '旷课', '']),
    consume: between(0, 1),
  }),
  '/sign/use_lesson': () => ({ ...place(), used_count: used_count() }),
  '/makeups/v2/add_follow.json': () => {
    // An empty tag is falsy, so only students tagged as away qualify. This lesson_id is the one
    // they missed; it travels inside students, while the outer lesson_id is where they make it up.
    const { lesson_id, student_id } = place(({ tag }) => tag);
    const students = [{ student_id, lesson_ids: [lesson_id] }];
    return { lesson_id: lesson().id, students, confirm_add: true };
  },
  '/makeups/add.json': () => {
    const { lesson_id, student_id } = place(({ tag }) => tag);
    // Here the makeup gets times of its own, borrowed from one picked lesson, instead of a
    // lesson_id.
    const { start_time, end_time } = lesson();
    const students = [{ student_id, lesson_ids: [lesson_id] }];
    return { students, notify: true, start_time, end_time };
  },
  '/makeups/remove_for_sign': () => {
    // The request names the lesson that was missed, not the one it is made up in.
    const { missed, student } = pick(school.makeups);
    return { lesson_id: missed.id, student_id: student.id };
  },
  '/temp_shift/add.json': () => {
    // Renamed because the body has two lessons: the one the student leaves is origin_lesson_id,
    // and lesson_id is the one visited.
    const { lesson_id: origin_lesson_id, student_id } = place();
    return { lesson_id: lesson().id, student_id, origin_lesson_id, confirm_add: true };
  },
  '/temp_shift/remove_for_sign.json': () => {
    // Undoing a shift goes by the lesson the student came from.
    const { from, student } = pick(school.shifts);
    return { lesson_id: from.id, student_id: student.id };
  },
  '/lesson/add_temp_student/by_card.json': () => {
    const student_card_ids = [cardOf((card) => !isClosed(card)).id];
    return { lesson_id: lesson().id, student_card_ids, confirm_add: true };
  },
  '/lesson/remove_student/from_lesson.json': () => ({
    ...place((entry) => !isGuest(entry)),
    note: '有事',
  }),
  '/lesson/remove_student/cancel.json': () => {
    // Lessons nobody was removed from are left out, so removed[0] below exists.
    const { id, removed } = pick(school.lessons.filter((one) => one.removed.length));
    return { lesson_id: id, student_id: removed[0].entry.student.id };
  },
});
