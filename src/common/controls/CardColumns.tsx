import { Children, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { space, TABLET } from '../../app/look';

/** Cards under each other; on a tablet they stand two to a row, whatever their heights. */
export function CardColumns({ children }: { children: ReactNode }) {
  const isTablet = useWindowDimensions().width >= TABLET;
  const cards = Children.toArray(children);
  if (!isTablet) return cards;
  return (
    <View style={styles.columns}>
      {[0, 1].map((column) => (
        <View key={column} style={styles.column}>
          {cards.filter((_, place) => place % 2 === column)}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', paddingHorizontal: 18 }, // so that cards stand 24 from the screen
  column: { flex: 1, marginHorizontal: -space.card / 2 },
});
