/*
 * Tells for the browser whether a change comes amid composing, and listens for the DOM event that
 * ends it until the returned function is called.
 */
import type { TextInputInstance } from 'react-native';

interface Field {
  addEventListener(event: 'compositionend', listener: () => void): void;
  removeEventListener(event: 'compositionend', listener: () => void): void;
}

export const isComposing = (event: object) => 'isComposing' in event && !!event.isComposing;

export function onComposed(field: TextInputInstance, done: () => void) {
  const element = field as unknown as Field;
  element.addEventListener('compositionend', done);
  return () => element.removeEventListener('compositionend', done);
}
