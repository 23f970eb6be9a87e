/*
 * Checks the layout of shared pictures by their heights alone, column by column.
 */
import { expect, test } from 'vitest';
import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import { CARD_WIDTH, placePictures } from './placePictures';

/**
 * As wide as the card, so the height given is the height before any halving.
 */
const tall = (height?: number): AttachmentItem => ({
  type: 'image',
  url: 'https://files.example/1',
  width: CARD_WIDTH,
  height,
});

// In the fourth case 1000 goes left and 1000 right, each 1010 long with its gap. The third would
// make 2020 and is skipped, but 500 still fits on the left at 1520.
test.each([
  ['a long one alone is cut', [1800], [[1600]]],
  ['those that fit stand in one column', [700, 800], [[700, 800]]],
  ['others in two, at half their size', [900, 900], [[450], [450]]],
  ['what has no room is left off', [1000, 1000, 1000, 500], [[500, 250], [500]]],
  ['one without a size counts for nothing', [undefined, 1800], [[1600]]],
])('%s', (_, heights, columns) => {
  const placed = placePictures(heights.map(tall)).columns;
  expect(placed.map((column) => column.map(({ height }) => height))).toEqual(columns);
});
