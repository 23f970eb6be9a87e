import { StyleSheet, View } from 'react-native';
import { color, layout, space, text } from '../../../app/look';
import { Text } from '../../../app/Text';

/** Names with what is known; the others are left out. */
export const ArrangementFacts = ({ facts }: { facts: Record<string, string | undefined> }) => (
  <View style={styles.facts}>
    <View style={[layout.hairline, styles.hairline]} />
    {Object.entries(facts).map(
      ([name, value]) =>
        !!value && (
          <View key={name} style={styles.fact}>
            <Text style={styles.name}>{name}</Text>
            <Text style={styles.value}>{value}</Text>
          </View>
        ),
    )}
  </View>
);

const styles = StyleSheet.create({
  facts: { paddingHorizontal: space.inside, paddingTop: 12, gap: 10 },
  hairline: { marginBottom: 4 },
  fact: { flexDirection: 'row' },
  name: { ...text.body, width: 76, color: color.mute },
  value: { ...text.body, flex: 1 },
});
