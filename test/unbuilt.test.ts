/*
 * Adds a page made by `unbuilt` to the app's page table once the app has loaded, then expects both
 * its title and the notice.
 */
import { test } from 'vitest';
import { unbuilt } from '../src/app/page';
import { tables } from '../src/app/pageTable';
import { loadApp, openPage } from './openPage';

test('a page that is still to be built says so under its title', async () => {
  await loadApp();
  Object.assign(tables.pages, { to_come: unbuilt('以后再说') });
  const app = await openPage('to_come' as never);
  await app.sees('以后再说');
  await app.sees('此页面尚未完成');
});
