import { type ComponentType, memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, layout, radius, space } from '../../app/look';
import { useStable } from '../../app/useStable';
import { MaybeButton } from '../controls/MaybeButton';
import type { RowProps } from './ListProps';

export interface RowLook {
  /** Each row on a card of its own, instead of one card for a section. */
  apart?: boolean;
  /** Nothing stands between the rows, as in a timeline. They are told which is the last. */
  joined?: boolean;
  /** The card begins above the rows, with a header. */
  headed?: boolean;
  /** Where the text begins, and with it the hairline above the row: 72 after an avatar of 40. */
  textAt?: number;
}

/** Tells the rows that can't be pressed. It keeps its identity. */
export type IsOff<Row> = (row: Row) => boolean;

/** The row of a `List`: pressable, on a white card. */
export function useRow<Row extends object>(
  Content: ComponentType<{ item: Row; last?: boolean }>,
  open: ((row: Row) => void) | undefined,
  { apart, joined, headed, textAt }: RowLook,
  isOff?: IsOff<Row>,
) {
  const run = useStable((row: Row) => open?.(row));
  const opens = !!open;
  return useMemo(
    () => rowOf(Content, opens ? run : undefined, { apart, joined, headed, textAt }, isOff),
    [Content, opens, run, apart, joined, headed, textAt, isOff],
  );
}

/** The same outside of a screen, for what a press does without one. */
export function rowOf<Row extends object>(
  Content: ComponentType<{ item: Row; last?: boolean }>,
  open: ((row: Row) => void) | undefined,
  { apart, joined, headed, textAt = space.inside }: RowLook = {},
  isOff?: IsOff<Row>,
) {
  const { hairline } = StyleSheet.create({ hairline: { ...styles.hairline, left: textAt } });
  return memo(({ item, first, last }: RowProps<Row>) => (
    <View style={[layout.column, styles.place, apart && styles.apart]}>
      <MaybeButton
        style={[
          styles.row,
          joined && { paddingTop: first ? PADDING : 0, paddingBottom: last ? PADDING : 0 },
          (apart || (first && !headed)) && styles.first,
          (apart || last) && styles.last,
        ]}
        role={open && (apart ? 'group' : 'button')} // a card may hold buttons, a button can't
        onPress={open && !isOff?.(item) ? () => open(item) : undefined}
      >
        {!apart && !joined && !first && <View style={hairline} />}
        <Content item={item} {...(joined && { last })} />
      </MaybeButton>
    </View>
  ));
}

const PADDING = 16;

/** Covers a row from inside its content. */
export const overRow = {
  position: 'absolute',
  top: -PADDING,
  right: -space.inside,
  bottom: -PADDING,
  left: -space.inside,
} as const;

const styles = StyleSheet.create({
  place: { paddingHorizontal: space.card },
  apart: { paddingBottom: space.card },
  row: {
    paddingHorizontal: space.inside,
    paddingVertical: PADDING,
    backgroundColor: color.card,
  },
  first: { borderTopLeftRadius: radius.card, borderTopRightRadius: radius.card },
  last: { borderBottomLeftRadius: radius.card, borderBottomRightRadius: radius.card },
  hairline: { ...layout.hairline, position: 'absolute', top: 0, right: space.inside },
});
