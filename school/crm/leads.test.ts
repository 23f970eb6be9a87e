/*
 * Checks who may see, take and change leads, and how time moves them between salesman and pool.
 * Each test gets a school from principal, sends requests as one or more members of staff, and
 * compares replies or the records behind them. The records are the ones the routes work on, so a
 * test can set up a case by changing them directly and read the outcome of a request from them.
 * Tests that depend on dates fake the clock before they make the school, then move it forward step
 * by step.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { dueOf } from '../books/order';
import { timeOf } from '../sample/dates';
import { placeOf } from '../timetable/lessons';
import { leadFrom } from './leadForm';

const CHECK = '/crm/add_leads/check_conflict.json';

// Runs after failed tests as well; a faked date would otherwise carry over into the next test.
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Logs in user 1 at org 3. The spread hands out the very arrays the school uses, so pushing to
 * them or changing an entry takes effect in later requests.
 */
function principal() {
  const school = askSchool();
  school.logIn(1, 3);
  return { school, ...school.records };
}

test('an org knows a lead again by what it has chosen for that', async () => {
  const { school, leads, leadStrategies } = principal();
  // A lead the caller follows, which is why a match has to come back with self_follow true and
  // receivable false.
  const own = leads.find(({ salesman, ended }) => salesman?.user_id === 1 && !ended)!;
  const { name, mobiles } = own.student;
  // Same numbers, different name: whether this is the same person depends on the strategy alone.
  const sent = { name: '别名', mobiles, wechat_username: '' };
  const known = [{ leads_id: own.id, self_follow: true, receivable: false }];
  expect(await school.post(CHECK, sent)).toMatchObject({ students: [] }); // a sibling
  // With the mobile alone as strategy, the differing name no longer matters.
  leadStrategies.set(3, 'mobile');
  expect(await school.post(CHECK, sent)).toMatchObject({ students: known });
  const org = school.records.orgs.find(({ id }) => id === 3)!;
  const person = { name: '别名', mobile: mobiles![0].mobile, title: '填写了表单' };
  // toBe asks for the very same lead, so no second one may be made. The empty object names no
  // salesman, which does no harm as the lead hasn't ended.
  expect(leadFrom(school.records, org, person, {}, timeOf(0))).toBe(own);
  // With the name required again the alias is unknown, while the real name still finds the lead.
  leadStrategies.set(3, 'mobile+name|wechat_username+name');
  expect(await school.post(CHECK, sent)).toMatchObject({ students: [] });
  expect(await school.post(CHECK, { ...sent, name })).toMatchObject({ students: known });
});

test('nobody takes a lead away from a colleague, by its id or by its student', async () => {
  const { school, leads } = principal();
  const other = leads.find(({ salesman, ended }) => salesman?.user_id !== 1 && !ended)!;
  const { id: leads_id, student, salesman } = other;
  // Both ways of taking a lead have to end in this refusal, since both go through receive.
  const refused = { status: 422, msg: expect.stringContaining('正在跟进') };
  expect(await school.post('/crm/receive_leads.json', { leads_id })).toMatchObject(refused);
  const path = '/crm/add_leads/by_choice_student.json';
  expect(await school.post(path, { student_id: student.id })).toMatchObject(refused);
  // Read from the record and not from a reply, to show that the refusals came before any change.
  expect(other.salesman).toBe(salesman);
});

test('a lead tries a lesson, and whoever opens the sign finds the lead', async () => {
  const { school, leads, lessons } = principal();
  const [{ id: leads_id, student, salesman }] = leads;
  // Lessons are timed in seconds, Date.now in milliseconds.
  const now = Date.now() / 1000;
  // The lesson must be at org 3, where the caller is logged in, and still lie ahead.
  const { id: lesson_id } = lessons.find((one) => one.org_id === 3 && one.start_time > now)!;
  await school.post('/trial_lessons/v2/add_follow.json', { lesson_id, leads_id });
  const place = { lesson_id, student_id: student.id };
  // The sign page is asked for by lesson and student; the lead has to be found from these two.
  expect(await school.get('/sign/v2', place)).toMatchObject({
    trial_student: {
      followed_leads: { id: leads_id, last_followed_salesman: { name: salesman?.name } },
    },
  });
  const detail = await school.get('/students/detail', { student_id: student.id });
  expect(detail.followed_leads).toMatchObject([{ have_trial_lesson: true }]);
});

test('a trial is on no list while its lesson is suspended', async () => {
  const { school, leads, lessons } = principal();
  const [{ id: leads_id }] = leads;
  const now = Date.now() / 1000;
  // A lesson already suspended would be on no list from the start, and the test would show
  // nothing.
  const lesson = lessons.find((one) => one.org_id === 3 && one.start_time > now && !one.suspended)!;
  await school.post('/trial_lessons/v2/add_follow.json', { lesson_id: lesson.id, leads_id });
  // Counts the lesson in each reply by its serialized id: splitting at a text that occurs n times
  // gives n + 1 pieces. The quote before "id" rules out lesson_id, and the comma after the number
  // keeps 12 from matching 123.
  const listed = async () => {
    // The large page size keeps the lesson from slipping onto a second page.
    const all = await school.get('/workbench/trial_lessons', { pn: 0, cpp: 9999 });
    const own = await school.get(`/crm/leads/detail/${leads_id}`);
    return [all.trial_lessons_records, own.current_pipeline_trial_lessons].map(
      (rows) => JSON.stringify(rows).split(`"id":${lesson.id},`).length - 1,
    );
  };
  const [known, own] = await listed();
  // The workbench covers more than this lead, so at least one row is enough there, whereas the
  // page of the lead must show exactly one.
  expect([known > 0, own]).toEqual([true, 1]);
  // Set on the record directly; both lists have to notice it when they are next read.
  lesson.suspended = true;
  expect(await listed()).toEqual([0, 0]);
});

test('a new lead keeps what its form asks, though the form of students does not', async () => {
  const { school, students } = principal();
  // Takes both fields off the student form first, so that what is kept afterwards can't be owed to
  // it.
  for (const refer_key of ['source', 'grade']) {
    const path = '/fields/student/delete.json';
    expect(await school.post(path, { refer_key })).toMatchObject({ status: 200 });
  }
  const form = { name: '新线索', source: '地推', grade: '大班', salesman_id: 1 };
  expect(await school.post('/crm/add_leads.json', form)).toMatchObject({ status: 200 });
  // New students are appended, so the last one is the one just entered. The source sent with the
  // lead is stored as channel_name.
  expect(students.at(-1)).toMatchObject({ name: '新线索', channel_name: '地推', grade: '大班' });
});

test('a talk is due until somebody has seen to it after its hour', async () => {
  // Only Date is faked. Real timers go on, so awaited requests can't get stuck waiting for a clock
  // that stands still.
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.setSystemTime('2027-04-01T10:00');
  const { school, leads } = principal();
  const { id: leads_id } = leads.find(({ student }) => student.name === '程一诺')!;
  // Without a second argument next_follow_time is left out altogether, which makes it a plain note
  // with no new plan.
  const write = (content: string, next?: string) =>
    school.post('/crm/activities/create.json', {
      leads_id,
      content,
      ...(next && { next_follow_time: new Date(next).getTime() / 1000 }),
    });
  // Asks through the route whether the lead is on the list of that type, with a page large enough
  // for this school.
  const isIn = async (follow_type: string) => {
    const reply = await school.get('/crm/need_follow_leads', { follow_type, pn: 0, cpp: 100 });
    return reply.leads.some(({ id }: { id: number }) => id === leads_id);
  };
  // The talk is planned for 15:00 on 4 April, and the steps below move towards that hour and past
  // it.
  await write('三天后再联系', '2027-04-04T15:00');
  expect(await isIn('future')).toBe(true);
  vi.setSystemTime('2027-04-02T10:00');
  // A note without a date, written two days before, must not wipe out the plan.
  await write('顺便发了课表');
  expect(await isIn('future')).toBe(true);
  vi.setSystemTime('2027-04-04T09:00');
  expect(await isIn('today')).toBe(true);
  // Written at 09:00, six hours before the talk, so it doesn't settle it either.
  await write('没人接');
  expect(await isIn('today')).toBe(true);
  // The hour has passed with nothing written since, so the lead moves from today to overdue.
  vi.setSystemTime('2027-04-05T09:00');
  expect(await isIn('overdue')).toBe(true);
  // The first note after the planned hour settles the talk.
  await write('来过了');
  expect(await isIn('overdue')).toBe(false);
});

test('whoever is left alone for too long goes back to the pool, and begins anew from there', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.setSystemTime('2027-04-01T10:00');
  const { school, leads } = principal();
  const lead = leads.find(({ student }) => student.name === '林小满')!;
  // A function, because the same page is read again at each stage.
  const detail = () => school.get(`/crm/leads/detail/${lead.id}`, { show_all_activity: '0' });
  const { current_pipeline_trial_lessons: trials } = await detail();
  // Makes sure there are trials to begin with, as the counts of past ones below rest on this
  // number.
  expect(trials).toHaveLength(2);
  // 44 days later, past the 30 that the reason speaks of. Nothing is posted in between, so reading
  // the page has to be enough to show the lead as given up.
  vi.setSystemTime('2027-05-15T10:00');
  expect(await detail()).toMatchObject({
    leads: { status: 'abandoned', abandoned_reason: '超过30天未跟进，自动回收' },
    view_config: { button: ['receive', 'add_activity', 'call'] },
    history_pipeline_trial_lessons_count: 2,
  });
  // Receiving opens a new period: the lead is followed again, yet its two trials stay in the past
  // and don't count as current.
  await school.post('/crm/receive_leads.json', { leads_id: lead.id });
  expect(await detail()).toMatchObject({
    leads: { status: 'following', have_trial_lesson: false },
    current_pipeline_trial_lessons: [],
    history_pipeline_trial_lessons_count: 2,
  });
});

test('whoever has paid goes to the pool as won', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.setSystemTime('2027-04-01T10:00');
  const { school, leads, orders } = principal();
  const lead = leads.find(({ student }) => student.name === '程一诺')!;
  // Borrows an order with nothing left to pay, whoever placed it, as the basis for the next line.
  const paid = orders.find((one) => one.org_id === 3 && !one.cancelled && dueOf(one) <= 0)!;
  // A copy with its own id, the student of the lead and the present faked time, so that it falls
  // into the period in which the lead is followed.
  orders.push({ ...paid, id: 90_000, student: lead.student, time: Date.now() / 1000 });
  // The same 44 days as in the test before, but the payment must turn the outcome into "finished"
  // instead of "abandoned".
  vi.setSystemTime('2027-05-15T10:00');
  const { leads: shown } = await school.get(`/crm/leads/detail/${lead.id}`);
  expect(shown.status).toBe('finished');
});

test('who followed somebody last is proposed again for their trial', async () => {
  const { school, leads } = principal();
  const { student } = leads.find((one) => one.student.name === '司徒明月（Luna）')!;
  const { leads: last, ...reply } = await school.get('/student/related_leads', {
    student_id: student.id,
  });
  // The lead has ended, and still its last salesman and intention have to come along with it.
  expect(last).toMatchObject({ status: 'abandoned', intention: 'B', salesman: { name: '冯安歌' } });
  expect(reply.show_create_leads_block).toBe(true);
});

test('an adviser sees and changes only their own leads; teachers change none', async () => {
  const { school, leads, staff } = principal();
  // Belongs to the adviser who logs in below, not to user 1, whose lead is the other one.
  const own = leads.find((one) => one.org_id === 3 && one.salesman?.user_id !== 1 && !one.ended)!;
  const other = leads.find((one) => one.salesman?.user_id === 1 && !one.ended)!;
  const adviser = own.salesman!;
  school.logIn(adviser.user_id, 3);
  const { leads: shown, view_config } = await school.get('/crm/followed_leads', { pn: 0, cpp: 99 });
  expect(view_config.show_salesman_filter).toBe(false);
  // The salesman in a row carries the user id under `id`, whereas the record calls it user_id.
  expect(shown.every((one: typeof own) => one.salesman?.id === adviser.user_id)).toBe(true);
  const change = ({ id: leads_id }: typeof own) =>
    school.post('/crm/leads_intention/change.json', { leads_id, intention: 'E' });
  // The same change is sent for both leads, so the difference in status comes from who follows
  // them.
  expect(await change(own)).toMatchObject({ status: 200 });
  expect(await change(other)).toMatchObject({ status: 403 });
  // Seeing is refused as well as changing.
  expect(await school.get(`/crm/leads/detail/${other.id}`)).toMatchObject({ status: 403 });
  // Joining the roles and comparing the whole text finds somebody who is a teacher and nothing
  // else; a second role might bring further rights.
  school.logIn(staff.find((one) => one.org_id === 3 && one.roles.join() === '老师')!.user_id, 3);
  expect(await change(own)).toMatchObject({ status: 403 });
});

test('who runs another campus, too, opens the page of a student who talks with a colleague there', async () => {
  const { school, leads, staff } = principal();
  // The lead is at org 4 while the caller is logged in at org 3, and its student hasn't enrolled
  // yet.
  const { student } = leads.find(
    (one) => one.org_id === 4 && !one.ended && one.student.new_status === 'suspect',
  )!;
  const look = () => school.get('/students/detail', { student_id: student.id });
  const shown = await look();
  expect(shown).toMatchObject({ status: 200 });
  // Running that campus gives the full page and not merely a look at it.
  expect(shown).not.toHaveProperty('read_only');

  // From here on user 2 shows the opposite: somebody who works at both campuses but runs neither.
  const here = staff.find((one) => one.user_id === 2 && one.org_id === 3)!;
  here.roles = ['教务'];
  // The same user gets a second staff record at org 4, with an id of its own so that the two stay
  // distinct.
  staff.push({ ...here, id: 99_999, org_id: 4, roles: ['前台'] });
  school.logIn(2, 3);
  // Working at the other campus isn't enough to open the page of a colleague's lead.
  expect(await look()).toMatchObject({ status: 403 });
});

test('the page of a student who hasn’t enrolled is guarded like the lead, though the desk enrols anybody', async () => {
  const { school, leads, staff, students, cardTypes } = principal();
  // Followed by user 1, so that user 2, who logs in below, is a colleague without a claim to it.
  const { id: leads_id, student } = leads.find(
    (one) =>
      one.org_id === 3 && one.salesman?.user_id === 1 && one.student.new_status === 'suspect',
  )!;
  const student_id = student.id;
  // An enrolled student who isn't guarded in this way, needed as the other side of the merges.
  const other = students.find((one) => one.org_id === 3 && one.new_status === 'in_progress')!.id;
  // Set before logging in, so that no other role of this user lets the requests through.
  staff.find((one) => one.user_id === 2 && one.org_id === 3)!.roles = ['前台'];
  school.logIn(2, 3);
  // The lead, the page of the student and each change below must give this same answer, which
  // names the colleague.
  const refused = { status: 403, msg: `周子航正在跟进${student.name}` };
  expect(await school.get(`/crm/leads/detail/${leads_id}`)).toMatchObject(refused);
  expect(await school.get('/students/detail', { student_id })).toMatchObject(refused);
  // Merging is tried in both directions, because the guarded student could be lost as the source
  // or altered as the target.
  const changes: [string, object][] = [
    ['/student/update.json', { id: student_id, name: '改名' }],
    ['/students/tags.json', { student_id, tags: ['改'] }],
    ['/students/merge.json', { from_student_id: student_id, to_student_id: other }],
    ['/students/merge.json', { from_student_id: other, to_student_id: student_id }],
    ['/students/migrate_org/commit.json', { student_id, migrate_to_org_id: 4 }],
    ['/students/terminal.json', { student_id }],
    ['/students/delete.json', { student_id }],
  ];
  for (const [path, sent] of changes) {
    // The path is passed as message, so a failure tells which route let the change through.
    expect(await school.post(path, sent), path).toMatchObject(refused);
  }

  const { id: card_type_id } = cardTypes.find(
    (one) => one.org_id === 3 && one.category === 'class_hour',
  )!;
  // The card is given away for 0, as the test is about who may sell and not about the amount.
  const item = { card_type_id, type: 'class_hour', achievement_type: 'reg', lesson_count: 10 };
  const sold = { student_id, card_items: [{ ...item, custom_spec: true, origin_amount: 0 }] };
  expect(await school.post('/student_orders/create.json', sold)).toMatchObject({ status: 200 });
  // The same request was refused above; after the sale it has to succeed for the same user.
  expect(await school.get('/students/detail', { student_id })).toMatchObject({ status: 200 });
});

test('the teacher of a trial sees who comes, but neither orders nor the whole mobile', async () => {
  const { school, leads, lessons, orders } = principal();
  // Takes the lead first and returns a test for lessons, so it serves both to find a fitting lead
  // and to find its lesson. The sole teacher must have no other role, or the limits checked below
  // might not apply.
  const isTrying =
    ({ student, ended, org_id }: (typeof leads)[0]) =>
    (one: (typeof lessons)[0]) =>
      org_id === 3 &&
      !ended &&
      one.teachers.length === 1 &&
      one.teachers[0].roles.join() === '老师' &&
      one.students.some((entry) => entry.have_trial_lesson && entry.student === student);
  const lead = leads.find((one) => lessons.some(isTrying(one)))!;
  const { teachers } = lessons.find(isTrying(lead))!;
  const { mobile } = lead.student.mobiles![0];
  // Without this order the empty list further down could simply mean that nothing had been bought.
  orders.push({ ...orders[0], id: 90_000, student: lead.student, time: Date.now() / 1000 });
  const detail = () => school.get(`/crm/leads/detail/${lead.id}`);
  const records = () => school.get('/crm/activities', { pn: 0, cpp: 999 });
  // Shows that the whole number does reach somebody who may follow the lead, which gives its
  // absence below a meaning.
  expect(JSON.stringify(await detail())).toContain(mobile);
  const { activities: all } = await records();

  school.logIn(teachers[0].user_id, 3);
  const seen = await detail();
  expect(seen).toMatchObject({
    status: 200,
    view_config: { menu: [], button: [] },
    current_pipeline_student_orders: [],
  });
  // Searches the entire reply, so the number can't slip through in some other field.
  expect(JSON.stringify(seen)).not.toContain(mobile);
  const { activities: own } = await records();
  // The teacher gets a part of the records the principal saw a moment ago.
  expect(own.length).toBeLessThan(all.length);
  const { id: student_id, name } = lead.student;
  // Pairs the status of the page with whether the search by name finds anybody, so both can be
  // compared before and after the change of login.
  const found = async () => [
    (await school.get('/students/detail', { student_id })).status,
    (await school.get('/students/search', { kw: name })).students.length > 0,
  ];
  expect(await found()).toEqual([200, true]);

  // Picks somebody other than the teacher of this trial: user 7 if that teacher is user 2,
  // otherwise user 2.
  school.logIn(teachers[0].user_id === 2 ? 7 : 2, 3);
  expect(await detail()).toMatchObject({ status: 403 });
  expect(await found()).toEqual([403, false]);
  expect(await school.get('/logs/leads', { leads_id: lead.id })).toMatchObject({ status: 403 });
});

test('nobody waits for whoever was given up, or taken off their trial', async () => {
  const { school, leads, lessons } = principal();
  const { id: leads_id, student } = leads.find((one) => one.salesman?.user_id === 1 && !one.ended)!;
  // Looks through the lessons afresh at each call, so it reflects what the requests have changed.
  const own = () => lessons.filter((one) => one.type === 'trial' && placeOf(one, student));
  // The lead may have trials already, so the later count is compared with this number.
  const known = own().length;
  // No lesson_id is sent, so the request creates a lesson for this lead alone.
  const tryAlone = async (day: number) => {
    const times = { start_time: timeOf(day, '08:00'), end_time: timeOf(day, '08:45') };
    const reply = await school.post('/trial_lessons/add.json', { leads_id, ...times });
    expect(reply).toMatchObject({ status: 200 });
  };
  await tryAlone(20);
  // The start at 08:00 on that day tells the new trial from those there before.
  const [trial] = own().filter(({ start_time }) => start_time === timeOf(20, '08:00'));
  const place = { lesson_id: trial.id, student_id: student.id };
  expect(await school.post('/lesson/remove_student.json', place)).toMatchObject({ status: 200 });
  // With its one student gone the lesson itself has to disappear, not just the entry in it.
  expect(lessons).not.toContain(trial);

  await tryAlone(21);
  expect(own()).toHaveLength(known + 1);
  // A reason is needed, as giving up without one is refused.
  const ending = { leads_id, action: 'abandoned', abandoned_reason: '搬家了' };
  expect(await school.post('/crm/terminate_leads.json', ending)).toMatchObject({ status: 200 });
  // Trials that are over may stay; none that ends later than now may.
  expect(own().filter((one) => one.end_time > Date.now() / 1000)).toEqual([]);
  // Looks at the trials of the whole school, so that no lesson is left standing with nobody in it.
  expect(lessons.some((one) => one.type === 'trial' && !one.students.length)).toBe(false);
});
