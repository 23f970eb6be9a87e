/*
 * Puts together the logs that people read about orders, leads, classes, lessons, bookings, signs
 * and deductions. No log is stored as such: each route finds its record for the caller, gathers
 * entries from the acts on that record and from school.changes, sorts them with the newest first
 * and cuts out a page. Entries are made in the order things happened, since the sorting uses that
 * order for equal times. Signs have no id of their own, so one is computed from lesson and student
 * and taken apart again when a log is asked for.
 */
import { orderBy, takeWhile, uniq } from 'es-toolkit';
import { yuanOf } from '../../src/common/DecimalUtils/yuanOf';
import type * as Api from '../../src/org/LogApi';
import type { LogEntry } from '../../src/org/LogApi';
import type { Act, Deduction, Enrolment, OrderRecord, Payment } from '../books/Books';
import { entriesBy } from '../books/card';
import { countText } from '../books/cards';
import { orderOf } from '../books/find';
import { totalOf } from '../books/order';
import { countOf } from '../books/sums';
import { moveRow } from '../classes/memberships';
import { now } from '../common/clock';
import { arranged } from '../common/family';
import { page } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import { deductionToSee, lessonToSee } from '../common/see';
import { leadToSee } from '../crm/leads';
import type { LessonRecord, School, StudentRecord } from '../School';
import { classOf } from '../timetable/find';
import { entryOf, lessonOf, makeupOf, placeOf } from '../timetable/lessons';
import { type Change, signText } from './changes';

/**
 * Who did it is put straight before the text, so texts start with the verb. Without a person, the
 * text stands alone.
 */
const entry = ({ time, by }: Partial<Act>, log: string): LogEntry => ({
  log: `${by?.name ?? ''}${log}`,
  create_time: time,
});

/**
 * The sort is stable, so reversing first puts the later of two entries with the same time on top.
 * Entries without a time count as 0 and end up last.
 */
const newestFirst = (logs: LogEntry[]) =>
  orderBy(logs.toReversed(), [({ create_time = 0 }) => create_time], ['desc']);

const yuan = (fen: number) => `${yuanOf(fen)}元`;

function changeLog({ student, what, before, after, ...act }: Change) {
  const whose = student ? `${student.name}的` : '';
  // An empty value reads differently for a sign, where it means that nobody has seen to it.
  const none = student ? '未签到' : '无';
  return entry(act, `将${whose}${what}由「${before || none}」改为「${after || none}」`);
}

/** A sign has no record of its own: this is its number among those of all lessons. */
const SIGNS = 1e6;
/**
 * Lesson 12 and student 345 give 12000345, from which idsOfSign gets 12 and 345 back. This holds
 * only while student ids stay below SIGNS.
 */
export const signIdOf = (lesson: LessonRecord, student: StudentRecord) =>
  lesson.id * SIGNS + student.id;
/** The lesson and the student of a sign. */
export const idsOfSign = (sign_id: number) => [Math.floor(sign_id / SIGNS), sign_id % SIGNS];

/** What became of a student's sign. The first one was made in the lesson, unless somebody saw it. */
export function signLog(school: School, lesson: LessonRecord, student: StudentRecord) {
  const of = (one: LessonRecord) =>
    school.changes.filter((change) => change.lesson === one && change.student === student);
  const isSign = ({ what }: Change) => what === '签到';
  const own = of(lesson);
  const makeup = makeupOf(school, lesson, student);
  // Of the make-up lesson only changes of the sign itself count; they are told under the name 补课
  // below.
  const madeUp = makeup ? of(makeup.lesson).filter(isSign) : [];
  const place = placeOf(lesson, student);
  // The first state is what the oldest change of the sign started from. The present text serves
  // only if the sign never changed, and an empty start is kept as empty, so that no first entry is
  // made up.
  const first = own.find(isSign)?.before ?? (place ? signText(lesson, place) : '');
  const by = lesson.teachers[0];
  // The first state existed by the time of the first change, or by now if there is none. If the
  // lesson started before that, its start is taken as the time; otherwise the entry gets none, so
  // that no log shows a time still to come.
  const known = own[0]?.time ?? now();
  const time = lesson.start_time < known ? lesson.start_time : undefined; // made ahead, who knows when
  const made = first ? [entry({ time, by }, `为${student.name}登记：${first}`)] : [];
  const others = madeUp.map((change) => changeLog({ ...change, what: '补课' }));
  return newestFirst([...made, ...own.map(changeLog), ...others]);
}

/** What was taken off a card without a lesson, and what became of that. */
export function deductionLog(deduction: Deduction) {
  const { card, by, log = [] } = deduction;
  const entries = entriesBy(card, deduction);
  // Only the leading negative entries are what was taken: of -2, -1 and 3, the 3 was given back
  // later and doesn't lessen the sum. Subtracting from 0 turns the sign without yielding -0.
  const taken = 0 - countOf(takeWhile(entries, ({ count }) => count < 0));
  const { time } = entries[0] ?? deduction;
  return newestFirst([
    entry({ time, by }, `从「${card.card_type.name}」扣除${countText(card, taken)}`),
    ...log.map((act) => entry(act, act.note ?? '')),
  ]);
}

function verbFor({ type, amount, undoes }: Payment): string {
  // An undoing payment is named after the one it undoes, so its own sign doesn't matter: undoing a
  // 收款 gives 撤销收款.
  if (undoes) return `撤销${verbFor(undoes)}`;
  // What fills a wallet is below zero, and what is taken out of it again isn't.
  if (type === 'recharge') return amount < 0 ? '充值' : '扣回充值';
  return amount < 0 ? '退款' : '收款';
}

function paymentsLog({ payments }: OrderRecord) {
  return payments.map((payment) => {
    // The time when it was written down goes before the payment's own time, if there is one. The
    // sum is shown without its sign because the verb already tells the direction.
    const { amount, account, written: time = payment.time, by } = payment;
    return entry(
      { time, by },
      `${verbFor(payment)}${yuan(Math.abs(amount))}${account ? `（${account.name}）` : ''}`,
    );
  });
}

function orderLog(school: School, order: OrderRecord) {
  const { versions, cancelled, stock } = order;
  // The versions are the earlier states, oldest first, and the order itself is the present one.
  // With one version, states[0] is the order as created, and the change dated by that version's
  // until shows the total of states[1].
  const states: Enrolment[] = [...versions, order];
  const refunds = school.refunds.filter(({ purchase }) => purchase.order === order);
  return newestFirst([
    entry(order, `创建订单，应收${yuan(totalOf(states[0]))}`),
    ...versions.map(({ until }, place) =>
      entry(until, `修改订单，应收${yuan(totalOf(states[place + 1]))}`),
    ),
    ...paymentsLog(order),
    ...stock.map((record) => {
      // Counts can be below zero, depending on the direction; 发放 or 收回 tells which it was.
      const goods = record.items.map(
        ({ instance, count }) => `${instance.title}×${Math.abs(count)}`,
      );
      return entry(record, `${record.type === 'order_out' ? '发放' : '收回'}${goods.join('、')}`);
    }),
    ...refunds.flatMap((refund) => [
      entry(refund, `为「${refund.purchase.card.card_type.name}」办理退费`),
      ...(refund.cancelled ? [entry(refund.cancelled, '取消退费')] : []),
    ]),
    ...(cancelled
      ? [entry(cancelled, `取消订单${cancelled.note ? `：${cancelled.note}` : ''}`)]
      : []),
  ]);
}

function bookingLog({ students, removed }: LessonRecord) {
  // A booking that was cancelled has left the roll, so it is found among those removed, and its
  // entry is dated by the removal.
  const booked = students.filter((one) => one.appointment_student);
  const cancelled = removed.filter((one) => one.entry.appointment_student);
  return newestFirst([
    ...booked.map((one) =>
      entry({ time: one.appointment_student?.arrange_time }, `${one.student.name}已约课`),
    ),
    ...cancelled.map((one) => entry(one, `${one.entry.student.name}：${one.desc}`)),
  ]);
}

type Logs = ReturnType<typeof Api.getLogs>;
/**
 * The one id that a log is asked by, under its own name, along with the paging.
 */
type Asked<Name extends string> = Record<Name, number> & { pn: number; cpp: number };
type Get<Name extends string> = (params: Asked<Name>) => Logs;

export const logRoutes: Routes = {
  ...arranged({
    'GET /logs/order': answer<Get<'order_id'>>((school, { order_id, ...paging }, { org }) => ({
      logs: page(orderLog(school, orderOf(school, org, order_id)), paging),
    })),
  }),
  'GET /logs/leads': answer<Get<'leads_id'>>((school, { leads_id, ...paging }, caller) => {
    const lead = leadToSee(school, caller, leads_id);
    const changes = school.changes.filter((one) => one.lead === lead);
    // The creation is listed first, so that it stays below a change made at the same time.
    const logs = [entry({ time: lead.create_time }, '新增线索'), ...changes.map(changeLog)];
    return { logs: page(newestFirst(logs), paging) };
  }),
  'GET /logs/class': answer<Get<'class_id'>>((school, { class_id, ...paging }, { org }) => {
    const of = classOf(school, org, class_id);
    const moves = school.moves.filter(({ member }) => member.class === of);
    // Changes with a lesson belong to that lesson's log. What is left are the facts of the class
    // and the summaries of several lessons.
    const changes = school.changes.filter((one) => one.class === of && !one.lesson);
    const logs = [
      ...(of.created ? [entry(of.created, '创建班级')] : []),
      ...moves.map((move) => entry(move, `：${moveRow(move).title}`)),
      ...changes.map(changeLog),
    ];
    return { logs: page(newestFirst(logs), paging) };
  }),
  'GET /logs/lesson': answer<Get<'lesson_id'>>((school, { lesson_id, ...paging }, { org }) => {
    const lesson = lessonOf(school, org, lesson_id);
    const changes = school.changes.filter((one) => one.lesson === lesson);
    // Students who were taken off the roll are found through their changes, so their signs are
    // still told. Changes without a student drop out, and uniq keeps a sign from being told twice.
    const students = [...lesson.students, ...changes].flatMap(({ student }) => student ?? []);
    const logs = [
      ...changes.filter(({ student }) => !student).map(changeLog),
      ...uniq(students).flatMap((student) => signLog(school, lesson, student)),
    ];
    return { logs: page(newestFirst(logs), paging) };
  }),
  'GET /lessons/appointment_list': answer<Get<'lesson_id'>>(
    (school, { lesson_id, ...paging }, { org }) => ({
      logs: page(bookingLog(lessonOf(school, org, lesson_id)), paging),
    }),
  ),
  'GET /sign/logs': answer<Get<'sign_id'>>((school, { sign_id, ...paging }, caller) => {
    // The number is only arithmetic, so whether the caller may see this lesson and student is left
    // to lessonToSee.
    const [lesson_id, student_id] = idsOfSign(sign_id);
    const lesson = lessonToSee(school, caller, lesson_id, student_id);
    const entry = entryOf(lesson, student_id);
    return { logs: page(signLog(school, lesson, entry.student), paging) };
  }),
  'GET /logs/student_card_consume': answer<typeof Api.getStudentCardConsumeLogs>(
    (school, { data_id, consume_type: _, ...paging }, caller) => {
      // consume_type was taken out of the parameters so that paging holds only what is left for
      // page.
      const deduction = deductionToSee(school, caller, data_id);
      return { logs: page(deductionLog(deduction), paging) };
    },
  ),
};
