interface Letter<Row> {
  /** Rows before the first letter have none. */
  letter?: string;
  hasHeader: boolean;
  /** Its place in the list's data. */
  firstRow: number;
  rows: Row[];
}

/** Sorts letters and the rows after them, which come in one list, into sections. */
export function underLetters<Row extends object>(dataSource: (string | Row)[]) {
  const sections: Letter<Row>[] = [];
  for (const [place, item] of dataSource.entries()) {
    if (typeof item === 'string') {
      sections.push({ letter: item, hasHeader: true, firstRow: place + 1, rows: [] });
    } else {
      if (!sections.length) sections.push({ hasHeader: false, firstRow: 0, rows: [] });
      sections[sections.length - 1].rows.push(item);
    }
  }
  return sections;
}
