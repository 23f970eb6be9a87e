import type { ReactElement, ReactNode, Ref } from 'react';

export interface LetterRowsHandle {
  /** Puts a letter's header at the top, at once. */
  scrollToLetter(letter: string): void;
}

/** The part of `CommonLetterList` that each system draws in its own way. */
export interface LetterRowsProps<Row> {
  dataSource: (string | Row)[];
  renderHeaderItem?: (letter: string, index: number) => ReactNode;
  renderItem?: (place: { item: Row; index: number }) => ReactNode;
  extraData?: unknown;
  empty?: ReactElement;
  ref?: Ref<LetterRowsHandle>;
}
