import type { TextInputInstance } from 'react-native';

/** Whether the input method still puts characters together: the iOS shell marks their range. */
export const isComposing = (event: object) => 'markedTextRange' in event && !!event.markedTextRange;

/** A phone tells the end of it as one more change of the text. */
export const onComposed = (_field: TextInputInstance, _done: () => void) => () => {};
