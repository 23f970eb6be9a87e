/*
 * Checks what somebody whose scope covers a part of a campus can read and change. `openScope`
 * clones one sample school and gives an academic admin a class and a student of her own, with
 * another class and a stranger outside; `visit` and `openShared` build on it with a guest or with
 * records that both sides share. The sweeps send the ids from `idsOf` to the POST or GET routes
 * and look at what `noted` or `tellingOf` finds, and the later tests follow single cases. Tests
 * write straight to the records between requests, so each works on a school opened for it.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { Scope } from '../../src/org/OrgApi/scope';
import type { Student } from '../../src/students/Student';
import { askSchool } from '../../test/askSchool';
import { actOf } from '../books/act';
import { isClosed } from '../books/cards';
import { totalOf } from '../books/order';
import { followedLead } from '../crm/leads';
import { handIn } from '../homework/homeworks';
import { routes } from '../openSchool';
import { begin, payFor } from '../orders/receiptOrder';
import { othersOf } from '../others';
import type { ClassRecord, LessonRecord, School, StudentRecord } from '../School';
import { sampleSchool } from '../sample/sampleSchool';
import { invite } from '../timetable/guests';
import { dayOf, placeOf } from '../timetable/lessons';
import { membersOf } from '../timetable/roll';
import { openLessons } from '../timetable/settle';
import { signIn } from '../timetable/signsBooks';
import { now } from './clock';
import { asSeenBy, SHARED } from './parts';

// The sweeps silence `console.error`; without this, errors in the tests after them would go
// unseen.
afterEach(() => {
  vi.restoreAllMocks();
});

const SCOPES: Scope[] = ['subset_students', 'subset_courses', 'subset_locations'];
/**
 * Built once, as `openScope` clones it each time. `structuredClone` keeps references within the
 * school intact, so a class and its lessons still share one object in the copy and comparisons
 * with `===` hold.
 */
const sample = sampleSchool();

/** An academic admin of a part of the principal's campus, with a class and a student of hers, and others. */
function openScope(scope: Scope, can_view_out = false) {
  const school = askSchool(structuredClone(sample));
  const { records } = school;
  const staff = records.staff.find(({ org_id, roles }) => org_id === 3 && roles[0] === '教务')!;
  // She may already serve students, follow leads or teach in the sample. These ties are cut before
  // the scope is added, or a record could be hers for another reason than the one under test.
  for (const one of records.students) if (one.server === staff) one.server = undefined;
  for (const one of records.leads) if (one.salesman === staff) one.salesman = undefined;
  // More than one member is needed because some tests take the second member of `own` as a
  // classmate who isn't in her scope.
  const groups = records.classes.filter(
    (one) => one.org_id === 3 && one.type === 'group' && !one.closed && membersOf(one).length > 1,
  );
  // Lessons keep teachers and assistants of their own, so clearing the classes alone would leave
  // her in single lessons.
  for (const of of [...groups, ...records.lessons]) {
    of.teachers = of.teachers.filter((one) => one !== staff);
    of.assistants = of.assistants.filter((one) => one !== staff);
  }
  const [own] = groups;
  const stationOf = (of: ClassRecord) => of.classroom?.learning_station;
  // The other class differs in course, in station and in all students, past ones included. Sharing
  // just one of these would put it inside her part for one of the `SCOPES`, and that run would
  // then report changes that she may well make.
  const other = groups.find(
    (one) =>
      one.course !== own.course &&
      stationOf(one) !== stationOf(own) &&
      !one.members.some(({ student }) => own.members.some((of) => of.student === student)),
  )!;
  const [{ student }] = membersOf(own);
  // The stranger comes from the current members, as somebody who has left would have no place in
  // the coming lessons that requests name.
  const [{ student: stranger }] = membersOf(other);
  records.scopes.push({
    staff,
    scope,
    can_view_out,
    student_ids: [student.id],
    course_ids: [own.course!.id],
    location_ids: [stationOf(own)?.id ?? 0],
  });
  // One of each kind is about the stranger.
  const lesson = records.lessons.findLast((one) => one.class === other)!;
  const { leads, leaveRequests, deductions, faceScans, homeworks, moments, renewItems } = records;
  const card = records.cards.find((one) => one.student === stranger)!;
  // The last record of each list is handed to the stranger, since `idsOf` searches from the end
  // and so names exactly these. Without it a kind might have no record of theirs, and its routes
  // would be asked for id 0.
  for (const all of [leads, leaveRequests, faceScans, homeworks, ...Object.values(moments)]) {
    Object.assign(all.at(-1)!, { org_id: 3, student: stranger, lesson });
  }
  // These two kinds reach their student through a card, so it is the card that is replaced.
  for (const all of [deductions, renewItems]) Object.assign(all.at(-1)!, { card });
  school.logIn(staff.user_id, 3);
  return { ...school, staff, own, other, student, stranger };
}

/** Whatever requests may name, with the ids of somebody and of their class. */
function idsOf(school: School, student: StudentRecord, of: ClassRecord) {
  // A record is somebody's if it names them itself or through its card, member, order or lead, one
  // step away. An order's payment, for example, is found by `order.student`.
  const isTheirs = (one: object) => {
    const { card, member, order, lead } = one as Record<string, { student?: StudentRecord }>;
    return [one as typeof card, card, member, order, lead].some((it) => it?.student === student);
  };
  // 0 stands in where nobody has such a record, so the request still carries the field with a
  // number in it.
  const idIn = (all: { id: number }[]) => all.findLast(isTheirs)?.id ?? 0;
  // A coming lesson is required: the class must have one after the present moment, or reading its
  // id below throws.
  const lesson = school.lessons.find((one) => one.class === of && one.start_time > now())!;
  const purchase = school.purchases.findLast((one) => one.card.student === student);
  const { moments } = school;
  // A sign has no id of its own here but joins two: lesson 12 and student 345 give 12_000_345.
  // Kinds that aren't tied to a student, such as goods or notices, take the first record of the
  // school. `stream_id` and `action_id` are both the id of the class member.
  const one = {
    student_id: student.id,
    from_student_id: student.id,
    class_id: of.id,
    lesson_id: lesson.id,
    stream_id: of.members.find((it) => it.student === student)!.id,
    action_id: of.members.find((it) => it.student === student)!.id,
    lesson_recurrence_id: school.rules.find((it) => it.class === of)?.id ?? 0,
    student_card_id: purchase?.card.id ?? 0,
    rights_id: purchase?.id ?? 0,
    order_rights_id: purchase?.id ?? 0,
    student_order_id: idIn(school.orders),
    payment_id: idIn(school.payments),
    leads_id: idIn(school.leads),
    rights_refund_id: school.refunds[0]?.id ?? 0,
    sign_id: lesson.id * 1_000_000 + student.id,
    renew_plan_item_id: idIn(school.renewItems),
    booking_consume_id: idIn(school.deductions),
    ask_for_leave_id: idIn(school.leaveRequests),
    simple_consume_id: idIn(school.deductions),
    face_scan_record_id: idIn(school.faceScans),
    review_id: idIn(moments.teacher_review),
    student_works_id: idIn(moments.student_works),
    student_activity_id: idIn(moments.student_activity),
    homework_id: idIn(school.homeworks),
    assignment_id:
      school.assignments.find(({ targets }) => targets.some((it) => it.class === of))?.id ?? 0,
    transcripts_id: school.transcripts[0].id,
    transcript_id: school.transcripts[0].id,
    student_pause_id: idIn(school.pauses),
    course_id: of.course!.id,
    classroom_id: of.classroom!.id,
    learning_station_id: of.classroom!.learning_station?.id ?? 0,
    card_type_id: purchase?.card.card_type.id ?? 0,
    card_type_spec_id: school.specs[0].id,
    sundry_id: school.goods[0].id,
    sundry_instance_id: school.sundries[0].id,
    reward_point_goods_id: school.pointGoods[0].id,
    score_category_id: school.scoreCategories[0].id,
    smart_form_id: school.smartForms[0].id,
    wechat_mass_id: school.notices[0].id,
    renew_plan_id: school.renewPlans[0].id,
    redeem_record_id: school.redemptions[0]?.id ?? 0,
    teacher_available_times_id: school.teacherTimes[0].id,
    receipt_order_id: school.receiptOrders[0]?.id ?? 0,
  };
  // Each name is also sent in the plural with a list of one, so `student_id: 7` brings
  // `student_ids: [7]` along. Routes that take several are thus aimed at the same target. The cast
  // leaves the plurals out of the type.
  const many = Object.entries(one).map(([name, id]) => [`${name}s`, [id]]);
  return { ...one, ...Object.fromEntries(many) } as typeof one;
}

/** What a request may want besides. */
const REST = {
  students: [],
  name: '改名',
  title: '改名',
  content: '改写',
  note: '改写',
  reason: '误点',
  closed: true,
  suspended: true,
  suspended_reason: '台风',
  tag: '旷课',
  consume: 1,
  used_count: '1',
  sign_use_count: 5,
  category_type: 'class_hour',
  support_card_categories: { class_hour: { count: 5 } },
  confirm_sign: 1,
  confirm_add: true,
  confirm_resume: true,
  change_lesson: false,
  delay_days: 3,
  start_time: '2030-01-02 10:00',
  end_time: '2030-01-02 11:00',
  time: now(),
  lesson_count: 1,
  amount: 0,
  free_count: 1,
  point: 5,
  tags: ['新'],
  terminated: true,
  result: 'agreed',
  teacher_ids: [],
  main_teacher_ids: [],
  assistant_ids: [],
  mobiles: [],
  aliases: ['小名'],
  attachments: [],
  to_user_id: 0,
};

/**
 * Records refer to each other in circles, which `JSON.stringify` can't write. So objects are
 * followed for a number of levels and below that stand as their ids; arrays use up no level. With
 * one level, `{ id: 5, student: { id: 7, server } }` becomes `[['id', 5], ['student', 7]]`. A
 * change deeper down than that goes unnoticed, unless it swaps one record for another.
 */
const depth = (value: unknown, levels: number): unknown => {
  if (typeof value !== 'object' || !value) return value;
  if (Array.isArray(value)) return value.map((one) => depth(one, levels));
  if (!levels) return (value as { id?: number }).id;
  return Object.entries(value).map(([name, one]) => [name, depth(one, levels - 1)]);
};

/** What is written down of somebody, of their class, and of what the org shares. */
function noted(school: School, student: StudentRecord, of: ClassRecord) {
  // Looks at the record and its direct fields. Somebody inside a list, such as one of several
  // scores, doesn't make the record theirs here.
  const isAbout = (one: object) =>
    [one, ...Object.values(one)].some((it) => it === student || it === of);
  const lists = [...Object.entries(school), ...Object.entries(school.moments)];
  return Object.fromEntries<string>(
    lists.flatMap(([kind, all]) => {
      // What isn't a list can't be compared row by row, and lists in `LOGS` may grow with a
      // request that changes nothing else.
      if (!Array.isArray(all) || LOGS.includes(kind)) return [];
      // Shared kinds are compared in full, whoever they are about, since a change to a price or a
      // setting reaches everybody.
      const isShared = kind in SHARED;
      const known = all.filter((one) => typeof one === 'object' && (isShared || isAbout(one)));
      // Stored as text, so that two states can be compared with `!==` and the earlier one doesn't
      // follow later writes to the same objects.
      return [[kind, JSON.stringify(known.map((one) => depth(one, 2)))]];
    }),
  );
}
/**
 * Kinds left out by `noted`: a row added here doesn't count as a change to the stranger or their
 * class.
 */
const LOGS = [
  'messages',
  'smsLogs',
  'siteVisits',
  'changes',
  'agentSessions',
  'supportRequests',
  'people',
];

/** Whatever a request may name and want of somebody, or of their class. */
function sentTo(path: string, school: School, student: StudentRecord, of: ClassRecord) {
  const ids = idsOf(school, student, of);
  // Routes use a plain `id` for different things, and the path tells which. `/class/update/group`
  // gets the class and `/students/terminal.json` the student; courses are asked for first, as a
  // path of theirs might contain "class" too.
  const id = path.startsWith('/course')
    ? ids.course_id
    : path.includes('class')
      ? of.id
      : student.id;
  // The order of the spreads matters: real ids replace defaults of the same name, and the chosen
  // `id` comes last.
  return { ...REST, ...ids, id };
}

/** What she does to herself. */
const OWN = ['/profile/property', '/org/quit'];
/**
 * Taken from the route table, so a new POST route joins the sweeps by itself. `slice(5)` cuts off
 * "POST " and the empty list drops whatever isn't wanted.
 */
const POSTS = Object.keys(routes).flatMap((name) =>
  name.startsWith('POST') && !OWN.includes(name.slice(5)) ? name.slice(5) : [],
);

test.each(SCOPES)(
  'no request changes anything outside a part, nor widens it: %s',
  async (scope) => {
    vi.spyOn(console, 'error').mockImplementation(() => {}); // much is sent that nobody reads
    const found: string[] = [];
    let part = openScope(scope);
    for (const path of POSTS) {
      const { records, post, staff, other, stranger } = part;
      const org = records.orgs.find(({ id }) => id === 3)!;
      // Listed before the post, so somebody whom the request creates can't be mistaken for a wider
      // part.
      const everybody = [...records.students, ...records.classes];
      // The part is worked out anew at each call, because a request might have altered the scope,
      // her roles or the records that it rests on. Counting all students and classes of the school
      // shows a gain anywhere, not just of the stranger.
      const held = () => {
        const { part: all } = asSeenBy(records, org, staff);
        return everybody.filter((one) => all!.holds(one));
      };
      // Both are taken before the post; `noted` gives text and `held` a number, so neither moves
      // with the records.
      const [mine, before] = [held().length, noted(records, stranger, other)];
      const { status } = await post(path, sentTo(path, records, stranger, other));
      const after = noted(records, stranger, other);
      for (const [kind, all] of Object.entries(after)) {
        // The status is part of the finding: a change behind a 200 was let through, while one
        // behind a refusal was made before the check.
        if (all !== before[kind]) found.push(`${status} ${path} changes ${kind}`);
      }
      // A smaller part is no finding, since the request may close or remove something of hers.
      if (held().length > mine) found.push(`${status} ${path} widens`);
      // A refused post leaves the same school in use, which spares a clone for most kinds of
      // refusal; one that succeeded may have altered what the next path relies on.
      if (status === 200) part = openScope(scope); // what it did is no finding of the next one
    }
    expect(found).toEqual([]);
  },
  300_000,
);

test('what a teacher may not do here, she can’t do from a campus where she arranges lessons', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {}); // much is sent that nobody reads
  const open = () => {
    const school = openScope('subset_courses');
    const { staff } = school.records;
    const teacher = staff.find((one) => one.user_id === 2 && one.org_id === 3)!;
    // The copy gets a new id and campus 4, where her role arranges lessons. At campus 3 the same
    // person remains a teacher, so the two roles can be told apart only by where a record is.
    staff.push({ ...teacher, id: ID, org_id: 4, roles: ['教务'] });
    return school;
  };
  const found: string[] = [];
  let school = open();
  for (const path of POSTS) {
    const { records, other, stranger } = school;
    const sent = sentTo(path, records, stranger, other);
    // Each path begins at campus 3 again, since the round before may have ended with her at campus
    // 4.
    school.logIn(2, 3);
    const { status } = await school.post(path, sent);
    // Only refusals are worth a second try: the same body is sent from campus 4, and there it must
    // not reach the records of campus 3 either.
    if (status === 403) {
      const before = noted(records, stranger, other);
      school.logIn(2, 4);
      await school.post(path, sent);
      for (const [kind, all] of Object.entries(noted(records, stranger, other))) {
        // `noted` lists shared kinds for the whole school, so what she rightly changes for campus
        // 4 would turn up among them.
        if (!(kind in SHARED) && all !== before[kind]) found.push(`${path} changes ${kind}`);
      }
    } else if (status === 200) school = open();
  }
  expect(found).toEqual([]);
}, 300_000);

const GETS = Object.keys(routes).flatMap((name) => (name.startsWith('GET') ? name.slice(4) : []));

/** Whatever tells a secret to somebody who asks for all that there is. */
async function tellingOf(
  { get }: Pick<ReturnType<typeof askSchool>, 'get'>,
  ids: ReturnType<typeof idsOf>,
  more: object,
  secret: RegExp,
) {
  const days = { start_ts: now() - 30 * 86400, end_ts: now() };
  // `more` comes last and so wins over the ids: the money test names its own `rights_id` that way.
  // The plain `id` is that of a lesson here.
  const asked = { ...ids, ...days, id: ids.lesson_id, pn: 0, cpp: 1000, cursor: 0, ...more };
  // A reply that can't be read as JSON rejects; it counts as telling nothing and doesn't stop the
  // sweep.
  const look = (path: string, params: object) => get(path, params).catch(() => {}); // a picture
  const told: string[] = [];
  for (const path of GETS) {
    // A parameter in the path takes the id of the same name: `:smart_form_id` becomes the id of
    // the first form.
    const named = path.replace(/:(\w+)/, (_, name) => `${ids[name as keyof typeof ids]}`);
    // Each route is asked twice. The ids may narrow a list so far that the row with the secret
    // drops out, while the second request, with paging alone, asks for the list as a whole.
    const replies = [await look(named, asked), await look(named, { pn: 0, cpp: 1000 })];
    // The whole reply is searched as text, so the secret is found under whatever field and at
    // whatever depth it stands.
    if (secret.test(JSON.stringify(replies))) told.push(path);
  }
  return told;
}

/**
 * These are POST routes that answer about people who are already known, so the sweep over GET
 * routes doesn't reach them and they are asked separately.
 */
const KNOWN = ['/student/create/check_conflict.json', '/crm/add_leads/check_conflict.json'];
const NUMBER = '13987654321';

test.each([...SCOPES, '老师'] as const)(
  'nobody reads the number of somebody whom they may not see: %s',
  async (who) => {
    vi.spyOn(console, 'error').mockImplementation(() => {}); // much is asked that nobody answers
    const isTeacher = who === '老师';
    const { records, own, student, ...school } = openScope(isTeacher ? 'subset_courses' : who);
    const lead = records.leads.find(
      (one) => one.org_id === 3 && one.student.new_status === 'suspect',
    )!;
    // A teacher is tested against somebody who is still a lead, an admin against the student
    // outside her scope.
    const stranger = isTeacher ? lead.student : school.stranger;
    const mobiles = [{ mobile: NUMBER, relation: '母亲' }];
    Object.assign(stranger, { name: '某人', mobiles, default_mobile: NUMBER });
    if (isTeacher) school.logIn(2, 3);
    else {
      // The stranger becomes a guest in the lessons of her own class. She then has good reason to
      // see those lessons with the guest in them, which is where a number could slip into a reply.
      const visit = { student: stranger, have_temp_class: true, arrange_time: now() };
      for (const one of records.lessons) if (one.class === own) one.students.push(visit);
    }

    const ids = idsOf(records, student, own);
    // Routes call their search words differently, so the stranger's name is sent under several. A
    // search that finds them must still keep the number back.
    const names = { name: '某人', kw: '某人', student_name: '某人', search_all: 1 };
    const told = await tellingOf(school, ids, names, new RegExp(NUMBER));
    // The number is part of what is sent, as somebody would type it who adds the same person
    // again; the reply may not even echo it.
    const sent = { name: '某人', mobiles, wechat_username: '' };
    for (const path of KNOWN) {
      if (JSON.stringify(await school.post(path, sent)).includes(NUMBER)) told.push(path);
    }
    expect(told).toEqual([]);
  },
  60_000,
);

test.each([
  ['there', 3],
  ['a campus where she arranges lessons', 4],
])(
  'a teacher isn’t told money of where she teaches, asked from %s',
  async (_, org_id) => {
    vi.spyOn(console, 'error').mockImplementation(() => {}); // much is asked that nobody answers
    const { records, own, student, ...school } = openScope('subset_courses');
    const teacher = records.staff.find((one) => one.user_id === 2 && one.org_id === 3)!;
    // She teaches at campus 3 and arranges lessons at campus 4. Being asked from there, her
    // stronger role must not open the money of the campus where she just teaches.
    records.staff.push({ ...teacher, id: ID, org_id: 4, roles: ['教务'] });
    const isHere = (one: { org_id: number }) => one.org_id === 3;
    const entries = records.cards.filter(isHere).flatMap((card) => card.entries);
    // Marks money by its size: no other figure in a reply is as large. An amount of 120 is written
    // as 120000000000000000000, with 21 digits, and one of 5000 as 5e+21, and the pattern below
    // matches both forms. Amounts at other campuses stay as they are, so those may be shown.
    for (const one of [...entries, ...records.payments.filter(isHere)]) one.amount *= 1e18;
    // The charge is that of a lesson that the student has already signed, and the purchase comes
    // from an order, so there are sums that a reply could tell.
    const signed = records.lessons.find((one) => placeOf(one, student)?.signed)!;
    const bought = records.purchases.find(({ card, order }) => order && card.student === student)!;
    const charge = { data_type: 'sign', data_id: signed.id, rights_id: bought.id };
    school.logIn(2, org_id);
    const ids = idsOf(records, student, own);
    expect(await tellingOf(school, ids, charge, /e\+\d|\d{20}/)).toEqual([]); // nothing else is as long
  },
  60_000,
);

/** What she does for her student in somebody else's lessons and classes. */
const DEEDS: [path: string, paramsOf: (busy: Visit) => object][] = [
  ['/sign/create', ({ place }) => ({ ...place, confirm_sign: 1 })],
  ['/signs/v2/tag.json', ({ place }) => ({ ...place, tag: '请假', consume: 0 })],
  ['/sign/note', ({ place }) => ({ ...place, note: '带画具' })],
  ['/sign/use_lesson', ({ place }) => ({ ...place, used_count: '2' })],
  ['/lesson/remove_student.json', ({ place }) => place],
  ['/teacher_reviews/update.json', ({ place }) => ({ ...place, content: '很好', attachments: [] })],
  ['/students/activity/create.json', ({ place }) => ({ ...place, content: '很好' })],
  [
    '/lesson/v2/add_temp_student.json',
    ({ next, student }) => ({ lesson_id: next, students: [{ student_id: student.id }] }),
  ],
  [
    '/temp_shift/add.json',
    ({ next, ownPlace }) => ({
      lesson_id: next,
      student_id: ownPlace.student_id,
      origin_lesson_id: ownPlace.lesson_id,
    }),
  ],
  [
    '/classes/add_students.json',
    ({ other, student, card }) => ({
      class_id: other.id,
      student_ids: [student.id],
      bind_card: { [student.id]: card.id },
      confirm_add: true,
    }),
  ],
  [
    '/streams/student_transfer.json',
    ({ other, member }) => ({ stream_ids: [member.id], to_class_id: other.id, confirm_add: true }),
  ],
  ['/streams/student_quit.json', ({ member }) => ({ stream_ids: [member.id] })],
];

/** Her student visits a lesson of a class that isn't hers. */
function visit(scope: Scope) {
  const school = openScope(scope);
  const { records, other, own, student } = school;
  // The first open lesson is the one that her student visits, the second the one that they may be
  // sent to. Suspended ones are left out, as a sign or a guest could be refused there for that
  // reason.
  const [today, next] = openLessons(records, other, now()).filter((one) => !one.suspended);
  const card = records.cards.find((one) => one.student === student && !isClosed(one))!;
  // Both classes accept the category of this card at one unit a lesson, and the card's limit to
  // courses is lifted below. Otherwise a request could fail because of the card rather than of the
  // scope.
  for (const of of [other, own])
    of.support_card_categories = { [card.card_type.category]: { count: 1 } };
  card.card_type.limited_course_ids = undefined;
  // Lessons hold categories of their own, so setting those of the class isn't enough for this one.
  today.support_card_categories = other.support_card_categories;
  // Pushed in directly instead of by a request: how the guest got there isn't what these tests are
  // about.
  today.students.push({ student, card, have_temp_class: true, arrange_time: now() });
  const member = own.members.find((one) => one.student === student)!;
  // The membership in her own class is paid by the same card, so a transfer takes an open card
  // along.
  member.card = card;
  const home = records.lessons.find((one) => one.class === own && one.start_time > now())!;
  const place = { lesson_id: today.id, student_id: student.id };
  // The same student in a coming lesson of her own class, from which a shift to the other class
  // starts.
  const ownPlace = { ...place, lesson_id: home.id };
  return { ...school, card, member, next: next.id, place, ownPlace };
}
type Visit = ReturnType<typeof visit>;

// Twelve deeds under three scopes make 36 runs. Each opens a school of its own, because most deeds
// alter the visit that the next one needs.
test.each(DEEDS.flatMap(([path, of]) => SCOPES.map((scope) => [path, scope, of] as const)))(
  'she sees to her student wherever they are: %s, %s',
  async (path, scope, paramsOf) => {
    const busy = visit(scope);
    const { status, msg } = await busy.post(path, paramsOf(busy));
    // The message is compared along with the status, so a failing run shows the reason for the
    // refusal and not just its number.
    expect([status, msg]).toEqual([200, undefined]);
    // Asked after the deed, since quitting or moving may take the student out of the class by
    // which she looks after them. She must still be able to open their page.
    expect(await busy.get('/students/detail', { student_id: busy.student.id })).toMatchObject({
      status: 200,
    });
  },
);

test.each([
  '/lessons/add_students/check_lesson_conflict.json',
  '/classes/add_students/check_lesson_conflict.json',
  '/student_cards/bind_stream.json',
  '/assignments/v2/create.json',
])('in a class that she teaches, she sees to everybody: %s', async (path) => {
  const { post, records, staff, own, other } = openScope('subset_students');
  const [{ id: stream_id, student, card }] = membersOf(other);
  const student_ids = [student.id];
  const next = records.lessons.find((one) => one.class === own)!;
  // One body serves all four routes, each of which reads the fields that it knows. It names a
  // student of the other class and, as the place to go, her own class and its lesson.
  const sent = {
    ...{ stream_id, student_ids, student_card_id: card!.id },
    ...{ class_id: own.id, lesson_id: next.id }, // where they are to go
    ...{ title: '画一只猫', assignment_type: 'normal' },
    refer_id_and_student_ids: [{ class_id: other.id, student_ids }],
  };
  expect(await post(path, sent)).toMatchObject({ status: 403 });
  // Nothing else differs between the two posts, so teaching the class is what turns the refusal
  // into a 200.
  other.teachers = [staff];
  expect(await post(path, sent)).toMatchObject({ status: 200 });
});

/** What changes a lesson and, if it is told so, the later ones of its class. */
const IN_LATER: [path: string, sent?: object][] = [
  ['/lesson/delete.json'],
  ['/lesson/time/change.json', { start_time: '2030-01-02 10:00', end_time: '2030-01-02 11:00' }],
  ['/lesson/teachers/update.json', { change_lesson: true }],
  ['/lesson/classroom/change.json'],
  ['/lesson/sign_use_count', { category_type: 'class_hour', sign_use_count: 5 }],
  ['/lesson/sign_use_count/update.json', { support_card_categories: { class_hour: { count: 5 } } }],
];

test.each(IN_LATER)('who stands in for one lesson changes no later one: %s', async (path, sent) => {
  const { post, records, staff, other } = openScope('subset_courses');
  const [lesson] = openLessons(records, other, now());
  // She gets this one lesson while the class keeps its teachers, as when somebody stands in for a
  // day.
  lesson.teachers = [staff];
  // `change_lesson: 'after'` asks for the later lessons too. `sent` is spread after it, so the
  // route for teachers replaces it with its own `true`.
  const change = async () =>
    (await post(path, { lesson_id: lesson.id, change_lesson: 'after', ...sent })).status;
  expect(await change()).toBe(403);
  // With the whole class hers, the later lessons are as well, and the same body goes through.
  other.teachers = [staff];
  expect(await change()).toBe(200);
});

test.each([
  '/makeups/lessons_for_follow/by_day',
  '/temp_shift/lessons/by_day',
  '/trial_lessons/lessons_for_follow/by_day',
])('a student of hers may come to any lesson of the org: %s', async (path) => {
  const { get, records, other } = openScope('subset_students');
  // The other class has none of her students, so a list limited to her part would leave this
  // lesson out.
  const lesson = records.lessons.find((one) => one.class === other && !one.suspended)!;
  const { lessons } = await get(path, { date: dayOf(lesson) });
  expect(lessons.map(({ id }: LessonRecord) => id)).toContain(lesson.id);
});

test.each(['/teacher_reviews/student_list', '/student_works/student_list/alpha'])(
  'in somebody else’s lesson she chooses from her own students: %s',
  async (path) => {
    const { get, post, records, place, student, stranger } = visit('subset_students');
    const lesson = records.lessons.find(({ id }) => id === place.lesson_id)!;
    // Everybody counts as present, so the stranger can't be left out merely for not having signed.
    for (const one of lesson.students) one.signed = true;
    // The two routes name their list differently; the default takes `student_list` where there is
    // no `students`.
    const { student_list, students = student_list } = await get(path, place);
    const offered = [student, stranger].map(({ id }) =>
      JSON.stringify(students).includes(`"id":${id}`),
    );
    expect(offered).toEqual([true, false]);
    const { lesson_id } = place;
    // Being offered the student isn't enough: a review for the same one must be accepted, too.
    const review = { lesson_id, student_ids: [student.id], content: '很好' };
    expect(await post('/teacher_reviews/batch_update.json', review)).toMatchObject({ status: 200 });
  },
);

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
    // One student in it doesn't make a class hers.
    expect((await rename(own.id)).status).toBe(scope === 'subset_courses' ? 200 : 403);

    // No list of the scope named this student when it was opened, so access has to come with the
    // adding. It must also last when the student is closed, and hold for somebody who is only
    // trying a lesson.
    const added = await post('/student/create.json', { name: '新学员', mobiles: [] });
    expect(await detail(added.student.id)).toMatchObject({ status: 200 });
    expect(records.students.at(-1)).toMatchObject({ id: added.student.id });
    await post('/students/terminal.json', { student_id: added.student.id });
    expect(await detail(added.student.id)).toMatchObject({ status: 200 });
    const tries = { name: '试听学员', mobiles: [], status: 'suspect' };
    const { student: guest } = await post('/student/create.json', tries);
    expect(await detail(guest.id)).toMatchObject({ status: 200 });
  },
);

test('somebody new who pays what she has asked for is hers', async () => {
  const { get, records, staff } = openScope('subset_students');
  // Without targets the request is open to whoever gets it, which allows for a payer whom the
  // school doesn't know yet.
  const open = { targets: undefined, fields: [] };
  records.receiptOrders.push({ ...records.receiptOrders[0], ...open, id: ID, by: staff });
  // The payer isn't one of the staff, so they act through `othersOf`, found by the request that
  // they are to pay.
  const payer = othersOf(records, 3).find(({ about }) => about.receipt_order_id === ID)!;
  payer.answers.去支付({ ...payer.writes, 学员姓名: '新学员', 学员手机号: '13911110003' });
  // Paying has added the student at the end of the list. She has neither created them herself nor
  // had them in her scope; what links them to her is `by` on the request.
  const { id: student_id } = records.students.at(-1)!;
  expect(await get('/students/detail', { student_id })).toMatchObject({
    status: 200,
    student: { name: '新学员' },
  });
});

test('she opens what she teaches or assists in, whatever else she looks after', async () => {
  const { get, records, other } = openScope('subset_courses');
  // The class is of a course outside her scope, so assisting in it is the one tie that can open
  // it.
  other.assistants = [records.scopes.at(-1)!.staff];
  expect(await get('/classes/detail', { class_id: other.id })).toMatchObject({ status: 200 });
});

test('who may see what lies outside changes none of it, and is told so', async () => {
  const { get, post, records, own, other } = openScope('subset_courses', true);
  // Opens the same four pages for a class and its first member: the class, its lessons by month,
  // one lesson and the student. `!!` turns an absent mark into false, so both outcomes compare as
  // plain booleans.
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
  // The mark in the reply is a hint for the page; the refusal has to hold for a post that ignores
  // it.
  expect(await post('/class/delete', { id: other.id })).toMatchObject({ status: 403 });

  const strangers = other.members.map(({ student }) => student);
  // An order follows the same rule, though it says so by an empty menu and no offer of a contract
  // instead of `read_only`.
  const order = records.orders.find(({ student }) => student && strangers.includes(student))!;
  const shown = await get('/student_orders/v3/detail', { student_order_id: order.id });
  expect(shown).toMatchObject({ status: 200, top_menu: [], can_generate_contract: false });
});

/** What is chosen for a change, by the class and its lesson for which it is. */
const CHOICES: [path: string, paramsOf: (of: ClassRecord, lesson: LessonRecord) => object][] = [
  ['/classes/list', () => ({ pn: 0, cpp: 1000 })],
  ['/students/ids_for_temp_add', (_, lesson) => ({ lesson_id: lesson.id })],
];

test.each(CHOICES)('who may see what lies outside chooses from her own: %s', async (path, of) => {
  const { get, records, own, other, ...school } = openScope('subset_courses', true);
  const lesson = records.lessons.find((one) => one.class === own)!;
  // Looks for the class and for one of its students, as one route offers classes and the other
  // students.
  const ids = [other.id, other.members[0].student.id];
  const offersOthers = async () => {
    const reply = await get(path, of(own, lesson));
    expect(reply.status).toBe(200);
    // The word boundaries keep id 12 from being found inside 123.
    return ids.some((id) => new RegExp(`\\b${id}\\b`).test(JSON.stringify(reply)));
  };
  expect(await offersOthers()).toBe(false);
  school.logIn(1, 3);
  // The principal is offered them by the same request, which shows that the lists do hold these
  // ids and that the first result isn't due to an empty reply.
  expect(await offersOthers()).toBe(true);
});

test('a list is narrowed to any class that it shows', async () => {
  const offersOthers = async (can_view_out: boolean) => {
    const { get, other } = openScope('subset_courses', can_view_out);
    // `for_filter` asks for classes to narrow a list by, not for ones to put somebody in. So it
    // follows what she may see: the class is there with `can_view_out` and absent without it.
    const { classes } = await get('/classes/list', { pn: 0, cpp: 1000, for_filter: 1 });
    return classes.some(({ id }: { id: number }) => id === other.id);
  };
  expect([await offersOthers(true), await offersOthers(false)]).toEqual([true, false]);
});

test('in a class that isn’t hers, she opens the record of her own student', async () => {
  const { get, own, student } = openScope('subset_students');
  const { list } = await get('/classes/students', { class_id: own.id });
  // The names of all members are listed, and what varies is `stream_id`: it stands just at her own
  // student and is what a record is opened by.
  expect(list).toHaveLength(membersOf(own).length);
  const opened = list.filter((one: { stream_id?: number }) => one.stream_id);
  expect(opened).toMatchObject([{ student: { id: student.id } }]);
  const [{ stream_id }] = opened;
  expect(await get('/streams/detail', { stream_id })).toMatchObject({ status: 200 });
});

test('in a class that she teaches, she undoes no change to one that isn’t hers', async () => {
  const { get, post, own, other, staff, ...school } = openScope('subset_students');
  own.teachers = [staff];
  // The second member isn't the student of her scope, so teaching the class is what lets her open
  // this record.
  const [, member] = membersOf(own);
  school.logIn(1, 3);
  // The principal moves the member, which ends the place in her class and begins one in a class
  // that isn't hers. Undoing it would change both.
  const transfer = { stream_ids: [member.id], to_class_id: other.id, confirm_add: true };
  await post('/streams/student_transfer.json', transfer);
  school.logIn(staff.user_id, 3);
  const { segs } = await get('/streams/detail', { stream_id: member.id });
  // She still reads that the student was moved, but the entry offers her no action.
  expect(segs[0]).toMatchObject({ action: { id: member.left!.id }, menus: [] });
  const undo = { action_id: member.left!.id };
  // Posting the undo directly is refused as well, so the empty menu isn't the only barrier.
  expect(await post('/streams/cancel_transfer', undo)).toMatchObject({ status: 403 });
});

test('a sign names the scan behind it to whoever may open that', async () => {
  const { records, get, own, staff, ...school } = openScope('subset_students');
  own.teachers = [staff];
  const lesson = records.lessons.find((one) => one.class === own && one.start_time > now())!;
  // Again the second member: the sign is open to her because she teaches the class, while the
  // student isn't one of hers.
  const entry = placeOf(lesson, membersOf(own)[1].student)!;
  signIn(records, lesson, entry, 1, actOf(staff));
  const scan = records.faceScans.at(-1)!;
  // The scan is linked to this lesson and student, so the sign has one to name for whoever may
  // open it.
  Object.assign(scan, { org_id: 3, student: entry.student, links: [{ lesson }] });
  const named = async () => {
    const sign = { lesson_id: lesson.id, student_id: entry.student.id };
    // The reply leaves the scan out for her, hence the optional access; a link that ends in a
    // refusal would be of no use.
    return (await get('/sign/v2', sign)).face_scan_record?.id;
  };
  expect(await named()).toBe(undefined);
  school.logIn(1, 3);
  expect(await named()).toBe(scan.id);
});

test('where one of her students is, she hears nothing of what others have paid', async () => {
  const { records, get, student, other, stranger } = openScope('subset_students');
  const lesson = records.lessons.find((one) => one.class === other && one.start_time > now())!;
  // Her student as a guest is her one reason to open this lesson; the stranger's sign is in it,
  // but their card isn't hers.
  invite(lesson, [{ student, have_temp_class: true }]);
  const { card } = placeOf(lesson, stranger)!;
  const sign = { lesson_id: lesson.id, student_id: stranger.id };
  // The stranger does have a card, as its id is used below. She is told otherwise here, so the
  // sign leads to no card or price.
  expect(await get('/sign/v2', sign)).toMatchObject({
    read_only: true,
    sign: { have_card: false },
  });
  const refused = { status: 403 };
  expect(await get('/student_cards/v3/detail', { student_card_id: card!.id })).toMatchObject(
    refused,
  );
  const cost = { data_type: 'sign', data_id: lesson.id, student_id: stranger.id };
  expect(await get('/sign/v2/income_recognition_detail', cost)).toMatchObject(refused);
});

test('what a lesson lists of her student’s classmates can be opened, but no talks with them', async () => {
  const { get, records, place, stranger } = visit('subset_students');
  const [work, talk] = [records.moments.student_works, records.moments.student_activity].map(
    (all) => all.at(-1)!,
  );
  // `openScope` has made the last of each list the stranger's. Both are now tied to the visited
  // lesson, so the kind of record alone decides the result.
  work.lesson = records.lessons.find(({ id }) => id === place.lesson_id);
  talk.lesson = work.lesson;
  const { student_works_list } = await get('/student_works/list', place);
  expect(student_works_list).toMatchObject([{ id: work.id, student: { id: stranger.id } }]);
  expect(await get('/student_works', { student_works_id: work.id })).toMatchObject({ status: 200 });
  const told = await get('/students/activity/detail', { student_activity_id: talk.id });
  // 404 and not 403: the reply doesn't admit that there is such a talk.
  expect(told).toMatchObject({ status: 404 });
});

test('the figures of teachers count what her own students have used', async () => {
  const { get, records, own, ...school } = openScope('subset_students');
  const lesson = records.lessons.find((one) => one.class === own && one.start_time > now())!;
  const [teacher] = own.teachers;
  // All who are in the lesson sign in for one unit, so the sum depends on how many of them are
  // counted for whoever asks.
  for (const entry of lesson.students) signIn(records, lesson, entry, 1, actOf(teacher));
  const asked = { teacher_id: teacher.user_id, class_id: own.id, start_date: lesson.start_time };
  const used = async () => {
    const path = '/statics/teacher_performance/consume_class_hour/by_lesson';
    const reply = await get(path, { ...asked, end_date: lesson.end_time });
    return reply.consume_class_hour[0].class_hour;
  };
  // One of the signs is her own student's, so the figure is 1 even though the teacher has given
  // more.
  expect(await used()).toBe(1);
  school.logIn(1, 3);
  expect(await used()).toBe(lesson.students.filter(({ card }) => card).length); // who tries it has none
});

test('a request for payment tells her what her own students have paid', async () => {
  const { get, records } = openShared();
  const request = records.receiptOrders.at(-1)!;
  // Both targets pay: her own student and the one from the other class.
  for (const one of request.targets!) payFor(records, begin(records, request, one));
  const shown = await get('/receipt_order/detail', { receipt_order_id: request.id });
  // The count covers both payers, the sum just hers. If each owed 500, the reply would say 2 paid
  // and 500, not 1000.
  expect(shown).toMatchObject({ paid_count: 2, total_paid_amount: totalOf(request) });
});

test('of a guest’s card, she is told what her own lessons have cost', async () => {
  const { get, records, own, other } = openScope('subset_courses');
  const ofClass = (of: ClassRecord) => records.lessons.filter((one) => one.class === of);
  // Needs somebody who has used a card in the other class and has no place in any lesson of hers.
  // Then the one lesson added below is all that she may be told of.
  const { student, card } = ofClass(other)
    .flatMap(({ students }) => students)
    .find((one) => one.signed && one.card && !ofClass(own).some((it) => placeOf(it, one.student)))!;
  const lesson = ofClass(own).find(({ start_time }) => start_time > now())!;
  // The guest brings the card from the other class, so one card now has costs in both.
  const [guest] = invite(lesson, [{ student, card, have_temp_class: true }]);
  signIn(records, lesson, guest, 1, actOf());
  const asked = { student_card_id: card!.id, time_by: 'consume_time', pn: 0, cpp: 100 };
  const { list } = await get('/student_cards/consume_list', asked);
  // `toMatchObject` also compares the length of a list, so this is the one entry shown, although
  // the card has older ones.
  expect(list).toMatchObject([{ sign: { lesson_id: lesson.id } }]);
  const rights_id = records.purchases.find((one) => one.card === card)!.id;
  const { used_detail, ...bought } = await get('/order_rights/v2/detail', { rights_id });
  // The other class must not appear in the breakdown either; where nothing was used in lessons,
  // the list may be absent.
  expect(used_detail.lesson_consume?.used_classes ?? []).not.toContainEqual(
    expect.objectContaining({ class: { name: other.name } }),
  );
  // What remains of the money is left out, since together with the price it would tell what other
  // lessons have cost.
  expect(bought.remain_income_recognition_amount).toBeUndefined();
});

test('students whom she only sees are told apart wherever they are listed', async () => {
  const { get, other, student } = openScope('subset_courses', true);
  const [{ student: stranger }] = other.members;
  const { students } = await get('/students/all_in_org', { cpp: 10_000, cursor: 0 });
  // Students of hers carry no mark at all, so the flag is `undefined` for them and not false.
  const isFixed = (id: number) => students.find((one: Student) => one.id === id).read_only;
  expect([isFixed(student.id), isFixed(stranger.id)]).toEqual([undefined, true]);
});

test('a student at another campus is hers to change if she runs that one', async () => {
  const { get, records } = openScope('subset_courses');
  const { staff } = records.scopes.at(-1)!;
  // Her limited place at campus 3 stays as it is. The second place leads campus 4, and her part of
  // campus 3 must not narrow what she has there.
  records.staff.push({ ...staff, id: 9999, org_id: 4, roles: ['校长'] });
  const { id } = records.students.find(({ org_id }) => org_id === 4)!;
  const shown = await get('/students/detail', { student_id: id });
  expect(shown).toMatchObject({ status: 200, student: { id } });
  expect(shown.read_only).toBeUndefined();
});

test('her part goes with her to wherever she asks from', async () => {
  const { get, records, other, ...school } = openScope('subset_courses');
  const { student: stranger } = other.members[0];
  const { staff } = records.scopes.at(-1)!;
  records.staff.push({ ...staff, id: 9999, org_id: 4, roles: ['校长'] });
  // The reverse of the case before: she now works from the campus that she leads, and the limits
  // of campus 3 still apply to its students.
  school.logIn(staff.user_id, 4);
  expect(await get('/students/detail', { student_id: stranger.id })).toMatchObject({ status: 403 });
});

test('the phone’s copy of the students follows her scope', async () => {
  const { get, records, student, other } = openScope('subset_courses');
  const scope = records.scopes.at(-1)!;
  const { id } = other.members[0].student;
  // The phone first gets everybody, and its `ts` marks that state. The scope is then switched on
  // the record, so no student has changed in between.
  scope.scope = 'all';
  const { ts } = await get('/students/all_in_org', { cpp: 1000, cursor: 0 });
  const since = (last_update_ts: number) => get('/students/incremental_list', { last_update_ts });

  scope.scope = 'subset_courses';
  // The student outside must be named as deleted, although they still exist: the phone would
  // otherwise keep a copy that she may no longer see.
  const limited = await since(ts);
  expect(limited.delete_ids).toContain(id);
  expect(limited.delete_ids).not.toContain(student.id);
  scope.scope = 'all';
  // Goes on from the time of the previous reply, as the phone does. Being in view again makes the
  // student come back as an update.
  const { update_students, delete_ids } = await since(limited.update_ts);
  expect(update_students).toContainEqual(expect.objectContaining({ id }));
  expect(delete_ids).toEqual([]);
});

/**
 * Shared by the added records of different kinds, so a test can name whichever it wants by the
 * same number.
 */
const ID = 99_999;

/** An admin of a course, with what is about a student of another one, or about both. */
function openShared() {
  const school = openScope('subset_courses');
  const { records, own, other } = school;
  const { moments, notices, smartForms, formEntries, leads } = records;
  const [{ student }] = other.members;
  // A name of its own lets the list tests search whole replies for this student as text.
  student.name = '外班学员';
  const lesson = records.lessons.find((one) => one.class === other);
  for (const all of Object.values(moments)) {
    // Copies an existing moment of each kind. `praises` gets a list of its own, or praising the
    // copy would also change the original.
    all.push({ ...all[0], id: ID, student, lesson, praises: [] });
  }
  notices.push({ ...notices[0], id: ID, range: 'class', classes: [other] });
  const form = { ...smartForms[0], id: ID };
  smartForms.push(form);
  // Without a salesman the lead isn't hers by following it, and its student is of the other class.
  const lead = { ...leads[0], student, salesman: undefined };
  formEntries.push({ ...formEntries[0], id: ID, form, lead, name: student.name });
  // One transcript holds a score of each side, so deleting it would take away something of the
  // stranger's as well.
  records.transcripts.push({
    ...records.transcripts[0],
    id: ID,
    lesson: undefined,
    scores: [student, own.members[0].student].map((one) => ({ student: one, score: 1 })),
  });
  // Two assignments go to both classes. The stranger hands in work for the first one only, so the
  // first has a homework to list and the second somebody who hasn't handed in.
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
  // A payment with neither student nor order belongs to the campus as a whole, so no part of it
  // can make it hers.
  const rent = records.payments.find((one) => one.org_id === 3 && !one.student && !one.order)!;
  records.payments.push({ ...rent, id: ID });
  const plan = { ...records.renewPlans[0], id: ID };
  records.renewPlans.push(plan);
  for (const of of [own, other]) {
    const card = records.cards.find((one) => one.student === of.members[0].student)!;
    // Each side has an item in the plan; adding the card's id keeps the two ids apart.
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
  ['/finance/payment/change_note.json', 'payment_id', { note: '改写', attachments: [] }],
];

test.each(CHANGES)('she changes nothing that is others’, too: %s', async (path, name, sent) => {
  const { post, ...school } = openShared();
  // The id is put under the name that the route expects, next to whatever else the change needs.
  const change = async () => (await post(path, { ...sent, [name]: ID })).status;
  // Some routes say that the record isn't hers and others that there is none; both count as a
  // refusal.
  expect([403, 404]).toContain(await change());
  school.logIn(1, 3);
  // The principal sends the same body and succeeds, so the refusal wasn't due to a faulty request.
  // It comes second, as several of these changes delete the record.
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
    // The parameters are built from the opened school, as the notice's id is known only then.
    const reply = await get(path, { pn: 0, cpp: 1000, ...of?.(records) });
    expect(reply.status).toBe(200);
    return JSON.stringify(reply);
  };
  expect(await list()).not.toContain(stranger.name);
  school.logIn(1, 3);
  // Shows that the stranger is in the list at all; without this, an empty reply would pass the
  // check before.
  expect(await list()).toContain(stranger.name);
});

test('whoever becomes principal looks after all', async () => {
  const { get, post, records, other, ...school } = openScope('subset_courses');
  const { staff } = records.scopes.at(-1)!;
  school.logIn(1, 3);
  // The scope with its one course was still in the records when she took over, and must no longer
  // narrow what she sees.
  await post('/org/transfer_lead', { org_id: 3, user_id: staff.user_id });
  school.logIn(staff.user_id, 3);
  expect(await get('/classes/detail', { class_id: other.id })).toMatchObject({ status: 200 });
  await post('/org/dissolve.json', { quit_org_id: 3 });
  expect(records.orgs.filter(({ id }) => id === 3)).toEqual([]);
  // Her old part would have covered a few students. Dissolving the campus has to remove all of
  // them, so none is left without an org.
  expect(records.students.filter(({ org_id }) => org_id === 3)).toEqual([]);
});

test('nobody moves a student to the campus that they are at', async () => {
  const { post, student } = openScope('subset_courses');
  // The student is her own, so the refusal is about the target: campus 3 is where they already
  // are. 422 sets it apart from the 403 for others' students.
  const move = { student_id: student.id, migrate_to_org_id: 3, exit_class: true };
  expect(await post('/students/migrate_org/commit.json', move)).toMatchObject({ status: 422 });
});

test('what is new and has no course yet, or only one student who tries it, is open to its maker', async () => {
  const { get, post, records } = openScope('subset_courses');
  const kinds = { class_hour: { count: 1 } };
  // Neither a course nor a teacher ties this class to her scope, so nothing but having made it can
  // open it.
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
  // Three days ahead in whole seconds, so the trial is a coming lesson whenever the test runs.
  const start_time = Math.floor(Date.now() / 1000) + 3 * 86400;
  const { id, student } = records.leads.at(-1)!;
  const wish = { leads_id: id, start_time, end_time: start_time + 3600 };
  await post('/trial_lessons/add.json', { ...wish, teacher_ids: [] });
  // The reply isn't used for the id; the lesson is found by the student of the new lead, who has
  // no other.
  const trial = records.lessons.find(({ students }) =>
    students.some((one) => one.student === student),
  )!;
  expect(await get('/lesson/v2', { id: trial.id })).toMatchObject({ status: 200 });
});

test('a class record leads to no student whose own page is closed', async () => {
  const school = askSchool();
  const { staff, lessons } = school.records;
  // Needs a class member of campus 3 who is also followed as a lead, since that is a student whose
  // page the front desk can't open.
  const lead = lessons
    .flatMap((one) => one.class.members)
    .find(({ student }) => student.org_id === 3 && !!followedLead(school.records, student))!;
  school.logIn(staff.find((one) => one.org_id === 3 && one.roles[0] === '前台')!.user_id, 3);
  expect(await school.get('/students/detail', { student_id: lead.student.id })).toMatchObject({
    status: 403,
  });
  // The class record itself opens, but its menu must not offer a way to the page that has just
  // been refused.
  const { top_menus } = await school.get('/streams/detail', { stream_id: lead.id });
  expect(top_menus).not.toContain('student_detail');
});
