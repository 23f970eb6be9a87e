/*
 * Checks the leave request list from the user's side: answering a request moves it out of the
 * waiting tab, and the notice button sends the right changes.
 */
import { expect, test } from 'vitest';
import { app, openPage } from '../../../test/openPage';

test('a request that is answered is no longer among those that wait', async () => {
  await openPage('ask_for_leave');
  await app.tap('待处理');
  // The last request is the one to look at, since opening the page has already loaded the
  // unfiltered list.
  await expect
    .poll(() => app.requests('GET /ask_for_leave/by_org/list').at(-1))
    .toMatchObject({
      status: 'waiting',
    });
  await app.misses('已同意');
  await app.tap('陈思远');
  await app.tap('拒绝');
  await app.tap('确定');
  await app.sees('请假已拒绝');
  await app.back();
  await app.misses('陈思远');
  await app.tap('全部');
  await app.sees('陈思远');
  await app.sees('已拒绝');
});

test('the notices are ordered at once, and given up after a question', async () => {
  await openPage('ask_for_leave');
  await app.tap('通知订阅');
  await app.tap('已订阅');
  await app.tap('仍然订阅');
  await app.tap('已订阅');
  await app.tap('不再订阅请假通知');
  await app.sees('通知订阅');
  // Exactly two requests: choosing to stay subscribed sends nothing.
  expect(app.requests('POST /ask_for_leave/notify_subscribed/update.json')).toEqual([
    { notify_subscribed: true },
    { notify_subscribed: false },
  ]);
});
