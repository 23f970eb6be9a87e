import type { Page } from 'playwright';
import { startBuilt } from '../scripts/startBuilt.ts';
import type { Action } from './actions.ts';
import { inTurns, median, ratio } from './inTurns.ts';
import { logIn } from './logIn.ts';
import { onPhone } from './measure.ts';
import { whenPainted } from './whenPainted.ts';

const FRAME = 1000 / 60;
/** After the last of the students has come, until the app has them at hand. */
const READING = 3000;
const TURNS = 5; // each fetches all students first

const schools = await Promise.all([100, 10_000].map((students) => startBuilt({ students })));
const [few, many] = await Promise.all(
  schools.map(async ({ address }) => ({ baseURL: address, storageState: await logIn(address) })),
);

async function compare(name: string, action: Action) {
  const phones = [few, many].map((phone) => () => onPhone(action, '/', phone));
  const [[ofFew], [ofMany]] = await inTurns(phones, TURNS);
  console.log(`${name} of 10,000: ${ratio(ofMany, ofFew)} that of 100`);
}

async function openTab(page: Page, path: string) {
  await page.goto(path);
  const tab = page.getByText('学员', { exact: true }).last();
  await tab.waitFor();
  await page.waitForTimeout(1000);
  const time = page.evaluate(whenPainted, '在读学员');
  await tab.click();
  return [await time];
}

/** Once on each phone, all students are loaded behind the open tab. */
async function copyStudents(page: Page, path: string) {
  await openTab(page, path);
  await page.evaluate("whenAsked('/api/students/incremental_list')");
  await page.waitForTimeout(READING);
}

async function openList(page: Page, path: string) {
  await copyStudents(page, path);
  const time = page.evaluate(whenPainted, '小学');
  await page.getByText('在读学员').click();
  return [await time];
}

/** From a letter in the search until the students are painted that it finds. */
async function typeLetter(page: Page, path: string) {
  await copyStudents(page, path);
  await page.getByText('搜索学员、线索').click();
  await page.waitForTimeout(1000);
  await page.evaluate(() =>
    addEventListener('keydown', () => dispatchEvent(new MouseEvent('click')), true),
  );
  await page.evaluate(`void (window.time = (${whenPainted})('小学'))`); // before the key is pressed
  await page.keyboard.press('c');
  return [await page.evaluate<number>('window.time')];
}

try {
  await compare('The students tab', openTab);
  await compare('The list', openList);
  const letters = [few, many].map((phone) => () => onPhone(typeLetter, '/', phone));
  const [ofFew, ofMany] = (await inTurns(letters, TURNS)).map(([times]) =>
    (median(times) / FRAME).toFixed(1),
  );
  console.log(
    `A letter among 10,000 shows its students after ${ofMany} frames, among 100 ${ofFew}`,
  );
} finally {
  for (const { stop } of schools) await stop();
}
