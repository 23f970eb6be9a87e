/*
 * Opens the closed list against the test school and checks where a card leads, that the list loads
 * again on return, and which state a class shows when several apply.
 */
import { expect, test } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';

test('closed cards lead to their page, classes that ended to their record', async () => {
  const { id, student } = school.cards.find(({ status }) => status === 'terminated')!;
  await openPage('student_card_closed_list', {
    student_id: student.id,
    student_name: student.name,
  });
  await app.sees(`${student.name}已终止的课卡`);
  await app.tap('剩余0课时');
  await app.sees('更多');
  expect(app.requests('GET /student_cards/v3/detail')).toEqual([{ student_card_id: id }]);
  await app.back();
  // The second request proves that coming back from the detail page loads the list again.
  await expect.poll(() => app.requests('GET /students/closed_cards')).toHaveLength(2);
});

test('a class that was left says so, whatever became of it since', async () => {
  const stream = (id: number, more: object, state: object) => ({
    id,
    current_class: { name: `班级${id}`, ...state },
    ...more,
  });
  // The entry has no card id, so only its classes are drawn. Class 1 is both quit and deleted,
  // class 2 both deleted and closed.
  app.answer('GET /students/closed_cards', () => ({
    student_cards: [
      {
        bind_streams: [
          stream(1, { last_action_type: 'quit' }, { deleted: true }),
          stream(2, {}, { deleted: true, closed: true }),
          stream(3, {}, { closed: true }),
        ],
      },
    ],
  }));
  await openPage('student_card_closed_list', { student_id: 7 });
  await app.sees('班级1');
  // Each state may appear once: quitting outranks deletion, and deletion outranks closing.
  const states = ['已退班', '已删除', '已完结'].map((text) => app.count(`（${text}）`));
  expect(states).toEqual([1, 1, 1]);
});
