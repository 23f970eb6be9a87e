/*
 * Checks how far `find` and `heldBy` reach: through a request to a route, and directly for a
 * caller or an org.
 */
import { expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { find, heldBy } from './find';
import type { Caller } from './routes';

/** Whoever names the id of another campus's record learns nothing of it. */
test('requests reach what the orgs of the caller hold, and nothing else', async () => {
  const school = askSchool();
  const { records } = school;
  const held = (org_id: number) => ({
    student: records.students.find((one) => one.org_id === org_id)!,
    lesson: records.lessons.find((one) => one.org_id === org_id)!,
  });
  // The same lesson is kept for both requests, so the student alone decides between 200 and 404.
  const [own, foreign] = [held(3), held(4)];
  const clashes = (student_id: number) =>
    school.post('/lessons/add_students/check_lesson_conflict.json', {
      lesson_id: own.lesson.id,
      student_ids: [student_id],
    });
  school.logIn(2, 3);
  expect(await clashes(own.student.id)).toMatchObject({ status: 200 });
  expect(await clashes(foreign.student.id)).toMatchObject({ status: 404 });
});

test('whoever leads a headquarters finds what is below it, on the campus where they work', () => {
  const { records } = askSchool();
  const caller = (id: number) => ({ person: { id } }) as Caller;
  // User 1 keeps no place but the one in org 1, so the campus order can be reached solely through
  // `familyOf`.
  records.staff = records.staff.filter(({ org_id, user_id }) => user_id !== 1 || org_id === 1);
  const [order] = records.orders;
  expect(find(records, caller(1), 'orders', order.id)).toBe(order);
  const [campus] = records.orgs.filter(({ id }) => id === order.org_id);
  expect(find(records, campus, 'purchases', records.purchases[0].id)).toBe(records.purchases[0]);
  const headquarters = records.orgs[0];
  // The order exists under the same topmost org, so `isNear` turns "不存在" into the advice to switch
  // campus.
  expect(() => find(records, headquarters, 'orders', order.id)).toThrow('请切换到该校区访问');
  expect(records.moves.filter(heldBy(records, caller(3)))).toEqual([]);
});
