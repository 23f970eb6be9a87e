import { Platform, type ViewProps } from 'react-native';

declare const performance: { now(): number };

/** The second step of a quick pair comes within this time, in milliseconds. */
const PAIR = 300;
/** The same for a tap, which falls as near to the first one as this, in points. */
const DOUBLED = { time: 450, distance: 40 };

/**
 * When a page, a window or a sheet last came to the front, or out from under another, in milliseconds
 * since the app started; and how often.
 */
export const lastFront = { time: -DOUBLED.time, changes: 0 };
/** From now on, the second step of a quick pair doesn't count. */
export const ignorePair = () => {
  lastFront.time = performance.now();
};
export const frontChanges = () => {
  ignorePair();
  lastFront.changes++;
};

/** A step back may have been meant for what was there before. */
export const isTooSoon = () => performance.now() - lastFront.time < PAIR;

/** Where the last touch fell, if that is known. */
let lastTouch: { x: number; y: number } | undefined;
/** How long another one there doesn't count. */
let patience = DOUBLED.time;
/** The last touch was on the back arrow, and the next page has its own there: a quick one is meant. */
export const arrowFollows = () => {
  patience = PAIR;
};
export const touchedAt = (x: number, y: number) => {
  lastTouch = { x, y };
};
/** On a phone, the system's dialogs don't tell where they are touched. */
export const dialogOpens = () => {
  frontChanges();
  lastTouch = undefined;
  patience = DOUBLED.time;
};

/** The same of a touch. Somebody who taps quickly, but elsewhere, has seen what is there now. */
function isDoubled(x: number, y: number, touched = performance.now()) {
  const first = lastTouch;
  touchedAt(x, y);
  const passed = touched - lastFront.time;
  if (!first) return passed < PAIR;
  const isNear = Math.hypot(x - first.x, y - first.y) < DOUBLED.distance;
  if (isNear && passed < patience) return true;
  patience = DOUBLED.time;
  return false;
}

/** For the view around a window and its sheets: nothing in it hears of the second tap of a quick pair. */
export const heedTouches: ViewProps =
  Platform.OS === 'web'
    ? {
        onClickCapture(click) {
          const { pageX, pageY } = click.nativeEvent as unknown as { pageX: number; pageY: number };
          // A busy page hears of it late.
          if (isDoubled(pageX, pageY, click.timeStamp)) click.stopPropagation();
        },
      }
    : {
        onStartShouldSetResponderCapture: ({ nativeEvent: { pageX, pageY } }) =>
          isDoubled(pageX, pageY),
      };
