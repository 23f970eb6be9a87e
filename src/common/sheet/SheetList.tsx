import Inbox from 'lucide-react-native/icons/inbox';
import { createContext, type ReactNode, useContext, useEffect, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { Picture } from '../../app/Picture';
import { Rows } from '../controls/Rows';
import { drawEach } from '../list/drawEach';
import { List } from '../list/List';
import type { RowProps } from '../list/ListProps';
import { type Growing, MoreRows } from '../list/MoreRows';

export interface SheetListProps<Row> {
  renderItem: (row: Row) => ReactNode;
  /** Said in place of rows. */
  empty?: string;
}
interface Props<Row> extends SheetListProps<Row>, Growing {
  rows: Row[];
}

/** As many rows as fill every screen; an endpoint that has more to come sends at least these. */
const MANY = 20;

/** As high as its rows. Of many rows, only those in sight exist. */
export function SheetList<Row>({
  rows,
  renderItem,
  empty = LocalizedString('暂无数据'),
  ...growing
}: Props<Row>) {
  const { next, more } = growing;
  const isShort = rows.length < MANY;
  useEffect(() => {
    if (next && isShort) more?.(); // the owner has left rows out
  }, [next, isShort, more]);

  if (!isShort) return <LongList rows={rows} renderItem={renderItem} {...growing} />;
  if (!rows.length && !next) return <Picture icon={Inbox} text={empty} />;
  return (
    <ScrollView
      style={styles.short}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
    >
      <Rows bare>{drawEach(rows, renderItem)}</Rows>
      {!!next && <MoreRows {...growing} />}
    </ScrollView>
  );
}

interface Placed {
  row: unknown;
  place: number;
}
const Draw = createContext<(row: never) => ReactNode>(() => null);
const Placed = ({ item }: RowProps<Placed>) => useContext(Draw)(item.row as never);

function LongList<Row>({ rows, renderItem, ...growing }: Props<Row>) {
  /** New rows ask for more at once, so the same ones don't pass for new. */
  const [kept, keep] = useState(rows);
  if (rows.length !== kept.length || rows.some((row, i) => row !== kept[i])) keep(rows);
  const sections = useMemo(
    () => [{ title: '', rows: kept.map((row, place) => ({ row, place })) }],
    [kept],
  );
  return (
    <Draw value={renderItem}>
      <View style={styles.long}>
        <List
          sections={sections}
          id={({ place }) => place}
          row={Placed}
          bottom={growing.next ? <MoreRows {...growing} /> : <View />}
          onEndReached={growing.more}
        />
      </View>
    </Draw>
  );
}

const styles = StyleSheet.create({
  short: { flexGrow: 0 },
  long: { height: 2000, flexShrink: 1 }, // up to the sheet's own limit
});
