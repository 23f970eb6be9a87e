/*
 * Opens the menu twice and leaves it without a pick, once by the veil and once by the back press.
 */
import { BackHandler } from 'rn-host';
import { expect, test } from 'vitest';
import { app } from '../../../test/openPage';
import { tryModal } from '../../../test/tryModal';
import { DropDownMenu } from './DropDownMenu';

// `answers` grows by one with each closing, so the second check expects two entries.
test('whoever taps beside the menu, or goes back, has chosen nothing', async () => {
  const options = [{ id: 'day', name: '按天' }];
  const answers = await tryModal(DropDownMenu, { options, x: 20, y: 100 });
  await app.sees('按天');
  document.querySelector<HTMLElement>('[role=dialog] [tabindex="0"]')!.click(); // the veil
  await expect.poll(() => answers).toEqual([undefined]);

  await app.tap('打开');
  await app.sees('按天');
  BackHandler.press();
  await expect.poll(() => answers).toEqual([undefined, undefined]);
});
