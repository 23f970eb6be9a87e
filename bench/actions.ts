import type { Page } from 'playwright';
import { whenPainted } from './whenPainted.ts';

/** Does something in the app, and tells how many milliseconds each part of it took. */
export type Action = (page: Page, path: string) => Promise<number[]>;

/** How long a person looks at the first page before they tap. */
const LOOK = 1000;
/** The same for later ones, which have nothing more to fetch. */
const GLANCE = 500;

/** What shows a text or has it as its label, on the page that nothing covers. */
const find = (page: Page, text: string) =>
  page
    .getByText(text)
    .or(page.getByLabel(text))
    .and(page.locator(':not([aria-hidden=true] *, [inert] *)'))
    .first();

async function lookAt(page: Page, text: string, time = GLANCE) {
  await find(page, text).waitFor();
  await page.waitForTimeout(time);
}

/** A finger's tap. Playwright's own is over sooner than the page has seen that it began. */
async function touch(page: Page, text: string) {
  const box = await find(page, text).boundingBox();
  if (!box) throw new Error(`${text} is gone`);
  const touchPoints = [{ x: box.x + box.width / 2, y: box.y + box.height / 2 }];
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
  await page.waitForTimeout(80);
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

async function tap(page: Page, text: string, shows: string, look?: number) {
  await lookAt(page, text, look);
  const time = page.evaluate(whenPainted, shows); // not before: what the last tap hides may still show
  await touch(page, text);
  return time;
}

/** From the start until a text is painted. */
export const opens =
  (text: string): Action =>
  async (page, path) => {
    await page.addInitScript(`window.time = (${whenPainted})(${JSON.stringify(text)})`);
    await page.goto(path);
    return [await page.evaluate<number>('window.time')];
  };

/** Whatever else the machine does only adds to a time: the shortest of some is the app's own. */
const TRIES = 3;

/** From a tap on a text until the next page has painted another one: for the first time, and again. */
export const taps =
  (text: string, shows: string, back = '返回'): Action =>
  async (page, path) => {
    await page.goto(path);
    const first = await tap(page, text, shows, LOOK);
    const again: number[] = [];
    while (again.length < TRIES) {
      await lookAt(page, back);
      await touch(page, back);
      again.push(await tap(page, text, shows));
    }
    return [first, Math.min(...again)];
  };
