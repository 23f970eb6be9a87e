/*
 * Checks that the page for people without an org notices, when the app comes back to the front,
 * that somebody has added them to one.
 */
import { delay } from 'es-toolkit/promise';
import { expect, test } from 'vitest';
import { app, logIn, openPage, school } from '../../../test/openPage';
import { setLocalCache } from '../../app/NativeUtils/store';

const ORGS = 'GET /list_orgs/v3';
const comeBack = () => document.dispatchEvent(new Event('visibilitychange'));

test('somebody who was added to an org while the app was away gets to it', async () => {
  logIn(3, 0);
  await openPage('select_create_or_join_org', { is_hide_back: true });
  await app.sees('创建或加入新机构');
  expect(app.count('返回')).toBe(0);
  await delay(100); // a page listens once it has been painted

  setLocalCache('auth_token', '');
  comeBack();
  setLocalCache('auth_token', 'held');
  comeBack();
  // Two returns in a row, the second with a token in place, must end in exactly one request for
  // the orgs.
  await expect.poll(() => app.requests(ORGS)).toHaveLength(1);
  await app.sees('创建或加入新机构');

  const { mobile, avatar_uri } = school.people[2];
  const place = { id: 999, org_id: 6, user_id: 3, name: '林语桐', mobile, avatar_uri };
  // From here on the school lists user 3 as staff, so the next return opens that org.
  school.staff.push({ ...place, roles: ['老师'] });
  comeBack();
  await app.sees('小山丘艺术中心');
  expect(app.count('返回')).toBe(0);
});
