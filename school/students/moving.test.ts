/*
 * Sends merges, campus moves, pauses and birthday requests through the school's routes and then
 * looks at the records behind the replies. Nearly every test starts from a clone of one sample
 * school; the merge with a debt starts from empty books, so that its figures can be counted by
 * hand. The usual course is to note sums, send the request and compare the sums after it, with
 * expectBalance and expectTimetable as checks on the whole school. Where a case needs it, records
 * are changed directly before the request.
 */
import { sortBy, sumBy } from 'es-toolkit';
import { afterEach, expect, test, vi } from 'vitest';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { askSchool } from '../../test/askSchool';
import { emptyBooks } from '../../test/emptyBooks';
import { emptyTimetable } from '../../test/emptyTimetable';
import { expectBalance } from '../../test/expectBalance';
import { expectTimetable } from '../../test/expectTimetable';
import { actOf } from '../books/act';
import { left, purchasesOf, tuitionOf } from '../books/card';
import { openCards } from '../books/cards';
import { closeDays } from '../books/closeDays';
import { pay, placeOrder } from '../books/enrol';
import { deduct } from '../books/handling';
import { balanceOf } from '../books/money';
import { pointsOf } from '../books/points';
import type { School, StudentRecord } from '../School';
import { dayOf, timeOf } from '../sample/dates';
import { sampleSchool } from '../sample/sampleSchool';
import { membershipsOf } from '../timetable/roll';
import { usedCount } from '../timetable/signsBooks';

/**
 * Built once for all tests. Nobody may change it directly: principal() clones it, so what one test
 * does to its school stays out of the next.
 */
const sample = sampleSchool();
/**
 * Logs in as user 1 at campus 3 and hands out the request helpers together with the records they
 * work on.
 */
function principal() {
  const ask = askSchool(structuredClone(sample));
  ask.logIn(1, 3);
  return { ...ask, school: ask.records };
}
// Done here rather than in the birthday test itself, so that the real clock also comes back when
// an expectation there fails halfway.
afterEach(() => {
  vi.useRealTimers();
});

/**
 * What is left on open cards, whatever their type, added into one number. It mixes units, so it is
 * good only for comparing before and after.
 */
const onCards = (school: School, ...students: StudentRecord[]) =>
  sumBy(
    students.flatMap((one) => openCards(school, one)),
    left,
  );

test('two records of one student become one: nothing is lost, and no lesson paid twice', async () => {
  const { school, post, get } = principal();
  // Needs a lesson that at least two students signed and paid with exactly one unit each, in a
  // class still open; otherwise the merge would have nothing to give back.
  const lesson = school.lessons.find(
    (one) =>
      one.org_id === 3 &&
      !one.class.closed &&
      one.students.filter((entry) => entry.signed && usedCount(one, entry) === 1).length > 1,
  )!;
  const [to, from] = lesson.students
    .filter((entry) => entry.signed && usedCount(lesson, entry) === 1)
    .map(({ student }) => student);
  // Every lesson that both of them signed, not just the one found above, since the merge has to
  // settle them all.
  const twice = school.lessons.filter((one) => {
    const entries = one.students.filter(({ student }) => student === from || student === to);
    return entries.length > 1 && entries.every(({ signed }) => signed);
  });
  const open = twice.filter((one) => !one.class.closed); // cards of earlier terms are closed, too
  const paidTwice = sumBy(open, (one) => {
    // The first count after sorting is what was paid twice: of 1 and 1 it is 1, of 0 and 1 it is
    // 0, because one of the two records paid nothing there.
    const [used] = one.students
      .filter(({ student }) => student === from || student === to)
      .map((entry) => usedCount(one, entry))
      .sort();
    return used;
  });
  // Balances and the number of orders, taken for both records before the merge and for the
  // remaining one after it. Equal lists mean that no money and no order got lost.
  const sums = (...students: StudentRecord[]) => [
    sumBy(students, (one) => balanceOf(school, one)),
    school.orders.filter(({ student }) => students.includes(student!)).length,
  ];
  // Has to be read before the request, which changes these very records.
  const [rest, before] = [onCards(school, from, to), sums(from, to)];
  const forSigns = school.points.filter(
    (one) => one.student === from && one.type === 'sign' && twice.includes(one.lesson),
  );
  const spare = pointsOf(school, from); // what was spent since isn't taken back
  // With 3 points for doubled lessons but only 2 unspent, 2 are taken back, so the points never
  // fall below zero.
  const takenBack = Math.min(
    spare,
    sumBy(forSigns, ({ point }) => point),
  );
  const points = spare + pointsOf(school, to);
  // Guards the test itself: with 0 here, the sum on the cards would come out right even if nothing
  // were given back.
  expect(paidTwice).toBeGreaterThan(0);

  const ids = { from_student_id: from.id, to_student_id: to.id };
  expect(await post('/students/merge.json', ids)).toMatchObject({ status: 200 });
  expect(sums(to)).toEqual(before);
  expect(pointsOf(school, to)).toBe(points - takenBack);
  // The doubled lessons return to the card, so more is left than the two records had between them.
  expect(onCards(school, to)).toBe(rest + paidTwice);
  // A list as long as its set has no duplicates: cards of the same type must have been joined.
  const kinds = openCards(school, to).map(({ card_type }) => card_type);
  expect(kinds).toHaveLength(new Set(kinds).size);
  expect(school.cards.some(({ student }) => student === from)).toBe(false);
  expect(to.mobiles).toHaveLength(2);
  expect(await get('/students/detail', { student_id: from.id })).toMatchObject({ status: 404 });
  expectBalance(school);
  expectTimetable(school);
});

test('two records of one student become one: the one pays what the other owes, and no day twice', async () => {
  const ask = askSchool(emptyBooks(emptyTimetable()));
  ask.logIn(1, 3);
  const school = ask.records;
  const [from, to] = school.students.filter(({ org_id }) => org_id === 3);
  // Orders and pays in full, at 10,000 a unit from five days ago, so that no unpaid order disturbs
  // the figures. Returns the card that the order filled.
  const buy = (student: StudentRecord, name: string, count: number) => {
    const card_type = school.cardTypes.find((one) => one.org_id === 3 && one.name === name)!;
    const item = { card_type, count, origin_amount: count * 10_000, start_date: dayOf(-5) };
    const order = placeOrder(school, 3, student, { cards: [item] }, actOf());
    pay(school, order, { amount: item.origin_amount }, actOf());
    return order.cards[0].card!;
  };
  // The books count as closed up to five days ago, which leaves closeDays the days since then to
  // use up on both season cards.
  school.closed_until = timeOf(-5);
  // One lesson bought and three deducted leave this card at -2, the debt that the other record has
  // to pay.
  deduct(school, buy(from, '口才课卡', 1), 3, actOf());
  buy(from, '舞蹈季卡', 30);
  const cards = [buy(to, '口才课卡', 10), buy(to, '舞蹈季卡', 30)];
  closeDays(school);

  const ids = { from_student_id: from.id, to_student_id: to.id };
  expect(await ask.post('/students/merge.json', ids)).toMatchObject({ status: 200 });
  // Lessons: 10 - 2 = 8. Days: 30 + 30 = 60, of which both cards used the same five, and these
  // count once, so 55 remain. The cards looked at are those of the record that stays.
  expect(cards.map(left)).toEqual([8, 55]);
  expectBalance(school);
});

test('whoever takes a student out of a class who has just become another one leaves that one there', async () => {
  const { school, post } = principal();
  // Nobody may have left yet, so that whoever is gone afterwards was taken out by this test.
  const of = school.classes.find(
    ({ org_id, closed, members }) =>
      org_id === 3 && !closed && members.length > 1 && members.every(({ left }) => !left),
  )!;
  // The one who joined first is merged into the one who joined later, so the older membership is
  // the one whose id goes out of use.
  const [gone, kept] = sortBy(of.members, [({ joined }) => joined.from]);
  // The ids are noted before the merge, as a page opened earlier would still hold them.
  const [stream_id, ids] = [gone.id, [gone, kept].map(({ student }) => student.id)];
  const [from_student_id, to_student_id] = ids;
  await post('/students/merge.json', { from_student_id, to_student_id });
  const quit = (id: number) => post('/streams/student_quit.json', { stream_ids: [id] });
  // The old id must not be passed on to the remaining student: a late click would take the wrong
  // one out of the class.
  expect(await quit(stream_id)).toMatchObject({ status: 404 });
  // Looked up after the merge, and kept, because the second request below marks this same object
  // as left.
  const member = membershipsOf(school, kept.student).find((one) => one.class === of)!;
  expect(member.left).toBeUndefined();
  expect(await quit(kept.id)).toMatchObject({ status: 200 });
  expect(member.left).toBeDefined();
  expectTimetable(school);
});

test.each([0, 1])(
  'of homework that both records have, what was marked stays (%i)',
  async (marked) => {
    const { school, post } = principal();
    // A marked homework and one for the same occurrence by somebody else, whose mark is removed so
    // that just one of the two has any.
    const one = school.homeworks.find(({ correction }) => correction)!;
    const twin = school.homeworks.find(
      ({ occurrence, student }) => occurrence === one.occurrence && student !== one.student,
    )!;
    twin.correction = undefined;
    // With 0 the marked record is the one that goes, with 1 the one that stays. The mark has to
    // survive either way.
    const [from, to] = marked ? [twin.student, one.student] : [one.student, twin.student];
    const ids = { from_student_id: from.id, to_student_id: to.id };
    expect(await post('/students/merge.json', ids)).toMatchObject({ status: 200 });
    const kept = school.homeworks.filter(
      ({ occurrence, student }) => occurrence === one.occurrence && student === to,
    );
    // The list must match in length too, so a second homework for the same occurrence would fail
    // here.
    expect(kept).toMatchObject([{ correction: { content: one.correction!.content } }]);
  },
);

/**
 * In seconds, and wide enough to take in whatever the sample school holds.
 */
const ALL = { start_ts: 0, end_ts: 9e9 };

/**
 * Somebody at campus 3 whose cards all are in progress with something left. The length is checked
 * because every() is true of an empty list.
 */
const movable = ({ cards, students }: School) =>
  students.find((student) => {
    const own = cards.filter((one) => one.student === student);
    return (
      student.org_id === 3 &&
      own.length > 0 &&
      own.every((one) => one.status === 'in_progress' && left(one) > 0)
    );
  })!;
/**
 * The tuition in all purchases on a campus's cards. It goes by the card's campus, so it moves
 * along with the card.
 */
const worth = ({ purchases }: School, org_id: number) =>
  sumBy(
    purchases.filter(({ card }) => card.org_id === org_id),
    tuitionOf,
  );

test.each([true, false])(
  'a student changes campus with cards and money (leaves the classes: %s)',
  async (exit_class) => {
    const { school, post, get, use } = principal();
    const student = movable(school);
    const move = { student_id: student.id, migrate_to_org_id: 4 };
    const info = await get('/students/migrate_org/detail', move);
    expect(info).toMatchObject({ can_migrate_org: true, new_org: { name: '青屿·静安校区' } });
    const amount = info.remain_income_recognition_amount;
    const [rest, there] = [onCards(school, student), worth(school, 4)];
    // Asks for the inflow as campus 1 and then switches back to 3; without that, the requests
    // after it would come from the wrong campus.
    const ofGroup = () => {
      use('test', 1);
      const flow = get('/finance/payment/analysis', { ...ALL, flow_type: 'inflow' });
      use('test', 3);
      return flow;
    };
    const flow = await ofGroup();
    const sent = { ...move, exit_class, auto_create_payment: true, migrate_amount: amount };
    const [expense_account_name] = info.org_account_name_list;
    const [income_account_name] = info.new_org_account_name_list;

    // Without an account to receive the money the move is refused, and the student must still be
    // at campus 3: nothing may be half done.
    const unpaid = await post('/students/migrate_org/commit.json', {
      ...sent,
      expense_account_name,
    });
    expect([unpaid.status, student.org_id]).toEqual([422, 3]);
    const accounts = { expense_account_name, income_account_name };
    const reply = await post('/students/migrate_org/commit.json', { ...sent, ...accounts });
    expect(reply).toMatchObject({ status: 200 });
    expect([onCards(school, student), worth(school, 4)]).toEqual([rest, there + amount]);
    // The transfer adds the last two payments of this student: the old campus pays out what the
    // new one takes in.
    const flows = school.payments.filter((one) => one.student === student).slice(-2);
    expect(flows.map((one) => [one.org_id, one.amount])).toEqual([
      [3, -amount],
      [4, amount],
    ]);
    // Money that only changes campus is no new income, so the inflow stays as it was.
    expect(await ofGroup()).toEqual(flow);
    const present = membershipsOf(school, student).filter((one) => !one.left);
    expect(present.length > 0).toBe(!exit_class);
    // Also true of an empty list, so it tells something only in the run where the student stays in
    // the classes.
    expect(present.every(({ card }) => card?.org_id === 4)).toBe(true);
    const { quit_reason_rank: reasons } = await get('/streams/student_quit/analysis', ALL);
    const isReason = reasons.some(({ reason }: { reason: string }) => reason === '转校');
    expect(isReason).toBe(exit_class);
    expectBalance(school);
    expectTimetable(school);
  },
);

test('nobody at the old campus is to renew what was used up there', async () => {
  const { school, post, get } = principal();
  const student = movable(school);
  const card = openCards(school, student).find((one) => one.card_type.category !== 'duration')!;
  // Uses up all that is left, which makes the card one to renew. A card of days wouldn't do, hence
  // the category above.
  deduct(school, card, left(card), actOf());
  const waits = async () => {
    const { student_cards } = await get('/student_cards/v3/to_renew', { pn: 0, cpp: 1000 });
    return student_cards.some(({ id }: { id: number }) => id === card.id);
  };
  // Shows that the card was on the list at first; otherwise its absence after the move would prove
  // nothing.
  expect(await waits()).toBe(true);
  const move = { student_id: student.id, migrate_to_org_id: 4 };
  expect(await post('/students/migrate_org/commit.json', move)).toMatchObject({ status: 200 });
  expect(await waits()).toBe(false);
});

test('a debt keeps a student here, and is told before anything is filled in', async () => {
  const { school, get } = principal();
  const student = movable(school);
  const [card] = openCards(school, student);
  // Taking the payments away turns every order behind the card into a debt, without a request.
  for (const { order } of purchasesOf(card)) order!.payments = [];
  const move = { student_id: student.id, migrate_to_org_id: 4 };
  // The mere question is already refused, with the card named, so nobody fills in the form in
  // vain.
  const { status, msg } = await get('/students/migrate_org/detail', move);
  expect([status, msg]).toEqual([422, `「${card.card_type.name}」存在欠费，请先补交欠费`]);
});

test('a pause counts where it began, and ends where the student is now', async () => {
  const { school, get, post, use } = principal();
  const student = movable(school);
  const student_id = student.id;
  // Adds up the pauses of all the months listed, whichever month they began in.
  const counts = async () => {
    const { periods } = await get('/students/pause/by_month', { cpp: 100 });
    return sumBy(periods, (month: { total_pause_count: number }) => month.total_pause_count);
  };
  const listed = async () => (await get('/students/pause/list', { cpp: 100 })).total_count;
  await post('/students/pause.json', { student_id, reason: '旅行' });
  const [before, away] = [await counts(), await listed()];
  const move = { student_id, migrate_to_org_id: 4, exit_class: true, auto_create_payment: false };
  expect(await post('/students/migrate_org/commit.json', move)).toMatchObject({ status: 200 });
  // The old campus keeps the pause in its monthly figures but no longer lists the student among
  // those away.
  expect([await counts(), await listed()]).toEqual([before, away - 1]);
  // From here on the requests come from the new campus, which must be able to end a pause begun at
  // the old one.
  use('test', 4);
  const reply = await post('/students/pause/cancel.json', { student_id, confirm_resume: true });
  expect(reply).toMatchObject({ status: 200 });
});

test('birthdays are found across the year, and congratulated once, at eight', async () => {
  // Only Date is faked: with timers faked too, anything in a request that waits for one would
  // hang.
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.setSystemTime('2027-02-28T07:30');
  const { school, get, post } = principal();
  const [leap, other] = school.students.filter(
    (one) => one.org_id === 3 && one.new_status === 'in_progress',
  );
  // Clears the sample's own birthdays, so that the two set below are the only ones to be found.
  for (const one of school.students) one.birthday = undefined;
  leap.birthday = '2020-02-29';
  other.birthday = '2018-01-02';
  const between = async (first: string, last: string) => {
    // Without an offset the day is read as local midnight; the route takes seconds.
    const [start_time, end_time] = [first, last].map((day) => Date.parse(`${day}T00:00`) / 1000);
    const { students } = await get('/students/birthday', { start_time, end_time });
    return (students as { birthday: string; age: number; count_down: number }[]).map((one) => [
      one.birthday,
      one.age,
      one.count_down,
    ]);
  };
  // The span crosses New Year. January 2 was 57 days before the faked today, hence -57, and
  // somebody born on February 29 has the birthday on the 28th in 2027, which is today.
  expect(await between('2026-12-28', '2027-03-01')).toEqual([
    ['2027-01-02', 9, -57],
    ['2027-02-28', 7, 0],
  ]);
  // 2028 has a February 29, so the real date is used again: 365 days to the 28th and one more.
  expect(await between('2028-02-28', '2028-03-01')).toEqual([['2028-02-29', 8, 366]]);

  const greetings = () => school.messages.filter(({ text }) => text.includes('生日快乐')).length;
  await post('/students/birthday_notify.json', { birthday_notify: true });
  await get('/students/main_page2');
  // At half past seven nothing may go out, though greetings are switched on.
  expect(greetings()).toBe(0);
  // The page is asked at both hours; the request at nine must not add a second greeting.
  for (const time of ['08:00', '09:00']) {
    vi.setSystemTime(`2027-02-28T${time}`);
    await get('/students/main_page2');
    expect(greetings()).toBe(1);
  }
});

const today = dayjs().startOf('day');
/**
 * Ends at midnight today, so the move made during the test lies outside the span.
 */
const YEAR = { start_ts: today.subtract(1, 'year').unix(), end_ts: today.unix() };

test('whoever changes campus takes no lead, trial or enrolment out of the figures', async () => {
  const { school, post, get } = principal();
  const { student } = school.leads.find((one) => one.org_id === 3 && one.ended?.as === 'finished')!;
  const figures = () =>
    Promise.all(
      ['crm/base_info', 'leads_follow_analysis', 'trial_lesson_convert_analysis'].map((path) =>
        get(`/dashboard/${path}`, { ...YEAR, group_by: 'follow_user' }),
      ),
    );
  const before = await figures();
  const sent = { student_id: student.id, migrate_to_org_id: 4 };
  expect(await post('/students/migrate_org/commit.json', sent)).toMatchObject({ status: 200 });
  const [lead] = school.leads.filter((one) => one.student === student);
  // The lead itself goes along, to a salesman of the new campus, while the old campus's figures
  // below stay the same.
  expect([lead.org_id, lead.salesman?.org_id]).toEqual([4, 4]);
  expect(await figures()).toEqual(before);
});

test('who runs one campus still reads what was paid there once the student has moved', async () => {
  const { get, post, ...ask } = principal();
  const { staff, lessons, purchases } = ask.school;
  // The role is given directly, so that the requests are made by somebody who runs campus 3 alone
  // in this test's eyes.
  staff.find((one) => one.user_id === 2 && one.org_id === 3)!.roles = ['校长'];
  const isPaid = ({ org_id, students }: (typeof lessons)[number]) =>
    org_id === 3 && students.some((one) => one.signed && one.card);
  const lesson = lessons.findLast(isPaid)!;
  const { student, card } = lesson.students.find((one) => one.signed && one.card)!;
  const { id: rights_id } = purchases.find((one) => one.card === card && one.order)!;
  const sign = { data_type: 'sign', data_id: lesson.id, student_id: student.id };
  // Logs in anew at each call, because the move in between is made by user 1.
  const told = async () => {
    ask.logIn(2, 3);
    const cost = await get('/sign/v2/income_recognition_detail', sign);
    const bought = await get('/order_rights/v2/detail', { rights_id });
    return [cost.list[0].amount, cost.income_recognitions, bought.order_rights.student_order_id];
  };
  const before = await told();
  // Without this, two replies that both lack a figure would count as equal.
  expect(before).not.toContain(undefined);
  ask.logIn(1, 3);
  const move = { student_id: student.id, migrate_to_org_id: 4, auto_create_payment: false };
  expect(await post('/students/migrate_org/commit.json', move)).toMatchObject({ status: 200 });
  expect(await told()).toEqual(before);
});
