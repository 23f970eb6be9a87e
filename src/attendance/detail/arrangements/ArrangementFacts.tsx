import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { layout, space } from '../../../app/look';
import { Facts } from '../../../common/controls/Facts';

/** What is known of how a student came into a lesson. */
export const ArrangementFacts = (facts: ComponentProps<typeof Facts>) => (
  <View style={styles.facts}>
    <View style={[layout.hairline, styles.hairline]} />
    <Facts {...facts} />
  </View>
);

const styles = StyleSheet.create({
  facts: { paddingHorizontal: space.inside, paddingTop: 12 },
  hairline: { marginBottom: 14 },
});
