/*
 * Changes the note and the sales credits of an existing order, and turns credits as a form sends
 * them into what an order keeps. creditsOf does the shared work: it checks the numbers and
 * replaces user ids with staff records. Each credit route passes it only its own half and takes
 * only that half back, so the other half of the order stays as it was.
 */
import type { SentAchievement, SentCommission } from '../../src/orders/attribution/Attribution';
import type * as Api from '../../src/orders/StudentOrderApi';
import type { OrderRecord } from '../books/Books';
import { orderOf } from '../books/find';
import { checkFen } from '../books/sums';
import { keptAttachments } from '../common/attachments';
import { colleagueIn } from '../common/family';
import { answer, Refusal, type Routes } from '../common/routes';
import type { Org, School } from '../School';

type Credits = Pick<OrderRecord, 'achievement' | 'commissions'>;

/** Who a sale is credited to, as forms send it. Whoever was credited before may have left since. */
export function creditsOf(
  school: School,
  org: Org,
  sent: { achievement?: SentAchievement; commissions?: SentCommission[] },
  before: Credits = {},
): Credits {
  // Staff already credited are looked up here first, so colleagueIn is asked only about people who
  // are new to this order.
  const known = [...(before.achievement ?? []), ...(before.commissions ?? [])];
  const staffBy = (user_id: number) =>
    known.find(({ staff }) => staff.user_id === user_id)?.staff ??
    colleagueIn(school, org, user_id);
  // A half that wasn't sent comes back undefined, while an empty list stays empty and so clears
  // the credits.
  return {
    achievement: sent.achievement?.owner.map(({ user_id, percent }) => {
      // Negating the whole range check also refuses text that isn't a number, since NaN fails both
      // comparisons. 0 and 100 themselves pass.
      if (!(Number(percent) >= 0 && Number(percent) <= 100)) throw new Refusal('比例不正确');
      return { staff: staffBy(user_id), percent: Number(percent) };
    }),
    commissions: sent.commissions?.map(({ user_id, amount }) => {
      checkFen(amount);
      if (amount < 0) throw new Refusal('提成不正确');
      return { staff: staffBy(user_id), amount };
    }),
  };
}

/** What can be told of an order at any time: its note, and who sold it. */
export const orderNoteRoutes: Routes = {
  'POST /student_orders/change_note.json': answer<typeof Api.studentOrderChangeNote>(
    (school, { student_order_id, note, attachments }, { org }) => {
      const order = orderOf(school, org, student_order_id);
      Object.assign(order, { note, attachments: keptAttachments(attachments) });
    },
  ),
  'POST /student_orders/change_achievements.json': answer<
    typeof Api.studentOrderchangeAchievements
  >((school, { student_order_id, achievement }, { org }) => {
    const order = orderOf(school, org, student_order_id);
    // The order goes in as the credits before the change, which keeps those already credited
    // findable.
    order.achievement = creditsOf(school, org, { achievement }, order).achievement;
  }),
  'POST /student_orders/change_commissions.json': answer<typeof Api.studentOrderchangeCommissions>(
    (school, { student_order_id, commissions }, { org }) => {
      const order = orderOf(school, org, student_order_id);
      order.commissions = creditsOf(school, org, { commissions }, order).commissions;
    },
  ),
};
