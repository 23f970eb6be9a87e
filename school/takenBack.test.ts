/*
 * Does things to a student and takes them back, to check that classes, cards, leaves and lessons
 * end up as they should. busyStudent sets up one student with many things going on; told reads
 * them back through the pages, and standing sums up classes and cards from the records. The table
 * test sends a deed and its reverse as requests, while most later tests call the functions for
 * orders, cards and refunds directly. The clock stands still, so a test that needs two different
 * times has to move it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { askSchool } from '../test/askSchool';
import { emptyTimetable } from '../test/emptyTimetable';
import { expectBalance } from '../test/expectBalance';
import { expectTimetable } from '../test/expectTimetable';
import { actOf } from './books/act';
import type { CardItem } from './books/Books';
import { cancelOrder } from './books/cancel';
import { left } from './books/card';
import { openCards } from './books/cards';
import { changeOrder } from './books/change';
import { deliver, pay, placeOrder } from './books/enrol';
import { cardsOf } from './books/fill';
import { freeLeaves } from './books/leaves';
import { cancelRefund, refund } from './books/refund';
import { closeCard, reopenCard } from './cards/closeCard';
import { nextId } from './common/lists';
import { scanFace } from './face/scanning';
import { deleteStudent } from './org/deletedStudents';
import type { ClassRecord, LessonRecord } from './School';
import { askLeave } from './sample/stories';
import { closeClass } from './timetable/closing';
import { cancelMakeup, invite, makeUp, shift } from './timetable/guests';
import { leaveAll } from './timetable/leaving';
import { placeOf } from './timetable/lessons';
import { join } from './timetable/members';
import { addLesson } from './timetable/plan';
import { hasLeft, isOngoing, membershipsOf } from './timetable/roll';
import { addRule } from './timetable/rules';
import { lessonsOf } from './timetable/settle';
import { mark } from './timetable/signsBooks';
import { delayed, spanOn } from './timetable/times';

beforeEach(() => {
  // Just the date is faked, so timers that the requests may use run as usual. The dates in
  // busyStudent are chosen to fit this day.
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.setSystemTime('2027-04-26T08:00'); // a Monday
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * The first pays for Python, the second for painting. standing lists cards of these types alone.
 */
const BOUGHT = ['编程课卡', '绘画课卡'];

type Step = [path: string, params: object];

/**
 * A student with two cards, two classes and one that has ended. In the coming weeks they have a leave that is
 * made up for, a note, a request of the parents, a trial, and a lesson in another class than their own. To one
 * class they were to come as a guest before they joined it.
 */
function busyStudent() {
  const ask = askSchool(emptyTimetable());
  ask.logIn(1, 3);
  const school = ask.records;
  const [python, art] = ['Python', '美术'].map(
    (name) => school.classes.find((one) => one.name.includes(name))!,
  );
  const act = actOf(school.staff[0]);
  // Midnight at the start of a day that is given as month and day.
  const day = (text: string) => spanOn(`2027-${text}`, '00:00', '01:00').start_time;
  const student = school.students.find((one) => one.org_id === 3)!;
  const account = school.accounts.find((one) => one.org_id === 3);
  const [model] = school.cardTypes.filter(({ category }) => category === 'class_hour');
  /** A card of a type that both campuses sell. */
  const buy = (name: string) => {
    // Campus 3 sells the card now, and campus 4 has a type of the same name for the test that
    // moves the student there. Each type is pushed before the next id is asked for. Clearing
    // limited_course_ids keeps a limit of the model from being copied.
    const [card_type] = [3, 4].map((org_id) => {
      const id = nextId(school, 'cardTypes');
      const added = { ...model, id, org_id, name, limited_course_ids: undefined };
      school.cardTypes.push(added);
      return added;
    });
    const item = { card_type, count: 10, origin_amount: 100_000, free_leaves: 2 };
    const order = placeOrder(school, 3, student, { cards: [item] }, act);
    // Paid in full; after this the line of the order has the card that is read below.
    pay(school, order, { amount: 100_000, account }, act);
    return order;
  };
  const order = buy(BOUGHT[0]);
  // The card for Python, from the first order. The one called card below is for painting.
  const second = order.cards[0].card!;
  const { card } = buy(BOUGHT[1]).cards[0];

  const former: ClassRecord = {
    ...art,
    id: nextId(school, 'classes'),
    name: '去年的班',
    members: [],
  };
  school.classes.push(former);
  // Joined on 1 March and closed on 1 April, both before today: a past that no deed may bring back
  // to life.
  join(school, former, [{ student, card }], day('03-01'), act);
  closeClass(school, former, { ...act, time: day('04-01') });

  const pattern = { freq: 'WEEKLY', interval: 1, repeat_count: 6 } as const;
  // Python is on Wednesdays from 28 April and painting on Thursdays from 29 April, six times each.
  // Weekdays count from Monday as 0, hence 2 and 3.
  const rule = addRule(school, python, {
    ...spanOn('2027-04-28', '18:00', '19:00'),
    ...pattern,
    byweekday: [2],
  });
  addRule(school, art, { ...spanOn('2027-04-29', '18:00', '19:00'), ...pattern, byweekday: [3] });
  // The Wednesdays 28 April, 5, 12, 19 and 26 May. Each of them gets a story of its own below,
  // except that next has just a note.
  const [first, next, third, fourth, fifth] = lessonsOf(school, python);
  // Painting on 6 and 13 May; 29 April is passed over.
  const [, painted, skipped] = lessonsOf(school, art);
  // To be called once the student has a place in the lesson, which the exclamation mark takes for
  // granted.
  const place = (lesson: LessonRecord) => placeOf(lesson, student)!;
  join(school, art, [{ student, card }], day('04-26'), act);
  // The number is what the lesson costs the card: 0 here, but 1 for painted below, which leaves 9
  // of 10 on the painting card.
  mark(school, skipped, place(skipped), '旷课', 0, act);
  // Makes them a guest in the fifth Python lesson, with a time just before they join that class.
  // It has to come before the join, after which the lesson also belongs to their own class.
  makeUp(school, fifth, [{ student, missed: skipped }], { ...act, time: act.time - 1 });
  const [member] = join(school, python, [{ student, card: second }], day('04-26'), act);

  // This request is agreed to by hand, while the one for the third lesson is left as askLeave
  // makes it, so a deed has both to preserve.
  Object.assign(askLeave(school, first, place(first), '发烧'), { result: 'agreed' });
  mark(school, first, place(first), '请假', 0, act);
  const makeup = addLesson(school, { ...delayed(first, 2), type: 'makeup', class: python });
  makeUp(school, makeup, [{ student, missed: first }], act);
  mark(school, painted, place(painted), '旷课', 1, act);
  place(next).sign_note = '带画具';
  askLeave(school, third, place(third), '回老家');
  // Takes the student out of the fourth Python lesson and into one of the other class.
  const temp = addLesson(school, { ...delayed(fourth, 2), type: 'temp', class: art });
  shift(school, temp, [{ student, from: fourth }]);
  const trial = addLesson(school, { ...delayed(fourth, 3), type: 'trial', class: art });
  invite(trial, [{ student, have_trial_lesson: true }]);
  // The student has no place in this lesson yet. The deeds for a temporary shift and for a face
  // scan put them there.
  const free = addLesson(school, { ...delayed(next, 4), type: 'temp', class: art });
  // A class they aren't in, as a target for a transfer or a new order.
  const spare: ClassRecord = {
    ...art,
    id: nextId(school, 'classes'),
    name: '另一个班',
    members: [],
  };
  school.classes.push(spare);
  // A form that moves the Python rule to another weekday. Day 4 is Friday 30 April; day 2 is
  // Wednesday 28 April, with the same hours and number of lessons as the rule was made with, so
  // ruleOn(2) undoes ruleOn(4).
  const ruleOn = (day: number): Step => [
    '/lesson/recurrences/edit.json',
    {
      lesson_recurrence_id: rule.id,
      start_time: `2027-04-${26 + day} 18:00`,
      end_time: `2027-04-${26 + day} 19:00`,
      interval: 7,
      byweekday: [day],
      repeat_count: 6,
      teacher_ids: python.teachers.map(({ id }) => id),
      classroom_id: python.classroom?.id,
    },
  ];
  return {
    ...ask,
    school,
    student,
    second,
    order,
    python,
    art,
    spare,
    ruleOn,
    member,
    first,
    next,
    third,
    free,
    painted,
    day,
  };
}
type Busy = ReturnType<typeof busyStudent>;

/** What pages tell of the student. */
async function told({ get, school, student }: Busy) {
  const student_id = student.id;
  const own = (list: { student: { id: number } }[] = []) =>
    list.filter((one) => one.student.id === student_id);
  // The lessons in which they have a place at this moment. A place that a deed leaves behind adds
  // a row to signs and a lost one takes a row away, so either breaks the comparison.
  const lessons = school.lessons.filter((one) => placeOf(one, student));
  const detail = await get('/students/detail', { student_id });
  const cards = await Promise.all(
    cardsOf(school, student).map(({ id }) =>
      get('/student_cards/v3/detail', { student_card_id: id }),
    ),
  );
  // This list and the next cover the whole campus, hence the large page size; own then picks the
  // rows of this student.
  const { list: waiting } = await get('/student_cards/need_to_allocation', { cpp: 1000 });
  const { ask_for_leaves } = await get('/ask_for_leave/by_org/list', { pn: 0, cpp: 1000 });
  const { periods: makeups } = await get('/students/makeups/by_month', { cpp: 1000 });
  const { quit_reason_rank } = await get('/streams/student_quit/analysis', {
    start_ts: 0,
    end_ts: 9e9,
  });
  return {
    status: detail.student.new_status,
    cards: detail.student_cards,
    closed: (await get('/students/closed_cards', { student_id })).student_cards,
    uses: cards.map(({ normal_class_consume, student_card }) => [
      student_card,
      normal_class_consume,
    ]),
    signs: await Promise.all(
      lessons.map(async ({ id, class: of, start_time }) => {
        const { sign, makeup, temp_shift_student, trial_student } = await get('/sign/v2', {
          lesson_id: id,
          student_id,
        });
        // The class and the time are part of the row because some deeds move lessons or students,
        // and a lesson that came back to the wrong day would otherwise go unnoticed.
        return [
          of.name,
          start_time,
          sign,
          makeup,
          temp_shift_student?.arrange_time,
          !!trial_student,
        ];
      }),
    ),
    waiting: own(waiting),
    leaves: own(ask_for_leaves),
    makeups: makeups.flatMap((month: { list: { student: { id: number } }[] }) => own(month.list)),
    quits: quit_reason_rank,
  };
}

/** Nothing and "no" are the same on a page. */
const plain = (page: object) =>
  JSON.parse(
    JSON.stringify(page, (_, value) => (value === '' || value === false ? undefined : value)),
  );

/**
 * A step is built from the busy student when it is needed, since some ids exist only after the
 * deed, such as that of the refund or of the action by which a member left.
 */
type Deed = (busy: Busy) => Step;

// Each row has a name, a deed and the way back. Some ways back use the path of the deed with other
// values, such as the tag path without a tag. What was booked for a face scan is undone by
// cancelling the sign, not by a path for temporary lessons.
test.for<[name: string, deed: Deed, back: Deed]>([
  [
    '移除学员',
    ({ first, student }) => [
      '/lesson/remove_student/from_lesson.json',
      { lesson_id: first.id, student_id: student.id, note: '误点' },
    ],
    ({ first, student }) => [
      '/lesson/remove_student/cancel.json',
      { lesson_id: first.id, student_id: student.id },
    ],
  ],
  [
    '退班',
    ({ member }) => ['/streams/student_quit.json', { stream_ids: [member.id] }],
    ({ member }) => ['/streams/cancel_quit', { action_id: member.left!.id }],
  ],
  [
    '休学',
    ({ student }) => ['/students/pause.json', { student_id: student.id, reason: '旅行' }],
    ({ student }) => [
      '/students/pause/cancel.json',
      { student_id: student.id, confirm_resume: true },
    ],
  ],
  [
    '终止课卡',
    ({ second }) => [
      '/student_cards/change_property.json',
      { student_card_id: second.id, terminated: true },
    ],
    ({ second }) => [
      '/student_cards/change_property.json',
      { student_card_id: second.id, terminated: false },
    ],
  ],
  [
    '退费',
    ({ order }) => [
      '/order_rights/v2/refund.json',
      { rights_id: order.cards[0].purchase!.id, lesson_count: 10, amount: 0, reason: '误点' },
    ],
    ({ school }) => [
      '/order_rights/refund/cancel.json',
      { rights_refund_id: school.refunds.at(-1)!.id },
    ],
  ],
  [
    '班级已完结',
    ({ python }) => [
      '/class/update_closed.json',
      { id: python.id, closed: true, confirm_closed: 1 },
    ],
    ({ python }) => ['/class/update_closed.json', { id: python.id, closed: false }],
  ],
  [
    '加入时间',
    ({ member, day }) => [
      '/streams/change_time',
      { action_id: member.joined.id, time: day('06-01') },
    ],
    ({ member, day }) => [
      '/streams/change_time',
      { action_id: member.joined.id, time: day('04-26') },
    ],
  ],
  [
    '删除学员',
    ({ student }) => ['/students/delete.json', { student_id: student.id }],
    ({ student }) => ['/students/delete/cancel.json', { student_id: student.id }],
  ],
  [
    '签到',
    ({ painted, student }) => [
      '/sign/create',
      { lesson_id: painted.id, student_id: student.id, confirm_sign: 1 },
    ],
    ({ painted, student }) => ['/sign/cancel', { lesson_id: painted.id, student_id: student.id }],
  ],
  [
    '请假',
    ({ third, student }) => [
      '/signs/v2/tag.json',
      { lesson_id: third.id, student_id: student.id, tag: '请假', consume: 0 },
    ],
    ({ third, student }) => ['/signs/v2/tag.json', { lesson_id: third.id, student_id: student.id }],
  ],
  [
    '转班',
    ({ member, spare }) => [
      '/streams/student_transfer.json',
      { stream_ids: [member.id], to_class_id: spare.id },
    ],
    ({ member }) => ['/streams/cancel_transfer', { action_id: member.left!.id }],
  ],
  [
    '临时调课',
    ({ next, free, student }) => [
      '/temp_shift/add.json',
      { lesson_id: free.id, student_id: student.id, origin_lesson_id: next.id },
    ],
    ({ next, student }) => [
      '/temp_shift/remove_for_sign.json',
      { lesson_id: next.id, student_id: student.id },
    ],
  ],
  [
    '课节时间',
    ({ first }) => ['/lesson/date/batch', { lesson_ids: `${first.id}`, delay_days: -7 }],
    ({ first }) => ['/lesson/date/batch', { lesson_ids: `${first.id}`, delay_days: 7 }],
  ],
  ['重复规则', ({ ruleOn }) => ruleOn(4), ({ ruleOn }) => ruleOn(2)],
  [
    '临时上课 for a scan',
    ({ school, student, free }) => [
      '/lesson/v2/add_temp_student.json',
      {
        lesson_id: free.id,
        students: [{ student_id: student.id }],
        face_scan_record_id: scanFace(school, 3, student).id,
      },
    ],
    ({ student, free }) => ['/sign/cancel', { lesson_id: free.id, student_id: student.id }],
  ],
  [
    '临时调课 for a scan',
    ({ school, student, next, free }) => [
      '/temp_shift/add.json',
      {
        lesson_id: free.id,
        student_id: student.id,
        origin_lesson_id: next.id,
        face_scan_record_id: scanFace(school, 3, student).id,
      },
    ],
    ({ student, free }) => ['/sign/cancel', { lesson_id: free.id, student_id: student.id }],
  ],
])('%s, taken back, leaves nothing behind', async ([, deed, back]) => {
  const busy = busyStudent();
  const before = plain(await told(busy));
  for (const step of [deed, back]) {
    // Built right before it is sent, so the way back can read what the deed has just made.
    const reply = await busy.post(...step(busy));
    // The message is compared along with the status, so a refusal shows its reason when the test
    // fails.
    expect([reply.status, reply.msg]).toEqual([200, undefined]);
    // Checked after the deed and again after the way back: the state in between has to be sound as
    // well, not just the end.
    expectTimetable(busy.school);
    expectBalance(busy.school);
  }
  expect(plain(await told(busy))).toEqual(before);
});

test('who moves to another campus and back is taught as before, and pays with what they have', async () => {
  const busy = busyStudent();
  const { student, post, use } = busy;
  // Takes the cards, what waits for a class, the leaves and the quits from told, and leaves out
  // the rest, such as signs and makeups.
  const present = async () => {
    const { cards, waiting, leaves, quits } = plain(await told(busy));
    return { cards, waiting, leaves, quits };
  };
  const before = await present();
  for (const [from, to] of [
    [3, 4],
    [4, 3],
  ]) {
    // Each move is requested at the campus that the student is leaving, first 3 and then 4.
    use('test', from);
    // The student doesn't leave their classes with the move, so lessons that lie ahead still need
    // a card to pay for them.
    const move = { student_id: student.id, migrate_to_org_id: to, exit_class: false };
    expect(await post('/students/migrate_org/commit.json', move)).toMatchObject({ status: 200 });
    const [makeup] = busy.school.makeups.filter((one) => one.student === student);
    // The first makeup is the guest place in the fifth Python lesson. After each move it has to be
    // paid with a card of the campus where the student is now.
    expect(placeOf(makeup.lesson, student)?.card?.org_id).toBe(to);
  }
  // Back at campus 3, where the first reading was taken, so both readings ask the same pages.
  use('test', 3);
  expect(await present()).toEqual(before);
});

/** The classes that a student is in, and the cards that are open. */
const standing = ({ school, student }: Busy) => [
  ...membershipsOf(school, student)
    .filter((one) => isOngoing(one))
    .map((one) => one.class.name),
  ...openCards(school, student)
    .filter(({ card_type }) => BOUGHT.includes(card_type.name))
    .map((card) => `${card.card_type.name} ${left(card)}`),
];

test('an order that becomes another one takes its class along, and a class that was a mistake', () => {
  const busy = busyStudent();
  const { school, order, art, python, spare } = busy;
  const before = standing(busy);
  const [{ card_type }] = order.cards;
  const painting = school.cardTypes.find(({ name }) => name === '绘画课卡')!;
  const change = (type: CardItem['card_type'], classes?: ClassRecord[]) => {
    // A minute passes before each change, and actOf is called after that, so no two changes share
    // a time.
    vi.advanceTimersByTime(60_000);
    const item = { card_type: type, classes, count: 10, origin_amount: 100_000 };
    changeOrder(school, order, { cards: [item] }, actOf());
    expectBalance(school);
    expectTimetable(school);
  };
  change(painting);
  // The 10 lessons of the order join the 9 on the painting card. The Python card has lost its one
  // purchase, and the class goes with it.
  expect(standing(busy)).toEqual([art.name, '绘画课卡 19']);
  change(card_type);
  expect(standing(busy)).toEqual(before);

  const other = { ...spare, id: nextId(school, 'classes'), name: '第三个班', members: [] };
  school.classes.push(other);
  change(card_type, [spare]);
  expect(standing(busy)).toContain(spare.name);
  change(card_type, [other]);
  // before holds two class names and then the cards, so slice(2) leaves the cards. 第三个班 takes the
  // place of the class from the change before, while Python and painting stay.
  expect(standing(busy)).toEqual([python.name, art.name, other.name, ...before.slice(2)]);
});

test('what was cancelled, refunded or closed brings nothing back that is gone', () => {
  const busy = busyStudent();
  const { school, student, order, second, art } = busy;
  const [{ card_type, purchase }] = order.cards;
  const act = actOf();
  const buy = () => {
    const item = { card_type, count: 10, origin_amount: 0 };
    const bought = placeOrder(school, 3, student, { cards: [item] }, act);
    deliver(school, bought, act);
    return bought;
  };
  // Both purchases are of one type and share a card, which now has 10 + 10 lessons.
  const added = buy();
  closeCard(school, second, act);
  // Cancelled while the card is closed. Reopening must give the 10 of the first order and not the
  // 20 that were on the card when it was closed.
  cancelOrder(school, added, {}, act);
  reopenCard(school, second, act);
  expect(left(second)).toBe(10);

  // Takes the last 10 lessons off the card; its free leaves have to go with them.
  refund(school, { purchase: purchase!, count: 10, amount: 0 }, undefined, act);
  expect(freeLeaves(second)).toBe(0);
  // Buying and cancelling once more ends with the card empty again. The Python class, which ended
  // with the refund, must not return either.
  cancelOrder(school, buy(), {}, act);
  expect(standing(busy)).toEqual([art.name, '绘画课卡 9']);

  // Whoever has left the school since doesn't come back with the money.
  leaveAll(school, student, act);
  Object.assign(student, { new_status: 'history', gone: act });
  cancelRefund(school, school.refunds.at(-1)!, act);
  // Two cards and no class name: the refunded 10 lessons are back, the classes are not.
  expect(standing(busy)).toEqual(['编程课卡 10', '绘画课卡 9']);
});

test('who enrols again after a refund by mistake has left no class', async () => {
  const busy = busyStudent();
  const { school, student, order, spare } = busy;
  const [{ card_type, purchase }] = order.cards;
  const act = actOf();
  refund(school, { purchase: purchase!, count: 10, amount: 0 }, undefined, act);
  // Read after the refund, which may itself show among the quits. What follows must add nothing to
  // it.
  const { quits } = await told(busy);
  const item = { card_type, classes: [spare], count: 10, origin_amount: 0 };
  const again = placeOrder(school, 3, student, { cards: [item] }, act);
  deliver(school, again, act);
  // Puts a minute between joining the class and losing it again, so that the two don't fall on the
  // same moment.
  vi.advanceTimersByTime(60_000);
  cancelOrder(school, again, {}, actOf());
  expect((await told(busy)).quits).toEqual(quits);
});

test.for<[string, (busy: Busy) => void]>([
  ['cancelled', ({ school, order }) => cancelOrder(school, order, {}, actOf())],
  ['closed', ({ school, second }) => closeCard(school, second, actOf())],
])('nobody comes as a guest with a card that was %s', ([, end]) => {
  const busy = busyStudent();
  const { school, student, second } = busy;
  end(busy);
  // Looks at lessons of their own class and at places as a guest alike: none may still be charged
  // to this card.
  const paid = school.lessons.filter((one) => placeOf(one, student)?.card === second);
  // Compared by type, so a failure tells which sort of lesson still has the card.
  expect(paid.map(({ type }) => type)).toEqual([]);
});

test('a lesson that was only to make up for another isn’t held once that is called off', () => {
  const { school, first } = busyStudent();
  // The student has two makeups. The one for first has a lesson that was added for it, the other
  // is a place in a regular Python lesson, which has to go on in any case.
  const [makeup] = school.makeups.filter(({ missed }) => missed === first);
  cancelMakeup(school, makeup);
  expect(school.lessons).not.toContain(makeup.lesson);
});

test('nobody has to see to the cards of a student whose data was deleted', async () => {
  const { school, student, member, get, post } = busyStudent();
  await post('/streams/student_quit.json', { stream_ids: [member.id] });
  const waits = async () => {
    const { list } = await get('/student_cards/need_to_allocation', { cpp: 1000 });
    return list.some((one: { student: { id: number } }) => one.student.id === student.id);
  };
  // Shows that quitting puts the student on the list; without this the check after the deletion
  // would prove nothing.
  expect(await waits()).toBe(true);
  deleteStudent(school, student, actOf());
  expect(await waits()).toBe(false);
});

test('a class goes with the order that brought it, unless more was bought for it since', () => {
  const busy = busyStudent();
  const { school, student, order, spare } = busy;
  const [{ card_type }] = order.cards;
  const buy = (classes: ClassRecord[] = []) => {
    const item = { card_type, classes, count: 10, origin_amount: 0 };
    const bought = placeOrder(school, 3, student, { cards: [item] }, actOf());
    deliver(school, bought, actOf());
    return bought;
  };
  cancelOrder(school, buy([spare]), {}, actOf());
  expect(standing(busy), 'the old card could pay').not.toContain(spare.name);
  // The first order brings the class, the second just more lessons on the same card. When the
  // first is cancelled, the 10 lessons bought after it keep the student in the class; when the
  // second goes as well, the class ends.
  const wrong = buy([spare]);
  const right = buy();
  cancelOrder(school, wrong, {}, actOf());
  expect(standing(busy)).toContain(spare.name);
  cancelOrder(school, right, {}, actOf());
  expect(standing(busy), 'nothing is left of either').not.toContain(spare.name);
  expectTimetable(school);
});

test('a lead whose only order is cancelled is a lead again', () => {
  const { school, art } = busyStudent();
  const lead = school.students.find((one) => one.new_status === 'suspect')!;
  const card_type = school.cardTypes.find(({ name }) => name === '绘画课卡')!;
  const item = { card_type, count: 10, origin_amount: 0, classes: [art] };
  const order = placeOrder(school, 3, lead, { cards: [item] }, actOf());
  deliver(school, order, actOf());
  expect(lead.new_status).toBe('in_progress');
  // Lets the order be cancelled later than the class was joined.
  vi.advanceTimersByTime(60_000);
  cancelOrder(school, order, {}, actOf());
  expect([lead.new_status, lead.since]).toEqual(['suspect', undefined]);
  // A membership that is still on record has to be one that has ended; an empty list would pass
  // too.
  expect(membershipsOf(school, lead).every((one) => hasLeft(one))).toBe(true);

  const again = placeOrder(school, 3, lead, { cards: [item] }, actOf());
  deliver(school, again, actOf());
  // The student leaves before the order is cancelled. Cancelling may turn in_progress back into
  // suspect, but it must not touch history.
  Object.assign(lead, { new_status: 'history', gone: actOf() });
  cancelOrder(school, again, {}, actOf());
  expect(lead.new_status, 'has left since').toBe('history');
});

test('whoever gets their money back and buys anew still makes up for what they have missed', () => {
  const { school, student, order, second } = busyStudent();
  vi.setSystemTime('2027-04-29T08:00'); // the lesson that they were excused from is over
  const [{ card_type, purchase }] = order.cards;
  // Makeup lessons in which this card pays. The place in the fifth Python lesson isn't counted, as
  // that lesson has another type.
  const visits = () =>
    school.lessons.filter((one) => one.type === 'makeup' && placeOf(one, student)?.card === second);
  expect(visits()).toHaveLength(1);
  // Empties the card that was to pay for the visit. After the new order the visit has to be there,
  // once and on the same card.
  refund(school, { purchase: purchase!, count: 10, amount: 0 }, undefined, actOf());
  const item = { card_type, count: 10, origin_amount: 0 };
  const again = placeOrder(school, 3, student, { cards: [item] }, actOf());
  deliver(school, again, actOf());
  expect(again.cards[0].card).toBe(second); // the same card runs again
  expect(visits()).toHaveLength(1);
});
