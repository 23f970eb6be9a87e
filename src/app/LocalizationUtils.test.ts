/*
 * Checks which language codes make the app run in English, and how Chinese texts, weekdays and
 * roles come out.
 */
import { expect, test } from 'vitest';
import { installNative } from '../../shell/installNative';

installNative(async () => new Response());

test.each([
  ['', false],
  ['zh-Hans', false],
  ['EN', false],
  ['en-GB', true],
])('a phone in "%s" runs in English: %s', async (code, isEnglish) => {
  localStorage.setItem('tovrel:language', code);
  // The language is settled as the module loads; a different query makes each import a fresh
  // module.
  const started = await import(/* @vite-ignore */ `./languages/code.ts?${code}`);
  expect(started.LANGUAGE_IS_EN).toBe(isEnglish);
});

test('texts in Chinese', async () => {
  localStorage.setItem('tovrel:language', 'zh-Hans');
  const say = await import('./LocalizationUtils');

  expect(say.LocalizedString()).toBe('');
  expect(say.LocalizedString('班级')).toBe('班级');
  expect(say.LocalizedString('week_1')).toBe('一');
  // Every plain object inherits a "constructor", which must not pass for a translation.
  expect(say.LocalizedString('constructor')).toBe('constructor');
  // Sunday is 0 but is looked up as week_7.
  expect([0, 1, 6].map(say.LocalizedWeekString)).toEqual(['（周日）', '（周一）', '（周六）']);
  expect(say.LocalizedRoleString('校长')).toBe('校长');

  const { convertString } = await import('./languages/convertString');
  expect(convertString('change_language_alert', 'en')).toContain("switch to 'English'?");
});
