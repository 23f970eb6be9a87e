import type { ReactNode } from 'react';

const DATES = /(\d[\d:.]*(?:-\d[\d:.]*)+)/;

/** Phones never end a line within "2027-01-20" or "08:30-10:00". Browsers do, after each hyphen. */
export function keepDates(children: ReactNode): ReactNode {
  if (Array.isArray(children)) return children.map(keepDates);
  if (typeof children !== 'string' || !/\d-\d/.test(children)) return children;
  return children.split(DATES).map((part, place) =>
    place % 2 ? (
      // biome-ignore lint/suspicious/noArrayIndexKey: parts of a text have no names
      <span key={place} data-kept style={{ whiteSpace: 'nowrap' }}>
        {part}
      </span>
    ) : (
      part
    ),
  );
}
