/*
 * Tests the list of payments and the page of a single one against a sample school. Most of the
 * cases put an entry straight into the school's books and then act through the screen as a user
 * would, so the form for new entries isn't needed here.
 */
import { expect, test, vi } from 'vitest';
import { categories } from '../../../school/books/categories';
import { enter } from '../../../school/books/entries';
import { timeOf } from '../../../school/sample/dates';
import { app, openPage, school } from '../../../test/openPage';
import { SelectDateModule } from '../../app/NativeUtils/modules';
import { formatTime } from '../../common/CommonUtils/dateTexts';

/**
 * Gives the title that the list shows over the month of that day, which is what the tests tap.
 */
const monthOf = (day: number) => formatTime(timeOf(day), 'YYYY年MM月');

/** An expense of today that counts in two batches. */
function entry() {
  // The account has to belong to organisation 3, for which the entry is booked below.
  const account = school.accounts.find((one) => one.org_id === 3)!;
  const category = categories.find(({ name }) => name === '房租物业')!;
  const [by] = school.staff;
  // The place serves as the day too: 60000 counts on day 0 and 40000 on day 1, together the 100000
  // of the entry.
  const ledgers = [60_000, 40_000].map((amount, place) => ({ recg_time: timeOf(place), amount }));
  return enter(
    school,
    3,
    {
      type: 'expense',
      accounting_type: 'multiple',
      subject: '活动室押金',
      amount: 100_000,
      time: timeOf(0, '00:07'),
      account,
      category,
      ledgers,
    },
    { time: timeOf(0, '00:08'), by },
  );
}

test('an entry is put right in its note alone, reconciled and deleted; the list follows', async () => {
  const { time } = entry();
  await openPage('payment');
  await app.tap('活动室押金');
  await app.sees('¥400.00');

  await app.tap('更多');
  await app.tap('编辑');
  await app.type('输入备注', '含两把钥匙');
  await app.tap('提交');
  await app.sees('含两把钥匙');
  // Changing the note must leave time and amount alone. The amount went in as 100000 and is kept
  // below zero because it is an expense.
  expect(school.payments.at(-1)).toMatchObject({ time, amount: -100_000 });

  await app.tap('去对账');
  await app.tap('标记异常');
  await expect.poll(() => app.toasts).toEqual(['请输入对账备注']);
  await app.type('输入对账备注', '少了一笔');
  await app.tap('标记异常');
  await app.sees('备注：少了一笔');
  await app.tap('修改');
  // Nothing is typed this time: the note of the exception is still in the field and is sent again.
  await app.tap('确认对账');
  await app.sees('确认到账');
  await app.sees('备注：少了一笔');

  await app.tap('更多');
  await app.tap('删除');
  await app.tap('确定');
  await app.sees('财务流水');
  await app.misses('活动室押金');
});

test('a month without entries leads to others, and what is new shows at once', async () => {
  entry();
  // The first tap on a month leads 800 days back, the second to the present month.
  const months = [timeOf(-800), timeOf(0)];
  vi.spyOn(SelectDateModule, 'show').mockImplementation((_, answer) => answer(months.shift()!));
  await openPage('payment');
  await app.tap(monthOf(0));
  await app.sees('暂无财务流水');
  // This header stands over a month that has no payments. The list adds an empty period for it,
  // without which there would be no way on from here.
  await app.tap(monthOf(-800));
  await app.sees('活动室押金');
});

test('goods that were bought are no refund', async () => {
  // Bought goods have an amount below zero as a refund does, so the text has to follow the status
  // and not the sign.
  const { id } = school.payments.find(
    ({ org_id, type, amount }) => org_id === 3 && type === 'stock' && amount < 0,
  )!;
  await openPage('payment_detail', { payment_id: id });
  await app.sees('交易成功');
});

test('an entry that somebody else has deleted says so', async () => {
  const { id } = entry();
  // The id stays valid in form, but no payment answers to it any more.
  school.payments = [];
  await openPage('payment_detail', { payment_id: id });
  await app.sees('流水不存在或已删除');
});
