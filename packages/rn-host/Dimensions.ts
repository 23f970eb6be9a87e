import { useSyncExternalStore } from 'react';

interface Size {
  width: number;
  height: number;
  scale: number;
  fontScale: number;
}
interface Sizes {
  window: Size;
  screen: Size;
}

const listeners = new Set<(sizes: Sizes) => void>();
let size: Size | undefined;

/** The body is the device: on a wide screen it is a part of the page only. */
const measure = (): Size => ({
  width: document.body.clientWidth,
  height: document.body.clientHeight,
  scale: devicePixelRatio,
  fontScale: 1,
});

function current() {
  if (size) return size;
  size = measure();
  new ResizeObserver(() => {
    const { width, height } = measure();
    if (width === size?.width && height === size.height) return;
    size = measure();
    for (const listener of listeners) listener({ window: size, screen: size });
  }).observe(document.body);
  return size;
}

export const Dimensions = {
  get: (_dimension: 'window' | 'screen') => current(),
  addEventListener(_event: 'change', listener: (sizes: Sizes) => void) {
    current();
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) };
  },
};

function subscribe(listener: () => void) {
  const subscription = Dimensions.addEventListener('change', listener);
  return () => subscription.remove();
}

export const useWindowDimensions = () => useSyncExternalStore(subscribe, current);
