/*
 * Builds a row component around `Content`, choosing its corners and divider from its place in the
 * section. Standing apart, each row is a whole card with a gap below.
 */
import { type ComponentType, memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, layout } from '../../app/look';
import type { RowProps } from './ListProps';

/** A pressable row on a white card, which it shares with its section unless it stands apart. */
export function rowOf<Row extends object>(
  Content: ComponentType<{ item: Row }>,
  open: (row: Row) => void,
  apart: boolean,
) {
  // Each call makes a new component type, so call it outside of render, or rows would mount anew
  // and `memo` would save nothing.
  return memo(({ item, first, last }: RowProps<Row>) => (
    <View style={[layout.column, styles.place, apart && styles.apart]}>
      <CustomButton
        style={[styles.row, (apart || first) && styles.first, (apart || last) && styles.last]}
        onPress={() => open(item)}
      >
        {!apart && !first && <View style={styles.hairline} />}
        <Content item={item} />
      </CustomButton>
    </View>
  ));
}

/**
 * The hairline is absolute, so rows with and without it are equally high.
 */
const styles = StyleSheet.create({
  place: { paddingHorizontal: 12 },
  apart: { paddingBottom: 12 },
  row: { paddingHorizontal: 20, paddingVertical: 16, backgroundColor: color.card },
  first: { borderTopLeftRadius: 6, borderTopRightRadius: 6 },
  last: { borderBottomLeftRadius: 6, borderBottomRightRadius: 6 },
  hairline: { ...layout.hairline, position: 'absolute', top: 0, left: 20, right: 20 },
});
