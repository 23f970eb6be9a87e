import type { ComponentType, ReactElement, Ref } from 'react';

/** Rows under one title; an empty title draws no header. */
export interface Section<Row> {
  title: string;
  rows: Row[];
}

export interface RowProps<Row> {
  item: Row;
  /** Its place among the rows of its section. */
  first: boolean;
  last: boolean;
}

export interface ListHandle {
  scrollToTop(): void;
  /** Whether what stands above the rows has gone out of sight. */
  isPastTop(): boolean;
  /** Puts a section's title at the top, at once. */
  scrollToSection(place: number): void;
}

/**
 * A long list in sections, drawn by the fastest list each system has. Only rows in sight exist.
 * `row` and `header` keep their identity, and rows theirs: what did not change is not drawn again.
 */
export interface ListProps<Row> {
  sections: Section<Row>[];
  id: (row: Row) => string | number;
  row: ComponentType<RowProps<Row>>;
  /** Sticks to the top while its section scrolls. */
  header?: ComponentType<{ title: string }>;
  /** Instead, where the rows have one header that says more than a title. */
  pinned?: ReactElement;
  /** Scroll with the rows, above and below them. */
  top?: ReactElement;
  bottom?: ReactElement;
  /** Shown in place of rows when there are none. */
  empty?: ReactElement;
  /** How high a row is, about, where that is known before any is drawn. */
  rowHeight?: number;
  refreshing?: boolean;
  onRefresh?: () => void;
  /** The end of the rows has come near. */
  onEndReached?: () => void;
  /** How far down the list is, in points. */
  onScroll?: (offset: number) => void;
  ref?: Ref<ListHandle>;
}
