/*
 * Checks the school's figures against sums done by hand. A test builds a nearly empty school under
 * a pinned clock, fills it through the same functions the program uses for lessons, orders and
 * refunds, and then reads the figures back through the routes. The helpers write to the school
 * object that the routes read, so a change shows in the next request. Later tests compare whole
 * sets of replies before and after a change, and the last one has the sample school checked for
 * consistency instead.
 */
import { omit } from 'es-toolkit';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { emptyBooks } from '../../test/emptyBooks';
import { emptyTimetable } from '../../test/emptyTimetable';
import { expectCampuses, expectFigures } from '../../test/expectFigures';
import { actOf } from '../books/act';
import type { CardItem, Enrolment } from '../books/Books';
import { cancelOrder } from '../books/cancel';
import { pay, placeOrder } from '../books/enrol';
import { cancelDeduction, deduct } from '../books/handling';
import { moveInto } from '../books/move';
import { bindOrder } from '../books/payFirst';
import { changePointRules, pointRulesOf } from '../books/pointRules';
import { refund } from '../books/refund';
import { addLead } from '../crm/leadForm';
import { addMoment } from '../growth/records';
import { routes } from '../openSchool';
import type { ClassRecord, RollCallEntry, School } from '../School';
import { suspend } from '../timetable/change';
import { invite } from '../timetable/guests';
import { join, leave } from '../timetable/members';
import { addLesson } from '../timetable/plan';
import { recount, signIn } from '../timetable/signsBooks';
import { spanOn } from '../timetable/times';

/*
 * A school that is small enough to be counted by hand. It is Thursday, 20 May 2027, 12:00. Teachers and
 * principals see its figures on many pages: whoever adds one adds its line here.
 */
beforeEach(() => {
  // Just Date is faked, so real timers and promises go on running and awaited requests don't hang.
  // The time has no zone and is read as local, as in day below.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-05-20T12:00') });
});
// Also undoes setSystemTime, with which one of the tests moves on to June.
afterEach(() => void vi.useRealTimers());

/**
 * Seconds, not milliseconds, in local time: day('05-10', '20:00') is eight in the evening of 10
 * May 2027.
 */
const day = (text: string, time = '00:00') => new Date(`2027-${text}T${time}`).getTime() / 1000;
/** The first second of the first and of the last day. */
const MAY = { start_ts: day('05-01'), end_ts: day('05-31') };
/**
 * The same month for routes that take their dates as text.
 */
const DAYS = { start_date: '2027-05-01', end_date: '2027-05-31' };

/**
 * Person 1 is logged in at campus 3, which is why the tests below look for staff, accounts and
 * card types with org_id 3. Tests that need somebody else call logIn again on the same school.
 */
function smallSchool() {
  const school = emptyBooks(emptyTimetable());
  Object.assign(school, { leads: [], leadActivities: [], comments: [], courtBookings: [] });
  // Emptied in place, so that the kinds stay there and addMoment still finds a list to write to.
  for (const kind of Object.values(school.moments)) kind.length = 0;
  const ask = askSchool(school);
  ask.logIn(1, 3);
  return { school, ...ask };
}

/**
 * The empty mark leaves an entry as it is: nobody has said yet whether the student came.
 */
type Mark = '签到' | '请假' | '旷课' | '';

/** A lesson with who was to come: "甲签到 乙请假 丙". */
function lesson(school: School, of: ClassRecord, date: string, roll: string, trial = false) {
  const { teachers, assistants, classroom } = of;
  // Lessons last one hour from 09:00. With the clock at noon on the 20th, those up to that day
  // have begun and those from the 21st are still to come.
  const span = spanOn(`2027-${date}`, '09:00', '10:00');
  const added = addLesson(school, {
    type: 'normal',
    class: of,
    teachers,
    assistants,
    classroom,
    ...span,
  });
  // The first character is the name and the rest the mark, so 乙请假 becomes 乙 and 请假, while 丙 alone
  // gets the empty mark. This works for names of one character that exist in the school.
  const entries = roll.split(' ').map((text): [RollCallEntry, Mark] => {
    const student = school.students.find(({ name }) => name === text[0])!;
    return [{ student, have_trial_lesson: trial || undefined }, text.slice(1) as Mark];
  });
  // The students come as guests, so they needn't be members of the class. Marks are matched to the
  // returned entries by position, which relies on invite keeping the order.
  const guests = invite(
    added,
    entries.map(([entry]) => entry),
  );
  for (const [place, entry] of guests.entries()) {
    const mark = entries[place][1];
    // Signing with a count of 0 marks the student as present without taking hours off a card.
    // Tests about hours leave the mark out and sign with their own count.
    if (mark === '签到') signIn(school, added, entry, 0, actOf());
    else if (mark) entry.tag = mark;
  }
  return added;
}

/**
 * Part of the name is enough, and the first match wins.
 */
const classOf = (school: School, name: string) =>
  school.classes.find((one) => one.name.includes(name))!;

test('attendance is counted, not the mean of its days, and nobody has missed what is still to come', async () => {
  const { school, get } = smallSchool();
  const art = classOf(school, '美术');
  lesson(school, art, '05-03', '甲签到');
  lesson(school, art, '05-10', '甲签到 乙请假 丙旷课 丁');
  // 戊's absence is in none of the figures below: absent stays 1 and the students expected stay 5.
  lesson(school, classOf(school, '钢琴'), '05-10', '戊旷课');
  lesson(school, art, '05-27', '甲 乙');

  // Over both days 2 of 5 came, 40.00%. The mean of the days, 100.00% and 25.00%, would be 62.50%.
  // The lesson of the 27th adds neither a day nor students.
  const told = await get('/analysis/attendances_rate/by_day', DAYS);
  expect(told).toMatchObject({ total_rate: '40.00%', not_tag: 1, ask_for_leave: 1, absent: 1 });
  expect(told.attendance).toEqual({
    x: { data: ['2027-05-03', '2027-05-10'] },
    y_series: { data: ['100.00%', '25.00%'] },
  });
  // The page spells out its wishes and the card doesn't, yet both must show the same: no
  // one-to-one lessons, and rates over the same 5 places.
  const page = await get('/analysis/attendances_rate/by_teacher', {
    ...DAYS,
    calculate_sign_count: '1',
    calculate_1v1: '0',
  });
  const card = await get('/analysis/attendances_rate/by_teacher', { ...DAYS, show_top_10: 1 });
  expect(page).toEqual(card);
  expect(page.attendances).toMatchObject([
    { rate: '40.00%', attendance_count: 2, expected_count: 5, lesson_count: 2 },
  ]);
});

test('a month tells of those who were in a class then, whoever comes and goes later', async () => {
  const { school, get } = smallSchool();
  const art = classOf(school, '美术');
  const [one, other] = '甲乙'.split('').map((name) => ({
    student: school.students.find((student) => student.name === name)!,
  }));
  // 甲 belongs to the class from 3 May until 1 June, when 乙 takes over. Both changes are entered
  // while the clock still says 20 May, so they lie ahead at the first reading and behind at the
  // second.
  const members = join(school, art, [one], day('05-03'), actOf());
  const { teachers } = art;
  const span = spanOn('2027-05-10', '09:00', '10:00');
  addLesson(school, { type: 'normal', class: art, teachers, ...span });
  leave(school, members, day('06-01'), actOf());
  join(school, art, [other], day('06-01'), actOf());
  const asked = { class_id: art.id, ...DAYS };
  // The page and its Excel export are read together, so neither may drift from what it said
  // before.
  const read = async () => [
    await get('/classes/sign_statics', asked),
    await get('/statics/classsign/excel_zh', asked),
  ];
  const before = await read();
  expect(before[0].rows).toMatchObject([{ student: { name: '甲' }, lesson_count: 1 }]);
  // Now 甲 has left and 乙 is a member, but the question is still about May, so the answer has to
  // stay equal in full.
  vi.setSystemTime(new Date('2027-06-02T12:00'));
  expect(await read()).toEqual(before);
});

test('reviews are counted by who was there, answers by the reviews', async () => {
  const { school, get } = smallSchool();
  // Three were there, and 丁 on leave is no part of the base: two reviews for three students make
  // 66.67%.
  const art = lesson(school, classOf(school, '美术'), '05-10', '甲签到 乙签到 丙签到 丁请假');
  const [a, b] = art.students.map(({ student }) => student);
  const say = (student: typeof a) =>
    addMoment(
      school,
      { type: 'teacher_review', lesson: art, student, content: '好', attachments: [] },
      { time: day('05-10', '20:00') },
    );
  const review = say(a);
  say(b);
  review.praises.push({ time: day('05-11'), parent: '甲妈妈' });
  // Both comments stand under the same review, 甲's. For the reply rate that is one answered review
  // of two, 50.00%, while the interaction page counts two comments.
  const comment = { id: 1, org_id: 3, under: review, content: '谢谢', attachments: [] };
  school.comments.push({ ...comment, time: day('05-11'), parent: '甲妈妈' });
  school.comments.push({ ...comment, id: 2, time: day('05-12'), parent: '甲爸爸' });

  expect(await get('/analysis/teacher_review_rate/by_day', DAYS)).toMatchObject({
    total_review_rate: '66.67%',
    total_reply_review_rate: '50.00%',
  });
  expect(await get('/dashboard/parent_teacher_interaction', MAY)).toMatchObject({
    parent_comment_count: 2,
    parent_praise_count: 1,
  });
  // Here the rows are parents, not students: 甲's mother and father each have their own, and the
  // one praise belongs to the mother.
  const parents = await get('/dashboard/parent_teacher_interaction/detail', {
    ...MAY,
    pn: 0,
    cpp: 20,
  });
  expect(parents.list).toMatchObject([
    { student_agent: { name: '甲妈妈' }, comment_count: 1, praise_count: 1 },
    { student_agent: { name: '甲爸爸' }, comment_count: 1, praise_count: 0 },
  ]);
});

/** Painting for some students, in yuan. */
function sell(
  school: School,
  name: string,
  date: string,
  { price, pays = price, ...more }: { price: number; pays?: number } & Partial<CardItem>,
  rest: Partial<Enrolment> = {},
) {
  const student = school.students.find((one) => one.name === name)!;
  const card_type = school.cardTypes.find(
    (one) => one.org_id === 3 && one.category === 'class_hour',
  )!;
  const act = { time: day(date, '10:00'), by: school.staff.find((one) => one.org_id === 3) };
  // Prices come in yuan and are kept in hundredths, so 99 becomes 9,900. Whatever else the test
  // gives comes last and may replace the defaults, such as the count of 10.
  const item = { card_type, count: 10, origin_amount: price * 100, ...more };
  // rest comes after cards and may replace them: the top-up further down passes an empty list and
  // a recharge instead.
  const order = placeOrder(school, 3, student, { cards: [item], ...rest }, act);
  const [account] = school.accounts.filter((one) => one.org_id === 3);
  // Without pays the order is paid in full; a smaller amount leaves the difference owed.
  pay(school, order, { account, amount: pays * 100 }, act);
  return order;
}

test('of those who came to try a lesson, so many enrolled', async () => {
  const { school, get } = smallSchool();
  // The place decides the salesman, in turns, and the day: 甲 at place 0 becomes a lead on 28
  // April, the other three on 2 May. So May has three new leads.
  for (const [place, name] of [...'甲乙丙丁'].entries()) {
    const student = school.students.find((one) => one.name === name)!;
    const salesman = school.staff.filter((one) => one.org_id === 3)[place % 2];
    student.channel_name = name === '甲' ? '抖音' : '转介绍';
    addLead(school, { id: 3 } as never, student, { salesman }, day(place ? '05-02' : '04-28'));
  }
  const python = classOf(school, 'Python');
  // Five places have begun by the 20th, and four of them were attended, by 甲 twice and by 乙 and 丁
  // once. 丙 was absent, and the trial on the 26th is still to come.
  lesson(school, python, '05-05', '甲签到 乙签到 丙旷课', true);
  lesson(school, python, '05-12', '甲签到 丁签到', true);
  lesson(school, python, '05-26', '丙', true);
  // 甲 pays a deposit before the trials, and enrols after them.
  const other = { type: 'open' as const, name: '定金', origin_amount: 20_000 };
  // The deposit has neither a student nor cards yet, so until it is bound it can't enrol anybody.
  const deposit = placeOrder(school, 3, undefined, { cards: [], other }, { time: day('05-04') });
  pay(school, deposit, { amount: 20_000 }, { time: day('05-04') });
  const first = school.students.find(({ name }) => name === '甲')!;
  const card_type = school.cardTypes.find(({ org_id }) => org_id === 3)!;
  const item = { card_type, count: 10, origin_amount: 100_000, achievement_type: 'reg' as const };
  // Binding gives the order its student and a card bought on 13 May. The order itself keeps its
  // time of 4 May, before both trials, so 甲 counts as enrolled through the time of the purchase.
  bindOrder(school, deposit, first, { cards: [item] }, { time: day('05-13') });
  // Bought the day after the trial, but as another trial course, so 乙 has not enrolled.
  sell(school, '乙', '05-06', { price: 99, achievement_type: 'experience_course' });
  sell(school, '丁', '05-11', { price: 500, achievement_type: 'reg' }); // before the trial

  expect((await get('/dashboard/trial_lesson_convert/funnel', MAY)).funnel).toEqual([
    { name: '安排试听', count: 4 },
    { name: '试听完成', count: 3 },
    { name: '报课', count: 1 },
  ]);
  // The same trials, split by whatever the test asks for.
  const by = async (group_by: string) =>
    (await get('/dashboard/trial_lesson_convert_analysis', { ...MAY, group_by })).list;
  // One teacher gave both lessons: 1 of 3 students enrolled, 33.33%, and 4 of 5 places were
  // attended, 80.00%.
  expect(await by('teacher')).toMatchObject([
    { convert_rate: '33.33%', finish_rate: '80.00%', finish_count: 4, absent_count: 1 },
  ]);
  // 甲 is the only student from 抖音, so one enrolment makes 100.00% there. Of the three others two
  // came and none enrolled. The better rate has to come first.
  expect(await by('source')).toMatchObject([
    { source: '抖音', convert_rate: '100.00%', finish_student_count: 1, finish_count: 2 },
    { source: '转介绍', convert_rate: '0.00%', expected_attendance_student_count: 3 },
  ]);
  // Registrations don't ask for a trial before them: 甲's 1,000 yuan and 丁's 500 both count,
  // 150,000 together, though 丁 is no enrolment in the funnel.
  expect(await get('/dashboard/crm/base_info', MAY)).toMatchObject({
    new_leads_count: 3,
    trial_lesson_count: 5,
    reg_order_student_count: 2,
    reg_order_paid_amount: 150_000,
  });
});

test('what came in, was ordered, is owed and went back: each on its own day', async () => {
  const { school, get } = smallSchool();
  const [account] = school.accounts.filter((one) => one.org_id === 3);
  const act = { time: day('05-15', '10:00') };
  sell(school, '甲', '04-30', { price: 800 }); // last month
  // A cut of 200 yuan brings 1,200 down to 1,000, which 乙 pays in full. Nothing of this order is
  // owed.
  const cut = { discount: { type: 'cut' as const, value: 20_000 } };
  const first = sell(school, '乙', '05-03', {
    price: 1200,
    pays: 1000,
    achievement_type: 'reg',
    ...cut,
  });
  // 600 ordered and 250 paid leave 350 yuan, the whole of total_arrears_amount.
  sell(school, '丙', '05-04', { price: 600, pays: 250, achievement_type: 'renew' });
  // Sold and paid on the 5th, cancelled on the 15th: its 300 yuan must not turn up in any total
  // below.
  cancelOrder(school, sell(school, '丁', '05-05', { price: 300 }), {}, act);
  refund(
    school,
    { purchase: first.cards[0].purchase!, count: 2, amount: 15_000 },
    { way: 'self', account },
    act,
  );

  const range = { ...MAY, line_chart: 'total_paid_amount' };
  // Paid is 1,000 and 250 yuan, ordered 1,000 and 600. The refund of 150 has a figure of its own
  // and doesn't lessen what was paid.
  expect(await get('/dashboard/order_amount/line_chart', range)).toMatchObject({
    total_paid_amount: 125_000,
    total_success_order_amount: 160_000,
    total_refund_amount: 15_000,
    total_refund_count: 1,
    total_arrears_amount: 35_000,
    total_arrears_count: 1,
  });
  expect(await get('/finance/reg_renew_analysis', { ...MAY, show_count: '1' })).toMatchObject({
    total_amount: 160_000,
    reg_amount: 100_000,
    reg_count: 1,
    renew_amount: 60_000,
  });
  // This route takes its range under the names of dates, but in seconds.
  const goods = { start_date: MAY.start_ts, end_date: MAY.end_ts };
  expect(await get('/student_orders/success_order/detail', goods)).toMatchObject({
    card_item_amount: 160_000,
    sundry_item_amount: 0,
  });

  // y[1] is this month up to the 20th, as a running sum: nothing on the 2nd, 100,000 on the 3rd,
  // 125,000 from the 4th. y[0] is last month, whose sum ends with the 800 yuan of 30 April.
  const { y, ...change } = await get('/dashboard/saleroom');
  expect(y[1].data).toHaveLength(20);
  expect(y[1].data.slice(1, 5)).toEqual([0, 100_000, 125_000, 125_000]);
  expect(y[0].data.at(-1)).toBe(80_000);
  expect(change.paid_amount_change_percent).toBeUndefined(); // nothing had come by the 20th
});

test('what moves inside the school is neither a sale nor new money, and a refund has its own day', async () => {
  const { school, get } = smallSchool();
  const [account] = school.accounts.filter((one) => one.org_id === 3);
  const [first, student] = ['乙', '甲'].map(
    (name) => school.students.find((one) => one.name === name)!,
  );
  // 甲 came to try a lesson the day before the hours are moved. Otherwise the funnel would show no
  // enrolment for the wrong reason.
  lesson(school, classOf(school, 'Python'), '05-05', '甲签到', true);
  // Ten hours for 1,000 yuan, so one is worth 100. The move of five and the refund of one below
  // are priced by that.
  const { purchase } = sell(school, '乙', '04-20', { price: 1000 }).cards[0];
  const late = sell(school, '丙', '02-20', { price: 500, pays: 200 });
  // The rest of February's order is paid in March, so that one order has money in two months.
  pay(school, late, { account, amount: 30_000 }, { time: day('03-06') });
  const act = { time: day('05-06') };
  const item = { card_type: purchase!.card.card_type, count: 5, origin_amount: 50_000 };
  const part = { purchase: purchase!, count: 5, amount: 50_000 };
  // 乙 hands five hours worth 500 yuan to 甲. Money changes place within the school, and the card 甲
  // gets is not a purchase that enrols.
  moveInto(school, { org_id: 3, student }, { cards: [item] }, [part], act);
  refund(school, { ...part, count: 1, amount: 10_000 }, { way: 'self', account }, act);
  // The 1,000 yuan put into the wallet are new money once, here, and must not count again when
  // they are spent.
  const recharge = placeOrder(school, 3, first, { cards: [], recharge: 100_000 }, act);
  pay(school, recharge, { account, amount: 100_000 }, act);

  const [, , enrolled] = (await get('/dashboard/trial_lesson_convert/funnel', MAY)).funnel;
  expect(enrolled).toEqual({ name: '报课', count: 0 });
  const amounts = () =>
    get('/dashboard/order_amount/line_chart', { ...MAY, line_chart: 'total_paid_amount' });
  // Just the move so far. The wallet payment below adds 70,000, which makes 120,000.
  expect(await amounts()).toMatchObject({ internal_accounting_amount: 50_000 });

  const bought = { ...item, origin_amount: 35_000 };
  // Two cards in one order: reg_count has to be 1, with the 70,000 of both.
  const order = placeOrder(school, 3, first, { cards: [bought, bought] }, act);
  pay(school, order, { way: 'wallet', amount: 70_000 }, act);
  expect(await amounts()).toMatchObject({ internal_accounting_amount: 120_000 });
  const sales = { reg_count: 1, reg_amount: 70_000 };
  expect(await get('/finance/reg_renew_analysis', { ...MAY, show_count: '1' })).toMatchObject(
    sales,
  );
  const totals = [first, student].map(({ id: student_id }) =>
    get('/students/orders_list', { student_id, pn: 0, cpp: 20 }),
  );
  // In yuan. 乙 has the order of April and the top-up, 1,000 each; what was bought from the wallet
  // adds nothing, and neither do the hours 甲 was given.
  expect(await Promise.all(totals)).toMatchObject([{ total_price: 2000 }, { total_price: 0 }]);
  const { periods } = await get('/student_orders/v3/by_month', { pn: 0, cpp: 20 });
  // May's paid amount is the top-up alone, with the refund beside it. March has no order of its
  // own but still appears, because 300 yuan came in then.
  expect(periods).toMatchObject([
    { month: '2027-05', total_reg: 1, total_paid_amount: 100_000, total_refund_amount: 10_000 },
    { month: '2027-04', total_reg: 1, total_paid_amount: 100_000, total_refund_amount: 0 },
    { month: '2027-03', total_reg: 0, total_paid_amount: 30_000, list: [] },
    { month: '2027-02', total_reg: 1, total_paid_amount: 20_000 },
  ]);
});

test('whoever is signed early counts at once, and what was used before the books began on no day', async () => {
  const { school, get } = smallSchool();
  const art = classOf(school, '美术');
  // Four of the ten hours were used before the books began. They have no day, so no figure of May
  // may include them.
  const { card } = sell(school, '甲', '05-03', { price: 1000, used_count: 4 }).cards[0];
  const early = lesson(school, art, '05-21', '甲 乙');
  // The card has to be on the entry before signing, so that the hour is taken off it.
  early.students[0].card = card;
  signIn(school, early, early.students[0], 1, actOf());

  // One hour of ten for 1,000 yuan is 10,000, with the four used hours left out.
  const info = await get('/dashboard/lesson_consume/info', MAY);
  expect(info).toMatchObject({ sign_count: 1, consume_amount: 10_000 });
  const days = { start_date: day('05-01'), end_date: day('06-01') };
  const taught = await get('/statics/teacher_performance/teach_student_count', days);
  // 甲 counts as taught although the lesson is tomorrow. 乙 isn't signed and doesn't count, but
  // isn't reported as unmarked either, as the lesson hasn't begun.
  expect(taught.teach_student_count[0]).toMatchObject({ count: 1 });
  expect(await get('/analysis/attendances_rate/by_day', DAYS)).toMatchObject({ not_tag: 0 });
});

test('hours and income count on the day of the lesson, whenever it is signed and corrected', async () => {
  const { school, get } = smallSchool();
  const { card } = sell(school, '甲', '04-01', { price: 1000 }).cards[0];
  const late = lesson(school, classOf(school, '美术'), '04-28', '甲');
  const [entry] = late.students;
  entry.card = card;
  signIn(school, late, entry, 1, actOf());
  // Up to two hours and back to one: the corrections have to cancel out on the lesson's day, not
  // leave traces on the day they were made.
  for (const count of [2, 1]) recount(late, entry, count, actOf());

  const APRIL = { start_ts: day('04-01'), end_ts: day('04-30') };
  // The lesson was on 28 April and signed on 20 May, so April has the hour and its 100 yuan, and
  // May has nothing.
  const amounts = [APRIL, MAY].map((range) => get('/dashboard/lesson_consume/info', range));
  expect(await Promise.all(amounts)).toMatchObject([
    { sign_count: 1, consume_amount: 10_000 },
    { sign_count: 0, consume_amount: 0 },
  ]);
});

test('what is left on cards is what was bought less what was used, in hours and in money', async () => {
  const { school, get } = smallSchool();
  // Ten hours bought and two free make twelve. After the three used below nine are left, and 19
  // with 乙's ten.
  const { cards } = sell(school, '甲', '05-03', { price: 1000, free_count: 2 });
  sell(school, '乙', '05-03', { price: 500 });
  const art = lesson(school, classOf(school, '美术'), '05-10', '甲');
  art.students[0].card = cards[0].card;
  signIn(school, art, art.students[0], 3, actOf());

  // One target is asked for, so the reply must not bring fee_remain as well.
  const wish = { group_by: 'student', targets: 'class_hour_remain', pn: 0, cpp: 20 };
  const remain = await get('/analysis/card_remain', wish);
  expect(remain).toMatchObject({ class_hour_remain: 19, support_card_categories: ['class_hour'] });
  expect(remain.list).toMatchObject([
    { student: { name: '乙' }, class_hour_remain: 10 },
    { student: { name: '甲' }, class_hour_remain: 9 },
  ]);
  expect(remain).not.toHaveProperty('fee_remain');
  // The hours used cost 100 yuan each, 1,000 by the ten bought and not by twelve. So 700 yuan are
  // left for 甲 and 500 for 乙.
  const pending = await get('/analysis/remain_income_recognition_amount/by_card_type');
  expect(pending.class_hour_amount).toBe(120_000);
  expect(await get('/analysis/consume_amount/by_day', DAYS)).toMatchObject({
    total_consume: 30_000,
  });
});

test('lessons count for all who teach them, what they take off cards for whoever signed', async () => {
  const { school, get } = smallSchool();
  const art = classOf(school, '美术');
  // Three different people: one teaches, one assists, and the third has nothing to do with the
  // class but signs a student in.
  const [main, assistant, office] = school.staff.filter((one) => one.org_id === 3);
  Object.assign(art, { teachers: [main], assistants: [assistant] });
  const { cards } = sell(school, '甲', '05-03', { price: 1000 });
  // Signed with no hours, so this lesson counts for teaching and not for what is taken off cards.
  lesson(school, art, '05-06', '甲签到 乙签到');
  const signed = lesson(school, art, '05-13', '甲 乙请假');
  signed.students[0].card = cards[0].card;
  signIn(school, signed, signed.students[0], 2, { time: day('05-13', '09:00'), by: office });
  lesson(school, art, '05-27', '甲'); // is still to come

  const days = { start_date: day('05-01'), end_date: day('06-01') };
  // Replies carry their rows under the name of the metric. What comes back is a lookup, which
  // gives undefined for staff without a row.
  const by = async (metric: string, more = {}) => {
    const reply = await get(`/statics/teacher_performance/${metric}`, { ...days, ...more });
    const rows: { teacher: { id: number }; count?: number }[] = reply[metric];
    return (staff: typeof main) => rows.find(({ teacher }) => teacher.id === staff.user_id);
  };
  // Two lessons of one hour have been given, and both count in full for the teacher and for the
  // assistant.
  const hours = await by('teach_hour');
  expect([hours(main), hours(assistant)]).toMatchObject([{ hour: 2 }, { hour: 2 }]);
  // Attendances, not different students: two on the 6th and one on the 13th, as 乙 was on leave.
  expect((await by('teach_student_count'))(main)).toMatchObject({ count: 3 });
  // Asked for main teachers alone, the assistant may have no row or one with 0; both will do.
  expect((await by('teach_count', { filter_teacher_type: 'main' }))(assistant)?.count ?? 0).toBe(0);
  // Two hours at 100 yuan go to whoever signed, though somebody else taught the lesson.
  const amounts = await by('consume_amount');
  expect([amounts(office), amounts(main)]).toMatchObject([{ amount: 20_000 }, { amount: 0 }]);

  const own = { ...days, teacher_id: office.user_id, class_id: art.id };
  const classes = await get('/statics/teacher_performance/consume_class_hour/by_class', own);
  expect(classes.consume_class_hour).toMatchObject([{ class: { id: art.id }, class_hour: 2 }]);
  const lessons = await get('/statics/teacher_performance/consume_class_hour/by_lesson', own);
  expect(lessons.consume_class_hour).toMatchObject([
    { lesson: { id: signed.id, signed_count: 1, student_count: 2 }, class_hour: 2 },
  ]);
});

test('teachers see of their own performance what the school lets them, and nothing of others', async () => {
  const ask = smallSchool();
  const { get, post } = ask;
  const days = { start_date: day('05-01'), end_date: day('06-01') };
  // Person 2 is the one who logs in below, so by default teachers ask about themselves.
  const rank = (path: string, teacher_id = 2) =>
    get(`/statics/teacher_performance/${path}`, { ...days, teacher_id });
  const hasEntry = async () => {
    const { workbench } = await get('/workbench');
    return JSON.stringify(workbench).includes('teacher_perf_self');
  };
  // First what holds before anybody changes the settings: own hours can be seen, own amounts
  // can't.
  ask.logIn(2, 3);
  const own = await get('/teacher_performance/self', days);
  expect(own).toMatchObject({ status: 200, teacher: { id: 2 }, teach_hour: 0 });
  expect(own).not.toHaveProperty('consume_amount');
  expect(await hasEntry()).toBe(true);
  // Three ways to be refused: the ranking of everybody, an amount not opened to teachers, and the
  // classes of somebody else.
  for (const [path, id] of [
    ['teach_hour'],
    ['consume_amount/by_class'],
    ['teach_hour/by_class', 1],
  ] as const) {
    expect(await rank(path, id)).toMatchObject({ status: 403 });
  }
  expect(await rank('teach_hour/by_class')).toMatchObject({ status: 200 });
  expect(await get('/teacher_performance/setting')).toMatchObject({ status: 403 });

  ask.logIn(1, 3);
  const { self_view } = await get('/teacher_performance/setting');
  // Read while person 1 is logged in, since teachers get a 403 from the settings.
  const { role } = self_view.find((one: (typeof self_view)[0]) => one.role.name === '老师');
  const change = '/teacher_performance/setting';
  // With the amount opened, the field appears with 0. Before, it was absent altogether, which is
  // not the same.
  await post(`${change}/view_range.json`, { consume_amount: true });
  ask.logIn(2, 3);
  expect(await get('/teacher_performance/self', days)).toMatchObject({ consume_amount: 0 });
  ask.logIn(1, 3);
  // Closing the view takes away the page, the breakdown and the entry on the workbench together.
  await post(`${change}/self_view.json`, { role_id: role.id, self_view: false });
  ask.logIn(2, 3);
  expect(await get('/teacher_performance/self', days)).toMatchObject({ status: 403 });
  expect(await rank('teach_hour/by_class')).toMatchObject({ status: 403 });
  expect(await hasEntry()).toBe(false);
});

/** What the school's pages tell of May in figures. Lists show what doesn't count, too. */
async function figuresOf({ school, get }: ReturnType<typeof smallSchool>, names: RegExp) {
  const [{ id: class_id, teachers }, student] = [classOf(school, '美术'), school.students[0]];
  // Routes name their range differently, so one query carries both spellings and the month, and
  // fits them all.
  const days = { ...MAY, start_date: MAY.start_ts, end_date: MAY.end_ts, month: '2027-05' };
  const about = { class_id, student_id: student.id, teacher_id: teachers[0].user_id };
  const wishes = { calculate_1v1: '1', show_count: '1', pn: 0, cpp: 100 };
  const told: Record<string, object> = {};
  // Paths are taken from the routes themselves, so a new page whose name fits is compared without
  // a change here.
  for (const path of Object.keys(routes).flatMap(
    (name) => /^GET (.*)/.exec(name)?.slice(1) ?? [],
  )) {
    // Exports and lists of lessons are skipped, as they may show entries that don't count.
    if (!names.test(path) || /excel|lessons_by/.test(path)) continue;
    const group_by = /leads|trial/.test(path) ? 'source' : 'student';
    const { periods, ...reply } = await get(path, { ...days, ...about, ...wishes, group_by });
    // Lists of orders are cut from the months for the same reason: a cancelled order may be listed
    // but must not move a sum. The rest of the reply stays.
    told[path] = {
      ...reply,
      months: periods?.map((month: { list?: object }) => omit(month, ['list'])),
    };
  }
  return told;
}

const FIGURES = /analysis|dashboard|static|count|by_month|main_page|workbench$/;

// A case is a name, something to do to the school and, if need be, the pages to compare. The
// top-up brings in real money and rightly moves other figures, so it is held against reward points
// alone.
test.each<[string, (school: School) => void, RegExp?]>([
  [
    'cancelled order',
    (school) => {
      const order = sell(school, '丁', '05-05', { price: 300, achievement_type: 'reg' });
      cancelOrder(school, order, {}, actOf());
    },
  ],
  [
    'deduction that was taken back',
    (school) => {
      // The last card is the one 甲 bought at the start of the test, as no case has sold anything
      // before this.
      const deduction = deduct(school, school.cards.at(-1)!, 1, actOf());
      cancelDeduction(school, deduction, actOf());
    },
  ],
  [
    'suspended lesson',
    (school) => {
      const art = classOf(school, '美术');
      // One ordinary lesson and one trial, both with marks, so that attendance and trial figures
      // would both move if suspended lessons still counted.
      const off = [false, true].map((trial) =>
        lesson(school, art, '05-11', '甲 乙请假 丙旷课', trial),
      );
      suspend(off, '台风');
    },
  ],
  [
    'lead of another campus',
    (school) => {
      // The salesman belongs to campus 3 and the lead to campus 4: it must not slip into the
      // figures of campus 3 through its salesman.
      const [salesman] = school.staff.filter((one) => one.org_id === 3);
      addLead(school, { id: 4 } as never, school.students[5], { salesman }, day('05-02'));
    },
  ],
  [
    'top-up',
    (school) => void sell(school, '甲', '05-05', { price: 1000 }, { cards: [], recharge: 100_000 }),
    /reward_point/,
  ],
])('a %s changes no figure that it has no part in', async (_, come, names = FIGURES) => {
  const ask = smallSchool();
  const { school } = ask;
  const { cells } = pointRulesOf(school, 3);
  // Orders must earn points before the first sale, or the top-up case would pass with nothing to
  // compare.
  changePointRules(school, 3, { cells: { ...cells, student_order: { opened: true, point: 5 } } });
  sell(school, '甲', '05-04', { price: 1000, achievement_type: 'reg' });
  lesson(school, classOf(school, '美术'), '05-10', '甲签到 乙请假 丙旷课 丁');
  // Taken after the sale and the lesson, so that there are figures above zero that a case could
  // disturb.
  const before = await figuresOf(ask, names);
  come(school);
  expect(await figuresOf(ask, names)).toEqual(before);
});

test('the figures of the sample school add up, for a campus and for all', async () => {
  // The sample school is read by the real clock, not the pinned day in May 2027.
  vi.useRealTimers();
  const school = askSchool();
  school.logIn(1, 3);
  await expectFigures(school);
  // The same person again, now at org 1, which covers the campuses together.
  school.logIn(1, 1);
  await expectCampuses(school);
});
