/*
 * Groups the flat array into one section per letter, then lets `SectionRows` draw the sections.
 * `SectionRows` speaks in sections and places, while the callers' draw functions expect an index
 * in the flat array, so `firstRow` is added back on the way out. Scrolling goes the other way,
 * from a letter to its section.
 */
import { memo, type ReactNode, useImperativeHandle, useMemo, useRef } from 'react';
import type { LetterRowsProps } from './LetterRowsProps';
import type { ListHandle } from './ListProps';
import { RowGuard } from './RowGuard';
import { SectionRows } from './SectionRows.web';
import { underLetters } from './underLetters';

export function LetterRows<Row extends object>({
  dataSource,
  renderHeaderItem,
  renderItem,
  extraData,
  ref,
  ...around
}: LetterRowsProps<Row>) {
  const handle = useRef<ListHandle>(null);
  const sections = useMemo(() => underLetters(dataSource), [dataSource]);

  useImperativeHandle(ref, () => ({
    scrollToLetter(letter) {
      const place = sections.findIndex((section) => section.letter === letter);
      if (place >= 0) handle.current?.scrollToSection(place);
    },
  }));

  return (
    <SectionRows
      ref={handle}
      sections={sections}
      keyOf={placeOf}
      drawHeader={(section) => {
        // The header stands just before its first row: with `firstRow` 4 it gets index 3, and its
        // rows get 4, 5 and so on.
        const { letter = '', firstRow } = sections[section];
        return renderHeaderItem?.(letter, firstRow - 1);
      }}
      drawRow={(item, place, section) => (
        <RowGuard key={place} item={item}>
          <Item
            item={item}
            index={sections[section].firstRow + place}
            draw={renderItem}
            extraData={extraData}
          />
        </RowGuard>
      )}
      {...around}
    />
  );
}

/** Rows have nothing else in common. */
const placeOf = (_row: object, place: number) => place;

interface ItemProps {
  item: unknown;
  index: number;
  /**
   * With `never` as its item, a `renderItem` for whatever kind of row fits here.
   */
  draw?: (place: { item: never; index: number }) => ReactNode;
  /** Read by `draw` itself. */
  extraData: unknown;
}
/** Scrolling alone draws no row anew. */
const Item = memo(({ item, index, draw }: ItemProps) => draw?.({ item: item as never, index }));
