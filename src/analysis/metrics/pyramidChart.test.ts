/*
 * Checks that pyramidChart shares out the height by value and that neighbouring bands have the
 * same corners.
 */
import { expect, test } from 'vitest';
import { pyramidChart } from './pyramidChart';

/**
 * The lowest point is at index 2 in the first band, which has four points, and at index 3 in the
 * later ones, which have six.
 */
const bottomsOf = (values: number[]) =>
  pyramidChart(values.map((value) => ({ value, style: '' }))).map(
    ({ points }) => points[points.length === 4 ? 2 : 3][1],
  );

test('the bands fill the pyramid by their values, and their edges meet', () => {
  const [tip, middle, base] = pyramidChart([4, 6, 8].map((value) => ({ value, style: '' })));
  // The height is 180 - 35 = 145 and the values add up to 18, so the first band ends at 4 / 18 *
  // 145 = 32.222. Each step is rounded, which is why the last ends at 144.999 and not at 145.
  expect(bottomsOf([4, 6, 8])).toEqual([32.222, 80.555, 144.999]);
  const rounded = tip.points.map((point) => point.map((at) => Math.round(at * 1000) / 1000));
  expect(rounded).toEqual([
    [0, 0],
    [-16.276, 26.222],
    [0, 32.222],
    [16.276, 26.222],
  ]);
  expect([middle.points[1], middle.points[5]]).toEqual([tip.points[1], tip.points[3]]);
  expect([base.points[1], base.points[5]]).toEqual([middle.points[2], middle.points[4]]);
});
