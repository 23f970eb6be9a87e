import { type ReactElement, type UIEvent, useImperativeHandle, useMemo, useRef } from 'react';
import { RefreshControl, View } from 'react-native';
import {
  GroupedVirtuoso,
  type GroupedVirtuosoHandle,
  type ItemProps,
  Virtuoso,
} from 'react-virtuoso';
import { LocalizedString } from '../../app/LocalizationUtils';
import { ListBottom } from './ListBottom';
import type { ListProps, Section } from './ListProps';
import { useIsIdle } from './useIsIdle';

interface Around {
  top?: ReactElement;
  bottom?: ReactElement;
  empty?: ReactElement;
}
type Wrapped = Pick<ItemProps<unknown>, 'children' | 'style'> & { context: Around; item?: unknown };

/** As a phone lays its rows out: each as wide as the list. */
const Wide = ({ context, item, style, ...row }: Wrapped) => (
  <div {...row} style={{ ...style, display: 'flex', flexDirection: 'column' }} />
);
/** One set for all lists: new components would build the list anew. */
const COMPONENTS = {
  Item: Wide,
  Group: Wide,
  Header: ({ context }: { context: Around }) => <View>{context.top}</View>,
  Footer: ({ context }: { context: Around }) => <View>{context.bottom ?? <ListBottom />}</View>,
  EmptyPlaceholder: ({ context }: { context: Around }) => context.empty ?? null,
};
/** As many rows as are painted at once; the others follow when they have been measured. */
const FIRST = 8;
const FILL = { flex: 1, overscrollBehavior: 'contain', isolation: 'isolate' } as const;

export function List<Row>({
  sections,
  id,
  row: Item,
  header: Header,
  ref,
  ...list
}: ListProps<Row>) {
  const handle = useRef<GroupedVirtuosoHandle>(null);
  const places = useMemo(() => placesOf(sections), [sections]);

  useImperativeHandle(ref, () => ({
    scrollToTop: () => handle.current?.scrollTo({ top: 0 }),
  }));

  const { top, bottom, empty, pinned, onEndReached, onScroll } = list;
  const shared = {
    ref: handle,
    style: FILL,
    context: useMemo(() => ({ top, bottom, empty }), [top, bottom, empty]),
    components: COMPONENTS,
    fixedItemHeight: list.rowHeight,
    initialItemCount: Math.min(places.length, FIRST),
    // Most rows out of sight wait until the page stands.
    increaseViewportBy: useIsIdle() ? 600 : 300,
    endReached: onEndReached,
    // The above tells it once for the same rows, but a page that failed is tried again.
    atBottomStateChange: (isAtEnd: boolean) => void (isAtEnd && onEndReached?.()),
    itemContent: (index: number) => {
      const place = places[index]; // none for a moment, when the list has become shorter
      return place && <Item {...place} />;
    },
    onScroll: ({ currentTarget }: UIEvent<{ scrollTop: number }>) =>
      onScroll?.(currentTarget.scrollTop),
  };
  const rows =
    pinned || (Header && sections.some(({ title }) => title)) ? (
      <GroupedVirtuoso
        {...shared}
        groupCounts={sections.map((section) => section.rows.length)}
        computeItemKey={(place) => keyAt(sections, id, place)}
        groupContent={(index) => pinned ?? (Header && <Header title={sections[index].title} />)}
      />
    ) : (
      <Virtuoso
        {...shared}
        totalCount={places.length}
        computeItemKey={(index) => (places[index] ? id(places[index].item) : index)}
      />
    );

  return list.onRefresh ? (
    <RefreshControl
      refreshing={!!list.refreshing}
      onRefresh={list.onRefresh}
      title={LocalizedString('正在加载中...')}
    >
      {rows}
    </RefreshControl>
  ) : (
    rows
  );
}

const placesOf = <Row,>(sections: Section<Row>[]) =>
  sections.flatMap(({ rows }) =>
    rows.map((item, index) => ({ item, first: index === 0, last: index === rows.length - 1 })),
  );

/** Each section's header counts as a place, before those of its rows. */
function keyAt<Row>(
  sections: Section<Row>[],
  id: (row: Row) => string | number,
  place: number,
): string | number {
  let before = place;
  for (const [index, { rows }] of sections.entries()) {
    if (before === 0) return `section${index}`;
    if (before <= rows.length) return id(rows[before - 1]);
    before -= rows.length + 1;
  }
  return place;
}
