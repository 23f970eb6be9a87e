/*
 * Gathers the figures of the students' home page in one reply: students in progress, cards that
 * are due or wait for a class, birthdays, possible losses, leads and today's sales. Most counts
 * are the lengths of lists that other modules make. Everything is worked out anew at each request,
 * so a change to the records shows in the next reply. Staff who don't arrange get neither the
 * sales nor the blocks for renewals and leads.
 */
import { sumBy } from 'es-toolkit';
import { getDateMmethodTs } from '../../src/common/CommonUtils/dateRanges';
import type { getStudentsHome } from '../../src/students/StudentApi/home';
import { flows } from '../books/figures';
import { daysBetween, momentsOf } from '../books/periods';
import { today } from '../common/clock';
import { arranges } from '../common/family';
import { heldBy } from '../common/find';
import { answer, type Routes } from '../common/routes';
import { ownLeadCounts } from '../crm/leads';
import { statusOf } from '../orders/studentOrders';
import { dueCards } from '../renewals/dueCards';
import type { Org, School } from '../School';
import { waitingCards } from '../timetable/movements';
import { birthdaysIn } from './birthdays';
import { pendingLoss } from './pendingLoss';
import { isUnreached } from './wechat';

/** Without a lesson in the past two weeks. */
const RECENT = { filter_type: 'no_lesson', filter_time: '-14' } as const;

/** The days that the page of birthdays begins with. */
function week() {
  // The range comes as two moments and is spread into single dates, which birthdaysIn takes.
  const { start_time, end_time } = getDateMmethodTs('thisWeek');
  return daysBetween(start_time, end_time).map(({ date }) => date);
}

/** What was sold and paid today. */
function enrolments(school: School, org: Org) {
  // The day includes its first moment and excludes its last: an order made exactly at "to" belongs
  // to tomorrow.
  const [from, to] = momentsOf(today());
  const orders = school.orders
    .filter(heldBy(school, org))
    .filter((one) => !one.cancelled && one.time >= from && one.time < to);
  const unpaid = orders.filter((order) => statusOf(order).endsWith('unpaid')); // as their list finds them
  // Payments are not tied to the orders above: money received today for an order of last week adds
  // to the amount but not to the counts.
  const payments = school.payments
    .filter(heldBy(school, org))
    .filter((one) => one.type === 'order');
  return {
    show_student_orders_block: true,
    student_orders: {
      today_order_total_amount: sumBy(flows(payments, from, to), ({ amount }) => amount),
    },
    today_paid_order_count: orders.length - unpaid.length,
    today_unpaid_order_count: unpaid.length,
  };
}

export const studentsHomeRoutes: Routes = {
  'GET /students/main_page2': answer<typeof getStudentsHome>((school, _params, caller) => {
    const { org, staff } = caller;
    const isOwn = heldBy(school, org);
    // Both the number of students and the number not reached in WeChat come from this list, so the
    // second can't exceed the first.
    const students = school.students.filter(
      (one) => isOwn(one) && one.new_status === 'in_progress',
    );
    // Spreading false adds nothing, so for other staff the fields of the sales are absent, not
    // zero.
    return {
      ...(arranges(staff) && enrolments(school, org)),
      show_student_block: true,
      show_renew_manage: arranges(staff),
      show_need_to_allocation_cards: true,
      show_pending_loss_list: true,
      wechat_notify_enable: true,
      students: {
        in_progress_student_count: students.length,
        need_renew_card_count: dueCards(school, org).length,
        need_allocation_card_count: waitingCards(school, org).length,
        pending_loss_students_count: pendingLoss(school, org, RECENT).length,
        birthday_in_week: birthdaysIn(school, org, week()).length,
        wechat_no_bind_count: students.filter(isUnreached).length,
      },
      show_leads_block: arranges(staff),
      leads: ownLeadCounts(school, caller),
    };
  }),
};
