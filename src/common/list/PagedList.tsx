import Inbox from 'lucide-react-native/icons/inbox';
import { type ComponentType, memo, type ReactElement } from 'react';
import { ActivityIndicator, Pressable, SectionList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Group } from '../../app/api';
import { color, text } from '../../app/look';
import { Picture } from '../../app/Picture';
import { Text } from '../../app/Text';
import { MonthHeader } from './MonthHeader';

interface Props<Row> {
  groups: Group<Row>[];
  ended: boolean;
  refreshing: boolean;
  id: (row: Row) => number;
  pull: () => void;
  more: () => void;
  open: (row: Row) => void;
  row: ComponentType<{ item: Row }>;
  /** Each row on a card of its own, instead of one card for a group. */
  apart?: boolean;
  /** Scrolls with the rows. */
  top?: ReactElement;
  /** Said when there is nothing to show. */
  empty: string;
}

/** Draws what `usePagedList` and `useMonthList` return. */
export function PagedList<Row>({
  groups,
  id,
  pull,
  more,
  open,
  row,
  apart,
  top,
  ...list
}: Props<Row>) {
  const { bottom } = useSafeAreaInsets();
  const filled = groups.some((group) => group.period_str || group.list.length);

  return (
    <SectionList
      sections={groups.map((group) => ({ ...group, data: group.list }))}
      keyExtractor={(item) => String(id(item))}
      renderItem={({ item, index, section }) => (
        <ListRow
          item={item}
          row={row as ComponentType<{ item: unknown }>}
          open={open as (row: unknown) => void}
          first={apart || index === 0}
          last={apart || index === section.data.length - 1}
          gap={apart ? 12 : 4}
        />
      )}
      renderSectionHeader={({ section }) =>
        section.period_str ? <MonthHeader period={section.period_str} /> : null
      }
      stickySectionHeadersEnabled
      refreshing={list.refreshing}
      onRefresh={pull}
      onEndReached={more}
      onEndReachedThreshold={0.2}
      ListHeaderComponent={top}
      ListFooterComponent={
        filled && !list.ended ? (
          <ActivityIndicator color={color.blue} style={styles.spinner} />
        ) : (
          <View style={{ height: bottom || 20 }} />
        )
      }
      ListEmptyComponent={
        list.ended && !top ? (
          <Picture icon={Inbox}>
            <Text style={text.body}>{list.empty}</Text>
          </Picture>
        ) : undefined
      }
    />
  );
}

interface RowProps {
  item: unknown;
  row: ComponentType<{ item: unknown }>;
  open: (row: unknown) => void;
  first: boolean;
  last: boolean;
  gap: number;
}
/** Its props keep their identity, so a refreshed row is the only one drawn again. */
const ListRow = memo(({ item, row: Row, open, first, last, gap }: RowProps) => (
  <Pressable
    style={({ pressed }) => [
      styles.row,
      first && styles.first,
      last && [styles.last, { marginBottom: gap }],
      pressed && styles.pressed,
    ]}
    onPress={() => open(item)}
    accessibilityRole="button"
  >
    {!first && <View style={styles.hairline} />}
    <Row item={item} />
  </Pressable>
));

const styles = StyleSheet.create({
  row: {
    marginHorizontal: 12,
    paddingHorizontal: 20,
    paddingVertical: 16,
    backgroundColor: color.card,
  },
  first: { borderTopLeftRadius: 6, borderTopRightRadius: 6 },
  last: { borderBottomLeftRadius: 6, borderBottomRightRadius: 6 },
  pressed: { backgroundColor: color.bg },
  hairline: {
    position: 'absolute',
    top: 0,
    left: 20,
    right: 20,
    height: StyleSheet.hairlineWidth,
    backgroundColor: color.line,
  },
  spinner: { height: 56 },
});
