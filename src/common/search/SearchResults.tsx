/*
 * Shows the rows found as a list of one untitled section, with a picture in place of rows when
 * there are none. Reaching the end calls `more`, and the pages that come are appended by the owner
 * of `found`. A different first row counts as a new answer and takes the list back to its top.
 */
import Inbox from 'lucide-react-native/icons/inbox';
import { type ComponentType, useEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { color } from '../../app/look';
import { Picture } from '../../app/Picture';
import { List } from '../list/List';
import type { ListHandle } from '../list/ListProps';
import { type Growing, MoreRows } from '../list/MoreRows';
import { type RowLook, useRow } from '../list/useRow';

export interface ResultsProps<Row> extends Pick<RowLook, 'apart' | 'textAt'> {
  row: ComponentType<{ item: Row }>;
  id: (row: Row) => string | number;
  /** Left out, rows can't be pressed. */
  open?: (row: Row) => void;
}
interface Props<Row> extends ResultsProps<Row>, Growing {
  found: Row[];
}

export function SearchResults<Row extends object>({ found, row, id, ...rest }: Props<Row>) {
  const list = useRef<ListHandle>(null);
  const Row = useRow(row, rest.open, rest);
  // Renewed only with `found`, so a render for another reason, such as a change of `busy`, hands
  // the list the same sections.
  const sections = useMemo(() => [{ title: '', rows: found }], [found]);

  // Compared as an object, not by its id: searching again for the same text brings new objects,
  // and so scrolls up as well.
  const [first] = found; // stays while further pages come
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new answer begins at its top
  useEffect(() => list.current?.scrollToTop(), [first]);

  return (
    <View style={styles.ground}>
      <List
        ref={list}
        sections={sections}
        id={id}
        row={Row}
        top={<View style={styles.top} />}
        bottom={<MoreRows {...rest} />}
        empty={<Picture icon={Inbox} text="暂无数据" />}
        onEndReached={rest.more}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: color.bg },
  top: { height: 8 },
});
