import { expect, test } from 'vitest';
import { installNative } from '../../../shell/installNative';

installNative(async () => new Response());

test('texts in English', async () => {
  localStorage.setItem('tovrel:language', 'en');
  const say = await import('../LocalizationUtils');

  expect(say.LocalizedString()).toBe('');
  expect(say.LocalizedString('班级')).toBe('Classes');
  expect(say.LocalizedString('week_1')).toBe('Mon');
  expect(say.LocalizedString('YYYY年M月')).toBe('YYYY-M');
  expect(say.LocalizedString('周末油画班')).toBe('周末油画班');
  expect(say.LocalizedString('constructor')).toBe('constructor');
  expect([0, 1, 6].map(say.LocalizedWeekString)).toEqual(['(Sun)', '(Mon)', '(Sat)']);
  expect(say.LocalizedRoleString('校长')).toBe('Principal');
  expect(say.LocalizedRoleString('油画组长')).toBe('油画组长');

  const { convertString } = await import('./convertString');
  expect(convertString('week_1', 'zh_Hans')).toBe('一');
});
