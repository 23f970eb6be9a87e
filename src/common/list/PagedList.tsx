import Inbox from 'lucide-react-native/icons/inbox';
import { type ComponentType, type ReactElement, useEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ApiError, Group } from '../../app/api';
import { layout, space } from '../../app/look';
import { Picture } from '../../app/Picture';
import { RequestErrorView } from '../load/RequestErrorView';
import { GroupHeader, Headings } from './GroupHeader';
import { List } from './List';
import type { ListHandle } from './ListProps';
import { MoreRows } from './MoreRows';
import { Months } from './useMonth';
import { type IsOff, type RowLook, useRow } from './useRow';

interface Props<Row> extends RowLook {
  groups: Group<Row>[];
  first?: unknown;
  query?: unknown;
  next?: unknown;
  error?: ApiError;
  refreshing: boolean;
  moreFailed: boolean;
  id: (row: Row) => string | number;
  reload: () => void;
  pull: () => void;
  more: () => void;
  /** Left out, rows can't be pressed. */
  open?: (row: Row) => void;
  isOff?: IsOff<Row>;
  row: ComponentType<{ item: Row; last?: boolean }>;
  /** Over each group, which it gets the name of. `useMonth` tells the rest. */
  header?: ComponentType<{ title: string }>;
  /** In its place, where all rows have one header that says more, such as their filters. */
  pinned?: ReactElement;
  /** Scrolls with the rows, in their column. */
  top?: ReactElement;
  /** Scrolls with them, under the last one. */
  end?: ReactElement;
  /** A `FloatingButton` stands over the list. */
  floating?: boolean;
  /** Any other value sends the list back to its top. */
  toTop?: number;
  /** Said when there is nothing to show, unless the `top` does so. */
  empty?: string;
}

/** Draws what the hooks of `usePagedList.ts` return. */
export function PagedList<Row extends object>({ groups, open, row, ...list }: Props<Row>) {
  const Row = useRow(row, open, list, list.isOff);
  const { header, empty } = list;
  const heading = useMemo(() => ({ header, empty }), [header, empty]);
  const isPinned = !!list.pinned;
  const sections = useMemo(() => {
    const shown = groups.map(({ period_str, list }) => ({ title: period_str, rows: list }));
    return shown.length || !isPinned ? shown : [{ title: '', rows: [] }];
  }, [groups, isPinned]);

  const handle = useRef<ListHandle>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: whoever else wants to go to the top says so
  useEffect(() => handle.current?.scrollToTop(), [list.toTop]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what other filters find is read from its first row
  useEffect(() => {
    if (!handle.current?.isPastTop()) return; // a filter above the rows stays under the finger
    if (isPinned) handle.current.scrollToSection(0);
    else handle.current.scrollToTop();
  }, [list.query]);

  /** Month headers and a top of its own bring their space along. */
  const isBare = !list.top && !isPinned && !groups[0]?.period_str;
  if (list.error) return <RequestErrorView error={list.error} onPress={() => list.reload()} />;
  return (
    <Months value={groups}>
      <Headings value={heading}>
        <List
          ref={handle}
          sections={sections}
          id={list.id}
          row={Row}
          header={GroupHeader}
          pinned={list.pinned}
          top={<View style={isBare ? styles.bare : layout.column}>{list.top}</View>}
          bottom={
            <View style={list.floating && styles.floating}>
              {list.end}
              <MoreRows {...list} />
            </View>
          }
          empty={list.first && list.empty ? <Picture icon={Inbox} text={list.empty} /> : undefined}
          refreshing={list.refreshing}
          onRefresh={list.pull}
          onEndReached={list.more}
        />
      </Headings>
    </Months>
  );
}

const styles = StyleSheet.create({
  bare: { height: 8 }, // as in `Scroll`
  floating: { paddingBottom: space.floating - 20 },
});
