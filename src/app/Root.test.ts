/*
 * Counts the fetches with /pushy/ in their address while two windows open and the first one
 * closes. The totals 1, 2 and 3 leave room for one asking window at each step.
 */
import { expect, test, vi } from 'vitest';
import { tell } from '../../shell/modules/tell';
import { closeWindow } from '../../shell/windows/windows';
import { openPage } from '../../test/openPage';

test('only the first window looks for a newer bundle', async () => {
  const fetched = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({}));
  const checks = () => fetched.mock.calls.filter(([url]) => String(url).includes('/pushy/')).length;

  await openPage('student_detail');
  await expect.poll(checks).toBe(1);
  const app = await openPage('student_information');
  await app.sees('详细信息');
  tell('checkoutUpdate');
  await expect.poll(checks).toBe(2);

  closeWindow('window1');
  // The second window's id leads the list only after the first has been unregistered.
  await vi.waitFor(() => expect(document.querySelectorAll('.window')).toHaveLength(1));
  tell('checkoutUpdate');
  await expect.poll(checks).toBe(3);
});
