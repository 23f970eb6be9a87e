import type { Heights, Key } from './Heights';

export interface SectionOf<Row> {
  hasHeader: boolean;
  rows: Row[];
}

/** Where a section stands, and which of its rows reach into a part of the list. */
export interface Placed {
  top: number;
  bottom: number;
  first: number;
  last: number;
  /** The room of the rows before and after those. */
  above: number;
  below: number;
}

/** Lays out all sections, from the top of the first one. Headers are known by their place. */
export function placeSections<Row>(
  sections: SectionOf<Row>[],
  keyOf: (row: Row, place: number) => Key,
  heights: { headers: Heights; rows: Heights },
  part: { from: number; to: number },
) {
  let y = 0;
  return sections.map(({ hasHeader, rows }, index) => {
    const placed: Placed = { top: y, bottom: y, first: 0, last: 0, above: 0, below: 0 };
    if (hasHeader) y += heights.headers.of(index);
    for (let place = 0; place < rows.length; place++) {
      const height = heights.rows.of(keyOf(rows[place], place));
      if (y + height <= part.from) {
        placed.first = placed.last = place + 1;
        placed.above += height;
      } else if (y < part.to) {
        placed.last = place + 1;
      } else {
        placed.below += height;
      }
      y += height;
    }
    placed.bottom = y;
    return placed;
  });
}
