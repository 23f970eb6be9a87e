/*
 * Flattens the sections into one array for FlashList, in which a string is a header and an object
 * is a row with its `first` and `last` marks. The places of the strings serve both as sticky
 * headers and as targets for `scrollToSection`. A pinned element takes part as an extra string at
 * the very start.
 */
import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { useImperativeHandle, useMemo, useRef } from 'react';
import { RefreshControl } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { keyOf } from './keyOf';
import { ListBottom } from './ListBottom';
import type { ListProps, RowProps, Section } from './ListProps';
import { RowGuard } from './RowGuard';

type Entry<Row> = string | RowProps<Row>;

export function List<Row>({
  sections,
  id,
  row: Item,
  header: Header,
  ref,
  ...list
}: ListProps<Row>) {
  const handle = useRef<FlashListRef<Entry<Row>>>(null);
  const isPinned = !!list.pinned;
  // `entriesOf` leaves out empty titles, so an empty string here can only be the pinned header.
  const entries = useMemo(
    () => [...(isPinned ? [PINNED] : []), ...entriesOf(sections)],
    [isPinned, sections],
  );
  // Two titled sections of 150 rows each give [0, 151]; with a pinned header in front, [0, 1,
  // 152].
  const titles = useMemo(
    () => entries.flatMap((entry, index) => (typeof entry === 'string' ? [index] : [])),
    [entries],
  );

  useImperativeHandle(ref, () => ({
    scrollToTop: () => handle.current?.scrollToTop({ animated: false }),
    // The first item's offset is the height of what stands above the rows; an offset equal to it
    // doesn't count as past.
    isPastTop: () =>
      !!handle.current &&
      handle.current.getAbsoluteLastScrollOffset() > handle.current.getFirstItemOffset(),
    scrollToSection: (place) =>
      handle.current?.scrollToIndex({ index: titles[place], animated: false }),
  }));

  return (
    <FlashList
      ref={handle}
      data={entries}
      keyExtractor={(entry, place) =>
        typeof entry === 'string' ? entry : String(keyOf(id, entry.item, place))
      }
      getItemType={(entry) => (typeof entry === 'string' ? 'sectionHeader' : 'row')}
      renderItem={({ item: entry }) => {
        if (typeof entry !== 'string') {
          return (
            <RowGuard item={entry.item}>
              <Item {...entry} />
            </RowGuard>
          );
        }
        // Must come before the `Header` line, since the pinned entry is a string too and would be
        // drawn as a title.
        if (entry === PINNED) return list.pinned ?? null;
        return Header ? <Header title={entry} /> : null;
      }}
      stickyHeaderIndices={titles}
      ListHeaderComponent={list.top}
      ListFooterComponent={
        <>
          {sections.every(({ rows }) => !rows.length) && list.empty}
          {list.bottom ?? <ListBottom />}
        </>
      }
      refreshControl={
        list.onRefresh && (
          <RefreshControl
            refreshing={!!list.refreshing}
            onRefresh={list.onRefresh}
            title={LocalizedString('正在加载中...')}
          />
        )
      }
      onEndReached={list.onEndReached}
      onEndReachedThreshold={0.2}
      onScroll={({ nativeEvent }) => list.onScroll?.(nativeEvent.contentOffset.y)}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
    />
  );
}

const PINNED = ''; // no title is empty

/**
 * A section 'A' with the single row x becomes 'A' and { item: x, first: true, last: true }.
 */
const entriesOf = <Row,>(sections: Section<Row>[]) =>
  sections.flatMap<Entry<Row>>(({ title, rows }) => [
    ...(title ? [title] : []),
    ...rows.map((item, index) => ({ item, first: index === 0, last: index === rows.length - 1 })),
  ]);
