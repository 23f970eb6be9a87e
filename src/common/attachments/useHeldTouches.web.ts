/*
 * Listens for finger moves on the view's element and cancels the browser's own response while
 * `isHeld` says that something is dragged.
 */
import { type RefObject, useEffect } from 'react';
import type { HostInstance } from 'react-native';

type Listener = (event: { preventDefault(): void }) => void;
interface Element {
  addEventListener(type: 'touchmove', listener: Listener, options: { passive: false }): void;
  removeEventListener(type: 'touchmove', listener: Listener): void;
}

/** Keeps the browser from scrolling, or from going back, with a finger that drags something. */
export function useHeldTouches(view: RefObject<HostInstance | null>, isHeld: () => boolean) {
  // A new `isHeld` function registers the listener anew, so callers do best to pass a stable one.
  useEffect(() => {
    const element = view.current as unknown as Element;
    const hold: Listener = (event) => {
      if (isHeld()) event.preventDefault();
    };
    // In a passive listener `preventDefault` would have no effect.
    element.addEventListener('touchmove', hold, { passive: false });
    return () => element.removeEventListener('touchmove', hold);
  }, [view, isHeld]);
}
