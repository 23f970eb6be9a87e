/*
 * Adds two requests for payment to an org: a trial lesson without named students, and a renewal
 * for up to eight students. Both go through ask, which builds the record and stores it. Two
 * students then begin and pay the renewal, while a third only begins.
 */
import { actOf } from '../books/act';
import type { Enrolment } from '../books/Books';
import { nextId } from '../common/lists';
import type { Org, School } from '../School';
import { timeOf } from '../sample/dates';
import { begin, payFor, type ReceiptOrderRecord } from './receiptOrder';

/** What parents are asked to pay: one request for students who are named, and one for anybody. */
export function sampleReceiptOrders(school: School, { id: org_id }: Org) {
  const by = school.staff.find((one) => one.org_id === org_id && one.roles.includes('课程顾问'));
  const typeOf = (name: string) =>
    school.cardTypes.find((one) => one.org_id === org_id && one.name === name)!;
  // The spreads go from weak to strong: time follows actOf, so it wins over a time from there, and
  // more comes last, so its fields or targets replace the defaults.
  const ask = (day: number, wish: Enrolment, more: Partial<ReceiptOrderRecord> = {}) => {
    const request: ReceiptOrderRecord = {
      ...wish,
      ...actOf(by),
      time: timeOf(day, '17:30'),
      id: nextId(school, 'receiptOrders'),
      org_id,
      fields: [],
      moved_in: [],
      payments: [],
      stock: [],
      versions: [],
      ...more,
    };
    school.receiptOrders.push(request);
    return request;
  };

  const trial = { card_type: typeOf('口才课卡'), count: 4, origin_amount: 39_900, valid_days: 60 };
  ask(-6, { cards: [trial] }, { fields: [{ title: '年级', refer_key: 'grade', required: true }] });

  // At least three students in progress are expected here, since the first three are passed on to
  // begin.
  const targets = school.students
    .filter((one) => one.org_id === org_id && one.new_status === 'in_progress')
    .slice(-8);
  const lessons = { card_type: typeOf('书法课卡'), count: 10, origin_amount: 160_000 };
  const price = { discount: { type: 'percent', value: 95 }, achievement_type: 'renew' } as const;
  const request = ask(-2, { cards: [{ ...lessons, ...price, valid_days: 180 }] }, { targets });
  request.note = '书法班统一续费，月底前收齐';
  const [first, second, third] = targets;
  // The times come after the request itself, which was made at 17:30 on day -2: the first payment
  // follows 35 minutes later.
  for (const [student, time] of [
    [first, timeOf(-2, '18:05')],
    [second, timeOf(-1, '12:40')],
  ] as const) {
    payFor(school, begin(school, request, student, {}, { time }), { time });
  }
  begin(school, request, third, {}, { time: timeOf(-1, '20:10') });
}
