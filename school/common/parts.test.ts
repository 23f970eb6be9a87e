import { sumBy } from 'es-toolkit';
import { expect, test } from 'vitest';
import type { Scope } from '../../src/org/OrgApi/scope';
import type { Student } from '../../src/students/Student';
import { askSchool } from '../../test/askSchool';
import { handIn } from '../homework/homeworks';
import type { ClassRecord, LessonRecord, School } from '../School';
import { now } from './clock';

/** An academic admin of the principal's campus, who looks after one course, or one student. */
function openScope(scope: Scope, can_view_out = false) {
  const school = askSchool();
  const { records } = school;
  const staff = records.staff.find(({ org_id, roles }) => org_id === 3 && roles[0] === '教务')!;
  const groups = records.classes.filter(
    (one) => one.org_id === 3 && one.type === 'group' && !one.closed && one.members.length > 2,
  );
  const own = groups[0];
  const other = groups.find(
    (one) =>
      one.course !== own.course &&
      !one.members.some(({ student }) => own.members.some((of) => of.student === student)),
  )!;
  const [{ student }] = own.members;
  records.scopes.push({
    staff,
    scope,
    can_view_out,
    student_ids: [student.id],
    course_ids: [own.course!.id],
    location_ids: [],
  });
  school.logIn(staff.user_id, 3);
  return { ...school, own, other, student };
}

test.each<Scope>(['subset_courses', 'subset_students'])(
  'an admin finds and changes only what they look after: %s',
  async (scope) => {
    const { get, post, records, own, other, student } = openScope(scope);
    const { list } = await get('/classes/search/v2', { kw: '', closed: '0', pn: 0, cpp: 1000 });
    const ids = list.map(({ id }: { id: number }) => id);
    expect(ids).toContain(own.id);
    expect(ids).not.toContain(other.id);
    const detail = (student_id: number) => get('/students/detail', { student_id });
    expect(await detail(student.id)).toMatchObject({ status: 200 });
    expect(await detail(other.members[0].student.id)).toMatchObject({ status: 403 });
    const { name } = other;
    const rename = (id: number) => post('/class/update/group', { id, name: '改名' });
    expect(await rename(other.id)).toMatchObject({ status: 403, msg: '不在您的管理范围内' });
    expect(other.name).toBe(name);
    expect(await rename(own.id)).toMatchObject({ status: 200 });

    const added = await post('/student/create.json', { name: '新学员', mobiles: [] });
    expect(await detail(added.student.id)).toMatchObject({ status: 200 });
    expect(records.students.at(-1)).toMatchObject({ id: added.student.id });
  },
);

test('she opens what she teaches or assists in, whatever else she looks after', async () => {
  const { get, records, other } = openScope('subset_courses');
  other.assistants = [records.scopes.at(-1)!.staff];
  expect(await get('/classes/detail', { class_id: other.id })).toMatchObject({ status: 200 });
});

test('she sees how her students do in the lessons of others, but changes nothing there', async () => {
  const { get, post, records, other, student } = openScope('subset_courses');
  const lesson = records.lessons.find((one) => one.class === other)!;
  lesson.students.push({ student, have_temp_class: true });
  const place = { lesson_id: lesson.id, student_id: student.id };
  expect(await get('/sign/v2', place)).toMatchObject({ status: 200, menu: {} });
  expect(await post('/sign/create', place)).toMatchObject({ status: 403 });
  const stranger = other.members[0].student.id;
  expect(await get('/sign/v2', { ...place, student_id: stranger })).toMatchObject({ status: 403 });
});

test('who may see what lies outside changes none of it, and is told so', async () => {
  const { get, post, records, own, other } = openScope('subset_courses', true);
  const readsOnly = async (of: typeof own) => {
    const [{ student }] = of.members;
    const lesson = records.lessons.find((one) => one.class === of)!;
    const pages = [
      await get('/classes/detail', { class_id: of.id }),
      await get('/lessons_by_class/by_month', { class_id: of.id, cpp: 20 }),
      await get('/lesson/v2', { id: lesson.id }),
      await get('/students/detail', { student_id: student.id }),
    ];
    expect(pages.map(({ status }) => status)).toEqual([200, 200, 200, 200]);
    return pages.map(({ read_only }) => !!read_only);
  };
  expect(await readsOnly(own)).toEqual([false, false, false, false]);
  expect(await readsOnly(other)).toEqual([true, true, true, true]);
  expect(await post('/class/delete', { id: other.id })).toMatchObject({ status: 403 });

  const strangers = other.members.map(({ student }) => student);
  const order = records.orders.find(({ student }) => student && strangers.includes(student))!;
  const shown = await get('/student_orders/v3/detail', { student_order_id: order.id });
  expect(shown).toMatchObject({ status: 200, top_menu: [], can_generate_contract: false });
});

/** What is chosen for a change, by the class and its lesson for which it is. */
const CHOICES: [path: string, paramsOf: (of: ClassRecord, lesson: LessonRecord) => object][] = [
  ['/classes/list', () => ({ pn: 0, cpp: 1000 })],
  ['/classes/type_group_for_transfer', (of) => ({ stream_ids: `${of.members[0].id}`, cpp: 1000 })],
  ['/students/ids_for_temp_add', (_, lesson) => ({ lesson_id: lesson.id })],
];

test.each(CHOICES)('who may see what lies outside chooses from her own: %s', async (path, of) => {
  const { get, records, own, other, ...school } = openScope('subset_courses', true);
  const lesson = records.lessons.find((one) => one.class === own)!;
  const ids = [other.id, other.members[0].student.id];
  const offersOthers = async () => {
    const reply = await get(path, of(own, lesson));
    expect(reply.status).toBe(200);
    return ids.some((id) => new RegExp(`\\b${id}\\b`).test(JSON.stringify(reply)));
  };
  expect(await offersOthers()).toBe(false);
  school.logIn(1, 3);
  expect(await offersOthers()).toBe(true);
});

test('students whom she only sees are told apart wherever they are listed', async () => {
  const { get, other, student } = openScope('subset_courses', true);
  const [{ student: stranger }] = other.members;
  const { students } = await get('/students/all_in_org', { cpp: 10_000, cursor: 0 });
  const isFixed = (id: number) => students.find((one: Student) => one.id === id).read_only;
  expect([isFixed(student.id), isFixed(stranger.id)]).toEqual([undefined, true]);
});

test('a student at another campus is hers to change if she runs that one', async () => {
  const { get, records } = openScope('subset_courses');
  const { staff } = records.scopes.at(-1)!;
  records.staff.push({ ...staff, id: 9999, org_id: 4, roles: ['校长'] });
  const { id } = records.students.find(({ org_id }) => org_id === 4)!;
  const shown = await get('/students/detail', { student_id: id });
  expect(shown).toMatchObject({ status: 200, student: { id } });
  expect(shown.read_only).toBeUndefined();
});

test('what she changes for all is done to those whom she looks after, from wherever she asks', async () => {
  const { get, post, records, other, student, ...school } = openScope('subset_courses');
  const { student: stranger } = other.members[0];
  const given = records.points.find(({ point }) => point > 0)!;
  for (const one of [student, stranger]) records.points.push({ ...given, student: one });
  const pointsOf = (one: object) =>
    sumBy(records.points, (entry) => (entry.student === one ? entry.point : 0));
  await post('/reward_point/clearing_org_points.json', { note: '学期结束' });
  expect([pointsOf(student), pointsOf(stranger) > 0]).toEqual([0, true]);

  const { staff } = records.scopes.at(-1)!;
  records.staff.push({ ...staff, id: 9999, org_id: 4, roles: ['校长'] });
  school.logIn(staff.user_id, 4);
  expect(await get('/students/detail', { student_id: stranger.id })).toMatchObject({ status: 403 });
});

test('the phone’s copy of the students follows her scope', async () => {
  const { get, records, student, other } = openScope('subset_courses');
  const scope = records.scopes.at(-1)!;
  const { id } = other.members[0].student;
  scope.scope = 'all';
  const { ts } = await get('/students/all_in_org', { cpp: 1000, cursor: 0 });
  const since = (last_update_ts: number) => get('/students/incremental_list', { last_update_ts });

  scope.scope = 'subset_courses';
  const limited = await since(ts);
  expect(limited.delete_ids).toContain(id);
  expect(limited.delete_ids).not.toContain(student.id);
  scope.scope = 'all';
  const { update_students, delete_ids } = await since(limited.update_ts);
  expect(update_students).toContainEqual(expect.objectContaining({ id }));
  expect(delete_ids).toEqual([]);
});

const ID = 99_999;

/** An admin of a course, with what is about a student of another one, or about both. */
function openShared() {
  const school = openScope('subset_courses');
  const { records, own, other } = school;
  const { moments, notices, smartForms, formEntries, leads } = records;
  const [{ student }] = other.members;
  student.name = '外班学员';
  const lesson = records.lessons.find((one) => one.class === other);
  for (const all of Object.values(moments)) {
    all.push({ ...all[0], id: ID, student, lesson, praises: [] });
  }
  notices.push({ ...notices[0], id: ID, range: 'class', classes: [other] });
  const form = { ...smartForms[0], id: ID };
  smartForms.push(form);
  const lead = { ...leads[0], student, salesman: undefined };
  formEntries.push({ ...formEntries[0], id: ID, form, lead, name: student.name });
  records.transcripts.push({
    ...records.transcripts[0],
    id: ID,
    lesson: undefined,
    scores: [{ student, score: 1 }],
  });
  for (const id of [ID, ID + 1]) {
    const targets = [own, other].map((of) => ({ class: of, told: 1 }));
    const assignment = { ...records.assignments[0], id, targets };
    const occurrence = { id, assignment, order_index: 1, planned_time: now() };
    records.assignments.push(assignment);
    records.occurrences.push(occurrence);
    if (id === ID) handIn(records, occurrence, student, { content: '画好了', attachments: [] });
  }
  const targets = [own, other].map((of) => of.members[0].student);
  records.receiptOrders.push({ ...records.receiptOrders[0], id: ID, targets });
  const plan = { ...records.renewPlans[0], id: ID };
  records.renewPlans.push(plan);
  for (const of of [own, other]) {
    const card = records.cards.find((one) => one.student === of.members[0].student)!;
    records.renewItems.push({ ...records.renewItems[0], id: ID + card.id, plan, card });
  }
  return { ...school, stranger: student };
}

const CHANGES: [path: string, name: string, sent?: object][] = [
  ['/teacher_reviews/update.json', 'review_id', { content: '改写' }],
  ['/student_works/delete.json', 'student_works_id'],
  ['/students/activity_praise.json', 'student_activity_id', { add: true }],
  ['/org/wechat_mass/update_content.json', 'wechat_mass_id', { content: '改写' }],
  ['/crm/smart_form/delete.json', 'smart_form_id'],
  ['/transcripts/delete.json', 'transcripts_id'],
  ['/assignments/delete.json', 'assignment_id'],
  ['/renew_plan/update.json', 'renew_plan_id', { title: '改名' }],
  ['/renew_plan/delete.json', 'renew_plan_id'],
  ['/receipt_order/closed.json', 'receipt_order_id'],
];

test.each(CHANGES)('she changes nothing that is others’, too: %s', async (path, name, sent) => {
  const { post, ...school } = openShared();
  const change = async () => (await post(path, { ...sent, [name]: ID })).status;
  expect([403, 404]).toContain(await change());
  school.logIn(1, 3);
  expect(await change()).toBe(200);
});

const LISTS: [path: string, paramsOf?: (school: School) => object][] = [
  ['/org/wechat_mass/students', ({ notices }) => ({ wechat_mass_id: notices[0].id })],
  [`/crm/smart_form/${ID}/collections`],
  ['/assignments/homework/list', () => ({ assignment_id: ID })],
  ['/assignments/not_submit_homework/students/v2', () => ({ assignment_id: ID + 1 })],
  ['/assignments/daka_analyse', () => ({ assignment_id: ID })],
];

test.each(LISTS)('lists of what she shares with others name only her own: %s', async (path, of) => {
  const { get, records, stranger, ...school } = openShared();
  const list = async () => {
    const reply = await get(path, { pn: 0, cpp: 1000, ...of?.(records) });
    expect(reply.status).toBe(200);
    return JSON.stringify(reply);
  };
  expect(await list()).not.toContain(stranger.name);
  school.logIn(1, 3);
  expect(await list()).toContain(stranger.name);
});

test('whoever becomes principal looks after all', async () => {
  const { get, post, records, other, ...school } = openScope('subset_courses');
  const { staff } = records.scopes.at(-1)!;
  school.logIn(1, 3);
  await post('/org/transfer_lead', { org_id: 3, user_id: staff.user_id });
  school.logIn(staff.user_id, 3);
  expect(await get('/classes/detail', { class_id: other.id })).toMatchObject({ status: 200 });
  await post('/org/dissolve.json', { quit_org_id: 3 });
  expect(records.orgs.filter(({ id }) => id === 3)).toEqual([]);
  expect(records.students.filter(({ org_id }) => org_id === 3)).toEqual([]);
});

test('nobody moves a student to the campus that they are at', async () => {
  const { post, student } = openScope('subset_courses');
  const move = { student_id: student.id, migrate_to_org_id: 3, exit_class: true };
  expect(await post('/students/migrate_org/commit.json', move)).toMatchObject({ status: 422 });
});

test('what is new and has no course yet, or only one student who tries it, is open to its maker', async () => {
  const { get, post, records } = openScope('subset_courses');
  const kinds = { class_hour: { count: 1 } };
  const added = await post('/classes/group/add.json', {
    name: '新班',
    teacher_ids: [],
    support_card_categories: kinds,
  });
  expect(await get('/classes/detail', { class_id: added.class.id })).toMatchObject({ status: 200 });

  const { staff } = records.scopes.at(-1)!;
  const lead = { name: '新线索', mobiles: [{ mobile: '13911110002', relation: '母亲' }] };
  const more = { salesman_id: staff.user_id, source: '', intention: 'A' };
  await post('/crm/add_leads.json', { ...lead, ...more });
  const start_time = Math.floor(Date.now() / 1000) + 3 * 86400;
  const { id, student } = records.leads.at(-1)!;
  const wish = { leads_id: id, start_time, end_time: start_time + 3600 };
  await post('/trial_lessons/add.json', { ...wish, teacher_ids: [] });
  const trial = records.lessons.find(({ students }) =>
    students.some((one) => one.student === student),
  )!;
  expect(await get('/lesson/v2', { id: trial.id })).toMatchObject({ status: 200 });
});
