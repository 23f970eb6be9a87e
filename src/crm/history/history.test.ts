/*
 * Tests the history of a lead through the app and through the server of the tests: earlier orders
 * and trials have pages of their own, and what the server tells depends on who asks. The last test
 * covers the list of everybody who tries lessons.
 */
import { expect, test } from 'vitest';
import { receive } from '../../../school/crm/leads';
import { askSchool } from '../../../test/askSchool';
import { app, openPage, school } from '../../../test/openPage';

test('what came of earlier talks stands apart from the present ones', async () => {
  const lead = school.leads.find((one) => one.org_id === 3 && one.ended?.as === 'finished')!;
  const staff = school.staff.find((one) => one.org_id === 3 && one.user_id === 1)!;
  // Taking over a lead that was finished begins new talks, which turns its order and its trial
  // into earlier ones. The cast lets the test pass nothing but the staff.
  receive(lead, { staff } as never);
  await openPage('leads_detail', { leads_id: lead.id });
  await app.tap('之前报课记录');
  await app.sees('报课记录');
  await app.tap('购买成功');
  await expect.poll(() => app.requests('GET /student_orders/v3/detail')).toHaveLength(1);
  // Once from the order to the list, and once more to the lead.
  await app.back();
  await app.back();
  await app.tap('之前试听安排');
  await app.sees('历史试听记录');
  await app.tap('操作人');
  await app.sees(lead.student.name);
});

test('teachers don’t see what leads have paid', async () => {
  const ask = askSchool();
  const { leads, lessons, staff } = ask.records;
  const lead = leads.find((one) => one.org_id === 3)!;
  const isTried = ({ students }: (typeof lessons)[0]) =>
    students.some((one) => one.have_trial_lesson && one.student === lead.student);
  // Makes user 2 the only teacher of a lesson that the lead tries; the next line logs in as that
  // user.
  lessons.find(isTried)!.teachers = staff.filter((one) => one.user_id === 2);
  ask.logIn(2, 3);
  const which = { leads_id: lead.id, pn: 0, cpp: 10 };
  const history = (history_data_type: string) =>
    ask.get('/crm/leads/history_data', { ...which, history_data_type });
  // Both requests succeed. What a teacher may not see is told by a missing key, not by an error,
  // so a client has to cope without `student_orders`.
  await expect(history('trial_lessons')).resolves.toHaveProperty('trial_lessons');
  await expect(history('student_orders')).resolves.not.toHaveProperty('student_orders');
});

test('whoever tries lessons is listed, and each leads to the roll call', async () => {
  await openPage('trial_lesson');
  await app.tap('林小满');
  await app.sees('试听');
  // Exactly one request: the tap loads the roll call once.
  expect(app.requests('GET /sign/v2')).toHaveLength(1);
});
