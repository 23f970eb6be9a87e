/*
 * Builds the native modules that react-native looks up by name, with fixed answers where the app
 * needs nothing more. The flags come from react-native's own source, each with its default there,
 * and the path is relative, so the process must run from the project root. Idle work and
 * animations go through the shared clock, so `settled` waits for them, and errors end in
 * `onFailure` or in the clock's own handler. A key that is set to undefined still counts as known,
 * so `startPhone` hands out undefined for it and not a function that does nothing.
 */
import { readFileSync } from 'node:fs';
import type { startClock } from './startClock';

/** What react-native would ask the phone, as if nothing had been changed there. */
const FLAGS = Object.fromEntries(
  Array.from(
    readFileSync(
      'node_modules/react-native/src/private/featureflags/ReactNativeFeatureFlags.js',
      'utf8',
    ).matchAll(/createNativeFlagGetter\('(\w+)', (\w+)\)/g),
    ([, name, value]) => [name, () => JSON.parse(value)],
  ),
);

const constants = (value: object) => ({ getConstants: () => value });

interface Options {
  clock: ReturnType<typeof startClock>;
  size: { width: number; height: number };
  onFailure: (text: string) => void;
}

/** What react-native itself asks of a phone. */
export function phoneModules({ clock, size, onFailure }: Options) {
  // With scale 1 and 160 dpi a layout unit is one pixel, so the window and physical sizes can
  // share one object.
  const screen = { ...size, scale: 1, fontScale: 1, densityDpi: 160 };
  const Dimensions = {
    window: screen,
    screen,
    windowPhysicalPixels: screen,
    screenPhysicalPixels: screen,
  };
  type Ended = (result: { finished: boolean; value: number }) => void;
  return {
    NativeReactNativeFeatureFlagsCxx: FLAGS,
    NativePerformanceCxx: { now: () => performance.now(), timeOrigin: () => 0 },
    NativeMicrotasksCxx: {
      // `attempt` catches what the work throws, which would otherwise be an uncaught error of the
      // test run.
      queueMicrotask: (work: () => void) => queueMicrotask(() => clock.attempt(work)),
    },
    NativeIdleCallbacksCxx: {
      // Runs as a timer of 0 ms and gets no deadline object.
      requestIdleCallback: (work: () => void) => clock.wait(work),
      cancelIdleCallback: clock.cancel,
    },
    NativeAnimatedModule: {
      queueAndExecuteBatchedOperations: undefined,
      // No frames are played: the animation reports its end value as finished on the next timer,
      // so waiting code goes on at once.
      startAnimatingNode: (_: number, _node: number, to: { toValue: number }, ended: Ended) =>
        clock.wait(() => ended({ finished: true, value: to.toValue })),
    },
    ExceptionsManager: {
      reportException: ({ message }: { message: string }) => onFailure(message),
    },
    PermissionsAndroid: {
      requestMultiplePermissions: async (wanted: string[]) =>
        Object.fromEntries(wanted.map((permission) => [permission, 'granted'])),
    },
    PlatformConstants: constants({ osVersion: '18.0', Version: 35, interfaceIdiom: 'phone' }),
    DeviceInfo: constants({ Dimensions }),
    SourceCode: constants({ scriptURL: 'file:///app/main.jsbundle' }),
    StatusBarManager: constants({ HEIGHT: 47 }),
  };
}
