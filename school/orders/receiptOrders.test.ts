/*
 * Runs requests for payment from their creation to the payers' answers, closing and deletion, for
 * named students and for anybody. The hook before a test opens a school logged in at org 3 and
 * picks three students, and the one after it runs expectBalance on the records. In between, ask
 * sends the request by its route, answers plays the payer, and detail reads what staff see of it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { ReceiptOrder } from '../../src/settlement/ReceiptOrder';
import { askSchool } from '../../test/askSchool';
import { expectBalance } from '../../test/expectBalance';
import { openCards } from '../books/cards';
import { othersOf } from '../others';
import type { StudentRecord } from '../School';

let school: ReturnType<typeof askSchool>;
let students: StudentRecord[];
beforeEach(() => {
  school = askSchool();
  school.logIn(1, 3);
  const { records } = school;
  // Students without open cards, so that the card a test finds after paying must have come from
  // the request.
  students = records.students
    .filter((one) => one.org_id === 3 && !openCards(records, one).length)
    .slice(0, 3);
});
afterEach(() => expectBalance(school.records));

const answers = (answer: string, to: string, written = {}) => {
  // Looked up anew at each call, since one answer changes which answers are there next: 去支付 comes
  // before 完成支付.
  const other = othersOf(school.records, 3).find(
    (one) => answer in one.answers && one.to.includes(to) && 'receipt_order_id' in one.about,
  );
  // The form's own values go along, with whatever the test writes in their place.
  other!.answers[answer]({ ...other!.writes, ...written });
};

/** 10 class hours for 1600 yuan less 5 percent. */
async function ask(more = {}) {
  const card_type = school.records.cardTypes.find(
    (one) => one.org_id === 3 && one.category === 'class_hour',
  )!;
  const item = { card_type_id: card_type.id, type: 'class_hour', achievement_type: '' };
  // The discount value is the share that remains: 95 percent of 160000 leaves the 152000 expected
  // below.
  const price = { origin_amount: 160_000, discount_type: 'percent', discount_value: 95 };
  const { receipt_order_id } = await school.post('/receipt_order/create.json', {
    card_items: [{ ...item, ...price, custom_spec: true, lesson_count: 10, aval_days: 30 }],
    ...more,
  });
  // A function, not a value, so that a test reads the state anew after its steps.
  const detail = (): Promise<ReceiptOrder> =>
    school.get('/receipt_order/detail', { receipt_order_id });
  return { receipt_order_id, detail };
}

test('whoever is named pays once, and nobody after it was closed', async () => {
  const target_student_ids = students.map(({ id }) => id);
  const { detail, receipt_order_id } = await ask({ target_student_ids });
  const [first, second] = students;
  // The first student pays in full while the second just begins, so the second has an order but no
  // status, and the total paid is one price of 152000.
  answers('去支付', first.name);
  answers('完成支付', first.name);
  answers('去支付', second.name);
  expect(await detail()).toMatchObject({
    total_amount: 152_000,
    total_paid_amount: 152_000,
    paid_count: 1,
    should_paid_count: 3,
    student_list: [{ status: 'paid' }, { student_order_id: expect.any(Number) }, {}],
  });
  const [card] = openCards(school.records, first);
  expect(card.entries.map(({ count }) => count)).toEqual([10]);

  // Picked up while the request is still open, to be used once it is closed.
  const late = othersOf(school.records, 3).find(
    (one) => '完成支付' in one.answers && one.to.includes(second.name),
  );
  await school.post('/receipt_order/closed.json', { receipt_order_id });
  expect(() => late!.answers.完成支付({})).toThrow('订单已取消');
  // Closing drops the second student's unpaid order, while the paid one stays.
  expect((await detail()).student_list?.map((one) => one.student_order_id)).toEqual([
    expect.any(Number),
    undefined,
    undefined,
  ]);
  await school.post('/receipt_order/deleted.json', { receipt_order_id });
  const { list } = await school.get('/receipt_order/list', { id_filter: receipt_order_id });
  expect(list).toEqual([]);
});

test('anybody chooses their child or enters a new one, and tells what is asked for', async () => {
  const { detail } = await ask({ fields: [{ title: '爱好', required: true }] });
  const child = { 学员姓名: '顾新芽', 学员手机号: '13900001234' };
  expect(() => answers('去支付', '', child)).toThrow('请填写爱好');
  answers('去支付', '', { ...child, 爱好: '书法' });
  answers('放弃', '顾新芽');
  answers('去支付', '', { ...child, 爱好: '书法' }); // the same child
  answers('完成支付', '顾新芽');
  const { student_list = [], ...progress } = await detail();
  // Nobody was named, so no number of expected payers exists and it stays 0.
  expect(progress).toMatchObject({ paid_count: 1, should_paid_count: 0 });
  const [{ student, student_order_id }] = student_list;
  // Giving up and starting again with the same name and phone must not enter the child twice.
  expect(school.records.students.filter(({ name }) => name === '顾新芽')).toHaveLength(1);
  expect(await school.get('/student_orders/v3/detail', { student_order_id })).toMatchObject({
    order: { student: { id: student.id }, buyer_info: { name: '顾新芽的家长' } },
    card_items: [{ item: { achievement_type: 'reg' } }],
    receipt_order_record: { student_info_list: [{ title: '爱好', value: '书法' }] },
  });
});
