/*
 * Draws a single dot, then tries both ways out, the back key and the close button.
 */
import { BackHandler } from 'rn-host';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { app } from '../../../test/openPage';
import { markPictures } from './markPictures';

const DOT = `data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg' width='40' height='40'/>`;

test('the back key asks before it throws a drawing away', async () => {
  const done = vi.fn();
  markPictures(fetch, [DOT]).then(done);
  const canvas = await app.sees('画板');
  await new Promise((lifted) => setTimeout(lifted, 300)); // by now a tap counts
  // One press makes a stroke of one point, which is enough for the question.
  await userEvent.click(canvas);
  BackHandler.press();
  await app.sees('确定放弃已画的标注？');
  await app.tap('取消');
  await app.misses('确定放弃已画的标注？');
  // Staying must leave the promise open; only giving up resolves it, with undefined.
  expect(done).not.toHaveBeenCalled();
  await app.tap('关闭');
  await app.tap('放弃');
  await expect.poll(() => done.mock.calls).toEqual([[undefined]]);
});
