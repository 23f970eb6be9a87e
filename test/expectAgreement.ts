/*
 * Asks the pages of a running school about one student and compares what they tell of the same
 * facts. The signs in the monthly records come first, since the text built from them is later held
 * against single signs and against the pages of classes. The internal records serve to pick what
 * to ask for and to skip pages on which the student has nothing, while the values compared come
 * from replies. Checks on renewals, on assignments and on the month's flow of money concern the
 * whole school, not just the student. A mismatch rejects the promise at the first failing
 * expectation, so the ones after it don't run.
 */
import { sumBy } from 'es-toolkit';
import { expect } from 'vitest';
import { isForTime } from '../school/books/card';
import { exact } from '../school/books/sums';
import type { StudentRecord } from '../school/School';
import type { SignDetail } from '../src/attendance/SignDetail';
import type { SignMonth } from '../src/attendance/SignRecordApi';
import type { StudentSignRecord } from '../src/attendance/StudentSignRecord';
import type { StudentCardDetailInfo } from '../src/cards/StudentCardApi/card';
import type { CardConsumeItem } from '../src/cards/StudentCardApi/consumes';
import type { StreamDetail } from '../src/classes/ClassRecordApi';
import { dayjs } from '../src/common/CommonUtils/dayjs';
import type { FaceScanDetail } from '../src/face/FaceRecognitionApi/scans';
import type { ActivityEntry } from '../src/growth/LeadsActivity';
import type { MomentItem } from '../src/growth/MomentItem';
import type { LessonReply } from '../src/lessons/LessonApi/detail';
import type { StudentWallet } from '../src/lifecycle/wallet/WalletApi';
import { owedOn } from '../src/orders/owedOn';
import type { StudentOrder } from '../src/orders/StudentOrder';
import type { OrderReceipt } from '../src/orders/StudentOrderApi/receipt';
import type { StudentPoints } from '../src/points/RewardPointApi';
import type { RenewFigures } from '../src/renewals/RenewPlan';
import type { MakeupMonth } from '../src/scheduling/MakeupApi';
import type { StudentPauseRow } from '../src/scheduling/PauseApi';
import type { StudentDetailInfo } from '../src/students/StudentDetailInfo';
import type { askSchool } from './askSchool';

/**
 * Totals are compared with sums over lists, so a list that is cut short by paging would look like
 * a disagreement.
 */
const ALL = { pn: 0, cpp: 1000 };

type Sign = StudentSignRecord['sign'];
/**
 * Being signed wins over a tag, and a student without either gives an empty text, so a missing tag
 * and an empty one compare as equal.
 */
const stateOf = ({ signed, tag }: Pick<Sign, 'signed' | 'tag'>) => (signed ? '已签到' : tag || '');
/**
 * State and count go into one text, so that a single comparison covers both: a signed lesson that
 * used 2 gives "已签到 2". A missing count reads as 0.
 */
const told = (sign: Omit<Sign, 'lesson_id'>) => `${stateOf(sign)} ${sign.used_count ?? 0}`;

/** What pages tell of a student's lessons and cards is the same on each, whatever happens. */
export async function expectAgreement(
  { get, records }: ReturnType<typeof askSchool>,
  student: StudentRecord,
) {
  const student_id = student.id;
  const { periods }: { periods: SignMonth[] } = await get('/students/signs/v2', {
    student_id,
    ...ALL,
  });
  for (const { list, total_signed_count, total_absent_count } of periods) {
    const signed = list.filter(({ sign }) => sign.signed).length;
    // An absence that was made up by a signed lesson no longer counts: with three lessons tagged
    // 旷课, one of them made up, the month must tell 2.
    const absent = list.filter(({ sign, makeup }) => sign.tag === '旷课' && !makeup?.signed).length;
    expect([total_signed_count, total_absent_count], 'a month').toEqual([signed, absent]);
  }
  const signs = periods.flatMap(({ list }) => list).map(({ sign }) => sign);
  // Keyed by lesson, so that signs can be looked up here by the same id and compared with the
  // class pages further down.
  const own = Object.fromEntries(signs.map((sign) => [sign.lesson_id, told(sign)]));
  for (const { lesson_id: id } of signs) {
    const { sign }: SignDetail = await get('/sign/v2', { lesson_id: id, student_id });
    expect(told(sign!), 'a sign and the records of its student').toBe(own[id]);
    const { lesson }: LessonReply = await get('/lesson/v2', { id });
    const row = lesson.students?.find((one) => one.id === student_id);
    // Only the state is compared with the roll call, not the count. A student who is missing from
    // the roll makes stateOf throw, which fails the test as well.
    expect(stateOf(row!), 'a roll call and a sign').toBe(stateOf(sign!));
  }

  for (const { id } of records.faceScans.filter((one) => one.student === student)) {
    const scan: FaceScanDetail = await get('/face_recognition/face_scan_record/detail', {
      face_scan_record_id: id,
    });
    for (const { lesson, sign_success } of scan.related_lessons ?? []) {
      const page: SignDetail = await get('/sign/v2', { lesson_id: lesson.id, student_id });
      // A lesson without a sign reads as not signed. The scan's own word must match both parts: if
      // it succeeded, the lesson is signed and its page shows a scan; if not, neither may be the
      // case.
      const shown = [page.sign?.signed ?? false, !!page.face_scan_record];
      expect(shown, 'a scan and its sign').toEqual([sign_success, sign_success]);
    }
  }

  const isOwn = (one: { student: { id: number } }) => one.student.id === student_id;
  if (records.makeups.some(isOwn)) {
    const { periods: months } = await get('/students/makeups/by_month', { cpp: 1000 });
    // The months hold make-ups of other students too, so they are flattened and narrowed to this
    // one.
    const made = (months as MakeupMonth[]).flatMap(({ list }) => list).filter(isOwn);
    for (const { lesson, sign } of made) {
      const { sign: own }: SignDetail = await get('/sign/v2', { lesson_id: lesson.id, student_id });
      // The left side is made a boolean, but the right is taken as it comes: a make-up row without
      // a sign gives undefined and fails, even if the lesson isn't signed.
      expect(!!own?.signed, 'a make-up and its sign').toBe(sign?.signed);
    }
  }
  if (records.pauses.some(isOwn)) {
    const { list }: { list: StudentPauseRow[] } = await get('/students/pause/list', { cpp: 1000 });
    const { student_pause }: StudentDetailInfo = await get('/students/detail', { student_id });
    const listed = list.find(isOwn)?.student_pause;
    // Both sides may be undefined, so this also holds when neither page shows a pause for a
    // student who once had one.
    expect(student_pause?.id, 'a student and the list of pauses').toBe(listed?.id);
  }

  if (records.payments.some((one) => one.way === 'wallet' && one.student === student)) {
    const page: StudentWallet = await get('/student_wallet/detail', { student_id, ...ALL });
    const moved = page.student_wallet_records.flatMap(({ list }) => list);
    const balance = page.student_wallet?.balance_amount;
    // Amounts carry their sign: 500 paid in and -200 spent must leave a balance of 300. A page
    // without a wallet gives undefined and fails, as the sum is a number even for an empty list.
    expect(
      sumBy(moved, ({ amount }) => amount),
      'a wallet and what came and went',
    ).toBe(balance);
  }

  if (records.points.some((one) => one.student === student)) {
    const { total_point, periods }: StudentPoints = await get('/students/reward_point/list', {
      student_id,
      ...ALL,
    });
    const listed = periods!.flatMap((month) => month.reward_points_record);
    const total = sumBy(listed, ({ point }) => point);
    const detail: StudentDetailInfo = await get('/students/detail', { student_id });
    // The total is told in two places, and both must match the sum of the records, not merely each
    // other.
    const shown = [total_point, detail.student.total_reward_point];
    expect(shown, 'points and what came and went').toEqual([total, total]);
  }

  if (records.moments.student_activity.some(isOwn)) {
    const { student_activities } = await get('/students/activities/v2', { student_id, cpp: 1000 });
    const { student_moments } = await get('/moments/v2/student', { student_id, cpp: 1000 });
    // Within this block the name hides the function above. Only records marked to be saved there
    // are expected in the growth record, and their order must be the same on both pages, because
    // arrays are compared place by place.
    const told = (student_activities as ActivityEntry[]).flatMap(({ activity }) =>
      activity.save_to_moment ? activity.id : [],
    );
    const shown = (student_moments as MomentItem[]).filter(
      ({ type }) => type === 'student_activity',
    );
    expect(
      shown.map(({ id }) => id),
      'follow-up records and the growth record',
    ).toEqual(told);
  }

  // Members who have left are included, so lessons from former classes are checked too.
  const members = records.classes.flatMap((of) => of.members);
  for (const { id } of members.filter((one) => one.student === student)) {
    const { segs = [] }: StreamDetail = await get('/streams/detail', { stream_id: id });
    const rows = segs.flatMap((one) => one.signs ?? []);
    const inClass = Object.fromEntries(rows.map((one) => [one.lesson.id, told(one)]));
    // The student's records may hold more lessons than one class does, so the class needs only to
    // be contained in them. Lessons that both know must have the same state and count.
    expect(own, 'the records of a student and of a class').toMatchObject(inClass);
  }

  const { student_cards: due } = await get('/student_cards/v3/to_renew', ALL);
  const { students: counts } = await get('/students/main_page2');
  const { will_add_count } = await get('/renew_plan/create_info');
  const shown = [counts.need_renew_card_count, will_add_count];
  // The length of the list is the measure here; the count on the students' page and the one
  // offered for a new plan must both equal it.
  expect(shown, 'cards that run out').toEqual([due.length, due.length]);
  const { renew_plan, ...plan } = await get('/renew_plan/items', { status: 'waiting', cpp: 1000 });
  // Without a plan there is nothing to analyse, and the checks below are skipped.
  if (renew_plan) {
    const { list } = await get('/renew_plan/analysis', {
      renew_plan_id: renew_plan.id,
      analysis_by: 'teacher',
    });
    expect(plan.items.length, 'what waits for a renewal').toBe(plan.waiting_renew_count);
    expect(
      sumBy(list as RenewFigures[], (one) => one.total_renew_count),
      'a plan and its analysis',
    ).toBe(plan.total_renew_count);
  }

  const handedIn = records.assignments.filter((one) => one.assignment_type !== 'practice');
  // Takes the last two in the order of the records, or fewer if there are no more.
  for (const { id: assignment_id } of handedIn.slice(-2)) {
    const { homeworks, submit_count } = await get('/assignments/homework/list', { assignment_id });
    const left = await get('/assignments/not_submit_homework/students/v2', { assignment_id });
    // Those who haven't handed in come in two groups, depending on whether they signed. Only
    // together do they make up the count.
    const missing = [...left.not_submit_no_sign_students, ...left.not_submit_signed_students];
    const counts = [submit_count, left.not_submit_count];
    expect([homeworks.length, missing.length], 'who has handed in, and who has not').toEqual(
      counts,
    );
  }

  for (const { id } of records.orders.filter((one) => one.student === student)) {
    const of = { student_order_id: id };
    const { order, refund_info }: StudentOrder = await get('/student_orders/v3/detail', of);
    const printed: OrderReceipt = await get('/student_orders/v2/order_receipt', of);
    expect(owedOn(printed.order!), 'an order and its receipt').toBe(owedOn(order));
    const paid = sumBy(printed.payments ?? [], ({ amount = 0 }) => amount);
    // The receipt shows payments net of refunds: with 500 paid and 200 refunded, its payments must
    // add up to 300. An order without a refund subtracts 0.
    const kept = order.paid_amount - (refund_info?.total_refund_amount ?? 0);
    expect(paid, 'payments on paper').toBe(kept);
  }

  const flow = await get('/finance/flow_by_month', { pn: 0, cpp: 1 });
  for (const { month, total_income, total_expense } of flow.periods) {
    const first = dayjs(month);
    const range = { start_ts: first.unix(), end_ts: first.endOf('month').unix() };
    const { inflow_amount, outflow_amount } = await get('/finance/payment/analysis', range);
    // Expense is positive in the flow but negative in the analysis. Subtracting from 0 instead of
    // negating keeps a month without expenses at 0, since toEqual tells -0 from 0.
    const totals = [total_income, 0 - total_expense];
    expect([inflow_amount, outflow_amount], 'a month and its analysis').toEqual(totals);
  }

  for (const card of records.cards.filter((one) => one.student === student)) {
    const { id } = card;
    const page: StudentCardDetailInfo = await get('/student_cards/v3/detail', {
      student_card_id: id,
    });
    const { list }: { list: CardConsumeItem[] } = await get('/student_cards/consume_list', {
      student_card_id: id,
      time_by: 'consume_time',
      ...ALL,
    });
    // A row stands for a sign or for a simple use; the sign is taken first, and a row without a
    // count adds 0.
    const listed = sumBy(list, (one) => (one.sign ?? one.simple_consume)?.used_count ?? 0);
    const inClasses = sumBy(page.normal_class_consume, (one) => one.total_used_count);
    expect(exact(inClasses + page.simple_consume_count), 'a card and its list').toBe(exact(listed));
    if (isForTime(card)) continue; // its days pass, whatever lessons it pays
    // A negative remainder is what was used beyond the purchases. If the rights tell of 10 used
    // and the card stands at -2, the list must add up to 12.
    const debt = Math.max(0, -page.student_card.remain_count!);
    const used = sumBy(page.order_rights, (one) => one.used_count);
    expect(exact(used + debt), 'what was bought and what was used').toBe(exact(listed));
  }
}
