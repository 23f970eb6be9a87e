/*
 * Opens each tab and page that can be loaded on one simulated phone, in batches, and collects
 * those that stay empty or offer a retry. Failures are gathered and compared once at the end, so a
 * single run names all of them.
 */
import { expect, test } from 'vitest';
import { pages } from '../../src/pages';
import { tabPages } from '../../src/tabPages';
import { paramsIn } from './params';
import { startPhone } from './startPhone';

/** How many are open at a time. */
const SOME = 10;

const built = [
  ...Object.entries(tabPages).map(([name, { load }]) => ({ name, load, isTab: true })),
  ...Object.entries(pages).map(([name, { load }]) => ({ name, load, isTab: false })),
].filter(({ load }) => load);

test('every page opens', async () => {
  const phone = startPhone();
  const paramsOf = paramsIn(phone.records);
  const broken: string[] = [];
  // With 25 pages the slices start at 0, 10 and 20, and the last holds 5.
  for (let first = 0; first < built.length; first += SOME) {
    const opened = built.slice(first, first + SOME).map(({ name, isTab }) => ({
      name,
      page: phone.open(name, { ...paramsOf(name), isTab }),
    }));
    await phone.settled();
    for (const { name, page } of opened) {
      const texts = page.texts();
      // Only a text that is exactly the retry label counts, not one containing it.
      if (!texts.length || texts.includes('重试')) broken.push(`${name}: ${texts.join(' ')}`);
      page.close();
    }
  }
  phone.stop();
  expect(
    { broken, failures: phone.failures },
    'What a page shows nothing without is to stand in test/phone/params.ts',
  ).toEqual({ broken: [], failures: [] });
});
