import { Platform, type ViewProps } from 'react-native';

/** The second tap of a quick pair comes within this time, in milliseconds. */
const PAIR = 300;

/** When a page, a window or a sheet last came to the front, or out from under another; and how often. */
export const lastFront = { time: 0, changes: 0 };
export const frontChanges = () => {
  lastFront.time = Date.now();
  lastFront.changes++;
};

/** What is touched now may have been meant for what was there before. */
export const isTooSoon = () => Math.abs(Date.now() - lastFront.time) < PAIR; // also when the clock was set back

/** For the view around a window and its sheets: nothing in it hears of a touch that comes too soon. */
export const heedTouches: ViewProps =
  Platform.OS === 'web'
    ? { onClickCapture: (click) => void (isTooSoon() && click.stopPropagation()) }
    : { onStartShouldSetResponderCapture: isTooSoon };
