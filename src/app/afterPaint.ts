/**
 * Does what can wait: once the next frame is painted, and nothing else is to do. The browser is idle
 * before a frame, too, and would take the work for a reason to delay it. Returns how to call it off.
 */
export function afterPaint(work: () => void) {
  let idle: number | undefined;
  const frame = requestAnimationFrame(() => {
    idle = requestIdleCallback(work, { timeout: 500 });
  });
  return () => {
    cancelAnimationFrame(frame);
    if (idle !== undefined) cancelIdleCallback(idle);
  };
}
