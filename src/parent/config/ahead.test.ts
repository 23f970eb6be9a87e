/*
 * Pins how `aheadText` words days, hours, both together, neither, and an empty setting.
 */
import { expect, test } from 'vitest';
import { aheadText } from './ahead';

test.each([
  ['0d0h', '上课开始前'],
  ['2d0h', '上课开始前2天'],
  ['0d6h', '上课开始前6小时'],
  ['1d12h', '1天12小时'],
  ['', ''],
])('%s before a lesson reads "%s"', (ahead, text) => {
  expect(aheadText(ahead)).toBe(text);
});
