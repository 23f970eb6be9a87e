import { StyleSheet, View } from 'react-native';
import { color, text } from '../app/look';
import { Text } from '../app/Text';
import { Tag } from '../common/controls/Tag';

/**
 * "购买:  " and "96课时", perhaps with a tag; what names itself has no label. What isn't known is left
 * out.
 */
export type Fact = readonly [label: string, value: string, tag?: string] | false | undefined;

interface Props {
  /** Two on one line stand side by side, unless they are long. */
  lines: Fact[][];
}

/** What was bought, line by line. */
export const PurchaseFacts = ({ lines }: Props) =>
  lines.map((line) => {
    const facts = line.filter((fact) => !!fact);
    if (!facts.length) return null;
    return (
      <View key={facts.join()} style={styles.line}>
        {facts.map(([label, value, tag]) => (
          <View key={label} style={styles.fact}>
            <Text style={styles.text}>
              {!!label && <Text style={styles.label}>{label}</Text>}
              <Text>{value}</Text>
            </Text>
            {!!tag && <Tag tone="grey" title={tag} />}
          </View>
        ))}
      </View>
    );
  });

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap' },
  fact: { minWidth: '50%', maxWidth: '100%', gap: 8, flexDirection: 'row', alignItems: 'center' },
  text: { ...text.body, flexShrink: 1, lineHeight: 22 },
  label: { color: color.mute },
});
