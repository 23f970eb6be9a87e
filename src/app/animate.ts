import type { HostInstance } from 'react-native';

interface Element {
  animate(path: object, timing: object): { onfinish: (() => void) | null };
}

/** Has the browser move a view while the app goes on rendering. Returns the way to drop `end`. */
export function animate(view: HostInstance | null, path: object, timing: object, end: () => void) {
  const motion = (view as unknown as Element).animate(path, timing);
  motion.onfinish = end;
  return () => {
    motion.onfinish = null;
  };
}
