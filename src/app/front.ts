import { Platform, type ViewProps } from 'react-native';

declare const performance: { now(): number };

/** The second tap of a quick pair comes within this time, in milliseconds. */
const PAIR = 300;

/**
 * When a page, a window or a sheet last came to the front, or out from under another, in milliseconds
 * since the app started; and how often.
 */
export const lastFront = { time: -PAIR, changes: 0 };
export const frontChanges = () => {
  lastFront.time = performance.now();
  lastFront.changes++;
};

/** What is touched may have been meant for what was there before. */
export const isTooSoon = (touched = performance.now()) => touched - lastFront.time < PAIR;

/** For the view around a window and its sheets: nothing in it hears of a touch that comes too soon. */
export const heedTouches: ViewProps =
  Platform.OS === 'web'
    ? { onClickCapture: (click) => void (isTooSoon(click.timeStamp) && click.stopPropagation()) } // a busy page hears of it late
    : { onStartShouldSetResponderCapture: () => isTooSoon() };
