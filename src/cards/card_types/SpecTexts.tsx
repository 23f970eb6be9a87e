/*
 * Draws one price as a row, with the texts on the left and the amount on the right.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import type { CardTypeSpec } from '../CardType';

/** What a price gives, and what it costs. */
export const SpecTexts = ({ spec }: { spec: Partial<CardTypeSpec> }) => {
  // Without a name, `desc` moves up as the headline and is not repeated below. A leave count of 0
  // or none gets no line. The amount has two decimals: 3600.5 reads ¥3600.50.
  const { name, desc, free_ask_for_leave_count, price } = spec;
  return (
    <View style={styles.spec}>
      <View style={styles.texts}>
        <Text style={text.name}>{name || desc}</Text>
        {!!name && !!desc && <Text style={text.small}>{desc}</Text>}
        {!!free_ask_for_leave_count && (
          <Text style={text.small}>可请假{free_ask_for_leave_count}次</Text>
        )}
      </View>
      <Text style={text.amount}>¥{price?.toFixed(2)}</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  spec: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flex: 1, gap: 2 },
});
