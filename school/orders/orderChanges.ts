/*
 * Corrects details of orders that exist already and lists the stock records that belong to one. A
 * purchase's achievement type is simply overwritten, whereas another account for a payment is
 * booked through `rebook`, since money is concerned. The stock records leave out abandoned ones
 * and come in reverse, the last one first.
 */
import type * as Api from '../../src/orders/StudentOrderApi/detail';
import { actOf } from '../books/act';
import { itemOf, orderOf } from '../books/find';
import { STOCK_TYPES } from '../books/goods';
import { checkAccount, rebook, snOf } from '../books/money';
import { find } from '../common/find';
import { answer, Refusal, type Routes } from '../common/routes';

export const orderChangeRoutes: Routes = {
  'POST /student_orders/v2/update_achievement_type.json': answer<
    typeof Api.studentOrderChangeAchievementType
  >((school, { student_order_item_id, achievement_type }, { org }) => {
    // The number may belong to something in the order that is not a card. Then there is no `item`,
    // and the change is refused.
    const { item } = itemOf(school, org, student_order_item_id);
    if (!item) throw new Refusal('杂费没有业绩类型');
    item.achievement_type = achievement_type;
  }),
  'POST /finance/payment/change_account.json': answer<typeof Api.studentOrderChangeAccount>(
    (school, { payment_id, account_name }, { org, staff }) => {
      const payment = find(school, org, 'payments', payment_id);
      const account = school.accounts.find(
        (one) => one.org_id === org.id && one.name === account_name,
      );
      if (payment.type !== 'order' || payment.way !== 'self' || payment.undoes)
        throw new Refusal('此流水不能修改收款账户');
      if (!account) throw new Refusal('请选择自有账户');
      // Choosing the same account again ends here without an error, so the books get no correction
      // that changes nothing.
      if (account === payment.account) return;
      // Asked after the comparison, so it concerns just an account the payment would really move
      // to.
      checkAccount(account);
      // It is to be found on the other account again.
      const right = { account, client_sn: snOf(payment), reconciled: undefined };
      // The payment keeps its serial number on the new account, but its `reconciled` mark is
      // cleared. The correction is put down to whoever makes it.
      rebook(school, payment, right, actOf(staff));
    },
  ),
  'GET /student_orders/related_stock_record': answer<typeof Api.studentOrderRelatedStockRecord>(
    (school, { student_order_id }, { org }) => ({
      data: orderOf(school, org, student_order_id)
        .stock.filter(({ abandoned }) => !abandoned)
        .map(({ id, type, time, by, items }) => ({
          stock_record: {
            id,
            type_desc: STOCK_TYPES[type],
            op_user: by && { name: by.name },
            create_time: time,
          },
          stock_record_items: items.map(({ instance }) => ({
            sundry_title: instance.title,
            sundry_specs: instance.specs,
          })),
        }))
        .toReversed(),
    }),
  ),
};
