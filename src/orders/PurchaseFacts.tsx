import { StyleSheet, View } from 'react-native';
import { color, text } from '../app/look';
import { Text } from '../app/Text';

/** "购买:  " and "96课时"; what names itself has no label. What isn't known is left out. */
export type Fact = readonly [label: string, value: string] | false | undefined;

interface Props {
  /** Two on one line stand side by side, unless they are long. */
  lines: Fact[][];
}

/** What was bought, line by line. */
export const PurchaseFacts = ({ lines }: Props) =>
  lines.map((line) => {
    const facts = line.filter((fact) => !!fact);
    return (
      <View key={line.join()} style={styles.line}>
        {facts.map(([label, value]) => (
          <Text key={label} style={styles.fact}>
            {!!label && <Text style={styles.label}>{label}</Text>}
            <Text>{value}</Text>
          </Text>
        ))}
      </View>
    );
  });

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap' },
  fact: { ...text.body, minWidth: '50%', maxWidth: '100%', lineHeight: 22 },
  label: { color: color.mute },
});
