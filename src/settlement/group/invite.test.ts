/*
 * Checks the group page and the invitations through the running app, starting each test on the
 * detail page of an order whose group needs eight. Requests for the QR code are counted to tell
 * the two ways of sharing apart.
 */
import { beforeEach, expect, test } from 'vitest';
import { app, logIn, openPage, school } from '../../../test/openPage';

const QR_CODE = 'GET /mini_store/qr_code';

/** Of somebody who buys with seven others. */
const order = () => school.orders.find(({ sale }) => sale?.group?.needs === 8)!;

beforeEach(async () => {
  logIn();
  await openPage('student_order_detail', { student_order_id: order().id });
});

// Opens the group page without order or group, which forces it to load them by id.
test('a link to a group brings the id of an order alone', async () => {
  await openPage('student_order_group_buy_users', { student_order_id: order().id });
  await app.sees('拼团中，还差2人成团');
  await app.sees('何沐阳爸爸');
});

test('others are invited in a chat by a card, and in moments by a picture with a new code each time', async () => {
  await app.tap('邀请好友');
  await app.tap('微信');
  await app.sees('分享到微信好友');
  await app.tap('成功');
  // A chat card carries no code, so none may have been requested.
  expect(app.requests(QR_CODE)).toEqual([]);

  await app.tap('拼团中：');
  await app.sees('拼团中，还差2人成团');
  await app.sees('何沐阳爸爸');
  // Two rounds prove that the code isn't kept: the count of requests grows with each invitation.
  for (const count of [1, 2]) {
    await app.tap('邀请好友');
    await app.tap('朋友圈');
    await app.sees('分享到朋友圈');
    await app.tap('成功');
    expect(app.requests(QR_CODE)).toHaveLength(count);
  }
});

test('a code that cannot be fetched shares nothing', async () => {
  app.fail(QR_CODE, '网络繁忙');
  await app.tap('邀请好友');
  await app.tap('朋友圈');
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  // The picture must not open either, since the code is fetched before it.
  expect(app.count('分享到朋友圈')).toBe(0);
});
