/*
 * Keeps an org's requests for payment, which named students or anybody may pay, and tells staff
 * how far they have come. A request lies in school.receiptOrders with its own cards, goods, price
 * and credits; what payers did is worked out from payersOf at each reading, not stored here. List
 * and detail share progressOf and itemsOf, so they agree on the figures. Routes that change a
 * request get it through wholeRequest first, while detail also shows one that isn't wholly the
 * org's, as read-only.
 */
import { pull, sumBy } from 'es-toolkit';
import { boughtLines } from '../../src/orders/records/orderLines';
import type * as Api from '../../src/settlement/ReceiptOrderApi';
import { actOf } from '../books/act';
import { check } from '../books/enrol';
import { paidOf, totalOf } from '../books/order';
import { keptAttachments } from '../common/attachments';
import { areAllTheirs, checkWhole, find, heldBy } from '../common/find';
import { nextId, page } from '../common/lists';
import { isSeen } from '../common/parts';
import { answer, type Routes, type Sending } from '../common/routes';
import { namedOf } from '../common/studentRow';
import { inWords } from '../resources/fields';
import type { Org, School } from '../School';
import { toldIn } from './orderForm';
import { creditsIn } from './orderHeader';
import { creditsOf } from './orderNotes';
import { closeRequest, payersOf, type ReceiptOrderRecord } from './receiptOrder';
import { cardItem, sundriesOf } from './studentOrders';
import { wishFrom } from './wishFrom';

/**
 * The money counts just those orders that pass isSeen for the org, while paid_count takes the
 * delivered orders of all payers. If three are named and one has paid 152000, this gives 1 of 3
 * and 152000; without targets the number expected is 0.
 */
function progressOf(school: School, org: Org, request: ReceiptOrderRecord) {
  const payers = payersOf(school, request);
  return {
    total_amount: totalOf(request),
    total_paid_amount: sumBy(payers, ({ order }) =>
      order && isSeen(org, order) ? paidOf(order) : 0,
    ),
    paid_count: payers.filter(({ order }) => order?.delivered).length,
    should_paid_count: request.targets ? payers.length : 0,
    create_time: request.time,
  };
}

/** What each payer gets. Whether that is new business or a renewal isn't known before. */
const itemsOf = (request: ReceiptOrderRecord) =>
  request.cards.map((item) => ({ ...cardItem(request, item), achievement_type: undefined }));

const rowOf = (school: School, org: Org, request: ReceiptOrderRecord) => ({
  id: request.id,
  item_descs: boughtLines({ card_items: itemsOf(request), sundry_items: sundriesOf(request) }),
  ...progressOf(school, org, request),
});

/** One that asks nobody whom others look after. */
function wholeRequest(school: School, org: Org, id: number) {
  // The result of checkWhole isn't used, so it can refuse only by throwing, and that happens
  // before a caller has changed anything.
  const request = find(school, org, 'receiptOrders', id);
  checkWhole(org, [request]);
  return request;
}

type Id = { receipt_order_id: number };

export const receiptOrderRoutes: Routes = {
  'GET /receipt_order/list': answer<typeof Api.getReceiptOrderList>((school, params, { org }) => {
    // Creation pushes at the end, so the reversed list has the newest first.
    const own = school.receiptOrders.filter(heldBy(school, org)).toReversed();
    // Asked for by id, the list isn't paged, and an id that isn't there gives an empty list
    // instead of an error, as after a deletion.
    const asked =
      'id_filter' in params ? own.filter(({ id }) => id === params.id_filter) : page(own, params);
    return { list: asked.map((one) => rowOf(school, org, one)) };
  }),
  'GET /receipt_order/detail': answer<Sending<Id, typeof Api.getReceiptOrderDetail>>(
    (school, { receipt_order_id }, { org }) => {
      // Not wholeRequest, which would refuse a request that the org may read but not change.
      const request = find(school, org, 'receiptOrders', receipt_order_id);
      const { id, by, closed, note, attachments, fields } = request;
      // Whoever may just read gets an empty menu below; a closed request can still be deleted but
      // not closed again.
      const read_only = !areAllTheirs(org, [request]);
      return {
        ...progressOf(school, org, request),
        ...creditsIn(request),
        status: closed && 'closed',
        read_only,
        top_menu: read_only ? [] : closed ? ['delete'] : ['close', 'delete'],
        create_staff: by && { name: by.name },
        card_items: itemsOf(request).map((item) => ({ item })),
        sundry_items: sundriesOf(request),
        note,
        attachments,
        fields: fields.map((one) => ({ ...inWords(one), required_changeable: true })),
        student_list: payersOf(school, request).map(({ student, order }) => ({
          student: namedOf(student),
          student_order_id: order && isSeen(org, order) ? order.id : undefined,
          status: order?.delivered ? 'paid' : undefined,
        })),
        shareWXMini: {
          userName: 'gh_tovrel',
          path: `pages/receipt_order/receipt_order?receipt_order_id=${id}`,
          title: `${org.name}向您发起收款`,
        },
      };
    },
  ),
  'POST /receipt_order/create.json': answer<typeof Api.requestReceiptOrderCreate>(
    (school, { fields = [], target_student_ids: ids, ...sent }, { org, staff }) => {
      const { card_items, sundry_items } = sent;
      // Everything that could be refused comes before the id is given and the request is pushed,
      // so a failure on the way leaves no request behind.
      const wish = wishFrom(school, org, undefined, { card_items, sundry_items });
      check(wish);
      // An empty list counts like a missing one: targets stays undefined and anybody may pay.
      const targets = ids?.length ? ids.map((id) => find(school, org, 'students', id)) : undefined;
      const told = toldIn(school, org, sent);
      const id = nextId(school, 'receiptOrders');
      // The three spreads come first, so nothing in them can replace the id, the org or the lists
      // that start empty.
      school.receiptOrders.push({
        ...wish,
        ...actOf(staff),
        ...told,
        id,
        org_id: org.id,
        fields,
        targets,
        moved_in: [],
        payments: [],
        stock: [],
        versions: [],
      });
      return { receipt_order_id: id };
    },
  ),
  'POST /receipt_order/closed.json': answer<Sending<Id, typeof Api.requestReceiptOrderClose>>(
    (school, { receipt_order_id }, { org, staff }) =>
      closeRequest(school, wholeRequest(school, org, receipt_order_id), actOf(staff)),
  ),
  'POST /receipt_order/deleted.json': answer<Sending<Id, typeof Api.requestReceiptOrderDelete>>(
    (school, { receipt_order_id }, { org, staff }) => {
      const request = wholeRequest(school, org, receipt_order_id);
      // Closed before it is taken out, so that a payment somebody has begun ends as it does with
      // closing alone; once out of the list, the request can't be found by id any more.
      closeRequest(school, request, actOf(staff));
      // Removes it from the array in place, so all who hold school.receiptOrders see it gone.
      pull(school.receiptOrders, [request]);
    },
  ),
  'POST /receipt_order/change_note.json': answer<typeof Api.requestReceiptOrderChangeNote>(
    (school, { receipt_order_id, note, attachments }, { org }) => {
      const request = wholeRequest(school, org, receipt_order_id);
      // Both are replaced at each call, so a note that isn't sent is cleared.
      Object.assign(request, { note, attachments: keptAttachments(attachments) });
    },
  ),
  'POST /receipt_order/change_achievements_or_commissions.json': answer<
    typeof Api.requestReceiptOrderChangeAchievementsOrCommissions
  >((school, { receipt_order_id, ...sent }, { org }) => {
    const request = wholeRequest(school, org, receipt_order_id);
    const { achievement, commissions } = creditsOf(school, org, sent, request);
    // One call changes one of the two: if an achievement is sent, the commissions stay as they
    // were, and the other way round.
    Object.assign(request, 'achievement' in sent ? { achievement } : { commissions });
  }),
  'POST /receipt_order/change_fields.json': answer<typeof Api.requestReceiptOrderChangeFileds>(
    (school, { receipt_order_id, fields }, { org }) => {
      // The list sent takes the place of the whole old one; nothing is merged.
      wholeRequest(school, org, receipt_order_id).fields = fields;
    },
  ),
};
