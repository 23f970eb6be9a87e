/*
 * Puts random changes through the books and checks the balance after each. `chaos` builds the
 * changes from a seed and hands out one at a time; the test runs it against the school that they
 * all share. A `Refusal` is a fair outcome as long as the lists that `size` measures have not
 * grown, while any other error fails the run. The clock is faked, and one of the changes moves it
 * on.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { emptyBooks } from '../../test/emptyBooks';
import { expectBalance } from '../../test/expectBalance';
import { Refusal } from '../common/routes';
import type { CardRecord, LessonRecord, School } from '../School';
import { randomFrom } from '../sample/random';
import { signIn } from '../timetable/signsBooks';
import { actOf } from './act';
import type { CardItem, Enrolment, Way } from './Books';
import { cancelOrder, paybacksOf } from './cancel';
import { leftOf, purchasesOf, take, tuitionOf, undo, worth } from './card';
import { changeOrder } from './change';
import { closeDays } from './closeDays';
import { changeEnd, changeStart } from './days';
import { pay, placeOrder } from './enrol';
import { abandon, handOut, moveGoods, takeBack } from './goods';
import { adjust, deduct, give, reopen, terminate } from './handling';
import { balanceOf, payOut, waysBack } from './money';
import { moveCampus, moveInto } from './move';
import { dueOf, receivedOf, waitingOf } from './order';
import { addPoints } from './points';
import { cancelRefund, refund } from './refund';

afterEach(() => {
  // Otherwise the faked date would stay for whatever runs next in this file.
  vi.useRealTimers();
});

/**
 * In milliseconds, as `Date.now()` counts.
 */
const DAY = 86_400_000;

/** Everything that the school can do, with whatever comes along. */
function chaos(school: School, seed: number) {
  const { between, chance, ...random } = randomFrom(seed);
  // An empty list ends the change as a refusal, which the test accepts. Early steps often meet
  // one, as there are no cards, orders or refunds to pick from yet.
  const pick = <Item>(list: Item[]) => {
    if (!list.length) throw new Refusal('Nothing there yet');
    return random.pick(list);
  };
  // Few students, so that the changes pile up on the same cards, orders and wallets.
  const students = school.students.slice(0, 4);
  const campuses = school.orgs.filter(({ id }) => id === 3 || id === 4);
  // Counts from the faked now, and also reaches back, so that dates already past come up, too.
  const day = () => new Date(Date.now() + between(-5, 40) * DAY).toISOString().slice(0, 10);
  // In hundredths: 250 becomes 2.5.
  const count = () => between(0, 1200) / 100;
  const act = () => actOf(pick(school.staff));
  const ways = (org_id: number) => pick(waysBack(school, org_id));
  const openCards = () => school.cards.filter(({ status }) => status === 'in_progress');

  // A card by days gets whole days and a start, but no expiry of its own; another gets a count in
  // hundredths, and perhaps an expiry.
  const cardItem = (org_id: number): CardItem => {
    const card_type = pick(school.cardTypes.filter((one) => one.org_id === org_id));
    const isDays = card_type.category === 'duration';
    return {
      card_type,
      count: isDays ? between(1, 30) : between(100, 3000) / 100,
      free_count: chance(0.4) ? between(1, 5) : undefined,
      used_count: !isDays && chance(0.1) ? 0.5 : undefined,
      origin_amount: between(0, 500_000),
      discount: chance(0.3) ? { type: 'percent', value: between(1, 100) } : undefined,
      start_date: isDays ? day() : undefined,
      expire_date: !isDays && chance(0.4) ? day() : undefined,
    };
  };
  // The offset is drawn without a look at the points that the student has: whether it can stand is
  // for the called code to decide.
  const wish = (org_id: number): Enrolment => ({
    cards: Array.from({ length: between(0, 2) }, () => cardItem(org_id)),
    sundries: chance(0.4)
      ? {
          items: [{ instance: pick(school.sundries), count: between(1, 4) }],
          origin_amount: between(0, 20_000),
        }
      : undefined,
    offset: chance(0.2) ? { points: between(1, 50), amount: between(1, 5_000) } : undefined,
  });
  const part = (card: CardRecord) => {
    const purchase = pick(purchasesOf(card));
    const all = leftOf(purchase);
    // Either all that is left or whole units of it. With 2.5 left, a drawn 1.9 gives 1 and a drawn
    // 7.8 gives 2.5.
    const some = chance(0.4) ? all : Math.min(all, Math.floor(count()));
    // Mostly what the units are worth, but sometimes any sum up to the tuition, as a refund may be
    // agreed freely.
    const amount = chance(0.3) ? between(0, tuitionOf(purchase)) : worth(purchase, some);
    return { purchase, count: some, amount };
  };

  // Each is a function, so that it picks from the books as they are when it runs. Its source text
  // also serves as its name in the test, so no two should read the same.
  const changes: (() => unknown)[] = [
    () => {
      const student = pick(students);
      placeOrder(school, student.org_id, student, wish(student.org_id), act());
    },
    () => {
      const student = pick(students);
      const recharge = { cards: [], recharge: between(1, 100_000) };
      const order = placeOrder(school, student.org_id, student, recharge, act());
      pay(school, order, { amount: recharge.recharge, way: pick(['self', 'scan']) }, act());
    },
    () => {
      const order = pick(school.orders);
      const from_wallet = chance(0.4) ? between(0, balanceOf(school, order.student)) : 0;
      // May fall below zero: with 300 due and 500 from the wallet it is -200.
      const amount = chance(0.5) ? dueOf(order) - from_wallet : between(0, dueOf(order));
      pay(school, order, { amount, from_wallet, way: pick(['self', 'scan']) }, act());
    },
    () => {
      const order = pick(school.orders);
      changeOrder(school, order, wish(order.org_id), act());
    },
    () => {
      const order = pick(school.orders);
      // A payment that is not drawn here gets no way back in the map.
      const chosen = paybacksOf(order).flatMap(({ payment }): [typeof payment, Way][] =>
        payment.amount > 0 && chance(0.7) ? [[payment, ways(order.org_id)]] : [],
      );
      // Offers back only goods that were received on this order, and about half of those.
      const returned = school.sundries
        .map((instance) => ({ instance, count: receivedOf(order, instance) }))
        .filter((one) => one.count && chance(0.5));
      cancelOrder(school, order, { ways: new Map(chosen), returned }, act());
    },
    () => take(pick(openCards()), count(), { type: 'sign', cause: pick(school.lessons) }, act()),
    () => {
      const card = pick(openCards());
      // Takes the student from the card, so that the two belong together; the lesson can be any.
      signIn(school, pick(school.lessons), { student: card.student, card }, 1, act());
    },
    () => {
      const card = pick(openCards());
      // A card without a sign entry leaves nothing to pick, which counts as a refusal.
      const { cause } = pick(card.entries.filter(({ type }) => type === 'sign'));
      undo(card, cause as LessonRecord, act());
    },
    () => deduct(school, pick(openCards()), count(), act()),
    () => undo(pick(openCards()), pick(school.deductions), act()),
    () => give(school, pick(openCards()), { count: between(1, 5), expire_date: day() }, act()),
    () => adjust(pick(school.purchases), between(-5, 5), act()),
    () => changeEnd(pick(school.purchases), chance(0.5) ? day() : undefined, act()),
    () => {
      const own = school.purchases.filter((one) => one.card.card_type.category === 'duration');
      changeStart(school, pick(own), chance(0.1) ? '1990-01-01' : day(), act());
    },
    () => {
      const card = pick(openCards());
      refund(school, part(card), ways(card.org_id), act());
    },
    () => cancelRefund(school, pick(school.refunds), act()),
    () => {
      const card = pick(openCards());
      // Drawn apart from the card, so the value may go to another student than the card's.
      const student = pick(students);
      const { org_id } = student;
      const way = chance(0.8) ? ways(org_id) : undefined;
      moveInto(school, { org_id, student, way }, wish(org_id), [part(card)], act());
    },
    () => chance(0.2) && moveCampus(school, pick(students), pick(campuses), act()),
    () => chance(0.3) && terminate(pick(openCards()), act()),
    () => reopen(pick(school.cards.filter(({ status }) => status === 'terminated')), act()),
    () => {
      const student = pick(students);
      // Up to 100 more than the balance, so that overdrawing is tried as well.
      const amount = between(1, balanceOf(school, student) + 100);
      payOut(school, student, amount, pick(school.accounts), act());
    },
    () => {
      const order = pick(school.orders);
      // Up to what still waits, so that an order is also handed out bit by bit.
      const items = waitingOf(order).map((one) => ({ ...one, count: between(0, one.count) }));
      handOut(school, order, items, act());
    },
    () => {
      const order = pick(school.orders);
      takeBack(school, order, [{ instance: pick(school.sundries), count: 1 }], act());
    },
    () => {
      const items = [{ instance: pick(school.sundries), count: between(1, 20) }];
      const money = { way: 'self' as const, amount: -between(1, 9_000) };
      moveGoods(school, { ...act(), org_id: 3, type: 'purchase_in', items, money });
    },
    () => abandon(school, pick(school.stock), act()),
    () => addPoints(school, { ...act(), student: pick(students), point: between(-20, 60) }),
    () => {
      // The clock never goes back. The days are closed right after it has moved.
      vi.setSystemTime(Date.now() + between(0, 3) * DAY);
      closeDays(school);
    },
  ];
  // Hands the change out without running it, so that the test can measure the books first.
  return () => pick(changes);
}

/** Grows with anything that is written. */
const size = ({ cards, orders, payments, refunds, stock, points, deductions }: School) => {
  const entries = cards.flatMap((card) => card.entries);
  const versions = orders.flatMap((order) => order.versions);
  const lists = [entries, orders, versions, payments, refunds, stock, points, deductions];
  return lists.map(({ length }) => length);
};

test.each([1, 2, 3])('a thousand changes lose and create nothing (%i)', (seed) => {
  // Fakes the date alone; timers run as usual.
  vi.useFakeTimers({ toFake: ['Date'] });
  const school = emptyBooks();
  const next = chaos(school, seed);
  const done = new Map<string, number>();
  for (let step = 0; step < 1000; step++) {
    const change = next();
    // Has to be taken before the change runs, as the lists are the same ones that it writes to.
    const before = size(school);
    try {
      change();
      done.set(`${change}`, (done.get(`${change}`) ?? 0) + 1);
    } catch (error) {
      // Tells the step and the source of the change, and keeps the first error as its cause.
      if (!(error instanceof Refusal)) throw new Error(`step ${step}: ${change}`, { cause: error });
      // A change has to refuse before it writes: an order added and then refused would turn 5
      // orders into 6 and fail here.
      expect(size(school), `refused: ${error.message} ${change}`).toEqual(before);
    }
    try {
      // Runs after refusals, too, so that the first step to upset the balance is the one named.
      expectBalance(school);
    } catch (error) {
      throw new Error(`after step ${step}: ${change}`, { cause: error });
    }
  }
  // Keeps the test from passing because nearly everything was refused: at least 21 different
  // changes must have gone through.
  expect(done.size).toBeGreaterThan(20);
});
