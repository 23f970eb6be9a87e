import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { layout, space } from '../../app/look';

/** Content of a card above rows, of which there may be none. They stand together in `Rows`. */
export const AboveRows = ({ children }: { children: ReactNode }) => (
  <View style={styles.place}>
    <View style={styles.content}>
      {children}
      <View style={layout.underRow} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  place: { paddingHorizontal: space.inside },
  content: { paddingVertical: 16 },
});
