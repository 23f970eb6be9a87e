import type { Page } from 'playwright';
import { whenPainted } from './whenPainted.ts';

/** Does something in the app, and tells how many milliseconds it took. */
export type Action = (page: Page, path: string) => Promise<number>;

/** How long a person looks at a page before the next tap. */
const LOOK = 1000;

/** What shows a text or has it as its label, on the page that nothing covers. */
const find = (page: Page, text: string) =>
  page
    .getByText(text)
    .or(page.getByLabel(text))
    .and(page.locator(':not([aria-hidden=true] *, [inert] *)'))
    .first();

/** A finger's tap. Playwright's own is over sooner than the page has seen that it began. */
async function touch(page: Page, text: string) {
  await find(page, text).waitFor();
  await page.waitForTimeout(LOOK);
  const box = await find(page, text).boundingBox();
  if (!box) throw new Error(`${text} is gone`);
  const touchPoints = [{ x: box.x + box.width / 2, y: box.y + box.height / 2 }];
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
  await page.waitForTimeout(80);
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

async function tap(page: Page, text: string, shows: string) {
  const time = page.evaluate(whenPainted, shows);
  await touch(page, text);
  return time;
}

/** From the start until a text is painted. */
export const opens =
  (text: string): Action =>
  async (page, path) => {
    await page.addInitScript(`window.time = (${whenPainted})(${JSON.stringify(text)})`);
    await page.goto(path);
    return page.evaluate('window.time');
  };

/** From a tap on a text until the next page has painted another one. */
export const taps =
  (text: string, shows: string): Action =>
  async (page, path) => {
    await page.goto(path);
    return tap(page, text, shows);
  };

/** The same for a page that has been open before. */
export const tapsAgain =
  (text: string, shows: string, back = '返回'): Action =>
  async (page, path) => {
    await taps(text, shows)(page, path);
    await touch(page, back);
    return tap(page, text, shows);
  };
