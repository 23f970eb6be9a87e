/*
 * Checks what a front desk user can do with a lead whom a colleague follows. The search leads to
 * enrolling them, while their name on an order or under a tag can't be pressed and the search for
 * a merge doesn't find them. Each test is logged in as the desk and works with the same lead.
 */
import { beforeEach, expect, test } from 'vitest';
import { followedLead } from '../../../school/crm/leads';
import type { StudentRecord } from '../../../school/School';
import { app, logIn, openPage, school } from '../../../test/openPage';
import { openTab } from '../../../test/openTab';

/** Whoever stands at the desk, and somebody whom a colleague talks with. */
let desk: number;
let lead: StudentRecord;
// The name alone doesn't settle the lead: followedLead has to hold for them as well, or the tests
// would be about an ordinary student.
beforeEach(() => {
  desk = school.staff.find((one) => one.org_id === 3 && one.roles[0] === '前台')!.user_id;
  lead = school.students.find((one) => one.name === '林小满' && followedLead(school, one))!;
  logIn(desk);
});
/**
 * Whether a text can be pressed is read from its computed cursor, so a name may be visible and
 * still give false.
 */
const canPress = async (text: string) =>
  getComputedStyle(await app.sees(text)).cursor === 'pointer';

test('the desk finds a colleague’s lead, and enrols them', async () => {
  await openTab('students', desk);
  await app.tap('搜索学员、线索');
  await app.type('搜索学员、线索', lead.name);
  await app.tap('线索由');
  await app.sees('填写报课');
  await app.sees(lead.name);
});

test('nothing else leads to the page of a colleague’s lead', async () => {
  // The order serves as a way to a page that shows the lead's name. The second page is reached by
  // the lead's first tag, so the lead needs at least one.
  const { id: student_order_id } = school.orders.find((one) => one.student === lead)!;
  await openPage('student_order_detail', { student_order_id });
  expect(await canPress(lead.name)).toBe(false);
  await openPage('tag_student_list', { tag: lead.tags![0] });
  expect(await canPress(lead.name)).toBe(false);
});

test('nobody is merged with a colleague’s lead', async () => {
  const { id: student_id } = school.students.find((one) => one.org_id === 3)!;
  await openPage('student_merge', { student_id });
  await app.tap('选择要合并到的学员');
  await app.type('搜索学员', lead.name);
  await app.sees('暂无数据');
});
