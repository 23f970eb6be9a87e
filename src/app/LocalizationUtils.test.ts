import { expect, test } from 'vitest';
import { installNative } from '../../shell/installNative';

installNative(async () => new Response());

/** The module as it loads when the app starts in that language. */
function startIn(code: string): Promise<typeof import('./LocalizationUtils')> {
  localStorage.setItem('tovrel:language', code);
  return import(/* @vite-ignore */ `./LocalizationUtils.ts?${code}`);
}

test.each([
  ['', false],
  ['zh-Hans', false],
  ['EN', false],
  ['en-GB', true],
])('a phone in "%s" runs in English: %s', async (code, isEnglish) => {
  expect((await startIn(code)).LANGUAGE_IS_EN).toBe(isEnglish);
});

test('texts in English and in Chinese', async () => {
  const english = await startIn('en');
  const chinese = await startIn('zh-Hans');
  const both = (text?: string) => [english, chinese].map((one) => one.LocalizedString(text));

  expect(both()).toEqual(['', '']);
  expect(both('班级')).toEqual(['Classes', '班级']);
  expect(both('week_1')).toEqual(['Mon', '一']);
  expect(both('YYYY年M月')).toEqual(['YYYY-M', 'YYYY年M月']);
  expect(both('周末油画班')).toEqual(['周末油画班', '周末油画班']);
  expect(both('constructor')).toEqual(['constructor', 'constructor']);

  const weekdays = [0, 1, 6].map((day) => english.LocalizedWeekString(day));
  expect(weekdays).toEqual(['(Sun)', '(Mon)', '(Sat)']);
  const weekdaysInChinese = [0, 1, 6].map((day) => chinese.LocalizedWeekString(day));
  expect(weekdaysInChinese).toEqual(['（周日）', '（周一）', '（周六）']);

  expect(english.LocalizedRoleString('校长')).toBe('Principal');
  expect(english.LocalizedRoleString('油画组长')).toBe('油画组长');
  expect(chinese.LocalizedRoleString('校长')).toBe('校长');
  expect(chinese.convertString('change_language_alert', 'en')).toContain("switch to 'English'?");
});
