import type { Locator, Page } from 'playwright';
import { taps, tapsAgain } from './actions.ts';
import { blankFrames } from './blankFrames.ts';
import { serveLists } from './lists/serveLists.ts';
import { medians, onPhone } from './measure.ts';

const MANY = '10,000 students';
/** What the first rows of each list say. */
const lists = { 'Plain rows': '白', '100 students': '岁', [MANY]: '岁' };

const small = { viewport: { width: 120, height: 120 } };
const photo = await onPhone((page) => page.screenshot({ type: 'jpeg' }), '/', small);
const options = { baseURL: await serveLists(photo), deviceScaleFactor: 2 }; // scrolls as phones do

async function compare(name: string, action: typeof tapsAgain) {
  const actions = Object.entries(lists).map(([list, row]) => action(list, row, 'Back'));
  const [plain, few, many] = await medians(
    ...actions.map((action) => () => onPhone(action, '/', options)),
  );
  const [toPlain, toFew] = [many / plain, many / few].map((ratio) => ratio.toFixed(1));
  console.log(
    `${name}: ${toPlain} times plain rows in react-virtuoso, ${toFew} times 100 students ` +
      `(${many.toFixed()} ms)`,
  );
}
await compare(`First rows of ${MANY}`, taps);
await compare(`First rows of ${MANY} seen before`, tapsAgain);

const topOf = async (element: Locator) => (await element.boundingBox())?.y ?? Number.NaN;

/** Taps a letter of the bar, and tells how far its header then is from the top of the list. */
async function jump(page: Page, letter: string) {
  const found = page.getByText(letter, { exact: true });
  await found.last().click();
  const list = page.locator('section').first().locator('../..');
  return Math.abs(
    (await topOf(page.locator('header').getByText(letter, { exact: true }))) - (await topOf(list)),
  );
}

async function move(page: Page, path: string) {
  await taps(MANY, '岁')(page, path);
  await page.getByText('Z', { exact: true }).waitFor(); // the bar comes after the rows
  const blank = await blankFrames(page, 12_000, 2);
  console.log(`12,000 points in 2 s: ${(blank * 100).toFixed()} % of the frames lack rows`);

  const letters = ['L', 'C', 'X', 'H', 'B'];
  const off = [];
  for (const letter of letters) off.push(await jump(page, letter));
  console.log(`Jumps to ${letters.join(', ')}: ${Math.max(...off)} points off`);
}
await onPhone(move, '/', options);
