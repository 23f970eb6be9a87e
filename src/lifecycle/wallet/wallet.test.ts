/*
 * Drives the wallet pages through the app against a simulated school and compares the result with
 * the school's books. It covers a recharge, a refund above and then equal to the balance, and a
 * refund that comes after somebody else's.
 */
import { beforeEach, expect, test } from 'vitest';
import { actOf } from '../../../school/books/act';
import { balanceOf, payOut } from '../../../school/books/money';
import { expectBalance } from '../../../test/expectBalance';
import { app, logIn, openPage, school } from '../../../test/openPage';

// Vitest runs the returned function after each test, so the books are checked there too.
beforeEach(() => {
  logIn();
  return () => expectBalance(school);
});

/**
 * Somebody in org 3 whose balance isn't zero, as the refund tests need money to pay out.
 */
const saver = () => school.students.find((one) => one.org_id === 3 && balanceOf(school, one))!;

test('a wallet is filled by an order, which is paid at once', async () => {
  const student = saver();
  const before = balanceOf(school, student);
  await openPage('wallet', { student_id: student.id });
  await app.tap('充值');
  // Submitted while still empty, which accounts for the one toast expected below.
  await app.tap('提交');
  await app.type('请输入充值金额', '100.5');
  await app.sees(`充值后余额¥${((before + 10_050) / 100).toFixed(2)}`);
  await app.tap('提交');
  await app.sees('自有方式');
  expect(app.toasts).toEqual(['请输入充值金额']);
  // A recharge must not be payable from the wallet it fills.
  expect(app.count('使用电子钱包')).toBe(0);
  await app.back();
  await app.sees('电子钱包充值');
  await app.back();
  await app.sees('总额(元)');
});

test('money is paid out of a wallet, no more than there is', async () => {
  const student = saver();
  await openPage('wallet', { student_id: student.id });
  await app.tap('退款');
  await app.type('退款金额(元)', '99999');
  await app.tap('请选择');
  await app.tap('现金');
  await app.type('输入原因(必填)', '转学');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toContain('电子钱包余额不足');
  // The form is still open after the refusal; now the whole balance is paid out, down to 0.00.
  await app.type('退款金额(元)', `${balanceOf(school, student) / 100}`);
  await app.tap('确定');
  await app.sees('0.00');
  await app.misses('退款账户');
  await app.tap('退款：转学');
  await app.sees('电子钱包退款');
});

test('what a colleague has just paid out of a wallet is not paid out twice', async () => {
  const student = saver();
  const before = balanceOf(school, student);
  await openPage('wallet', { student_id: student.id });
  await app.tap('退款');
  await app.type('退款金额(元)', '10');
  await app.tap('请选择');
  await app.tap('现金');
  await app.type('输入原因(必填)', '转学');
  const account = school.accounts.find(({ org_id }) => org_id === 3)!;
  // Must come after the page has loaded its balance and before the confirmation; otherwise there
  // would be no change to notice.
  payOut(school, student, 1000, account, actOf());
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['电子钱包余额已变化，请返回后重试']);
  // Just the colleague's 1000 fen are gone, not the 10 yuan typed here.
  expect(balanceOf(school, student)).toBe(before - 1000);
});
