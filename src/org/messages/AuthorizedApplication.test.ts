/*
 * Plays a request of the support team from the user's side: a decision that shows and is kept, and
 * a user who is turned away.
 */
import { expect, test } from 'vitest';
import { app, logIn, openPage, school } from '../../../test/openPage';

test('a decision about the support team shows at once, and stands', async () => {
  await openPage('authorized_application', { authorized_application_id: 1 });
  await app.sees('授权时长30分钟，到期失效无权访问机构数据');
  // Holds back the reload that follows the decision, so 已授权 can only come from the page's own
  // change of its data.
  const letThrough = app.hold('GET /org/authorized_application');
  await app.tap('授权访问');
  await app.sees('已授权');
  expect(app.count('拒绝授权')).toBe(0);
  await letThrough();
  await app.sees('已授权');
  expect(school.supportRequests[0].result).toBe('agreed');
});

test('only the principal is asked by the support team', async () => {
  logIn(2);
  await openPage('authorized_application', { authorized_application_id: 1 });
  await expect.poll(() => app.toasts).toEqual(['只有校长可以进行此操作']);
});
