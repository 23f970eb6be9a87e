/*
 * Joins an order that was sold without a student to one, and separates them again. Two routes help
 * to choose, by listing students who fit and their open cards of a given type. bind_student then
 * takes the chosen ids, looks the records up within the org and prepares the items before
 * bindOrder does the booking; the cancel route hands the order to unbindOrder.
 */
import type * as Api from '../../src/orders/StudentOrderApi/paidFirst';
import { actOf } from '../books/act';
import { openCards } from '../books/cards';
import { orderOf } from '../books/find';
import { bindOrder, unbindOrder } from '../books/payFirst';
import { studentCard } from '../cards/studentCards';
import { find, heldBy } from '../common/find';
import { answer, offer, Refusal, type Routes } from '../common/routes';
import { studentRow } from '../common/studentRow';
import { hasRoom } from '../timetable/figures';
import { dated } from './receiptOrder';

export const paidFirstRoutes: Routes = {
  'GET /student_orders/v2/related_student': offer<typeof Api.studentOrderRelatedStudent>(
    (school, { student_name, mobile }, { org }) => {
      // Without a number to search for, nobody counts as having the same one.
      const hasMobile = ({ mobiles = [] }: { mobiles?: { mobile: string }[] }) =>
        !!mobile && mobiles.some((one) => one.mobile === mobile);
      // Either the name or the number is enough to be listed, and is_same_mobile tells which
      // students fit by number.
      return {
        list: school.students
          .filter(heldBy(school, org))
          .filter((one) => one.name === student_name || hasMobile(one))
          .map((one) => ({
            id: one.id,
            student: studentRow(school, org, one),
            is_same_mobile: hasMobile(one),
          })),
      };
    },
  ),
  'GET /student_cards/related_cards': answer<typeof Api.requestStudentCardsRelatedCards>(
    (school, { student_id, card_type_id }, { org }) => {
      const student = find(school, org, 'students', student_id);
      const same = openCards(school, student).filter(
        ({ org_id, card_type }) => org_id === org.id && card_type.id === card_type_id,
      );
      return { card_dicts: same.map((card) => studentCard(school, card)) };
    },
  ),
  'POST /student_orders/bind_student.json': answer<typeof Api.requestStudentOrderBindStudent>(
    (school, { student_order_id, student_id, student_card_id }, { org, staff }) => {
      const order = orderOf(school, org, student_order_id);
      const student = find(school, org, 'students', student_id);
      const card = student_card_id ? find(school, org, 'cards', student_card_id) : undefined;
      // Only the first item can go on the chosen card; the others are merely dated.
      const [first, ...more] = order.cards;
      if (!first) throw new Refusal('请先填写报名信息');
      // Both are compared as records, so the card must belong to this very student and be of the
      // type that was bought.
      if (card && (card.student !== student || card.card_type !== first.card_type)) {
        throw new Refusal('此课卡不能续费');
      }
      // A type already set on the item wins over the one derived from the card.
      const { achievement_type = card ? 'renew' : 'reg' } = first;
      const classes = first.classes?.filter((of) => hasRoom(of)); // one may have filled up since
      // Validity runs from the binding, not from the sale: an item with 90 valid days expires 90
      // days from now, whatever date it had.
      const cards = [{ ...first, card, achievement_type, classes }, ...more].map(dated);
      bindOrder(school, order, student, { ...order, cards }, actOf(staff));
    },
  ),
  'POST /student_orders/bind_student_and_order_info/cancel.json': answer<
    typeof Api.requestCancelStudentOrderBindStudent
  >((school, { student_order_id }, { org, staff }) => {
    unbindOrder(school, orderOf(school, org, student_order_id), actOf(staff));
  }),
};
