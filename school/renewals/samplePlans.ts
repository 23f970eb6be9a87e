/*
 * Fills a sample campus with two renewal plans: an older one that is fully concluded, and a newer
 * one with cards in different states and some talks. It reads the orders and due cards already in
 * the school, so those must be there before it runs. The older plan is made first, which keeps the
 * plans oldest first.
 */
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { nextId } from '../common/lists';
import type { Org, School } from '../School';
import { timeOf } from '../sample/dates';
import { dueCards } from './dueCards';
import { conclude, createPlan, type RenewItemRecord, renewedOf } from './plans';

/**
 * Days are counted from the sample's present. An entry without `next` is a refusal, and its card
 * is marked as failed.
 */
const SAID: [day: number, contact_method: string, content: string, next?: number][] = [
  [-6, '电话', '下个月搬家，不续了。'],
  [
    -5,
    '微信',
    '妈妈想把弟弟一起报上，问两个孩子有没有优惠。价目已经发过去，周末前给答复，到时再约到店。',
    1,
  ],
  [-3, '到店', '建议升提高班，等妈妈回话。', 2],
  [-2, '电话', '爸爸说上完这两节，周六来店里谈。', 1],
  [-1, '微信', '先陪孩子把四级考完再定。', 7],
];

/** A larger school isn't to take longer to open. */
const MOST = 40;

/** The campus has a plan that is under way, and one from before. */
export function samplePlans(school: School, org: Org) {
  const by = school.staff.find((one) => one.org_id === org.id && one.roles.includes('校长'));
  const due = dueCards(school, org).slice(0, MOST);
  const begin = (day: number) => {
    const title = dayjs.unix(timeOf(day)).format('YYYY年M月续费');
    const act = { time: timeOf(day, '09:12'), by };
    const sold = school.orders.filter(
      (one) => one.org_id === org.id && one.time >= act.time && one.delivered && !one.cancelled,
    );
    // Lines of an order that name no card are dropped. A card that is both renewed and due is put
    // in once, as adding makes the list unique.
    const renewed = sold.flatMap(({ cards }) => cards.flatMap(({ card }) => card ?? []));
    const rule = { title, renew_teacher_strategy: 'earliest_class_teacher' as const };
    return createPlan(school, org, rule, [...renewed, ...due], act);
  };
  const itemsOf = (plan: object) => school.renewItems.filter((one) => one.plan === plan);

  const earlier = itemsOf(begin(-62));
  const won = renewedOf(earlier);
  for (const item of earlier) conclude(item, won.includes(item) ? 'success' : 'fail');

  const present = itemsOf(begin(-20));
  const renewed = renewedOf(present);
  // The first three stay waiting although something was bought, so there is something left to
  // confirm.
  for (const item of renewed.slice(3)) conclude(item, 'success');
  // Only cards without a purchase get a talk, beginning with the last one added.
  const open = present.filter((one) => !renewed.includes(one)).reverse();
  for (const [place, [day, contact_method, content, next]] of SAID.entries()) {
    const item: RenewItemRecord | undefined = open[place];
    // With fewer open cards than talks, the remaining talks are left out.
    if (!item) return;
    if (!next) conclude(item, 'fail');
    school.renewTalks.push({
      id: nextId(school, 'renewTalks'),
      item,
      content,
      attachments: [],
      contact_method,
      next_follow_time: next && timeOf(next, '10:00'),
      time: timeOf(day, '17:20'),
      by: item.follower ?? by,
    });
  }
}
