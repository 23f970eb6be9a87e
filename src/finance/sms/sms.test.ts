/*
 * Buys SMS through the pages, with one payment that fails and one that succeeds, then looks at the
 * count and at both lists.
 */
import { expect, test } from 'vitest';
import { settleSms } from '../../../school/finance/sms';
import { app, logIn, openPage, school } from '../../../test/openPage';

// The 5000 bought are added to the 1409 there were, which makes 6409. The failed payment adds
// nothing, but its order stays, as the one unpaid order counted at the end.
test('SMS are bought, counted and listed', async () => {
  logIn();
  localStorage.setItem('tovrel:device_system', 'android'); // read once, when the app loads
  app.answer<{ order: string }>('POST /phone/pay', ({ order }) => settleSms(school, order) ?? {});
  await openPage('sms');
  await app.sees('1409');
  await app.tap('购买公费短信');
  await app.sees('30.00');
  await app.tap('购买');
  await app.tap('失败');
  await app.sees('未知状态');
  await app.tap('确定');
  await app.tap('5000条');
  await app.sees('225.00');
  await app.tap('购买');
  await app.tap('成功');
  await app.sees('6409');

  await app.tap('购买记录');
  await app.sees('公费短信5000条');
  await app.tap('消费记录');
  await app.sees('接收人数: 46人');
  expect(school.smsOrders.filter(({ paid }) => !paid)).toHaveLength(1);
});
