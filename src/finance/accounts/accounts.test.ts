/*
 * Walks through the account pages by tapping and typing, and checks the texts, the toasts and the
 * school's data. The steps of the first test build on one another: the account that it adds is the
 * one it deletes at the end.
 */
import { expect, test } from 'vitest';
import { app, logIn, openPage, school } from '../../../test/openPage';

test('an account is opened, renamed with all that came into it, blocked and deleted', async () => {
  await openPage('finance_account');
  await app.tap('Tovrel收银账户');
  await app.sees('Tovrel收银自动创建账户,您无法修改');
  await app.back();

  await app.tap('新增自有账户');
  await app.tap('保存');
  await app.type('输入账户名称', '现金 ');
  await app.tap('保存');
  await app.tap('选择(设置后无法修改)');
  await app.tap('支付宝');
  await app.tap('保存');
  await app.type('如银行卡账号(填写后无法修改)', 'office@qingyu');
  await app.tap('保存');
  // Each refused save names the next thing that is missing. The fourth is refused for the name:
  // "现金 " counts as the "现金" that is there already, in spite of its space.
  const asked = ['请输入账户名称', '请选择账户类型', '请输入账户号', '账户名称已存在'];
  await expect.poll(() => app.toasts).toEqual(asked);
  await app.type('账户名称', '前台支付宝');
  await app.tap('保存');

  await app.tap('现金');
  await app.tap('修改');
  await app.sees('前台备用金');
  await app.type('账户名称', '备用金');
  await app.tap('保存');
  await app.tap('停用');
  await app.tap('确定');
  await app.sees('重新用启');
  // The new name has to show on recorded payments too, not just in the list.
  const { payments } = school;
  expect(payments.some(({ account }) => account?.name === '备用金')).toBe(true);
  await app.back();
  await app.sees('备用金（停用）');

  await app.tap('前台支付宝');
  await app.tap('更多');
  await app.tap('删除');
  await app.tap('确定');
  await app.misses('前台支付宝');
  await app.sees('备用金（停用）');
});

test('whoever may not see the accounts isn’t offered a new one', async () => {
  logIn(2, 3);
  await openPage('finance_account');
  // Waiting for the retry button makes sure that the load has failed before the other button is
  // counted.
  await app.sees('重试');
  expect(app.count('新增自有账户')).toBe(0);
});
