/*
 * Checks what is stored after `changeLocalOrg`: a full reply, a reply without a staff record and a
 * reply without the org.
 */
import { expect, test } from 'vitest';
import { app, logIn, school } from '../../test/openPage';
import { getLocalOrg, getLocalStaff } from '../app/NativeUtils/store';
import { changeLocalOrg } from './changeLocalOrg';

const HOME = 3;
/**
 * User 1 needs a staff record in a second org for the switch to have somewhere to go.
 */
const other = school.staff.find(({ user_id, org_id }) => user_id === 1 && org_id !== HOME)!.org_id;

test('entering an org keeps its records', async () => {
  await import('../main');
  logIn(1, HOME);
  await changeLocalOrg(other);
  expect([getLocalOrg().id, getLocalStaff().user_id]).toEqual([other, 1]);
});

test('whoever has no staff record gets in all the same, without that of another org', async () => {
  await import('../main');
  logIn(1, HOME);
  app.answer('GET /org/current_org', () => ({ org: { id: other }, staff: null }));
  await changeLocalOrg(other);
  // `logIn` had stored a staff record for `HOME`; the empty object shows that it was replaced and
  // not carried over.
  expect([getLocalOrg(), getLocalStaff()]).toEqual([{ id: other }, {}]);
});

test('an answer without the org changes nothing, and the user hears of it', async () => {
  logIn(1, HOME);
  app.answer('GET /org/current_org', () => ({ staff: { user_id: 1 }, tabs: [] }));
  await expect(changeLocalOrg(other)).rejects.toThrow();
  // The reply did bring a staff record, yet the stored org must still be `HOME`: nothing is kept
  // by halves.
  expect([getLocalOrg().id, getLocalStaff().user_id]).toEqual([HOME, 1]);
  expect(app.toasts).toEqual(['机构信息不完整，请稍后重试']);
});
