/*
 * Pins Math.random to chosen values so that random colours become exact, then checks the middle
 * and both ends of each range.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { generatePieColorList, getBrightHexColor, QXRandomColor } from './ColorUtils';

/**
 * 0 gives a range's lower end, 0.5 its middle, which is no shift at all, and 0.999999 nearly its
 * upper end.
 */
const draw = (value: number) => vi.spyOn(Math, 'random').mockReturnValue(value);
afterEach(() => {
  vi.restoreAllMocks();
});

test('a colour moved by nothing is itself', () => {
  draw(0.5);
  for (const hex of ['#0d73fc', '#ff5656', '#28a745', '#ffa500', '#a77dff', '#808080', '#000000']) {
    expect(QXRandomColor(hex)).toBe(hex);
  }
  // The hash is optional on the way in, and the result is in lower case.
  expect(QXRandomColor('0D73FC')).toBe('#0d73fc');
});

test('a near colour wraps around the circle and stays within bounds', () => {
  draw(0);
  expect(QXRandomColor('#ff0000')).toBe('#cc1452'); // hue 340, a little paler and darker
  draw(0.999999);
  expect(QXRandomColor('#ffffff')).toBe('#ffeee6'); // no lighter than white, tinted by a tenth
});

test('a pie has its four gradients first, and more when it has more slices', () => {
  expect(generatePieColorList(6)).toHaveLength(6);
  expect(generatePieColorList(6).slice(0, 4)).toEqual(generatePieColorList());
  // One slice still gets the four fixed gradients.
  expect(generatePieColorList(1)).toHaveLength(4);
  expect(generatePieColorList()[0]).toEqual({
    x: 0,
    y: 0,
    x2: 0,
    y2: 1,
    colorStops: [
      { offset: 0, color: '#00B2FF' },
      { offset: 1, color: '#0072FF' },
    ],
  });
});

test('bright colours are light, but never white', () => {
  draw(0);
  expect(getBrightHexColor()).toBe('#7f7f7f');
  // The upper bound of 255 is excluded, so each channel stops at 254, or fe.
  draw(0.999999);
  expect(getBrightHexColor()).toBe('#fefefe');
});
