/*
 * Drives the page that adds a payment as a user would, against a sample school, and checks the
 * toasts and what the school has booked in the end. The cases cover batches bound by the amount, a
 * submission repeated after a request was lost, and the order in which missing fields are
 * reported.
 */
import { expect, test, vi } from 'vitest';
import { timeOf } from '../../../school/sample/dates';
import { app, openPage, school } from '../../../test/openPage';
import { SelectDateModule } from '../../app/NativeUtils/modules';

/**
 * Replaces the native date picker: each time it is shown it answers at once with the next day in
 * the list. Days are used up in order, so there must be one for every time a picker opens.
 */
const pickDays = (...days: number[]) =>
  vi
    .spyOn(SelectDateModule, 'show')
    .mockImplementation((_, answer) => answer(timeOf(days.shift()!)));

test('an expense counts in batches, which never exceed it', async () => {
  await openPage('add_payment', { advanced_financial_data_analysis: true });
  await app.tap('支出');
  await app.type('请输入金额', '1000');
  await app.type('请输入商品描述', '三楼房租');
  await app.tap('选择流水类别');
  await app.tap('房租物业');
  await app.tap('选择账户');
  await app.tap('招商银行');
  await app.tap('支出'); // chosen already: nothing changes
  await app.tap('分批确认');

  // The first 40 goes to the batch of 600, the second clashes with it, and 41 puts that right.
  pickDays(40, 40, 41);
  const add = async (yuan: string, ...again: string[]) => {
    await app.tap('添加批次');
    await app.tap('确认日期');
    await app.type('请输入金额', yuan);
    for (const step of again) await app.tap(step);
    await app.tap('确定');
  };
  await add('600');
  await app.sees('¥600.00');
  // Only 400 of the 1000 is left, so the field brings 500 down to 400. The taken day then keeps
  // the modal open, which is why the next steps change the day alone.
  await add('500'); // too much, and on the same day
  await expect.poll(() => app.toasts).toEqual(['最大输入400', '同一天只能有一笔确认金额']);
  await app.tap('确认日期');
  await app.tap('确定');
  await app.sees('¥400.00');
  await app.tap('添加批次');
  await expect.poll(() => app.toasts.at(-1)).toBe('已无可确认金额');

  // A lower amount leaves the batches as they are, 1000 in all, so neither another batch nor the
  // submission goes through.
  await app.type('金额', '500');
  await app.tap('添加批次');
  await app.tap('提交');
  await expect.poll(() => app.toasts.at(-1)).toBe('分批确认的金额超过了流水金额');
  await app.type('金额', '1000');
  await app.tap('提交');
  await app.windowClosed();
  // The expense is booked below zero, in fen, while its batches stay positive: 60000 and 40000 for
  // -100000.
  expect(school.payments.at(-1)).toMatchObject({
    type: 'expense',
    amount: -100_000,
    entry: {
      subject: '三楼房租',
      ledgers: [
        { recg_time: timeOf(40), amount: 60_000 },
        { recg_time: timeOf(41), amount: 40_000 },
      ],
    },
  });
});

test('money of today that is sent again later is the same money', async () => {
  // Only Date is faked, so real timers still run and polling goes on.
  vi.useFakeTimers({ toFake: ['Date'] });
  const before = school.payments.length;
  await openPage('add_payment', {});
  await app.type('请输入金额', '80');
  await app.type('请输入商品描述', '旧书');
  await app.tap('选择流水类别');
  await app.tap('活动收入');
  await app.tap('选择账户');
  await app.tap('招商银行');
  app.lose('POST /finance/v2/add_income_or_expense.json');
  await app.tap('提交');
  await expect.poll(() => app.toasts).toHaveLength(1);
  vi.setSystemTime(Date.now() + 5000);
  await app.type('金额', '90');
  await app.tap('提交');
  await app.tap('取消'); // it may be booked with 80
  await app.type('金额', '80');
  await app.tap('提交');
  await app.windowClosed();
  // Of the three submissions the first was lost and the second called off, yet with the third just
  // one payment has been added.
  expect(school.payments.length - before).toBe(1);
});

test('what is missing is asked for, the first thing first', async () => {
  await openPage('add_payment', {});
  await app.tap('提交');
  await app.type('请输入金额', '0');
  await app.tap('提交');
  await app.type('金额', '1000000000');
  await app.type('商品描述', ' ');
  await app.tap('提交');
  await app.type('商品描述', '捐赠');
  await app.tap('提交');
  // Four of these come from the four submissions. The one about the largest amount comes from
  // typing 1000000000, and a description of one space counts as missing.
  expect(app.toasts).toEqual([
    '请输入流水金额',
    '流水金额不能为0',
    '最大输入999999999.99',
    '请输入描述',
    '请选择流水类别',
  ]);
  expect(app.count('会计处理')).toBe(0);
});
