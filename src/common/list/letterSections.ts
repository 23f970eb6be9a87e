export interface Heights {
  header: number;
  row: number;
}

/** A letter with its rows: where they stand in the list's data, and how far down they are drawn. */
export interface LetterSection {
  start: number;
  firstRow: number;
  end: number;
  top: number;
  bottom: number;
}

/** Rows before the first letter are a section without a header. */
export function letterSections(dataSource: unknown[], heights: Heights) {
  const sections: LetterSection[] = [];
  let [start, top] = [0, 0];
  for (let end = 1; end <= dataSource.length; end++) {
    if (end < dataSource.length && typeof dataSource[end] !== 'string') continue;
    const firstRow = typeof dataSource[start] === 'string' ? start + 1 : start;
    const bottom = top + (firstRow - start) * heights.header + (end - firstRow) * heights.row;
    sections.push({ start, firstRow, end, top, bottom });
    [start, top] = [end, bottom];
  }
  return sections;
}

/** The rows of a section that reach into a part of the list, by their places in its data. */
export function rowsWithin(
  section: LetterSection,
  part: { from: number; to: number },
  row: number,
) {
  const { firstRow, end, bottom } = section;
  const top = bottom - (end - firstRow) * row;
  const clamp = (place: number) => Math.min(Math.max(place, firstRow), end);
  return {
    first: clamp(firstRow + Math.floor((part.from - top) / row)),
    last: clamp(firstRow + Math.ceil((part.to - top) / row)),
  };
}
