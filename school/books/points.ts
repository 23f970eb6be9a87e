import { sumBy } from 'es-toolkit';
import type { GrantKey } from '../../src/points/RewardPointRule';
import { dayAt } from '../common/clock';
import { grouped } from '../common/grouped';
import { Refusal } from '../common/routes';
import type { LessonRecord, School, StudentRecord } from '../School';
import type { Act, OrderRecord, PointEntry, PointReason } from './Books';
import { keptOf, totalOf } from './order';
import { pointRulesOf } from './pointRules';

const byStudent = grouped(({ student }: PointEntry) => student);

/** What a student has got and spent, the oldest first. */
export const pointEntriesOf = ({ points }: School, student: StudentRecord) =>
  byStudent(points).get(student) ?? [];

const sum = (entries: PointEntry[]) => sumBy(entries, ({ point }) => point);

export const pointsOf = (school: School, student: StudentRecord) =>
  sum(pointEntriesOf(school, student));

/** Gives a student points; less than nothing spends them. */
export function addPoints(school: School, entry: PointEntry) {
  if (!Number.isInteger(entry.point)) throw new Refusal('积分数量不正确');
  if (pointsOf(school, entry.student) + entry.point < 0) throw new Refusal('积分不足');
  school.points.push(entry);
}

type Earned = Extract<PointReason, { type: GrantKey }>;

/** What can be undone, and then done again. */
function causeOf(reason: PointReason) {
  if (reason.type === 'sign') return reason.lesson;
  if (reason.type === 'student_order') return reason.order;
}

/** What something has brought a student, less what went back. */
function broughtBy(school: School, student: StudentRecord, reason: Earned) {
  const cause = causeOf(reason);
  return cause ? sum(pointEntriesOf(school, student).filter((one) => causeOf(one) === cause)) : 0;
}

/** The first points for something: they tell what of them all was spent already when it was undone. */
function firstFor(school: School, student: StudentRecord, reason: Earned) {
  const cause = causeOf(reason);
  return cause && pointEntriesOf(school, student).find((one) => causeOf(one) === cause);
}

/**
 * Gives what the rules of the student's org have for something, or for several of them. What was spent
 * stays when that is undone: done again, it brings only what is missing for `all` of them.
 */
export function reward(
  school: School,
  student: StudentRecord,
  reason: Earned,
  act: Act,
  times = 1,
  all = times,
) {
  const { closed, cells } = pointRulesOf(school, student.org_id);
  const { opened, point: each } = cells[reason.type];
  if (closed || !opened) return;
  const { owed } = firstFor(school, student, reason) ?? {};
  const point = Math.min(each * times, each * all - broughtBy(school, student, reason));
  // They come by themselves, whoever did what they come for.
  if (point > 0) addPoints(school, { ...reason, time: act.time, student, point });
  if (owed) owed.point = Math.max(0, broughtBy(school, student, reason) - each * all);
}

/** What goes back when something is undone: not what has been spent since. */
const unspentOf = (school: School, student: StudentRecord, reason: Earned) =>
  Math.min(broughtBy(school, student, reason), pointsOf(school, student));

/** Takes back what something has brought, or a part of it. What was spent is owed. */
function takeBack(school: School, student: StudentRecord, reason: Earned, act: Act, part = 1) {
  const first = firstFor(school, student, reason);
  if (!first) return;
  const { time } = act;
  const known = first.owed?.point ?? 0;
  const wanted = Math.round((broughtBy(school, student, reason) - known) * part);
  const point = Math.min(wanted, pointsOf(school, student));
  if (point > 0) addPoints(school, { ...reason, time, student, point: -point });
  if (wanted > point) first.owed = { point: known + wanted - point, time };
}

export const takeBackSign = (
  school: School,
  lesson: LessonRecord,
  student: StudentRecord,
  act: Act,
) => takeBack(school, student, { type: 'sign', lesson }, act);

const HUNDRED = 10_000;
const hundredsIn = (amount: number) => Math.max(0, Math.floor(amount / HUNDRED));

const forPaying = (order: OrderRecord) => ({ type: 'student_order', order }) as const;

/**
 * Gives the points for an order once money has come in, and takes them back once it was refunded; `before`
 * is what had been kept till then. What fills a wallet earns points when it is spent.
 */
export function rewardPaid(school: School, order: OrderRecord, act: Act, before = 0) {
  const { student, recharge } = order;
  if (!student || recharge) return;
  const [was, is] = [before, keptOf(order)].map(hundredsIn);
  if (is > was) reward(school, student, forPaying(order), act, is - was, is);
  if (is < was) takeBack(school, student, forPaying(order), act, (was - is) / was);
}

/** What was `spent` at that time comes back, less what has been owed since. */
export function returnPoints(school: School, entry: PointEntry, spent: number) {
  const { student, time } = entry;
  addPoints(school, entry);
  let rest = entry.point;
  for (const { owed, ...earned } of pointEntriesOf(school, student)) {
    if (!owed || owed.time < spent) continue;
    const point = Math.min(owed.point, rest, pointsOf(school, student));
    if (point <= 0) continue;
    addPoints(school, { ...earned, time, point: -point });
    owed.point -= point;
    rest -= point;
  }
}

export function takeBackPaid(school: School, order: OrderRecord, act: Act) {
  if (order.student) takeBack(school, order.student, forPaying(order), act);
}

/**
 * How many points a student could pay an order with. When it is paid anew, those that pay it already are
 * there again, but not what its payments have earned: that goes back with them.
 */
export function pointsFor(school: School, student: StudentRecord, order?: OrderRecord) {
  const points = pointsOf(school, student);
  if (!order) return points;
  return points + (order.offset?.points ?? 0) - unspentOf(school, student, forPaying(order));
}

/** Only the first time that a parent binds the student. */
export function rewardBinding(school: School, student: StudentRecord, act: Act) {
  const isKnown = pointEntriesOf(school, student).some(({ type }) => type === 'bind_wechat');
  if (!isKnown) reward(school, student, { type: 'bind_wechat' }, act);
}

/** Whether a share still brings points today. */
export function earnsByShare(school: School, student: StudentRecord, { time }: Act) {
  const { closed, cells } = pointRulesOf(school, student.org_id);
  const { opened, point, max_point_by_day = Infinity } = cells.share_moments;
  const sameDay = pointEntriesOf(school, student).filter(
    (one) => one.type === 'share_moments' && dayAt(one.time) === dayAt(time),
  );
  return !closed && opened && sum(sameDay) + point <= max_point_by_day;
}

export function rewardShare(school: School, student: StudentRecord, act: Act) {
  if (earnsByShare(school, student, act)) reward(school, student, { type: 'share_moments' }, act);
}

/** What a student has is gone. */
export function clearPoints(school: School, student: StudentRecord, act: Act) {
  const point = pointsOf(school, student);
  if (point > 0) addPoints(school, { ...act, type: 'clear', student, point: -point });
}

/** So many points pay a yuan; fewer pay nothing. Nothing where they pay no orders at all. */
export function pointsPerYuan(school: School, org_id: number) {
  const { closed, cells } = pointRulesOf(school, org_id);
  const { opened, point } = cells.convert_student_order;
  return !closed && opened && point > 0 ? point : undefined;
}

/** How a student's points can pay a price: as much of it as they are good for. */
function offsetFor(rate: number | undefined, total: number, price: number) {
  if (!rate || total < rate || price <= 0) return;
  const amount = Math.min(price, Math.floor((total * 100) / rate));
  return { points: Math.ceil((amount * rate) / 100), amount };
}

/** What a student's points pay of an order. One that costs the same as before keeps what paid it. */
export function offsetOf(
  school: School,
  { student, org_id }: { student: StudentRecord; org_id: number },
  price: number,
  order?: OrderRecord,
) {
  const points = pointsFor(school, student, order);
  const before = order?.offset;
  const isSame = before && totalOf(order) + before.amount === price && before.points <= points;
  return isSame ? before : offsetFor(pointsPerYuan(school, org_id), points, price);
}

/** Takes the points that pay a part of an order from its student. Less than nothing gives them back. */
export function spendPoints(school: School, order: OrderRecord, points = 0, act: Act) {
  const { student } = order;
  if (!points) return;
  if (!student) throw new Refusal('请先关联学员');
  const entry = { ...act, type: 'convert_student_order' as const, student, order, point: -points };
  if (points > 0) addPoints(school, entry);
  else returnPoints(school, entry, order.time);
}
