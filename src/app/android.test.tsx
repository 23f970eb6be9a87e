/*
 * Opens a missing order with the device set to Android, and waits a moment so that a repeated
 * request or second toast would show.
 */
import { expect, test } from 'vitest';
import { app, logIn, openPage } from '../../test/openPage';

test('on Android a refusal is toasted once, by the shell, and the page says it too', async () => {
  logIn();
  localStorage.setItem('tovrel:device_system', 'android'); // read once, when the app loads
  await openPage('student_order_detail', { student_order_id: 999 });
  await app.sees('订单不存在或已删除(404)');
  await new Promise((over) => setTimeout(over, 300)); // nobody asks again
  expect(app.toasts).toEqual(['订单不存在或已删除']);
});
