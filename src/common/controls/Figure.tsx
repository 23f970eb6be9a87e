import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  caption?: string;
  /** A "¥" before it and a "万" after it are drawn smaller: "¥12.85万". What a server leaves out is 0. */
  value?: string | number;
  unit?: string;
}

/** In place of a figure, as long as nothing is known of it. */
export const UNKNOWN = '-';

/** A figure that people came for. Two stand `SideBySide`. */
export function Figure({ caption, value = 0, unit }: Props) {
  const [, yuan, figure, wan] = /^(-?¥)?(.*?)(万?)$/.exec(String(value)) ?? [];
  return (
    <View>
      {!!caption && <Text style={styles.caption}>{LocalizedString(caption)}</Text>}
      <Text numberOfLines={1}>
        {!!yuan && <Text style={text.dayFigure}>{yuan} </Text>}
        <Text style={[text.figure, figure.length > 9 && styles.long]}>{figure}</Text>
        {!!wan && <Text style={text.name}>万</Text>}
        {!!unit && <Text style={text.small}> {LocalizedString(unit)}</Text>}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  caption: { ...text.small, marginBottom: 4 },
  long: { fontSize: 24 }, // "12846000.00" has room in half a card
});
