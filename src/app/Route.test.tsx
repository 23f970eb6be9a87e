/*
 * Opens pages that fail, lead elsewhere or come late, and reads from the screen what the user is
 * left with. The pages are put into the shared table at run time, and going back at the end of a
 * test shows that the stack beneath is still whole.
 */
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { expect, test, vi } from 'vitest';
import { app, loadApp, openPage, standIn } from '../../test/openPage';
import { replacePage } from './navigation';
import { Page } from './Page';
import { page } from './page';
import { setTables, tables } from './pageTable';
import { Text } from './Text';

/** What goes wrong at the moment. */
let fault = '';
/**
 * Throws only while `fault` names the step that calls it, so one page can fail as it is fetched or
 * as it is drawn.
 */
function mayFailToBe(done: string) {
  if (fault === done) throw new Error(`can't be ${done}`);
}

function Fragile() {
  mayFailToBe('drawn');
  return (
    <Page>
      <Text>内容</Text>
    </Page>
  );
}
const fragile = page('脆弱', async () => {
  mayFailToBe('fetched');
  return { default: Fragile };
});

test.for(['fetched', 'drawn'])('a page that can not be %s can be tried again', async (done) => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  await openPage('setting');
  Object.assign(tables.pages, { fragile });
  fault = done;
  await openPage('fragile' as never);
  await app.sees('脆弱');
  await app.sees('页面出错了，请重试');
  expect(told).toHaveBeenCalled();
  // The retry runs the same loader and component again, so the fault has to be gone before the
  // tap.
  fault = '';
  await app.tap('重试');
  await app.sees('内容');
  await app.back();
  await app.sees('退出登录');
});

/**
 * Replaces itself in a layout effect, which runs before the browser paints. Going back then finds
 * the settings, not this page.
 */
function Hasty() {
  const navigation = useNavigation();
  useLayoutEffect(() => replacePage(navigation, 'about_us'), [navigation]);
  return <Page />;
}

test('a page may lead on to another before it is drawn', async () => {
  await openPage('setting');
  await standIn('hasty', Hasty);
  await openPage('hasty' as never);
  await app.sees('当前版本');
  await app.back();
  await app.sees('退出登录');
});

test('the launch screen stays until the first page is there', async () => {
  const launch = document.createElement('div');
  launch.className = 'launch';
  const { promise, resolve } = Promise.withResolvers<{ default: typeof Fragile }>();
  await loadApp();
  document.body.append(launch);
  Object.assign(tables.pages, { late: page('来迟', () => promise) });
  await openPage('late' as never);
  // The title comes from the table entry, so it shows while the component is still pending, and
  // the launch screen must still stand then.
  await app.sees('来迟');
  expect(launch.isConnected).toBe(true);
  resolve({ default: Fragile });
  await app.sees('内容');
  await expect.poll(() => launch.isConnected).toBe(false);
});

test('whoever opens a page before the table of pages is there waits for it', async () => {
  await loadApp();
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  const { tabPages, pages } = tables;
  // One promise for each request for the table: the first is rejected, the second answers the
  // retry.
  const replies = [1, 2].map(() => Promise.withResolvers<typeof pages>());
  const waiting = replies.map(({ promise }) => promise);
  setTables(tabPages, { setting: pages.setting }, () => waiting.shift()!);

  await openPage('setting');
  await app.tap('关于TovrelAPP');
  await app.misses('退出登录');
  replies[0].reject(new Error('offline'));
  await app.sees('页面出错了，请重试');
  expect(told).toHaveBeenCalled();
  await app.tap('重试');
  replies[1].resolve(pages);
  await app.sees('当前版本');
  await app.back();
  await app.sees('退出登录');
});
