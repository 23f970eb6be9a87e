/*
 * These tests send requests to a practice school and hold the replies against its records. A test
 * asks for its school, logs in through principal() and only then calls routes, because the replies
 * depend on who is logged in. school.records gives direct access to what the routes read, so a
 * test can set up a case by changing a record and then ask again. Expected values are mostly
 * worked out from those records, or from a count taken before the change.
 */
import { expect, test } from 'vitest';
import type { Student } from '../../src/students/Student';
import { askSchool } from '../../test/askSchool';

/**
 * Tests that pick records by org_id 3 count on this login, and those of org 4 count as another
 * campus for it.
 */
function principal() {
  const school = askSchool();
  school.logIn(1, 3);
  return school;
}

/**
 * The filters travel as JSON text inside the query, and the status keeps former students out of
 * the reply.
 */
const idsWith = async (school: ReturnType<typeof askSchool>, filters: object) => {
  const reply = await school.get('/students/v2/ids_in_org', {
    status: 'in_progress',
    filters: JSON.stringify(filters),
  });
  return reply.student_ids as number[];
};

test('filters narrow the students down, and emptied ones do nothing', async () => {
  const school = principal();
  const all = await idsWith(school, {});
  // Records are looked up in the order of the reply, so what having() picks has the order that the
  // route should give, and toEqual compares the order too.
  const students = all.map((id) => school.records.students.find((one) => one.id === id)!);
  const having = (test: (one: (typeof students)[0]) => unknown) =>
    students.filter(test).map(({ id }) => id);

  // A filter whose choices were all taken away again arrives as an empty list, which must not mean
  // "none fits".
  expect(await idsWith(school, { tags: [], card_type: [], servers: [] })).toEqual(all);
  // Several tags are alternatives: one of them is enough.
  expect(await idsWith(school, { tags: ['考级', '比赛'] })).toEqual(
    having(({ tags = [] }) => tags.includes('考级') || tags.includes('比赛')),
  );
  // Different filters must hold together, and wechat_bind 2 stands for students who are not bound.
  expect(await idsWith(school, { wechat_bind: 2, grade: '一年级' })).toEqual(
    having((one) => !one.bind_wechat && one.grade === '一年级'),
  );
  // The two states must split the students without overlap or gap: an id in both or in neither
  // would make the joined list differ. Both sides are sorted as text, which is enough to compare
  // them.
  const [inClass, outside] = [
    await idsWith(school, { class_state: 2 }),
    await idsWith(school, { class_state: 4 }),
  ];
  expect([...inClass, ...outside].sort()).toEqual(all.toSorted());
});

test('students are found by name, pinyin and number, elsewhere only when asked to', async () => {
  const school = principal();
  const find = async (kw: string, more = {}) =>
    (await school.get('/students/search', { kw, ...more })).students as Student[];
  // The letters searched for below are fixed, so the first record has to be the student whose name
  // they spell.
  const [student] = school.records.students;
  student.aliases = ['小 远']; // as some lists have it that were brought along
  // The last five digits are enough to find a number.
  const number = student.default_mobile!.slice(-5);
  for (const kw of [student.name, '小远', '小 远', 'chensiyuan', 'csy', number]) {
    expect(await find(kw)).toContainEqual(expect.objectContaining({ id: student.id }));
  }
  // An empty keyword finds nobody instead of everybody.
  expect(await find('')).toEqual([]);

  const away = school.records.students.find(({ org_id }) => org_id === 4)!;
  const isAway = expect.objectContaining({ id: away.id, org_name: '青屿·静安校区' });
  expect(await find(away.name)).not.toContainEqual(isAway);
  expect(await find(away.name, { search_all: 1 })).toContainEqual(isAway);
});

// Names whose reading is easy to get wrong: 曾 is zeng as a surname, 单 is shan as a surname but dan
// in a given name, and 吕 is written lv. Latin letters stay together as one word in lower case, so
// 吕Anna has the initials "la".
test.each([
  ['高一诺', 'gyn', 'gao yi nuo'],
  ['曾晓单', 'zxd', 'zeng xiao dan'],
  ['单雄信', 'sxx', 'shan xiong xin'],
  ['吕Anna', 'la', 'lv anna'],
])('%s is found by letters, as a student and as a lead', async (name, initials, pinyin_name) => {
  const school = principal();
  const { student } = await school.post('/student/create.json', { name });
  expect(student.pinyin_name).toBe(pinyin_name);
  await school.post('/crm/add_leads.json', { name, salesman_id: 1 });
  // People type pinyin without the spaces that the record keeps between syllables.
  for (const kw of [name, initials, pinyin_name.replaceAll(' ', '')]) {
    const found = expect.objectContaining({ name });
    expect((await school.get('/students/search', { kw })).students).toContainEqual(found);
    const { leads } = await school.get('/crm/leads/search', { kw });
    expect(leads).toContainEqual(expect.objectContaining({ student: found }));
  }
});

test('whoever asks for changes gets what has changed since, whoever changed it', async () => {
  const school = principal();
  const { students } = school.records;
  // The time has to be taken before the records change, as it is what the changes are measured
  // from.
  const { ts } = await school.get('/students/all_in_org', { cpp: 1000, cursor: 0 });
  const [renamed, erased] = students;
  // The records are changed directly here, with no route involved, so the list of changes can't
  // rely on routes reporting what they did.
  renamed.name = '陈思源';
  students.splice(students.indexOf(erased), 1);

  const since = (last_update_ts: number) =>
    school.get('/students/incremental_list', { last_update_ts });
  const changes = await since(ts);
  expect(changes).toMatchObject({
    update_students: [{ id: renamed.id, name: '陈思源' }],
    delete_ids: [erased.id],
  });
  // The time in a reply is where the next request starts, so nothing is told twice.
  expect(await since(changes.update_ts)).toMatchObject({ update_students: [], delete_ids: [] });
});

test('cards wait for a class or a renewal while their students are here', async () => {
  const school = principal();
  const { classes } = school.records;
  const counts = async () => (await school.get('/students/main_page2')).students;
  const [{ student, card }] = classes.find(({ name }) => name === '钢琴一对一')!.members;
  const [bought] = card!.entries;
  // With 40 left the card is not due, which gives a baseline; with 1 left it becomes due, whatever
  // the card held at first.
  card!.entries = [{ ...bought, count: 40 }];
  const before = await counts();
  card!.entries = [{ ...bought, count: 1 }];
  // The card may be in several classes, and it waits for one only when the last of them is closed.
  for (const { id, members } of classes.filter((one) => !one.closed)) {
    const isIn = members.some((one) => one.card === card);
    if (isIn) await school.post('/class/update_closed.json', { id, closed: 1, confirm_closed: 1 });
  }
  // Closing a class can free the cards of other members too, so the second count is only known to
  // grow, while exactly one more card is due.
  const { need_renew_card_count: due, need_allocation_card_count: free } = await counts();
  expect(due).toBe(before.need_renew_card_count + 1);
  expect(free).toBeGreaterThan(before.need_allocation_card_count);
  await school.post('/students/terminal.json', { student_id: student.id });
  expect(await counts()).toMatchObject({
    need_renew_card_count: due - 1,
    need_allocation_card_count: free - 1,
  });
});

test('one endless name holds up no search', async () => {
  const school = principal();
  const [student] = school.records.students.filter(({ org_id }) => org_id === 3);
  // The name is long enough for a search whose time grows steeply with length to run into the time
  // limit of the test.
  student.pinyin_name = 'b'.repeat(300_000);
  const { students } = await school.get('/students/search', { kw: 'bbb' });
  expect(students).toMatchObject([{ id: student.id }]);
});

test('who has just come is not lost yet, and the spreadsheet has all that the school records', async () => {
  const school = principal();
  const lost = async () => {
    const { students } = await school.get('/students/main_page2');
    return students.pending_loss_students_count;
  };
  const before = await lost();
  // Titles of columns are each school's own, so the title is read from the record of the field.
  const field = school.records.studentFields.find(
    (one) => one.org_id === 3 && one.refer_key === 'note',
  )!;
  await school.post('/student/create.json', { name: '新同学', mobiles: [], note: '左撇子' });
  expect(await lost()).toBe(before);
  const { sheet } = await school.get('/students/export_by_org/with_filters', {});
  // The first line has the titles and a row begins with the name. The cell is found by the place
  // of its title, so the test holds if columns move.
  const [title, ...rows]: string[] = sheet.split('\n');
  const row = rows.find((one) => one.startsWith('新同学'))!;
  expect(row.split(',')[title.split(',').indexOf(field.title)]).toBe('左撇子');
});
