import { chunk } from 'es-toolkit/array';
import { Children, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { TABLET } from '../../app/look';

/** Cards that stand two to a row on a tablet, in a `Scroll` that is `wide`. */
export function CardPairs({ children }: { children: ReactNode }) {
  const { width } = useWindowDimensions();
  if (width < TABLET) return children;
  return chunk(Children.toArray(children), 2).map(([left, right], row) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the cards have keys of their own
    <View key={row} style={styles.pair}>
      <View style={styles.half}>{left}</View>
      <View style={styles.half}>{right}</View>
    </View>
  ));
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', paddingHorizontal: 18 },
  half: { flex: 1, marginHorizontal: -6 }, // the cards' own margins would leave 24 between them
});
