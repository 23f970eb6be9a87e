/*
 * Follows contracts through their tabs and a school through its certification, in the test app
 * with a simulated school. The second test never leaves for the web page: opening a link is
 * replaced by a spy, and the return is simulated.
 */
import { Linking } from 'react-native';
import { expect, test, vi } from 'vitest';
import { app, logIn, openPage, school } from '../../../test/openPage';

test('contracts by how far they are', async () => {
  await openPage('contract');
  await app.sees('当前合同剩余量96');
  const all = app.count('购课合同');
  await app.tap('已拒签');
  await expect.poll(() => app.count('购课合同')).toBe(1);
  expect(all).toBe(4);
  await app.tap('待签署');
  await app.asOther('签署');
  expect(school.contracts.at(-1)?.status).toBe('succeed');
});

test('a school has its company certified, and can start contracts from then on', async () => {
  const open = vi.spyOn(Linking, 'openURL').mockResolvedValue();
  logIn(1, 4);
  await openPage('contract');
  await app.tap('立即申请');
  expect(app.toasts).toEqual(['请输入公司名称']);
  await app.type('输入公司全称，用于开通时认证', '静安青屿教育');
  await app.tap('立即申请');
  await app.sees('认证公司：静安青屿教育');
  await app.tap('重新发起认证');
  await app.tap('立即申请');
  await app.sees('当前认证中');
  // The second call belongs to the certification begun after the withdrawal.
  expect(open.mock.calls[1][0]).toMatch(/^http.*\/web\//);
  await app.asOther('确认认证');
  // Stands for coming back to the app, which makes ContractList load again.
  document.dispatchEvent(new Event('visibilitychange'));
  await app.sees('当前合同剩余量100');
});
