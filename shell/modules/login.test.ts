/*
 * Logs out with two windows and an action sheet open, then checks what is closed, sent and still
 * stored.
 */
import { expect, test, vi } from 'vitest';
import { app, logIn, openPage } from '../../test/openPage';
import { windowCount } from '../windows/windows';
import { loginModule } from './login';
import { pickerModules } from './pickers';
import { storeModule } from './store';

test('logging out forgets the login here and at the server, and nothing else', async () => {
  logIn();
  storeModule.saveDraft('teach_content', 7, 0, '{"content":"循环"}');
  await openPage('setting');
  await openPage('about_us');
  await app.sees('当前版本');
  const options = { options: ['签到'], cancelTitle: '取消' };
  const picked = vi.fn();
  pickerModules.ActionSheetModule.showActionSheetWithOptions(options, picked);
  await app.sees('签到');

  // Stands in for the server and records the request. A 204 response must have a null body.
  const server = vi.fn(async (_request: Request) => new Response(null, { status: 204 }));
  loginModule(server).deleteLocalLoginData();
  await app.misses('签到');
  await expect.poll(() => picked.mock.calls).toEqual([[0]]); // nobody waits for an answer that can't come
  expect(windowCount()).toBe(1);
  expect(server.mock.lastCall?.[0]).toMatchObject({
    method: 'DELETE',
    url: `${location.origin}/session`,
  });
  // The whole list is compared, so a login key left behind fails as surely as a lost draft.
  // Sorted, since storage promises no order.
  expect(Object.keys(localStorage).toSorted()).toEqual([
    'tovrel:draft:teach_content:7:0:1:3',
    'tovrel:welcome_load',
  ]);
});
