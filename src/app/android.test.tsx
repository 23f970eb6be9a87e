import { expect, test } from 'vitest';
import { app, logIn, openPage } from '../../test/openPage';

test('on Android a refusal is toasted once, by the shell, and the page says it too', async () => {
  logIn();
  localStorage.setItem('tovrel:device_system', 'android'); // read once, when the app loads
  app.fail('GET /lesson/v2', '课节不存在', 404);
  await openPage('lesson_detail', { lesson_id: 1 });
  await app.sees('课节不存在(404)');
  expect(app.toasts).toEqual(['课节不存在']);
});
