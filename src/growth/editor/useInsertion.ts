import { useRef, useState } from 'react';
import type { TextInputInstance, TextInputSelectionChangeEvent } from 'react-native';

/** A browser takes the focus from a field as soon as a button is touched; a phone leaves it there. */
const TOUCH = 500;

const cursorAt = (place: number) => ({ start: place, end: place });

/**
 * Puts a text in the place of the selection, where the writer goes on behind it. It comes at the end once
 * the field has been left, and where it would replace all that was written.
 */
export function useInsertion(value: string, onChange: (text: string) => void) {
  const ref = useRef<TextInputInstance>(null);
  const selection = useRef(cursorAt(0));
  /** When the field was left; it hasn't been entered yet. */
  const left = useRef(0);
  /** Where the cursor is put, until the writer moves it. */
  const [cursor, setCursor] = useState<typeof selection.current>();
  return {
    field: {
      ref,
      selection: cursor,
      onSelectionChange({ nativeEvent }: TextInputSelectionChangeEvent) {
        selection.current = nativeEvent.selection;
        left.current = Infinity;
        setCursor(undefined);
      },
      onBlur() {
        left.current = Date.now();
      },
    },
    insert(text: string) {
      const isLeft = Date.now() - left.current > TOUCH;
      const { start: from, end: to } = selection.current;
      const atEnd = isLeft || to - from === value.length;
      const { start, end } = atEnd ? cursorAt(value.length) : selection.current;
      onChange(value.slice(0, start) + text + value.slice(end));
      if (isLeft) return;
      selection.current = cursorAt(start + text.length);
      setCursor(selection.current);
      ref.current?.focus();
    },
  };
}
