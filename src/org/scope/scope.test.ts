/*
 * Checks through the rendered app that an admin can be limited to certain courses, students or
 * sites. The first case walks in from the staff list, the second opens the scope page directly.
 * Both read people and courses from the shared `school` data, where a student's `server` decides
 * whom an admin accompanies.
 */
import { expect, test } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';
import { emit } from '../../app/events';

/**
 * Returns the record itself and not a copy, so it can be compared with a student's `server` by
 * identity.
 */
const admin = () => school.staff.find(({ org_id, roles }) => org_id === 3 && roles[0] === '教务')!;
/**
 * Looks within org 3 only, so a row of the same name in another org isn't taken.
 */
const idOf = (rows: { id: number; name: string; org_id: number }[], name: string) =>
  rows.find((one) => one.org_id === 3 && one.name === name)?.id;

test('an admin looks after some courses, and may see the others', async () => {
  const { name, user_id } = admin();
  await openPage('staff_browser', { dest_org_id: 3, title: '青屿·徐汇校区' });
  await app.scrollTo(name);
  await app.tap(name);
  await app.tap('限制管理范围');
  await app.tap('作为课程主任，负责部分课程');
  await app.tap('选择课程');
  await app.tap('书法');
  await app.tap('口才');
  await app.tap('确定');
  await app.tap('可查看（不可修改）范围外课程');
  await expect
    .poll(async () => (await app.sees('可查看（不可修改）范围外课程')).ariaChecked)
    .toBe('true');
  await app.tap('书法');
  await app.tap('删除');
  await app.misses('书法');
  await app.sees('口才');

  const course_ids = ['书法', '口才'].map((one) => idOf(school.courses, one));
  // One request sets both courses. The later deletion goes to an endpoint of its own with a single
  // `course_id` and doesn't send the set again.
  expect(app.requests('POST /users/scope/set_courses.json')).toEqual([{ user_id, course_ids }]);
  expect(app.requests('POST /users/scope/delete_course.json')).toEqual([
    { user_id, org_id: 3, course_id: course_ids[0] },
  ]);
});

test('an admin looks after some students or sites', async () => {
  const { id: staff_id, user_id } = admin();
  const accompanied = school.students.filter(({ server }) => server === admin());
  // Takes away the students this admin has already, so that the list starts empty and the hint for
  // an empty list can appear.
  for (const one of accompanied) one.server = undefined;
  await openPage('admin_management_scope', { staff_id, user_id, child_org_id: 3 });
  await app.tap('作为学管师，负责部分学员');
  await app.sees('也可在学员信息中为此学员单独设置');
  await app.tap('选择学员');
  await app.tap('白初晴');
  await app.tap('确 定');
  await app.sees('白初晴');
  await app.misses('也可在学员信息中为此学员单独设置');
  // Changes the data without the page knowing; the event is what makes it load again and show the
  // student.
  accompanied[0].server = admin();
  emit('may_have_changed');
  await app.sees(accompanied[0].name);

  await app.tap('作为教学点主任，负责部分教学点');
  await app.tap('选择教学点');
  await app.tap('A区');
  await app.tap('确定');
  // Waits until the sheet is gone, so that A区 is then found on the page and not among the sheet's
  // options.
  await app.misses('确定');
  await app.sees('A区');
});
