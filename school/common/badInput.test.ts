/*
 * Sends the school values that it has to refuse and checks that it answers with a message and
 * keeps its records as they were. The first table aims at the books: wrong numbers, discounts and
 * dates, each with the text expected back. The second aims at the shape and size of requests,
 * where any refusal will do. Both open the books anew for each case and compare figures taken
 * before and after the post.
 */
import { expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { expectBalance } from '../../test/expectBalance';
import { leftOf, tuitionOf } from '../books/card';
import { isClosed } from '../books/cards';

/** The principal's campus, with what its books can be changed by. */
function openBooks() {
  const school = askSchool();
  school.logIn(1, 3);
  const { records } = school;
  // Takes the first purchase of that category on campus 3 that came with an order and whose card
  // is open, so a refusal can't be due to a closed card or a missing order.
  const of = (category: string) =>
    records.purchases.find(
      ({ card, order }) =>
        card.org_id === 3 && card.card_type.category === category && order && !isClosed(card),
    )!;
  const [hours, days] = [of('class_hour'), of('duration')];
  const ids = {
    part: { rights_id: hours.id, channel: 'wallet' },
    card: { student_card_id: hours.card.id, student_id: hours.card.student.id },
    dayCard: { student_card_id: days.card.id },
    // An item's id is its order's id times 100 plus its place: order 12 has its first item at
    // 1201, while place 99 would be 1299, which the order doesn't hold.
    item: (place: number) => ({ student_order_item_id: hours.order!.id * 100 + place }),
  };
  return { ...school, ids };
}
type Ids = ReturnType<typeof openBooks>['ids'];

const free = '/order_rights/free.json';
const refund = '/order_rights/v2/refund.json';
const price = '/student_orders/v2/change_price.json';
const until = '/order_rights/class_hour/change_expire_date.json';
const deduct = '/signs/simple.json';
const discount = (discount_type: string, discount_value: number) => ({
  discount_type,
  discount_value,
});
/**
 * These are compared whole, so a change of wording in the answers has to be made here too.
 */
const COUNT = '数量不正确';
const CUT = '优惠不正确';
const DAY = '请选择正确的日期';
const more = '/order_rights/class_hour/change_lesson_count.json';
const DEDUCTION = '请输入正确的扣课数';

// The parameters are functions because the table is built when the tests are collected, while the
// ids exist only once a school has been opened inside a test. Most differ from a sound request in
// a single value, so the message shows which one was refused.
test.each<[what: string, path: string, paramsOf: (ids: Ids) => object, msg: string]>([
  ['a text', free, ({ card }) => ({ ...card, free_count: '5' }), COUNT],
  ['a thousandth', free, ({ card }) => ({ ...card, free_count: 0.001 }), COUNT],
  ['half a day', free, ({ dayCard }) => ({ ...dayCard, free_count: 0.5 }), COUNT],
  ['half a fen', refund, ({ part }) => ({ ...part, lesson_count: 1, amount: 100.5 }), '金额不正确'],
  ['300 percent', price, ({ item }) => ({ ...item(1), ...discount('percent', 300) }), CUT],
  ['less than nothing', price, ({ item }) => ({ ...item(1), ...discount('cut', -50_000) }), CUT],
  ['an unknown item', price, ({ item }) => item(99), '订单中没有此项'],
  ['no day', until, ({ part }) => ({ ...part, swOn: true, expire_date: '12/31/2027' }), DAY],
  [
    'more than was bought',
    more,
    ({ part }) => ({ ...part, lesson_count: 5 }),
    '只能增减赠送的数量',
  ],
  ['a typed thousandth', deduct, ({ card }) => ({ ...card, used_count: '0.333' }), DEDUCTION],
])('the books take no such number: %s', async (_, path, paramsOf, msg) => {
  const { post, records, ids } = openBooks();
  // Works out new pairs of numbers at each call, so `before` keeps the old values even if a
  // purchase is changed in place.
  const figures = () => records.purchases.map((one) => [leftOf(one), tuitionOf(one)]);
  const before = figures();
  expect(await post(path, paramsOf(ids))).toMatchObject({ msg });
  expect(figures()).toEqual(before);
  expectBalance(records);
});

// Some cases go just past a round size: 51 characters, 101 tags, 10,001 characters. The one with
// 9999 texts of 99 characters comes to nearly a million characters, about 3 MB in UTF-8, and tries
// the size of the request as a whole.
test.each([
  ['/student/create.json', { name: '安'.repeat(51) }],
  ['/student/create.json', { name: '安安', birthday: 5 }],
  ['/student/create.json', { name: '  ' }],
  ['/student/create.json', { name: '安安', mobiles: [null] }],
  ['/student/create.json', { name: '安安', mobiles: [{}] }],
  ['/fields/student/add.json', { title: '鞋码', options: 'x' }],
  ['/fields/student/add.json', { title: '  ' }],
  ['/receipt_order/change_fields.json', { fields: 'x' }],
  ['/crm/leads_intention/change.json', { leads_id: 1, intention: {} }],
  ['/crm/activities/create.json', { leads_id: 1, content: '再约', next_follow_time: true }],
  ['/assignments/v2/create.json', { refer_id_and_student_ids: [], title: ' ' }],
  ['/student/create.json', { name: '安安', note: '好'.repeat(10_001) }],
  ['/lesson/sign_use_count', { category_type: 'class_hour', sign_use_count: '5' }],
  ['/classes/group/add.json', { name: '新班', support_card_categories: { fee: { count: -1 } } }],
  ['/card_types/class_hour/create.json', { name: '新卡', limited_course_ids: '1' }],
  ['/students/tags.json', { student_id: 1001, tags: [{}] }],
  ['/students/tags.json', { student_id: 1001, tags: Array.from({ length: 101 }, () => '老生') }],
  ['/student/create.json', { name: '安安', custom_1: {} }],
  [
    '/student/create.json',
    { name: '安安', more: Array.from({ length: 9999 }, () => '好'.repeat(99)) },
  ],
  ['/streams/student_quit.json', {}],
  ['/streams/student_quit.json', null],
])('what cannot be read is refused: %s %o', async (path, params) => {
  const { post, records } = openBooks();
  // Only lengths are compared, so this notices a student, card type, class or tag that was added,
  // not a field that was altered.
  const sizes = () =>
    [records.students, records.cardTypes, records.classes, records.students[0].tags!].map(
      (all) => all.length,
    );
  const before = sizes();
  const { status, msg } = await post(path, params as object);
  // Which status comes depends on where the request is stopped; 413 is HTTP's answer to a body
  // that is too large.
  expect([400, 413, 422]).toContain(status);
  expect(msg).toBeTruthy();
  expect(sizes()).toEqual(before);
});
