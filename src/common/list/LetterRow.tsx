import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { layout, radius, space } from '../../app/look';
import { MaybeButton } from '../controls/MaybeButton';

/** Where a row of a `CommonLetterList` stands in it. */
export interface LetterPlace {
  /** Under a letter. */
  first: boolean;
  last: boolean;
}

/** The place of a row among rows and letters. */
export const placeIn = (all: (string | object)[], index: number): LetterPlace => ({
  first: typeof all[index - 1] !== 'object',
  last: typeof all[index + 1] !== 'object',
});

interface Props extends LetterPlace {
  /** Where the text begins. */
  textAt: number;
  onPress?: () => void;
  children: ReactNode;
}

/** The frame of a row under a letter. The letters at the edge stand beside the card. */
export const LetterRow = ({ first, last, textAt, onPress, children }: Props) => (
  <View style={layout.column}>
    <MaybeButton style={[styles.row, first && styles.first, last && styles.last]} onPress={onPress}>
      {!first && <View style={[styles.hairline, { left: textAt }]} />}
      {children}
    </MaybeButton>
  </View>
);

const { marginBottom, ...card } = layout.card;

const styles = StyleSheet.create({
  row: {
    ...card,
    marginRight: 28,
    paddingVertical: 16,
    paddingHorizontal: space.inside,
    borderRadius: 0,
  },
  first: { borderTopLeftRadius: radius.card, borderTopRightRadius: radius.card },
  last: { borderBottomLeftRadius: radius.card, borderBottomRightRadius: radius.card },
  hairline: { ...layout.hairline, position: 'absolute', top: 0, right: space.inside },
});
