/*
 * Runs the renewal routes against a sample school and checks both the answers and the records
 * behind them. The tests share one helper that logs in and picks the newest plan; they then change
 * records directly, send requests, or move the clock. Since the records are the very objects the
 * routes work on, a change on either side shows on the other. Logging in as somebody else changes
 * who asks from then on, also for request helpers made earlier.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { DueCard } from '../../src/students/StudentApi/cards';
import { askSchool } from '../../test/askSchool';
import { actOf } from '../books/act';
import { cancelOrder } from '../books/cancel';
import { pay, placeOrder } from '../books/enrol';
import { spendSms } from '../finance/sms';
import type { CardRecord } from '../School';

afterEach(() => {
  vi.useRealTimers();
});

/**
 * Logs in as user 1 at org 3. The list of items is fixed at this moment, but its elements are live
 * records, so a later status or follower can be read from them. `page` asks for the waiting ones
 * unless its params say otherwise.
 */
function principal() {
  const school = askSchool();
  school.logIn(1, 3);
  const plan = school.records.renewPlans.at(-1)!;
  const items = school.records.renewItems.filter((one) => one.plan === plan && !one.deleted);
  const page = (params = {}) =>
    school.get('/renew_plan/items', {
      status: 'waiting',
      cpp: 100,
      renew_plan_id: plan.id,
      ...params,
    });
  return { ...school, school, plan, items, page };
}

const DUE = '/student_cards/v3/to_renew';
const ALL = { pn: 0, cpp: 1000 };
const idsOf = (rows: { id: number }[]) => rows.map(({ id }) => id);

test('a card counts as due once there is less on it than the school has set', async () => {
  const { get, post, records } = principal();
  const card = records.cards.find(
    ({ org_id, card_type, entries }) =>
      org_id === 3 && card_type.category === 'class_hour' && entries.length,
  )!;
  // A single entry of 5 without a purchase makes what is left on the card known exactly, whatever
  // the sample held.
  card.entries = [{ ...card.entries[0], count: 5, purchase: undefined }];
  const due = async () => idsOf((await get(DUE, ALL)).student_cards);
  expect(await due()).not.toContain(card.id);
  const edit = (params: object) => post('/org/renew_notify_settings/edit.json', params);
  // The comparison is strict: with 5 left, a threshold of 5 doesn't make the card due, and 6 does.
  await edit({ remain_threshold: 5 });
  expect(await due()).not.toContain(card.id);
  await edit({ remain_threshold: 6 });
  expect(await due()).toContain(card.id);
  // 0 lies below the allowed range. The settings read next still have the 6, so the refused
  // request changed nothing.
  expect(await edit({ remain_threshold: 0 })).toMatchObject({ status: 422 });
  expect(await get('/org/renew_notify_settings')).toMatchObject({
    remain_threshold: 6,
    expire_threshold: 30, // what wasn't sent stays
  });
});

test('the list of due cards can be narrowed to the classes of a teacher', async () => {
  const { get, records } = principal();
  const { student_cards: all } = await get(DUE, ALL);
  // Takes a class with at least one due card, so that the teacher's list can't be empty. Members
  // without a card count as id 0.
  const of = records.classes.find(({ members }) =>
    members.some((one) => idsOf(all).includes(one.card?.id ?? 0)),
  )!;
  const [teacher] = of.teachers;
  const { student_cards: own } = await get(DUE, { ...ALL, teacher_ids: `${teacher.id}` });
  expect(own.length).toBeGreaterThan(0);
  expect(own.length).toBeLessThan(all.length);
  // The two filters must both hold: a class this teacher doesn't teach leaves nothing of her list.
  const { student_cards: both } = await get(DUE, {
    ...ALL,
    teacher_ids: `${teacher.id}`,
    class_ids: `${records.classes.find((one) => !one.teachers.includes(teacher))!.id}`,
  });
  expect(both).toEqual([]);
});

test('whoever buys more for a card has renewed it, once somebody confirms that, until it is cancelled', async () => {
  const { get, post, records, plan, items, page } = principal();
  const before = await page();
  const listOf = async () =>
    (await get('/renew_plan/need_confirm_list', { ...ALL, renew_plan_id: plan.id })).list;
  const known = await listOf();
  // An item already waiting to be confirmed wouldn't make the list longer, so those are passed
  // over.
  const item = items.find(
    (one) =>
      one.status === 'waiting' &&
      one.card.card_type.category === 'class_hour' &&
      !known.some((row: { renew_plan_item: { id: number } }) => row.renew_plan_item.id === one.id),
  )!;
  const { card } = item;
  const wish = { card_type: card.card_type, card, count: 20, origin_amount: 100_000 };
  // The order names the card itself, which is how the purchase is later matched to the item.
  const order = placeOrder(records, 3, card.student, { cards: [wish] }, actOf());
  expect(await listOf()).toHaveLength(known.length); // nobody has paid yet
  pay(records, order, { amount: 100_000, account: records.accounts[0] }, actOf());
  // Being paid makes the order count as a renewal, yet the item stays waiting until somebody
  // confirms it.
  expect(await listOf()).toHaveLength(known.length + 1);
  expect((await page()).view_configs.renew_plan_should_success_cards_info).toContain(
    `${known.length + 1}张`,
  );

  // Confirms the ones known before along with the new one, hence the `known.length + 1` that moves
  // from waiting to success.
  await post('/renew_plan/item/confirm_all.json', { renew_plan_id: plan.id });
  const after = await page();
  expect(after.renew_success_count).toBe(before.renew_success_count + known.length + 1);
  expect(after.waiting_renew_count).toBe(before.waiting_renew_count - known.length - 1);
  expect(after.view_configs.renew_plan_should_success_cards_info).toBe('');

  // The stored status stays at success, but it rested on the purchase, so the item reads as
  // waiting again. The other confirmed ones keep their success.
  cancelOrder(records, order, {}, actOf());
  expect((await page()).renew_success_count).toBe(after.renew_success_count - 1);
});

test('a card is in a plan once, also when it is added again or put back', async () => {
  const { post, plan, items, page } = principal();
  const [{ id: renew_plan_item_id, card }] = items;
  const { total_renew_count: total } = await page();
  const add = () =>
    post('/renew_plan/item/add.json', { renew_plan_id: plan.id, student_card_ids: [card.id] });
  // The card is already in the plan, so adding it finds the old item and makes no second one.
  await add();
  expect((await page()).total_renew_count).toBe(total);
  await post('/renew_plan/item/update.json', { renew_plan_item_id, deleted: true });
  expect((await page()).total_renew_count).toBe(total - 1);
  // The item is failed while it is out of the plan, so that adding it has two things to undo: the
  // removal and the failure.
  await post('/renew_plan/item/update.json', { renew_plan_item_id, status: 'fail' });
  await add();
  expect((await page()).total_renew_count).toBe(total);
  expect(items[0].status).toBe('waiting');
});

test('cards that leave a list while somebody reads on make it leave out none', async () => {
  const { post, page } = principal();
  const idOf = (row: { renew_plan_item: { id: number } }) => row.renew_plan_item.id;
  const all = (await page()).items.map(idOf);
  const first = await page({ cpp: 5 });
  // Three of the five rows just read leave the waiting list. Counting on from place 5 would now
  // start at `all[8]` and leave out 5 to 7; the cursor has to go on right after the last row read.
  for (const renew_plan_item_id of all.slice(2, 5)) {
    await post('/renew_plan/item/update.json', { renew_plan_item_id, status: 'fail' });
  }
  const next = await page({ cpp: 5, next_cursor: first.next_cursor });
  expect(next.items.map(idOf)).toEqual(all.slice(5, 10));
});

test('a teacher follows up her own cards, and plans nothing', async () => {
  const { school, post, records, items, plan, page } = principal();
  const teacher = records.staff.find(({ org_id, user_id }) => org_id === 3 && user_id === 2)!;
  const [own, other] = items;
  // Set on the records directly, so one item surely is hers and the other surely isn't.
  own.follower = teacher;
  other.follower = undefined;
  school.logIn(2, 3);
  const {
    items: shown,
    view_configs,
    bottom_menu,
    total_renew_count,
  } = await page({
    status: own.status,
  });
  // The sample may have given her more items than the one set above, so the count is taken from
  // the records.
  const mine = items.filter(({ follower }) => follower === teacher);
  expect(total_renew_count).toBe(mine.length);
  expect(shown.length).toBeGreaterThan(0);
  expect(view_configs).toMatchObject({ show_top_menu: false, show_create_renew_plan: false });
  expect(bottom_menu).toMatchObject({ more: [], add_renew_card: false });

  const update = (id: number, params: object) =>
    post('/renew_plan/item/update.json', { renew_plan_item_id: id, ...params });
  // Following up a card lets her say how it ended, but not take it out of the plan, and gives her
  // no say over a colleague's card.
  expect(await update(own.id, { status: 'success' })).toMatchObject({ status: 200 });
  expect(await update(own.id, { deleted: true })).toMatchObject({ status: 403 });
  expect(await update(other.id, { status: 'success' })).toMatchObject({ status: 403 });
  for (const path of ['delete', 'create', 'update_manager']) {
    const params = { renew_plan_id: plan.id, renew_plan_manager_ids: [2] };
    expect(await post(`/renew_plan/${path}.json`, params)).toMatchObject({ status: 403 });
  }

  school.logIn(1, 3);
  // Once she is among the managers she may plan, and so sees the whole plan instead of her own
  // cards.
  await post('/renew_plan/update_manager.json', { renew_plan_manager_ids: [2] });
  school.logIn(2, 3);
  expect((await page()).total_renew_count).toBe(items.length);
});

test('each card of a new plan gets the teacher whose part it belongs to', async () => {
  const { get, post, records } = principal();
  const { student_cards: due } = await get(DUE, ALL);
  const { card_type } = due[0];
  const [one] = records.staff.filter(({ org_id, roles }) => org_id === 3 && roles.includes('老师'));
  // The type of the first due card is used, so at least one card falls to this teacher. The spaces
  // around the title are there to be trimmed.
  const wish = {
    title: ' 春季 ',
    renew_teacher_strategy: 'card_type',
    teachers: [{ teacher_id: one.id, card_type_ids: [card_type.id] }],
  };
  const { pre_create_info_list } = await post('/renew_plan/pre_create.json', wish);
  await post('/renew_plan/create.json', wish);
  const plan = records.renewPlans.at(-1)!;
  expect(plan.title).toBe('春季');
  const items = records.renewItems.filter((item) => item.plan === plan);
  // Cards of other types come into the plan as well; the strategy only decides who follows them
  // up.
  expect(items).toHaveLength(due.length);
  const own = items.filter(({ follower }) => follower === one);
  expect(own.every(({ card }) => card.card_type.id === card_type.id)).toBe(true);
  expect(pre_create_info_list).toContain(`${one.name}：${own.length}张课卡`);
  // Staff of another org can't be given cards, and the whole request is refused.
  const foreign = records.staff.find(({ org_id }) => org_id === 4)!;
  const wrong = { ...wish, teachers: [{ teacher_id: foreign.id }] };
  expect(await post('/renew_plan/create.json', wrong)).toMatchObject({ status: 422 });
});

test('reminders begin the day after they are switched on, and end with the SMS', async () => {
  // Only the date is faked, so real timers and promises go on working. Nine o'clock is outside the
  // night, when nothing would be sent.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date().setHours(9) });
  const { get, post, records } = principal();
  const set = (renew_notify_open: boolean) =>
    post('/org/renew_notify_settings/edit.json', { renew_notify_open });
  const sent = () => records.renewNotices.filter(({ by }) => !by).length;
  const next = (days: number) => vi.setSystemTime(Date.now() + days * 86_400_000);
  // Switched off first, because only going from off to on marks the current day as done.
  await set(false);
  next(3);
  await set(true);
  const before = sent();
  const { total_count } = (await get('/sms/count')).sms;
  // Leaves exactly 2 SMS, so the next day's run must stop after two cards.
  spendSms(records, 3, '活动通知', total_count - 2);
  expect(sent()).toBe(before);
  next(1);
  // The request has to come before the notices are counted, as the day's run is done by the time
  // it is answered.
  expect((await get('/sms/count')).sms.total_count).toBe(0);
  expect(sent()).toBe(before + 2);
});

test('parents are reminded once a day, for as many days as the school wants, and not at night', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date().setHours(0) });
  const { get, post, records } = principal();
  const { student_cards } = await get(DUE, ALL);
  const card: CardRecord = records.cards.find(({ id }) => id === student_cards[0].id)!;
  // Counts by parent and card type, so messages about something else don't matter.
  const news = () =>
    records.messages.filter(({ to, text }) =>
      [to === `${card.student.name}的家长`, text.includes(card.card_type.name)].every(Boolean),
    ).length;
  await post('/org/renew_notify_settings/edit.json', {
    renew_notify_open: true,
    renew_notify_repeat_count: 2,
  });
  const seen = [];
  for (let day = 0; day < 4; day++) {
    // One hour at night and two by day: the first must send nothing, and the last must not send a
    // second time.
    for (const hour of [0, 8, 12]) {
      vi.setSystemTime(new Date().setHours(hour));
      await get(DUE, ALL);
      seen.push(news());
    }
    vi.setSystemTime(Date.now() + 86_400_000);
  }
  // Three values a day: none on the day it is switched on, then one more at 8 on each of the next
  // two days, and none on the fourth as the limit of 2 is reached.
  expect(seen).toEqual([0, 0, 0, 0, 1, 1, 1, 2, 2, 2, 2, 2]);
  const fresh = (await get(DUE, ALL)).student_cards.find(({ id }: DueCard) => id === card.id);
  expect(fresh.renew_notify_count).toBe(2);

  // Sending by hand still works after the daily reminders are used up, and brings the third
  // message.
  const notify = { student_card_id: card.id, notify_name: 'card_renew' };
  expect(await post('/student_cards/renew/notify', notify)).toMatchObject({ status: 200 });
  expect(news()).toBe(3);
});
