/*
 * Draws a tinted strip with one line of translated text and something at its end. The tone picks a
 * pair of colors from one table: the ground for the strip, the ink for both the text and the
 * default arrow, so a new tone needs only an entry there.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from './Arrow';
import { MaybeButton } from './MaybeButton';

const tones = {
  orange: { ink: color.leave, ground: color.leaveTint },
  red: { ink: color.absent, ground: color.absentTint },
};

interface Props {
  title: string;
  tone?: keyof typeof tones;
  /** Opens what is to be seen to. */
  onPress?: () => void;
  /** At the end, in place of an arrow. */
  children?: ReactNode;
}

/** Stands over a page that somebody should do something about. */
export const Banner = ({ title, tone = 'orange', onPress, children }: Props) => {
  const { ink, ground } = tones[tone];
  // The arrow stands in only for null or undefined children; `false` counts as given and leaves
  // the end empty. It doesn't depend on `onPress` either.
  return (
    <View style={layout.column}>
      <MaybeButton style={[styles.banner, { backgroundColor: ground }]} onPress={onPress}>
        <Text style={[text.body, styles.title, { color: ink }]}>{LocalizedString(title)}</Text>
        {children ?? <Arrow color={ink} />}
      </MaybeButton>
    </View>
  );
};

const styles = StyleSheet.create({
  banner: {
    ...layout.card,
    marginBottom: 4,
    minHeight: 44,
    paddingHorizontal: space.inside,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  title: { flex: 1 },
});
