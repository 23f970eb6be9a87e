/*
 * Lays out links as halves of one card, or as full rows when only one is left or the language is
 * English. False entries are dropped before anything is counted, so callers can write a condition
 * in place of a way.
 */
import type { LucideIcon } from 'lucide-react-native';
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LANGUAGE_IS_EN } from '../../app/LocalizationUtils';
import { icon, layout, NARROW, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';

/**
 * The whole object is spread into `ListRow`, so these names must match its props. `title` is also
 * the key and has to differ within a pair.
 */
interface Way {
  icon: LucideIcon;
  title: string;
  value?: ReactNode;
  onPress: () => void;
}

interface Props {
  /** Those that there are. */
  ways: (Way | false)[];
}

/** Two ways that stand side by side. One alone is a row, and so is each in English, which is longer. */
export function Pair({ ways: given }: Props) {
  const isNarrow = useWindowDimensions().width < NARROW;
  const ways = given.filter((way) => !!way);
  if (!ways.length) return null;
  // `[false, way]` leaves one and becomes a row; two ways outside English go on to the halves.
  if (ways.length === 1 || LANGUAGE_IS_EN) {
    return (
      <Rows>
        {ways.map((way) => (
          <ListRow key={way.title} {...way} />
        ))}
      </Rows>
    );
  }
  // `icon` is renamed to `Icon` since JSX needs a capital for a component, and the imported `icon`
  // is still used for its look.
  return (
    <View style={styles.card}>
      {ways.map(({ icon: Icon, title, value, onPress }) => (
        <CustomButton
          key={title}
          style={[styles.half, isNarrow && styles.narrow]}
          onPress={onPress}
        >
          <Icon {...icon.row} />
          <View style={styles.texts}>
            <Text style={text.row} numberOfLines={1}>
              {title}
            </Text>
            {!!value && (
              <Text style={text.small} numberOfLines={1}>
                {value}
              </Text>
            )}
          </View>
          <Arrow />
        </CustomButton>
      ))}
    </View>
  );
}

/**
 * `narrow` overrides the padding and gap of `half` because it comes later in the style array.
 */
const styles = StyleSheet.create({
  card: { ...layout.card, flexDirection: 'row', overflow: 'hidden' },
  half: {
    flex: 1,
    minHeight: 56,
    paddingHorizontal: 20,
    paddingVertical: 12,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  narrow: { paddingHorizontal: 12, gap: 6 },
  texts: { flex: 1 },
});
