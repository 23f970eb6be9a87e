/*
 * Pins the cell and file name rules: `-3.5` parses as a number and stays bare, while `+86 21`
 * doesn't.
 */
import { expect, test } from 'vitest';
import { csv } from './csv';

test('a spreadsheet runs nothing that somebody typed, and takes any name', async () => {
  const table = [['=1+1', '+86 21', '-3.5', -2, '@me', '甲,"乙"', undefined]];
  const file = csv('安\ud83d', table);
  expect(await file.text()).toBe(`'=1+1,'+86 21,-3.5,-2,'@me,"甲,""乙""",`);
  expect(file.headers.get('Content-Disposition')).toContain(encodeURIComponent('安\ufffd'));
});
