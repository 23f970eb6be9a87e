/*
 * Opens a page name the app doesn't know and expects the notice.
 */
import { test } from 'vitest';
import { loadApp, openPage } from '../../test/openPage';

test('a page that this version of the app does not know says so', async () => {
  await loadApp();
  const app = await openPage('to_come' as never);
  await app.sees('此页面不存在');
});
