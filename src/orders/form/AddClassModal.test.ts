/*
 * Opens the class picker by itself with canned classes and checks what may be ticked, what it
 * answers and how it pages. The first test follows a choice through taps and toasts to the answer;
 * the second counts requests.
 */
import { expect, test } from 'vitest';
import { app } from '../../../test/openPage';
import { tryModal } from '../../../test/tryModal';
import type { ClassToBuyFor } from '../../students/AllocationApi';
import { AddClassModal } from './AddClassModal';

const LIST = 'GET /classes/type_group_for_allocate';
const named = (id: number, more: Partial<ClassToBuyFor> = {}) =>
  ({ id, name: `第${id}班`, student_count: 12, ...more }) as ClassToBuyFor;
const full = { student_count: 18, max_student_count: 18, remain_student_count: 0 };

/**
 * Serves the list in slices as the server would. next_cursor is sent only while classes remain: 20
 * classes at 20 a page give 0 + 20 < 20, false, so none.
 */
function haveClasses(classes: ClassToBuyFor[], more = {}) {
  app.answer(LIST, ({ cursor, cpp }: { cursor: number; cpp: number }) => ({
    classes: classes.slice(cursor, cursor + cpp),
    ...(cursor + cpp < classes.length && { next_cursor: cursor + cpp }),
    ...more,
  }));
}
const chosen = [{ id: 1, name: '第1班' }];

test('a class that has filled up can be given up, not chosen', async () => {
  const places = { student_count: 17, max_student_count: 20, remain_student_count: 3 };
  haveClasses([named(1, full), named(2, full), named(3, { in_progress: true }), named(4, places)], {
    order_class_max_student_count: true,
  });
  const answers = await tryModal(AddClassModal, { student_id: 7, card_type_id: 5, chosen });
  await app.sees('确定(1)');
  await app.sees('余3名额(17/20)');
  // Gives up the class chosen beforehand. Tapping it again in the loop fails, since it is full.
  await app.tap('第1班');
  for (const id of [1, 2, 3, 4]) await app.tap(`第${id}班`);
  expect(app.toasts).toEqual(['班级已满', '班级已满', '已加入此班']);
  await app.tap('确定(1)');
  await expect.poll(() => answers).toEqual([[{ id: 4, name: '第4班' }]]);
});

test('twenty classes and no more are twenty classes', async () => {
  haveClasses(Array.from({ length: 20 }, (_, id) => named(id)));
  await tryModal(AddClassModal, { student_id: 7, student_card_id: 5, chosen });
  await app.scrollTo('第19班');
  // A full first page must not be taken as a sign of a second.
  expect(app.requests(LIST)).toEqual([{ student_id: 7, student_card_id: 5, cursor: 0, cpp: 20 }]);
});
