/*
 * Joins an org that has no name for the user: an empty name is stopped on the page, a refused one
 * keeps the user there, and the next try enters the org.
 */
import { expect, test } from 'vitest';
import { app, logIn, openPage } from '../../../test/openPage';
import { getLocalStaff } from '../../app/NativeUtils/store';

test('an org that knows no name of the user asks for one first', async () => {
  logIn(4, 6);
  await openPage('select_org_list');
  await app.tap('小山丘艺术中心');
  await app.tap('是');
  await app.sees('用于我在「小山丘艺术中心」的称呼');

  await app.tap('提交并加入');
  expect(app.toasts).toEqual(['请输入昵称']);
  expect(app.requests('POST /staff/set_info.json')).toEqual([]);

  await app.type('请输入昵称', '小满');
  app.fail('POST /staff/set_info.json', '昵称已存在');
  await app.tap('提交并加入');
  await expect.poll(() => app.toasts).toContain('昵称已存在');
  // The same name goes through now, as the failure held for one request.
  await app.tap('提交并加入');
  await app.sees('工作台');
  expect(getLocalStaff().name).toBe('小满');
});
