import type { HostInstance } from 'react-native';

/** Where a view stands in the window. */
export const placeOf = (view: HostInstance) =>
  new Promise<{ x: number; y: number }>((resolve) =>
    view.measureInWindow((x, y) => resolve({ x, y })),
  );
