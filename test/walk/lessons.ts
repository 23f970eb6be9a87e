/*
 * Draws random requests that move, suspend or delete lessons and close or reopen classes. Deleting
 * and closing first pass sometimes(), which throws a Refusal when chance(0.8) holds.
 */
import type { Actions, Walk } from './walk';

/** What becomes of lessons and classes. */
export const actions = ({ school, between, chance, pick, lesson, sometimes }: Walk): Actions => ({
  '/lesson/date/batch': () => ({
    lesson_ids: `${lesson().id}`,
    delay_days: between(1, 5),
    change_all: '0',
  }),
  '/lesson/update_suspend.json': () => ({
    lesson_id: lesson().id,
    suspended: chance(0.3),
    suspended_reason: '台风',
    cancel_suspended_reason: '天晴',
  }),
  '/lesson/delete.json': () => {
    sometimes();
    return { lesson_id: lesson().id, change_lesson: 'current' };
  },
  '/class/update_closed.json': () => {
    const { id, closed } = pick(school.classes);
    // Reopening skips this hurdle, so closed classes come back more readily than open ones close.
    if (!closed) sometimes();
    return { id, closed: !closed, confirm_closed: 1 };
  },
});
