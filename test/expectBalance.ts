/*
 * Checks the books of a school directly on its records, without asking any page. The first
 * function sorts the money into named positions, and the second demands that they balance, then
 * goes through cards, purchases, orders, students, payments and stock. Neither changes the school,
 * so the check can be repeated after any step of a test.
 */
import { sum, sumBy } from 'es-toolkit';
import { expect } from 'vitest';
import { daysGone, entriesOf, left, leftOf, purchasesOf, tuitionOf } from '../school/books/card';
import { earnedOf, earnings } from '../school/books/figures';
import { stockOf } from '../school/books/goods';
import { balanceOf } from '../school/books/money';
import { dueOf, movedInOf, paidOf, receivedOf, sharesOf, waitingOf } from '../school/books/order';
import { pointsOf } from '../school/books/points';
import { amountOf, countOf, exact } from '../school/books/sums';
import type { School } from '../school/School';

/** Where the money of a school is. What came in from students is all there, under one name or another. */
export function positionOf(school: School) {
  const live = school.orders.filter(({ cancelled }) => !cancelled);
  const delivered = live.filter((order) => order.delivered);
  const gone = school.deletedStudents.map(({ student }) => student); // with their wallets
  const types = ['income', 'expense', 'stock', 'migrate'];
  // A payment from a wallet only moves money that came in before, so counting it as cash would
  // count that money twice.
  const own = school.payments.filter(({ way, type }) => way !== 'wallet' && !types.includes(type));
  // An order that isn't cancelled is either delivered, and then counts in goods and arrears, or
  // not, and then counts as prepaid. For goods, the shares of the cards at the front and the last
  // share are cut off: with 2 cards and 5 shares, places 2 and 3 remain.
  return {
    cash: amountOf(own),
    wallets: sumBy([...school.students, ...gone], (student) => balanceOf(school, student)),
    tuition: sumBy(school.purchases, tuitionOf),
    earned: sum(Object.values(earnedOf(school.cards))),
    goods: sumBy(delivered, (order) => sum(sharesOf(order).slice(order.cards.length, -1))),
    arrears: sumBy(delivered, dueOf),
    prepaid: sumBy(
      live.filter((order) => !order.delivered),
      (order) => paidOf(order) + movedInOf(order),
    ),
  };
}

/** Whatever happens, this holds. */
export function expectBalance(school: School) {
  const { cash, arrears, wallets, tuition, earned, goods, prepaid } = positionOf(school);
  // Arrears stand beside cash because delivery gives the full tuition at once: for 1000 of tuition
  // with 700 paid, 700 + 300 equals 1000.
  expect(cash + arrears, 'money').toBe(wallets + tuition + earned + goods + prepaid);

  for (const card of school.cards) {
    const purchases = purchasesOf(card);
    // Entries without a purchase are uses that nothing has paid for yet, so their sum is zero or
    // negative.
    const debts = countOf(card.entries.filter(({ purchase }) => !purchase));
    const rest = exact(sumBy(purchases, leftOf));
    expect(exact(rest + debts), 'left on a card').toBe(left(card));
    expect(debts, 'debts').toBeLessThanOrEqual(0);
    // The product of && is 0 as soon as one side is: a debt has to be settled from a purchase
    // while that has something left.
    expect(debts && rest, 'debts beside something left').toBe(0);
    if (card.status === 'terminated') expect(rest, 'left on a closed card').toBe(0);
    const days = purchases.flatMap(daysGone);
    expect(days.length, 'days paid for twice').toBe(new Set(days).size);
    // Single entries may have either sign, but what is booked at one moment must not take back
    // more than it earns: -50 and 20 together give 30 earned.
    for (const [time, entries] of Map.groupBy(earnings([card]), (one) => one.time)) {
      expect(-amountOf(entries), `earned at ${time}`).toBeGreaterThanOrEqual(0);
    }
  }
  for (const purchase of school.purchases) {
    expect(leftOf(purchase), 'left').toBeGreaterThanOrEqual(0);
    expect(tuitionOf(purchase), 'tuition').toBeGreaterThanOrEqual(0);
    if (!leftOf(purchase)) expect(tuitionOf(purchase), 'tuition without a count').toBe(0);
    for (const { amount, count } of entriesOf(purchase)) {
      // Amounts are whole numbers, and counts carry no stray fractions. A count of -0 is expected
      // as 0, since toEqual tells them apart.
      expect([amount, exact(count)]).toEqual([Math.round(amount), count || 0]);
    }
  }
  for (const order of school.orders) {
    expect(dueOf(order), 'due').toBeGreaterThanOrEqual(0);
    for (const { count } of waitingOf(order)) expect(count, 'waiting').toBeGreaterThan(0);
    if (!order.cancelled || !order.moved_in.length) continue;
    for (const { purchase } of order.cards) {
      // What was bought, given and cancelled must net to zero or less: 10 bought, 2 free and 12
      // taken back give 0. A card without a purchase has nothing to take back.
      const kept = purchase ? countOf(entriesOf(purchase, 'buy', 'free', 'cancel')) : 0;
      expect(kept, 'used, and moved back').toBeLessThanOrEqual(0);
    }
  }
  for (const student of school.students) {
    expect(balanceOf(school, student), 'wallet').toBeGreaterThanOrEqual(0);
    expect(pointsOf(school, student), 'points').toBeGreaterThanOrEqual(0);
  }
  for (const { way, undoes, replaces } of school.payments) {
    const isStruck = undoes || replaces; // what came online went through others' books, too
    if (isStruck) expect(['self', 'wallet'], 'a payment struck').toContain(way);
  }
  for (const { payment, items } of school.stock) {
    const { amount = 0 } = payment ?? {};
    // The sign of the count gives the direction: 10 items coming in for -500 and 3 going out for
    // 500 both give a price of 500. Without a payment the price is 0.
    const price = countOf(items) > 0 ? -amount : amount;
    expect(price, 'goods that come cost money, others bring it').toBeGreaterThanOrEqual(0);
  }
  // Abandoned stock counts as 0, so payments made for it must cancel out among those of type
  // stock.
  const paid = school.stock.map(({ payment, abandoned }) => (abandoned ? 0 : payment?.amount));
  const forGoods = school.payments.filter(({ type }) => type === 'stock');
  expect(amountOf(forGoods), 'paid for goods').toBe(sumBy(paid, (amount = 0) => amount));
  for (const instance of school.sundries) {
    const out = sumBy(school.orders, (order) => receivedOf(order, instance));
    // Goods handed out with orders are already in the sum above; leaving out their stock records
    // avoids subtracting them twice. With 20 brought in and 3 received on orders, 17 remain.
    const other = school.stock.filter(({ order, abandoned }) => !order && !abandoned);
    const items = other.flatMap(({ items }) => items.filter((one) => one.instance === instance));
    expect(stockOf(school, instance), 'stock').toBe(countOf(items) - out);
  }
}
