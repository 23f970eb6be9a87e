/*
 * Checks the table of dialling codes as a whole, then picks one place through the letter index and
 * expects its code back and the window closed.
 */
import { expect, test, vi } from 'vitest';
import { app, openPage } from '../../../test/openPage';
import { CountryDialCodes } from './CountryDialCodes';

test('every place is there', () => {
  // Groups are joined without removing repeats, so a place listed under two letters would count
  // twice.
  const all = [...CountryDialCodes.values()].flat();
  expect(all).toHaveLength(249);
  expect(all.filter(({ name, code }) => !name || !/^[1-9]\d{0,3}$/.test(code))).toEqual([]);
  expect(all.find(({ code }) => code === '1284')?.name).toBe('英属维尔京群岛');
});

test('the letters lead to a place, whose code goes back', async () => {
  const didSelectCountry = vi.fn();
  await openPage('country_list', { didSelectCountry });
  await app.sees('常用');
  await app.tap('Y');
  await app.tap('牙买加');
  expect(didSelectCountry).toHaveBeenCalledWith({ name: '牙买加', code: '1876' });
  await app.windowClosed();
});
