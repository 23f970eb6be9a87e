/** A phone's pattern begins with a pause, the browser's with a buzz. */
export const Vibration = {
  vibrate: (pattern: number | number[] = 400) =>
    navigator.vibrate?.(Array.isArray(pattern) ? [0, ...pattern] : pattern),
  cancel: () => navigator.vibrate?.(0),
};
