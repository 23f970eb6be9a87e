/*
 * Sends requests to a sample school and checks which ones a role may make, mostly by the status of
 * the reply. `askSchool` gives a school, `logIn` chooses the user and the org in which they act,
 * and `get` and `post` answer with the reply. The tests reach into `school.records` and change the
 * very objects that the requests then work on, so who teaches, wrote or owns something has to be
 * arranged before the request that depends on it. User 2 in org 3 is the one whose limits are
 * tried, while user 1 in org 3 serves as the colleague with wider rights. Where a refusal could
 * hide a change already made, the records are compared as well.
 */
import { expect, test } from 'vitest';
import { moveDay } from '../../src/common/time/Day';
import { askSchool } from '../../test/askSchool';
import type { Act } from '../books/Books';
import type { ClassRecord, School } from '../School';
import { dayOf, timeOf } from '../sample/dates';
import { membershipsOf, membersOf, pauseOf } from '../timetable/roll';

/**
 * The first entry of a pair only completes the title of the test; the second is the path that is
 * posted to.
 */
const REFUSED = [
  ['money', '/order_rights/v2/refund.json'],
  ['prices', '/student_orders/v2/change_price.json'],
  ['goods', '/sundry/update.json'],
  ['cards', '/order_rights/free.json'],
  ['what pays for a class', '/student_cards/bind_stream.json'],
  ['new lessons', '/lesson/add.json'],
  ['the hours of lessons', '/lessons/common_time_period/delete.json'],
  ['new classes', '/classes/group/add.json'],
  ['copies of classes', '/classes/copy.json'],
  ['names of classes', '/class/update/group'],
  ['the end of classes', '/class/update_closed.json'],
  ['how a class is booked', '/classes/v2/change_appointment_setting.json'],
  ["students' data", '/students/delete.json'],
];

// Nothing is sent along with the path, so the refusal has to come before the parameters are
// checked: a complaint about a missing one would have another status or message and fail here.
test.each(REFUSED)('%s: not for teachers', async (_, path) => {
  const school = askSchool();
  school.logIn(2, 3);
  expect(await school.post(path)).toMatchObject({ status: 403, msg: '您没有权限进行此操作' });
});

// The title has a single placeholder, so it names the path alone. The parameters are sent with the
// request, which must end in 403 whatever they hold.
test.each([
  ['/finance/flow_by_month', { pn: 0, cpp: 10 }],
  ['/student_orders/v3/detail', { student_order_id: 1 }],
  ['/student_cards/can_refund_list', { student_card_id: 1 }],
  ['/dashboard/income_recognition/distribution', {}],
  ['/logs/order', { order_id: 1 }],
  ['/lessons/normal/create_config', { class_id: 1 }],
  ['/lesson/recurrences', { class_id: 1 }],
  ['/classes/setting', { class_id: 1 }],
  ['/card_types/fields', {}],
  ['/students/export_by_org/with_filters', { status: 'in_progress' }],
])('money and forms that are not for teachers refuse them at once: %s', async (path, params) => {
  const school = askSchool();
  school.logIn(2, 3);
  expect(await school.get(path, params)).toMatchObject({ status: 403 });
});

test('an org of her own gives a teacher no rights in the campus where she works', async () => {
  const school = askSchool();
  const { records } = school;
  school.logIn(2, 3);
  const [student] = records.students;
  // Takes her out of the student's classes, so that what she sees below doesn't rest on teaching
  // them there.
  for (const { class: of } of membershipsOf(records, student)) {
    Object.assign(of, { teachers: [], assistants: [] });
  }
  const { id: rights_id } = records.purchases.find(({ card }) => card.student === student)!;
  // Gathers what depends on her rights from three replies: two fields of the student's page, the
  // lessons of today and a whole purchase. The function runs before and after she gets her own
  // org, so both results can be compared as one value.
  const looks = async () => {
    const { student_wallet, show_student_order } = await school.get('/students/detail', {
      student_id: student.id,
    });
    const { lessons } = await school.get('/lessons_by_day', { org_id: 3, date: dayOf(0) });
    const bought = await school.get('/order_rights/v2/detail', { rights_id });
    return { student_wallet, show_student_order, lessons, bought };
  };
  // Has to be taken while she has no org of her own, as it is the measure for the second look.
  const seen = await looks();
  const infos = { name: '我的画室', tel: '02160000000', address: '静安寺' };
  const application = { name: '许安然', infos };
  const { trial_application_id } = await school.post('/org/trial_application.json', application);
  // The id in this reply is used as that of the new org: she logs in there, though the requests
  // that follow still name records of org 3.
  school.logIn(2, trial_application_id);

  expect(await looks()).toEqual(seen);
  // Somebody else's hours, since deleting her own would prove nothing.
  const time = records.teacherTimes.find(({ teacher_id }) => teacher_id !== 2)!;
  const attempts: [string, object][] = [
    ['/students/delete.json', { student_id: student.id }],
    ['/students/terminal.json', { student_id: student.id }],
    ['/statics/all_export/excel.json', { email_addr: 'a@b.c', org_id: 3, all_students_infos: 1 }],
    ['/users/appointment/available_time/delete.json', { teacher_available_times_id: time.id }],
  ];
  // Either status will do, as a record of another org may be forbidden or simply not be found. The
  // path is given to `expect` as its message, so that a failure names the request.
  for (const [path, params] of attempts) {
    expect([403, 404], path).toContain((await school.post(path, params)).status);
  }
  // The statuses alone wouldn't show that nothing was changed before the refusal, so the records
  // themselves are checked.
  expect(records.students).toContain(student);
  expect(student.new_status).toBe('in_progress');
  expect(records.teacherTimes).toContain(time);
});

test.each([
  ['老师', '教务'],
  ['教务', '老师'],
])(
  'as %s here and %s there, she is offered no changes to a student who is there',
  async (...roles) => {
    // The two roles of a row arrive as separate arguments and are gathered again: `roles[0]` is
    // hers in org 3, where she logs in, and `roles[1]` in org 4, where the student is. Running
    // both orders shows that neither role carries over from one org to the other.
    const school = askSchool();
    const { staff, students } = school.records;
    const here = staff.find((one) => one.user_id === 2 && one.org_id === 3)!;
    // The copy keeps `user_id`, which makes it a second place of the same user, but needs an id of
    // its own to be a different member of the staff.
    staff.push({ ...here, id: 99_999, org_id: 4, roles: [roles[1]] });
    here.roles = [roles[0]];
    const { id: student_id } = students.find(
      (one) => one.org_id === 4 && one.new_status === 'in_progress',
    )!;
    school.logIn(2, 3);
    const { view_config, student_wallet } = await school.get('/students/detail', { student_id });
    expect(view_config).toMatchObject({ to_history: false, delete_student: false });
    expect(student_wallet).toBeUndefined();
    expect(await school.post('/students/terminal.json', { student_id })).toMatchObject({
      status: 403,
    });
  },
);

test('whoever works nowhere puts no lead into a lesson', async () => {
  const school = askSchool();
  const { leads, lessons } = school.records;
  const lesson = lessons.findLast(({ org_id, suspended }) => org_id === 3 && !suspended)!;
  // The lead's student must not be in the lesson yet, or the last check would fail even though the
  // request was refused.
  const { student, id: leads_id } = leads.find(
    (one) => !lesson.students.some((entry) => entry.student === one.student),
  )!;
  // Logs in without an org, unlike the other tests.
  school.logIn(1);
  const invitation = { lesson_id: lesson.id, leads_id };
  expect(await school.post('/trial_lessons/v2/add_follow.json', invitation)).toMatchObject({
    status: 403,
  });
  expect(lesson.students.map((entry) => entry.student)).not.toContain(student);
});

test('teachers correct their own deductions, and nobody else’s', async () => {
  const school = askSchool();
  const { deductions, staff } = school.records;
  const isOpen = ({ card }: (typeof deductions)[0]) => card.status !== 'terminated';
  // Takes the first two deductions without a booking whose cards aren't terminated, so that the
  // state of the card is no reason to refuse. One is then made hers and the other a colleague's.
  const [own, other] = deductions.filter((one) => !one.booking && isOpen(one));
  own.by = staff.find((one) => one.user_id === 2);
  other.by = staff.find((one) => one.user_id === 1 && one.org_id === 3);
  school.logIn(2, 3);
  const cancel = ({ id }: typeof own) =>
    school.post('/sign/simple/cancel.json', { simple_consume_id: id });
  const note = { simple_consume_id: other.id, note: '改写' };
  expect(await school.post('/signs/simple_consume/change_note.json', note)).toMatchObject({
    status: 403,
  });
  expect(await cancel(other)).toMatchObject({ status: 403 });
  // Runs after the refused attempt on the other one, with the same request but for the id, so only
  // the author can make the difference.
  expect(await cancel(own)).toMatchObject({ status: 200 });
  expect(deductions).toContain(other);
  // `deductions` was taken from the records at the start, so this holds only if cancelling removes
  // the entry from that same array instead of putting a new array in its place.
  expect(deductions).not.toContain(own);
});

/** What a colleague has written, as requests name it. */
const OTHERS: [path: string, name: string, rowsOf: (school: School) => Written[]][] = [
  ['/teacher_reviews/update.json', 'review_id', ({ moments }) => moments.teacher_review],
  ['/teacher_reviews/delete.json', 'review_id', ({ moments }) => moments.teacher_review],
  ['/student_works/update.json', 'student_works_id', ({ moments }) => moments.student_works],
  [
    '/students/activity/update.json',
    'student_activity_id',
    ({ moments }) => moments.student_activity,
  ],
  ['/transcripts/delete.json', 'transcripts_id', ({ transcripts }) => transcripts],
  ['/assignments/delete.json', 'assignment_id', ({ assignments }) => assignments],
];
/**
 * What the different kinds of rows have in common for the test: `org_id` finds one in org 3, `id`
 * goes into the request, and `by`, which comes with `Act`, says who wrote it.
 */
type Written = Act & { id: number; org_id?: number };

test.each(OTHERS)('what a colleague has written is theirs: %s', async (path, name, rowsOf) => {
  const school = askSchool();
  const { staff, files } = school.records;
  const found = rowsOf(school.records).find((one) => one.org_id === 3)!;
  // Makes user 1 the author, whoever it was in the sample, so that user 2 is surely asking about a
  // colleague's work.
  found.by = staff.find((one) => one.user_id === 1 && one.org_id === 3);
  const [attachment_eid] = files.keys();
  school.logIn(2, 3);
  const sent = { content: '改写', attachments: [{ attachment_eid, type: 'image' }] };
  // One body serves updates and deletions alike; the computed key puts the id under the name that
  // the path expects.
  expect(await school.post(path, { ...sent, [name]: found.id })).toMatchObject({ status: 403 });
});

test('what is done for a class is marked, scored and told by its own teachers', async () => {
  const school = askSchool();
  const { classes, homeworks, staff } = school.records;
  const [teacher, author] = [2, 1].map(
    (id) => staff.find((one) => one.user_id === id && one.org_id === 3)!,
  );
  const homework = homeworks.find((one) => one.occurrence.assignment.org_id === 3)!;
  const { assignment } = homework.occurrence;
  // Clears an earlier correction or return, so that the homework is still to be marked when the
  // second round expects success.
  Object.assign(homework, { correction: undefined, returned: undefined });
  assignment.by = author;
  const [{ class: of, lesson }] = assignment.targets;
  // Leaves a single class as the target. With several, teaching one of the others could decide the
  // outcome.
  assignment.targets = [{ class: of, lesson }];
  school.logIn(2, 3);
  const attempts = () =>
    Promise.all([
      school.post('/assignments/homework/correction/v2/update.json', {
        homework_id: homework.id,
        content: '很好',
      }),
      school.post('/classes/homework_score_setting/update.json', {
        class_id: of.id,
        score_type: 'star',
        full_score: 5,
      }),
      school.post('/org/wechat_mass/create.json', {
        range: 'class',
        class_ids: [of.id],
        content: '明天停课',
      }),
    ]);
  // Takes her out of the lesson as well as the classes, since a lesson has teachers of its own.
  // `lesson` may be undefined, which `filter(Boolean)` drops.
  for (const one of [...classes, lesson!].filter(Boolean)) {
    one.teachers = one.teachers.filter((own) => own !== teacher);
    one.assistants = one.assistants.filter((own) => own !== teacher);
  }
  expect(await attempts()).toMatchObject(Array(3).fill({ status: 403 }));
  // Only the class is given back to her, not the lesson, and the same three requests must now
  // succeed.
  of.teachers = [teacher];
  expect(await attempts()).toMatchObject(Array(3).fill({ status: 200 }));
});

test('students are taken out of a class by its own teachers', async () => {
  const school = askSchool();
  const { classes, staff } = school.records;
  const members = classes.flatMap((of) => (of.org_id === 3 ? membersOf(of) : []));
  const { id: stream_id, student } = members.find((one) => one.class.type === 'group')!;
  const own = membershipsOf(school.records, student).map((one) => one.class);
  // Covers whatever classes the student is in, not just the one of `stream_id`: teaching a single
  // one of them could already make the student hers.
  for (const of of own) Object.assign(of, { teachers: [], assistants: [] });
  school.logIn(2, 3);
  const attempts = async () => {
    const { view_config } = await school.get('/students/detail', { student_id: student.id });
    const { buttons } = await school.get('/streams/detail', { stream_id });
    const sent = { stream_ids: [stream_id], to_class_id: own[0].id, note: '搬家' };
    const replies = [
      await school.post('/streams/student_transfer.json', sent),
      await school.post('/streams/student_quit.json', sent),
      await school.post('/students/terminal.json', { student_id: student.id }),
    ];
    // Counts anything but 403 as allowed. The requests build on each other, so a later one may
    // fail for a reason that has nothing to do with rights, such as a student who has already left
    // the class.
    return [
      view_config.to_history,
      buttons.length > 0,
      ...replies.map((one) => one.status !== 403),
    ];
  };
  expect(await attempts()).toEqual(Array(5).fill(false));
  // Being an assistant has to be enough, as `teachers` stays empty.
  for (const of of own) of.assistants = staff.filter((one) => one.user_id === 2);
  expect(await attempts()).toEqual(Array(5).fill(true));
});

test('a change of classes is corrected by whoever looks after both', async () => {
  const school = askSchool();
  const { classes, lessons, staff } = school.records;
  const teacher = staff.find((one) => one.user_id === 2 && one.org_id === 3)!;
  const lessonsOf = (of: ClassRecord) =>
    lessons.filter((one) => one.class === of && one.start_time > timeOf(1));
  // Both classes need at least two lessons to come, because two of the second class are picked out
  // below.
  const [from, to] = classes.filter(
    (of) => of.org_id === 3 && of.type === 'group' && !of.closed && lessonsOf(of).length > 1,
  );
  Object.assign(from, { teachers: [teacher] });
  Object.assign(to, { teachers: [], assistants: [] });
  const stays = to.members.map(({ student }) => student);
  // Somebody who is in the first class but not in the second, so that the transfer really adds
  // them there.
  const member = membersOf(from).find(({ student }) => !stays.includes(student))!;
  const [lesson, next] = lessonsOf(to);
  const join_timestamp = next.start_time;
  const transfer = { stream_ids: [member.id], to_class_id: to.id, join_timestamp };
  school.logIn(1, 3);
  await school.post('/streams/student_transfer.json', { ...transfer, confirm_add: true });
  // The transfer, made by user 1, records on this same member how they left; the id of that entry
  // is what the later requests name.
  const action_id = member.left!.id;

  school.logIn(2, 3);
  const attempts = async () => {
    const { segs } = await school.get('/streams/detail', { stream_id: member.id });
    const brought = { lesson_id: lesson.id, student_ids: [member.student.id] };
    // The awaits run in order, and cancelling comes last because it undoes the transfer that the
    // requests before it are about.
    const replies = [
      await school.post('/streams/change_time', { action_id, time: join_timestamp + 60 }),
      await school.post('/lessons/bring_students.json', brought),
      await school.post('/streams/cancel_transfer', { action_id }),
    ];
    return [segs[0].menus.length > 0, ...replies.map(({ status }) => status === 200)];
  };
  // She teaches the class that was left all along, so this shows that one of the two classes isn't
  // enough.
  expect(await attempts()).toEqual(Array(4).fill(false));
  to.assistants = [teacher];
  expect(await attempts()).toEqual(Array(4).fill(true));
});

test.each([
  ['老师', 5, 200],
  ['老师', 6, 422],
  ['教务', 6, 200],
])(
  'who resumes after 5 days as %s makes cards last %i days longer: %i',
  async (role, days, status) => {
    const school = askSchool();
    const { purchases, pauses, staff } = school.records;
    staff.find((one) => one.user_id === 2 && one.org_id === 3)!.roles = [role];
    school.logIn(2, 3);
    // A purchase without an expiry date falls back to an empty string, which is never greater than
    // a day, and so is passed over. Students who are paused already are left out, as the test
    // pauses them itself.
    const bought = purchases.find(({ card, expire_date = '' }) => {
      return expire_date > dayOf(9) && !pauseOf(school.records, card.student);
    })!;
    const student_id = bought.card.student.id;
    const before = bought.expire_date!;
    await school.post('/students/pause.json', { student_id, reason: '旅行' });
    // Moves the start of the pause just made back by five days. That makes 5 the whole length of
    // the pause and 6 one day more, which is refused with 422 to 老师 but granted to 教务.
    pauses.at(-1)!.time = timeOf(-5);
    const back = { student_id, confirm_resume: true, delay_days: days };
    expect(await school.post('/students/pause/cancel.json', back)).toMatchObject({ status });
    // A refusal must leave the date as it was, so the expected value depends on the status: with 6
    // days granted it is six days after `before`.
    expect(bought.expire_date).toBe(status === 200 ? moveDay(before, days) : before);
  },
);

test('an org tells nothing of a colleague, and hiring nothing of a mobile', async () => {
  const school = askSchool();
  school.logIn(2, 3);
  const salesman = school.records.staff.find((one) => one.org_id === 3 && one.user_id > 9)!;
  // Puts a whole staff record, mobile included, inside the org. A reply that passed the org on as
  // it is would give the number away.
  Object.assign(school.records.orgs.find(({ id }) => id === 3)!, {
    trial_guide: { text: '', salesman },
  });
  for (const path of ['/org', '/org/infos', '/org/migrate_orgs']) {
    // Searches the reply as text, so the mobile is found however deeply it is nested.
    expect(JSON.stringify(await school.get(path)), path).not.toContain(salesman.mobile);
  }
  const nowhere = { name: '某人', mobile: '13800000001', roles: [] };
  expect(await school.post('/staff/batch_roles/pre_create.json', nowhere)).toMatchObject({
    status: 422,
  });
});

test('what a menu offers is allowed', async () => {
  const school = askSchool();
  // The same student is used for both logins, so the offer can differ only by who asks.
  const [student] = school.records.students.filter(({ org_id }) => org_id === 3);
  const offers = async () => {
    const { view_config } = await school.get('/students/detail', { student_id: student.id });
    return view_config.delete_student;
  };
  school.logIn(2, 3);
  expect(await offers()).toBe(false);
  school.logIn(1, 3);
  expect(await offers()).toBe(true);
});

test("only the school's own contacts can be linked", async () => {
  const school = askSchool();
  const [own, foreign] = [3, 4].map(
    (id) => school.records.students.find(({ org_id }) => org_id === id)!,
  );
  const [friend] = school.records.wechatFriends;
  // Moves the contact to org 4 while the student stays in org 3. The request must answer as if the
  // contact didn't exist, with 404 and not 403.
  Object.assign(friend, { org_id: foreign.org_id, external_userid: 'wm-foreign' });
  school.logIn(2, 3);
  const link = { student_id: own.id, external_userid: 'wm-foreign', link: true };
  expect(await school.post('/wechat_work/student/link.json', link)).toMatchObject({ status: 404 });
});

test('the hours of lessons are deleted, not those of bookings in their place', async () => {
  const school = askSchool();
  school.logIn(1, 3);
  const { dayTimes } = school.records;
  const remove = (use: string) => {
    const { id } = dayTimes.find((one) => one.org_id === 3 && one.use === use)!;
    return school.post('/lessons/common_time_period/delete.json', { common_time_period_id: id });
  };
  const count = dayTimes.length;
  // The id belongs to an existing entry of the same org; only its `use` is wrong for this path.
  expect(await remove('booking')).toMatchObject({ status: 404 });
  expect(await remove('lesson')).toMatchObject({ status: 200 });
  // Exactly one entry is gone after both requests, so the refused one deleted nothing.
  expect(dayTimes).toHaveLength(count - 1);
});
