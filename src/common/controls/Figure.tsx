import { StyleSheet, useWindowDimensions, View } from 'react-native';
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
  const half = (useWindowDimensions().width - 80) / 2; // of a card; a sign is half as wide as it is high
  const fontSize = Math.min(28, Math.floor(((half - (yuan ? 14 : 0)) / figure.length) * 2));
  return (
    <View>
      {!!caption && <Text style={styles.caption}>{LocalizedString(caption)}</Text>}
      <Text numberOfLines={1}>
        {!!yuan && <Text style={text.dayFigure}>{yuan === '¥' ? '¥ ' : yuan}</Text>}
        <Text style={[text.figure, { fontSize }]}>{figure}</Text>
        {!!wan && <Text style={text.name}>万</Text>}
        {!!unit && <Text style={text.small}> {LocalizedString(unit)}</Text>}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ caption: { ...text.small, marginBottom: 4 } });
