/*
 * Opens the two staff pickers on their own and checks what they answer with. One closes with a
 * single member at the first tap, the other gathers several and needs a confirmation.
 */
import { expect, test } from 'vitest';
import { app, logIn, school } from '../../../test/openPage';
import { tryModal } from '../../../test/tryModal';
import { SelectSaffModal } from './SelectSaffModal';
import { SelectSaffsModal } from './SelectSaffsModal';

test('somebody is picked among the staff, not among the orgs', async () => {
  logIn(1, 1);
  const params = { org_id: 1, staff_manage: false };
  const answers = await tryModal(SelectSaffModal, { params });
  await app.sees('选择员工');
  expect(app.count('华东大区')).toBe(0);
  await app.tap('温书瑶');
  await expect.poll(() => answers).toMatchObject([{ name: '温书瑶', user_id: 5 }]);
  // The params go into the request unchanged, `staff_manage: false` included.
  expect(app.requests('GET /staff/list')).toEqual([params]);
});

test('several are picked, those of before first', async () => {
  const [first, second] = school.staff.filter(({ org_id }) => org_id === 3);
  const answers = await tryModal(SelectSaffsModal, { chosen: [second] });
  await app.tap(first.name);
  await app.tap('确定');
  // `second` was passed in as chosen, so it stays ahead of `first`, which was tapped later.
  await expect.poll(() => answers).toMatchObject([[{ id: second.id }, { id: first.id }]]);
});
