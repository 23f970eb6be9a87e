import { useRef } from 'react';
import type { TextInputSelectionChangeEvent } from 'react-native';

/** A browser takes the focus from a field as soon as a button is touched; a phone leaves it there. */
const TOUCH = 500;

/** Puts a text in the place of the selection, or at the end once the field has been left. */
export function useInsertion(value: string, onChange: (text: string) => void) {
  const selection = useRef({ start: 0, end: 0 });
  /** When the field was left; it hasn't been entered yet. */
  const left = useRef(0);
  return {
    field: {
      onSelectionChange({ nativeEvent }: TextInputSelectionChangeEvent) {
        selection.current = nativeEvent.selection;
        left.current = Infinity;
      },
      onBlur() {
        left.current = Date.now();
      },
    },
    insert(text: string) {
      const isLeft = Date.now() - left.current > TOUCH;
      const { start, end } = isLeft
        ? { start: value.length, end: value.length }
        : selection.current;
      onChange(value.slice(0, start) + text + value.slice(end));
      selection.current = { start: start + text.length, end: start + text.length };
    },
  };
}
