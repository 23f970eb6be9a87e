import type { Locator, Page } from 'playwright';
import { taps } from './actions.ts';
import { blankFrames } from './blankFrames.ts';
import { inTurns, ratio } from './inTurns.ts';
import { serveLists } from './lists/serveLists.ts';
import { onPhone } from './measure.ts';

const MANY = '10,000 students';
/** What the first rows of each list say. */
const lists = { 'Plain rows': '白', '100 students': '岁', [MANY]: '岁' };

const small = { viewport: { width: 120, height: 120 } };
const photo = await onPhone((page) => page.screenshot({ type: 'jpeg' }), '/', small);
const options = { baseURL: await serveLists(photo), deviceScaleFactor: 2 }; // scrolls as phones do

const [plain, few, many] = await inTurns(
  Object.entries(lists).map(
    ([list, row]) =>
      () =>
        onPhone(taps(list, row, 'Back'), '/', options),
  ),
);
for (const [part, seen] of ['', ' seen before'].entries()) {
  const [toPlain, toFew] = [plain, few].map((other) => ratio(many[part], other[part]));
  console.log(
    `First rows of ${MANY}${seen}: ${toPlain} plain rows in react-virtuoso, ${toFew} 100 students`,
  );
}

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
  await taps(MANY, '岁', 'Back')(page, path);
  await page.getByText('Z', { exact: true }).waitFor(); // the bar comes after the rows
  const blank = await blankFrames(page, 12_000, 2);
  console.log(`12,000 points in 2 s: ${(blank * 100).toFixed()} % of the frames lack rows`);

  const letters = ['L', 'C', 'X', 'H', 'B'];
  const off = [];
  for (const letter of letters) off.push(await jump(page, letter));
  console.log(`Jumps to ${letters.join(', ')}: ${Math.max(...off)} points off`);
}
await onPhone(move, '/', options);
