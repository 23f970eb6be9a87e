/*
 * Sends requests to a sample school and checks both the answers and the records behind them. The
 * tests also reach into `school.records` directly, to set up a state or to see what a request left
 * there. One helper gives a student to edit, another a student who is three days away from
 * changing classes. Where classes are left or joined, `expectTimetable` often checks the records
 * as a whole at the end.
 */
import { expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { expectTimetable } from '../../test/expectTimetable';
import { actOf } from '../books/act';
import type { StudentRecord } from '../School';
import { timeOf } from '../sample/dates';
import { placeOf } from '../timetable/lessons';
import { bindCard, cancelMove, join } from '../timetable/members';
import { membersOf } from '../timetable/roll';
import { lessonsOf } from '../timetable/settle';

/**
 * Takes the student first, so that the result fits `find` and `some` on a list of members. It
 * compares the objects themselves, not their ids.
 */
const isOf = (student: StudentRecord) => (one: { student: StudentRecord }) =>
  one.student === student;

function principal() {
  const school = askSchool();
  school.logIn(1, 3);
  const [student] = school.records.students;
  const of = { student_id: student.id };
  // `detail` is a function so that every call asks again and sees what has changed since.
  return { school, student, of, detail: () => school.get('/students/detail', of) };
}

test('a record is filled in, shown in words, and completed without losing what is no longer asked', async () => {
  const { school } = principal();
  const mobiles = [{ mobile: '13700000001', relation: '' }];
  // Two kinds of custom field: `custom_6` sends the ids of chosen options, `custom_3` plain text.
  const form = {
    name: '陈思远',
    mobiles,
    birthday: '2019-05-01',
    custom_6: [1, 3],
    custom_3: '121.5',
  };
  // One student already has this name. That is only reported here; the create below goes through
  // all the same.
  const conflicts = await school.post('/student/create/check_conflict.json', { name: form.name });
  expect(conflicts.students).toHaveLength(1);
  const { student } = await school.post('/student/create.json', form);
  // The form names no default number, so `fillIn` takes the first one.
  expect(student).toMatchObject({ default_mobile: '13700000001', new_status: 'in_progress' });

  const profile = () => school.get(`/students/profile/${student.id}`);
  const { student_info_list, student_info_dict } = await profile();
  const texts = Object.fromEntries(
    student_info_list.map((one: { title: string; value: string }) => [one.title, one.value]),
  );
  // The field 'age+birthday' prints the birthday if there is one. Options are joined by their
  // words, and a unit is put right behind its value: '121.5' and 'cm' give '121.5cm'.
  expect(texts).toMatchObject({
    '年龄/生日': '2019-05-01',
    兴趣特长: '绘画、运动',
    身高: '121.5cm',
  });
  // The ids 1 and 3 that were sent come back as whole options.
  expect(student_info_dict.custom_6).toEqual([
    { id: 1, value: '绘画' },
    { id: 3, value: '运动' },
  ]);

  const fields = school.records.studentFields;
  // The field is cut out of the list by hand, because the delete route would take its values out
  // of the students too.
  fields.splice(
    fields.findIndex((one) => one.org_id === 3 && one.refer_key === 'custom_3'),
    1,
  );
  await school.post('/student/update.json', { id: student.id, name: '陈思源', mobiles });
  // Neither field is in this form. `custom_3` isn't asked any more and stays; the birthday is
  // still asked, so leaving it out clears it.
  expect((await profile()).student_info_dict).toMatchObject({ name: '陈思源', custom_3: '121.5' });
  expect((await profile()).student_info_dict.birthday).toBe(undefined);
});

test('whoever shares a name can still be edited, but nobody takes a name of others', async () => {
  const { school, student } = principal();
  const [, other] = school.records.students;
  const named = async (name: string) => {
    const sent = { name, student_id: student.id };
    return (await school.post('/student/create/check_conflict.json', sent)).students;
  };
  // The student would take the name of somebody else, who is reported.
  expect(await named(other.name)).toMatchObject([{ id: other.id }]);
  // Now both share a name. The student being edited already has it, so saving it again is no
  // conflict.
  other.name = student.name;
  expect(await named(student.name)).toEqual([]);
});

test('a corrected number stays the default, and one that is gone is followed by another', async () => {
  const { school, student } = principal();
  const save = async (...numbers: string[]) => {
    const mobiles = numbers.map((mobile) => ({ mobile, relation: '' }));
    await school.post('/student/update.json', { id: student.id, name: student.name, mobiles });
    return student.default_mobile;
  };
  await save('13700000001', '13700000002');
  // The default is set to the second number by hand, so its place in the list is index 1.
  student.default_mobile = '13700000002';
  // The default is missing from the new list, so the number now at index 1 counts as its
  // correction.
  expect(await save('13700000001', '13700000003')).toBe('13700000003');
  // Index 1 is empty this time, so the first number takes over. With no numbers at all the default
  // becomes an empty text.
  expect(await save('13700000001')).toBe('13700000001');
  expect(await save()).toBe('');
});

test('a field that is deleted takes its values along, but not those of leads', async () => {
  const { school, student, of } = principal();
  // A lead is kept as a student with the status 'suspect', which is what `forgetField` passes
  // over.
  const lead = school.records.leads.find(
    (one) => one.org_id === 3 && one.student.new_status === 'suspect',
  )!.student;
  Object.assign(student, { more: { custom_1: '外婆', custom_3: '121' } });
  lead.school = '向阳小学';
  // 'age+birthday' is one field with two keys, and both values go with it.
  for (const refer_key of ['school', 'age+birthday', 'custom_3']) {
    await school.post('/fields/student/delete.json', { refer_key });
  }
  // Asking for the fields again must not bring the old values back. `grade` and `custom_1` were
  // never deleted and have to be there still.
  await school.post('/fields/student/add.json', { refer_keys: ['school', 'age+birthday'] });
  const { student_info_dict } = await school.get('/students/detail', of);
  expect(student_info_dict).toMatchObject({ grade: student.grade, custom_1: '外婆' });
  for (const key of ['school', 'birthday', 'custom_3']) {
    expect(student_info_dict).not.toHaveProperty(key);
  }
  expect(lead.school).toBe('向阳小学');
});

test('a student is looked after by staff of the org, and nobody else is made known', async () => {
  const { school, student } = principal();
  const staffOf = (org_id: number) => school.records.staff.find((one) => one.org_id === org_id)!;
  const create = (org_id: number) =>
    school.post('/student/create.json', { name: `新生${org_id}`, server_id: staffOf(org_id).id });
  expect((await create(3)).student.server.id).toBe(staffOf(3).id);
  // `addStudent` puts the student into the list only after `fillIn` has found the staff member, so
  // a refusal leaves nobody behind.
  expect(await create(6)).toEqual({ status: 404, msg: '员工不存在或已删除' });
  expect(school.records.students.some(({ name }) => name === '新生6')).toBe(false);

  const { name } = student;
  const change = { id: student.id, name: '改名', server_id: staffOf(6).id };
  // `fillIn` looks up the staff member before it writes the first value, so the name that came
  // along isn't changed either.
  expect(await school.post('/student/update.json', change)).toMatchObject({ status: 404 });
  expect(student.name).toBe(name);
});

test('whoever finishes school leaves all classes, and can be erased', async () => {
  const { school, student, of, detail } = principal();
  const streams = async () =>
    (await detail()).student_cards.flatMap(
      (card: { bind_streams?: object[] }) => card.bind_streams,
    );
  // At least one class must still be going on, or the check after finishing would prove nothing.
  expect(await streams()).toContainEqual(expect.not.objectContaining({ last_action_type: 'quit' }));
  const coming = school.records.lessons.filter((one) => one.start_time > timeOf(1));
  // A lesson the student has no place in. Being added to it as a guest shows that finishing clears
  // single visits as well as the places that come with a class.
  const other = coming.find((one) => one.org_id === 3 && !placeOf(one, student))!;
  const guests = { lesson_id: other.id, students: [of], confirm_add: true };
  await school.post('/lesson/v2/add_temp_student.json', guests);
  expect(placeOf(other, student)).toBeDefined();

  await school.post('/students/terminal.json', of);
  expectTimetable(school.records);
  // `coming` was collected before finishing, and it holds the same lesson objects, so it shows
  // their present state.
  expect(coming.some((one) => placeOf(one, student))).toBe(false);
  expect((await detail()).view_config).toMatchObject({ to_history: false, to_pause: false });
  for (const stream of await streams()) expect(stream.last_action_type).toBe('quit');

  // Finishing takes away places to come, but lessons already signed still count.
  expect((await school.get('/students/delete_info', of)).sign_count).toBeGreaterThan(0);
  await school.post('/students/delete.json', of);
  expectTimetable(school.records);
  expect(await detail()).toMatchObject({ status: 404 });
  expect(school.records.students).not.toContain(student);
});

/** A student of one class who joins another one in three days. */
async function aboutToChange() {
  const school = askSchool();
  school.logIn(1, 3);
  const { records } = school;
  const [from, to] = ['Python编程入门1班', 'Python编程进阶2班'].map(
    (name) => records.classes.find((one) => one.org_id === 3 && one.name === name)!,
  );
  // The student needs a card, and must not be in the other class yet, or there would be no change
  // to make.
  const { id, student, card } = membersOf(from).find(
    (one) => one.card && !to.members.some((other) => other.student === one.student),
  )!;
  const change = { stream_ids: [id], to_class_id: to.id, join_timestamp: timeOf(3) };
  const path = '/streams/student_transfer.json';
  // Checked here so that a failed setup isn't taken for a fault of the test that uses it.
  expect((await school.post(path, { ...change, confirm_add: true })).status).toBe(200);
  return { school, records, from, to, student, card: card! };
}

test.each([
  ['/students/terminal.json', {}],
  ['/students/delete.json', {}],
  ['/student_cards/change_property.json', { terminated: true }],
])('nobody waits for a student who is about to change classes any more: %s', async (path, more) => {
  const { school, records, from, to, student, card } = await aboutToChange();
  // One body serves all three paths: finishing and deleting read the student's id, and the card's
  // id is there for closing the card.
  const of = { student_id: student.id, student_card_id: card.id };
  expect((await school.post(path, { ...of, ...more })).status).toBe(200);
  // Both classes matter: the student still sits in the old one and is already expected in the new
  // one.
  const coming = records.lessons.filter(
    (one) => one.start_time > timeOf(1) && [from, to].includes(one.class),
  );
  expect(coming.some((one) => placeOf(one, student))).toBe(false);
  expectTimetable(records);
});

test('students are brought to an earlier lesson of their new class together, or not at all', async () => {
  const { school, records, from, to, student } = await aboutToChange();
  const lesson = lessonsOf(records, to)[0];
  // Somebody in no class at all, so nothing stands in the way of coming earlier.
  const free = records.students.find(
    (one) => one.org_id === 3 && !records.classes.some((of) => of.members.some(isOf(one))),
  )!;
  join(records, to, [{ student: free }], timeOf(3), actOf());
  to.members.reverse(); // whoever can come first is looked at first
  // The student's time in the old class now starts just after the lesson does, which makes the
  // request for both fail.
  from.members.find(isOf(student))!.joined.from = lesson.start_time + 1;
  const bring = (student_ids: number[]) =>
    school.post('/lessons/bring_students.json', { lesson_id: lesson.id, student_ids });
  expect(await bring([free.id, student.id])).toMatchObject({ status: 422 });
  // This student could have come and was looked at first, yet got no place: nothing may be written
  // before everybody is checked. Alone, the same student is let in.
  expect(placeOf(lesson, free)).toBeUndefined();
  expect(await bring([free.id])).toMatchObject({ status: 200 });
  expect(placeOf(lesson, free)).toBeDefined();
});

test('closing a card leaves alone the class to come that it does not pay', async () => {
  const { school, records, from, to, student, card } = await aboutToChange();
  const coming = to.members.find((one) => one.student === student)!;
  // No card is passed, so the class to come is no longer paid by the card that is closed below.
  bindCard(records, coming);
  const closing = { student_card_id: card.id, terminated: true };
  expect((await school.post('/student_cards/change_property.json', closing)).status).toBe(200);
  expect(membersOf(from).some((one) => one.student === student)).toBe(false);
  // The very same membership must remain, with its start unchanged, while the one in the old class
  // ends.
  expect(to.members).toContain(coming);
  expect(coming.joined.from).toBe(timeOf(3));
  expectTimetable(records);
});

test('a tag gets the name of another one: they become one', async () => {
  const { school, student, of } = principal();
  await school.post('/students/tags.json', { ...of, tags: ['老生', '考级'] });
  // The student has both tags, so the new name would be there twice if doubles weren't removed.
  await school.post('/students/tag/update.json', { origin_tag: '考级', new_tag: '老生' });
  expect(student.tags).toEqual(['老生']);
  const { list } = await school.get('/students/tag_list', { pn: 0, cpp: 20 });
  const { student_count } = list.find((one: { tag: string }) => one.tag === '老生');
  // A large page, so that the length of the list can be compared with the count.
  const tagged = await school.get('/students/tag/student_list', { pn: 0, cpp: 99, tag: '老生' });
  expect(tagged.list).toHaveLength(student_count);
});

test('a card that is opened again brings back its classes, and those to come', async () => {
  const { school, records, from, to, student, card } = await aboutToChange();
  const path = '/student_cards/change_property.json';
  const of = { student_card_id: card.id };
  await school.post(path, { ...of, terminated: true });
  await school.post(path, { ...of, terminated: false });
  expect(membersOf(from).some(isOf(student))).toBe(true);
  // The change is due at `timeOf(3)`. A day later the student must be out of the old class and in
  // the new one, so opening the card has to restore the change too, not just today's class.
  expect(membersOf(from, timeOf(4)).some(isOf(student))).toBe(false);
  expect(membersOf(to, timeOf(4)).some(isOf(student))).toBe(true);
  expectTimetable(records);
});

test('whoever finished by mistake is a student of today once back in the class', async () => {
  const { school, records, from, student } = await aboutToChange();
  await school.post('/students/terminal.json', { student_id: student.id });
  expect(student.new_status).toBe('history');
  // `findLast` picks the latest membership in the class; its `left` is the act that finishing put
  // there. Taking it back also undoes the status 'history'.
  cancelMove(records, from.members.findLast(isOf(student))!.left!);
  expect(student.new_status).toBe('in_progress');
});
