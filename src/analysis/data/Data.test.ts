/*
 * Opens the data tab against a faked server and checks that the chosen month survives a return to
 * the tab, and that a failed request can be repeated from its card.
 */
import { expect, test } from 'vitest';
import { tell } from '../../../shell/modules/tell';
import { topWindow } from '../../../shell/windows/windows';
import { app } from '../../../test/openPage';
import { openTab } from '../../../test/openTab';
import { getDateMmethodTs } from '../../common/CommonUtils/dateRanges';

const HEADQUARTERS = 1;
const ORDERS = 'GET /dashboard/order_paid/info';

test('another month stays when the tab shows again, and is handed on', async () => {
  await openTab('data', 1, HEADQUARTERS);
  await app.sees('订单实收');
  await app.tap('本月');
  await app.tap('上月');
  await app.sees('上月');
  tell('viewWillAppear_data');
  // Three requests: on opening, for the new month, and on showing again.
  await expect.poll(() => app.requests(ORDERS)).toHaveLength(3);
  const { start_time, end_time } = getDateMmethodTs('lastMonth');
  // The request ends one day (86400 seconds) before end_time, while the address below carries
  // end_time itself.
  expect(app.requests(ORDERS)[2]).toEqual({ start_ts: start_time, end_ts: end_time - 86400 });

  await app.tap('业绩占比');
  expect(topWindow()?.address).toBe(
    `/org_group_order_analysis?start_ts=${start_time}&end_ts=${end_time}`,
  );
});

test('money that failed to come is no 0: the card has a retry', async () => {
  app.fail(ORDERS);
  await openTab('data', 1, HEADQUARTERS);
  // Waiting for another card first gives the missing figure a chance to show up.
  await app.sees('总流入');
  expect(app.count('订单实收')).toBe(0);
  await app.tap('重试');
  await app.sees('订单实收');
});
