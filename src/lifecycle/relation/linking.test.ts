/*
 * Tests how an order that was sold without a student gets one: by choosing an existing student, by
 * registering a new one, and through recordOf, which prepares the payer's data. The first two
 * tests drive the app by what is visible on screen and share the data in school; requests and
 * records are then compared with it.
 */
import { beforeEach, expect, test } from 'vitest';
import { leftOf } from '../../../school/books/card';
import { expectBalance } from '../../../test/expectBalance';
import { app, logIn, openPage, school, standIn } from '../../../test/openPage';
import { recordOf } from '../../orders/detail/useLinkStudent';

// Vitest calls the returned function after each test, so the books must balance whatever the test
// has done.
beforeEach(() => {
  logIn();
  return () => expectBalance(school);
});
const openSold = (type?: 'open') => {
  // Called without a type, this finds a sale whose other has no type, or which has no other at
  // all. The promise of the page is returned beside the order, so that a test can look up its data
  // before waiting.
  const order = school.orders.find((one) => one.sale && !one.student && one.other?.type === type)!;
  return { order, opened: openPage('student_order_detail', { student_order_id: order.id }) };
};

test('what a parent has bought renews the card of a student who is found by name', async () => {
  const { order, opened } = openSold();
  const [{ card_type }] = order.cards;
  // The student is found by way of the card: whoever owns a running card of the type sold can have
  // it renewed.
  const card = school.cards.find(
    (one) => one.card_type === card_type && one.status === 'in_progress' && one.org_id === 3,
  )!;
  const { student } = card;
  await opened;
  await app.tap('完善学员信息');
  await app.sees('可能的要关联的学员');
  expect(app.requests('GET /student_orders/v2/related_student')).toEqual([
    { student_name: '林语桐', mobile: '13800000007' },
  ]);
  await app.type('搜索要关联的学员', student.name);
  await app.tap(student.name);
  await app.sees('将学员与报名关联');
  await app.sees('购买时长：10课时 有效期180天');
  // The student has a matching card and none is chosen yet, so the button is disabled and the tap
  // must not send anything.
  await app.tap('确认关联学员');
  expect(app.requests('POST /student_orders/bind_student.json')).toEqual([]); // which card?
  await app.tap('按课时'); // on the face of the card
  await app.tap('确认关联学员');
  await app.sees('购买成功');
  await app.sees(student.name);
  const { purchase } = order.cards[0];
  // The purchase must hang on the very card that was tapped, with all 10 lessons unused.
  expect([purchase?.card, leftOf(purchase!)]).toEqual([card, 10]);

  // Unlinking has to bring the order back to waiting for its student's details.
  await app.tap('更多');
  await app.tap('取消关联学员与报名信息');
  await app.tap('确定');
  await app.sees('信息待完善');
});

test('money for nothing yet leads to the form of a new student, with what the payer wrote', async () => {
  await openSold('open').opened;
  let given: unknown;
  await standIn('student_info_form', (params) => {
    given = params;
    return null;
  });
  await app.tap('关联学员报名');
  await app.tap('机构中不存在，登记新学员');
  // The params arrive after the page has changed, hence the polling. toMatchObject lets the form
  // receive further fields.
  await expect
    .poll(() => given)
    .toMatchObject({
      from: 'perfect_student_to_buy_card',
      student_info_dict: {
        name: '孟知行',
        mobiles: [{ mobile: '13800000012', relation: '本人' }],
        school: '向阳小学',
      },
    });
});

test('a number needs a relation, and an age follows from the birthday', () => {
  const born = new Date();
  // Ten and a half years ago, so the age is 10 on whatever day the test runs. A negative month
  // rolls into the year before: in March, 2 - 6 = -4 means September.
  born.setFullYear(born.getFullYear() - 10, born.getMonth() - 6);
  const birthday = born.toISOString().slice(0, 10);
  // The number was given without a relation, so the result must carry no mobiles.
  expect(recordOf({ name: '小明', mobile: '13800000001', birthday })).toEqual({
    name: '小明',
    birthday,
    age: '10',
  });
});
