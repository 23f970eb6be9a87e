/*
 * Plays requests against the sample school to check who may see, change, hand over and dissolve an
 * org. Nearly all tests open a school of their own with askSchool, log a person in, with or
 * without an org, and look at the answers. A refusal comes back as an answer with a status, not as
 * an exception: 403 for somebody without the right, 422 for a request that can not be met as
 * things stand. The tests lean on the sample's tree: headquarters 1 has campus 5 and region 2,
 * which has campuses 3 and 4. Some reach into the records directly, to find a row or to set up a
 * case.
 */
import { expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { openSchool } from '../openSchool';
import { sampleSchool } from '../sample/sampleSchool';

test('an org answers only those who work there', async () => {
  const school = askSchool();
  // User 2 is a teacher in campus 3 and has no place in campus 4. Both ways into 4 are tried:
  // naming it in a request made from 3, and logging in there directly.
  school.logIn(2, 3);
  expect(await school.get('/org')).toMatchObject({ org: { id: 3 }, can_manage_staff: false });
  expect(await school.get('/org/current_org', { org_id: 4 })).toMatchObject({ status: 403 });
  school.logIn(2, 4);
  expect(await school.get('/org/teachers')).toMatchObject({ status: 403 });
});

test('the org list shows a person their own orgs, within the groups above them', async () => {
  const school = askSchool();
  // Logged in without an org, as the list is about the person and not about one place.
  school.logIn(2);
  const { orgs, orgs_in_group } = await school.get('/list_orgs/v3');
  // This part is for orgs that stand alone. Campus 3 has a region above it and so appears in the
  // tree below.
  expect(orgs).toEqual([]);
  // Orgs 1 and 2 are there just to lead to campus 3. Their empty menus show that the person can do
  // nothing with them, and campus 4 must not appear beside 3.
  expect(orgs_in_group).toMatchObject([
    {
      id: 1,
      menu: [],
      children: [{ id: 2, menu: [], children: [{ id: 3, roles_name: ['老师'] }] }],
    },
  ]);
});

test('the own campuses of a headquarters stand before its regions', async () => {
  const school = askSchool();
  school.logIn(1);
  const { orgs_in_group } = await school.get('/list_orgs/v3');
  // Matching an array also compares order and length, so this fails if campus 5 comes after region
  // 2.
  expect(orgs_in_group).toMatchObject([
    { id: 1, children: [{ id: 5 }, { id: 2, children: [{ id: 3 }, { id: 4 }] }] },
  ]);
});

test('the staff of a region are counted alike wherever they are', async () => {
  const school = askSchool();
  school.logIn(1, 2);
  const { staff_count } = await school.get('/org');
  // Makes sure that there is a real count to compare. Otherwise the two checks below could agree
  // on a number that is missing or far too small.
  expect(staff_count).toBeGreaterThan(30);
  expect(await school.get('/org/group/main')).toMatchObject({ staff_count });
  expect(await school.get('/staff/list')).toMatchObject({ total_user_count: staff_count });
});

test('a founder teaches and can take money, and the first group takes whatever cards are sold later', async () => {
  const school = askSchool();
  school.logIn(3);
  const infos = { name: '新芽美术', tel: '021', address: '上海' };
  const asked = { name: '林语桐', infos };
  const { trial_application_id } = await school.post('/org/trial_application.json', asked);
  // The id of the application serves as the id of the new org.
  school.logIn(3, trial_application_id);
  expect((await school.get('/org/teachers')).teachers).toMatchObject([{ name: '林语桐' }]);
  expect((await school.get('/course_resources/list')).course_resources).toEqual([]);
  const { accounts } = await school.get('/org/accounts', { only_self_account: true });
  expect(accounts).toMatchObject([{ name: '现金' }, { name: '微信' }, { name: '支付宝' }]);

  // No card types exist yet, so class hours are all that a group can be set up with.
  const config = await school.get('/classes/group/create_config');
  expect(config.support_card_categories).toEqual(['class_hour']);
  const support_card_categories = { class_hour: { count: 1 } };
  const group = { name: '启蒙班', support_card_categories };
  const { id: class_id } = (await school.post('/classes/group/add.json', group)).class;
  // The group is not touched after this. Its setting must still gain duration: {} beside the
  // class_hour that it was created with.
  await school.post('/card_types/duration/create.json', { name: '月卡' });
  expect((await school.get('/classes/setting', { class_id })).class).toMatchObject({
    support_card_categories: { ...support_card_categories, duration: {} },
  });
});

test('the lead role moves to an active member of the institution, and only its holder can hand it over', async () => {
  const school = askSchool();
  // Always about headquarters 1, whoever is logged in at the time.
  const handOver = (to_user_id: number) =>
    school.post('/org/group/transfer_lead.json', { org_id: 1, to_user_id });
  // User 5 has a place in the headquarters but does not lead it, and so can not take the role for
  // themselves.
  school.logIn(5, 1);
  expect(await handOver(5)).toMatchObject({ status: 403 });
  school.logIn(1, 1);
  // User 1 has the right to hand over, so this refusal is about user 6 as the one to receive it:
  // 422, not 403.
  expect(await handOver(6)).toMatchObject({ status: 422 });
  expect(await handOver(5)).toMatchObject({ status: 200 });
  // User 1 can still open the headquarters afterwards, but no longer has the role to give away.
  expect((await school.get('/org/group/main')).view_configs.lead_transfer_allow).toBe(false);
  school.logIn(5, 1);
  expect((await school.get('/org')).org.user_role).toBe('总校长');
  expect(await handOver(2)).toMatchObject({ status: 200 }); // a teacher of a campus
  // User 2 worked in campus 3 alone. Logging in to org 1 works now because the handover gave them
  // a place there.
  school.logIn(2, 1);
  expect((await school.get('/org')).org.user_role).toBe('总校长');
});

test('a new org belongs to whoever applied for it, whatever else the request says', async () => {
  const school = askSchool();
  school.logIn(3);
  // The id and parent_id are there to be ignored. If they were copied, the new org would clash
  // with campus 3 or end up under headquarters 1.
  const infos = { name: '新芽美术', tel: '021', address: '上海', id: 3, parent_id: 1 };
  const { trial_application_id } = await school.post('/org/trial_application.json', {
    name: '林语桐',
    infos,
  });
  // The org has an id of its own, stands outside any group, and gives the applicant the roles of a
  // principal, an administrator and a teacher.
  const { orgs, orgs_in_group } = await school.get('/list_orgs/v3');
  expect(orgs).toMatchObject([
    { id: trial_application_id, name: '新芽美术', roles_name: ['校长', '教务', '老师'] },
  ]);
  expect(orgs_in_group).toEqual([]);
  expect(await school.post('/logoff.json')).toMatchObject({ status: 422 });
});

/** How often lists ask about a row while a school opens. Unlike time, that is the same on any machine. */
function looksOf(students: number) {
  let looks = 0;
  const names = ['find', 'findLast', 'findIndex', 'filter', 'some', 'every'] as const;
  // The real methods are saved before any is replaced, so they can be called below and put back
  // afterwards.
  const own = names.map((name) => Array.prototype[name]);
  for (const [place, name] of names.entries()) {
    // Needs to be a function and not an arrow, because the array that it is called on arrives as
    // this.
    Array.prototype[name] = function (this: unknown[], ask: (...row: unknown[]) => boolean) {
      const counted = (...row: unknown[]) => {
        looks++;
        return ask(...row);
      };
      // Runs the real method with the counting callback in place of the caller's, so results stay
      // the same and each row asked about adds one.
      return Reflect.apply(own[place], this, [counted]);
    } as never;
  }
  // Building the sample and opening it both happen while the methods are replaced, so both are
  // counted.
  const { records } = openSchool(sampleSchool({ students }));
  // Put back before the check below, which keeps the looks of expect itself out of the count and
  // leaves the later tests with the real methods.
  for (const [place, name] of names.entries()) Array.prototype[name] = own[place] as never;
  expect(records.students.length).toBeGreaterThanOrEqual(students);
  return looks;
}

test('ten times the students take no more than their share to open', () => {
  // Work that grows with the students gives a ratio near 10. Searching the whole list once per
  // student would bring it near 100. The limit of 12 leaves room for small extras.
  expect(looksOf(3000) / looksOf(300)).toBeLessThan(12);
});

// User 2 teaches in campus 3 and leads nothing. The rows aim at somebody else's campus, at their
// own, by id or without one, and at making themselves its lead. Each has to fail for lack of the
// right, so a 422 about the parameters would not do.
test.each([
  ['/org/property', { id: 4, name: '别人的校区' }],
  ['/org/property', { name: '我的校区' }],
  ['/org/lead/change.json', { org_id: 3, user_id: 2 }],
  ['/org/dissolve.json', { quit_org_id: 3 }],
  ['/org/dissolve_and_quit', {}],
  ['/staff/create.json', { name: '我', mobile: '13900000000', org_id: 3, role_ids: [1] }],
  ['/org/notify_settings/v3/edit.json', { sign: '' }],
  ['/org/lesson_consume_settings/classes/add', { class_id: 1 }],
  ['/users/change_scope_in_org.json', { user_id: 2, org_id: 3, scope: 'all' }],
])('only the principal can change an org: %s %o', async (path, params) => {
  const school = askSchool();
  school.logIn(2, 3);
  expect(await school.post(path, params)).toMatchObject({ status: 403 });
});

// These change how a campus is set up, not who runs it: courses, rooms, fields, sources,
// timetables and card types. The same teacher is refused here too.
test.each([
  ['/course/add', { name: '书法' }],
  ['/course/delete', { id: 1 }],
  ['/classroom/add.json', { name: '201' }],
  ['/learning_station/delete.json', { learning_station_id: 1 }],
  ['/fields/student/delete.json', { refer_key: 'grade' }],
  ['/org/student_source/add.json', { source: '地铁广告' }],
  ['/orgs/appointment_setting/group/update.json', { min_count: 1 }],
  ['/timetables/add.json', { start_time: '08:00', end_time: '09:00' }],
  ['/card_types/delete.json', { card_type_id: 1 }],
])('teachers leave to others how an org is set up: %s', async (path, params) => {
  const school = askSchool();
  school.logIn(2, 3);
  expect(await school.post(path, params)).toMatchObject({ status: 403 });
});

test('whoever has handed an org over still runs it day by day', async () => {
  const school = askSchool();
  school.logIn(1, 5);
  const next = school.records.staff.find((one) => one.org_id === 5 && one.roles.includes('老师'))!;
  // Cuts campus 5 loose from the headquarters. User 1 leads that as well, and would otherwise keep
  // the rights of a lead over the campus from above.
  school.records.orgs.find(({ id }) => id === 5)!.parent_id = undefined;
  await school.post('/org/transfer_lead', { user_id: next.user_id });
  // Handing over takes the lead away but not the daily management.
  expect(await school.get('/org')).toMatchObject({
    can_manage_org_setting: true,
    can_manage_staff: true,
  });
  // The menu of somebody who does not lead the org: they may quit but not dissolve it, as the 403
  // at the end confirms.
  expect((await school.get('/org/manage/view_configs')).view_configs.top_menu).toEqual(['quit']);
  expect(await school.post('/course/add', { name: '书法' })).toMatchObject({ status: 200 });
  expect(await school.post('/org/dissolve_and_quit')).toMatchObject({ status: 403 });
});

test('an org with campuses under it stays, and its principal can not walk out', async () => {
  const school = askSchool();
  school.logIn(1, 2);
  // User 1 leads region 2, so this is no matter of rights. It fails because campuses 3 and 4 are
  // still under it.
  expect(await school.post('/org/dissolve_and_quit')).toMatchObject({ status: 422 });
  expect(await school.post('/org/quit')).toMatchObject({ status: 422 });
  // Campus 4 has nothing under it and can go. Afterwards even its former principal has no place
  // there, hence the 403.
  school.logIn(1, 4);
  expect(await school.post('/org/dissolve_and_quit')).toMatchObject({ status: 200 });
  expect(await school.get('/org')).toMatchObject({ status: 403 });
});

test('a course that the headquarters renames has its new name in the classes of all campuses', async () => {
  const school = askSchool();
  // A course that belongs to the headquarters, which campus 3 uses below for a class of its own.
  const { id: course_id } = school.records.courses.find(({ org_id }) => org_id === 1)!;
  school.logIn(1, 3);
  const group = { name: '新班', course_id, support_card_categories: { class_hour: { count: 1 } } };
  const { id: class_id } = (await school.post('/classes/group/add.json', group)).class;
  school.logIn(1, 1);
  await school.post('/course/update', { id: course_id, name: '新课程' });
  school.logIn(1, 3);
  // The class was made before the renaming, so its answer must take the name from the course and
  // not from a copy made at the time.
  const { class: of } = await school.get('/classes/setting', { class_id });
  expect(of.course_name).toBe('新课程');

  await school.post('/org/notify_settings/classes/add', { class_id });
  // A function, as the list is asked for twice: once with the class in it and once after the class
  // is gone.
  const apart = async () =>
    (await school.get('/org/notify_settings/classes')).classes.map(({ id }: typeof of) => id);
  expect(await apart()).toContain(class_id);
  // Deleting a class has to take its own rules along, or the list would go on showing a class that
  // no longer exists.
  await school.post('/class/delete', { id: class_id });
  expect(await apart()).not.toContain(class_id);
});

test('a dissolved org leaves nothing to whoever founds the next one', async () => {
  const school = askSchool();
  const infos = { name: '新校区', tel: '02160000000', address: '静安寺' };
  const found = async () => {
    const application = { name: '林语桐', infos };
    return (await school.post('/org/trial_application.json', application)).trial_application_id;
  };
  school.logIn(3);
  const org_id = await found();
  school.logIn(3, org_id);
  expect(await school.post('/course/add', { name: '书法' })).toMatchObject({ status: 200 });
  const student = { name: '安安', mobiles: [{ mobile: '13700000000' }] };
  expect(await school.post('/student/create.json', student)).toMatchObject({ status: 200 });
  // Goes through every list in the records instead of naming them, so a list that is added later
  // is covered without a change here.
  const held = () =>
    Object.values(school.records).flatMap((all) =>
      Array.isArray(all) ? all.filter((one) => one.org_id === org_id) : [],
    );
  // Shows that held does find rows while the org exists. Without this, the empty result below
  // would prove nothing.
  expect(held()).toContainEqual(expect.objectContaining({ name: '安安' }));
  await school.post('/org/dissolve_and_quit');
  expect(held()).toEqual([]);
  // Numbers are not used again. A new org with the old id would inherit any row that still carried
  // it.
  expect(await found()).toBeGreaterThan(org_id);
});

test('a dissolved campus leaves no students to others, and what it earned to the orgs above it', async () => {
  const school = askSchool();
  const { records, get, post } = school;
  school.logIn(1, 3);
  // Picks a student who is in a coming lesson of campus 3. Lesson times are in seconds, so
  // Date.now() is divided by 1000.
  const { student } = records.lessons.find(
    (one) => one.org_id === 3 && one.start_time > Date.now() / 1000 && one.students.length,
  )!.students[0];
  // With exit_class false the student moves to campus 4 but keeps the classes in campus 3. That is
  // the case where dissolving 4 has to reach into the lessons of another campus.
  const move = { student_id: student.id, migrate_to_org_id: 4, exit_class: false };
  expect(await post('/students/migrate_org/commit.json', move)).toMatchObject({ status: 200 });

  school.logIn(1, 1);
  // Worked out once, so that both measurements cover the same span of 365 days.
  const year = { start_ts: Date.now() / 1000 - 365 * 86_400, end_ts: Date.now() / 1000 };
  const earned = async () => [
    await get('/dashboard/income_recognition/distribution', year),
    await get('/dashboard/order_paid_amount/detail', { ...year, group_by: 'org' }),
  ];
  const before = await earned();
  // Two equal refusals would also pass the comparison below, so both answers must first be real
  // ones.
  expect(before).toMatchObject([{ status: 200 }, { status: 200 }]);
  expect(await post('/org/dissolve.json', { quit_org_id: 4 })).toMatchObject({ status: 200 });
  // The headquarters sees the same income as before, although the campus that earned part of it is
  // gone.
  expect(await earned()).toEqual(before);
  const coming = records.lessons.filter((one) => one.start_time > Date.now() / 1000);
  const open = coming.flatMap(({ students }) => students.filter(({ signed }) => !signed)); // some come early
  // Campus 3 still exists with its lessons, but the student of the dissolved campus may not be
  // expected in any of them. Entries already signed are left out above, since those lessons count
  // as attended.
  expect(open.some((entry) => entry.student === student)).toBe(false);
});
