/*
 * Draws a title of fixed width, a value that fills the rest, and marks at the end. Whether there
 * is an `onPress` decides both if the line is a button and if it shows an arrow.
 */
import ImageIcon from 'lucide-react-native/icons/image';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from './Arrow';
import { MaybeButton } from './MaybeButton';

export interface Info {
  title: string;
  /**
   * Only a string is wrapped in a Text. Anything else lands in a View, so a number has to come as
   * a string or in its own Text. Left out, the empty View still pushes the marks to the right.
   */
  value?: ReactNode;
  /** The value is an amount. */
  figure?: boolean;
  /** There are pictures, too. */
  hasPictures?: boolean;
  onPress?: () => void;
}

/** A line of what is known about something. */
export const InfoLine = ({ title, value, figure, hasPictures, onPress }: Info) => (
  <MaybeButton style={styles.line} hideShadowView hitSlop={8} onPress={onPress}>
    <Text style={styles.title}>{LocalizedString(title)}</Text>
    {typeof value === 'string' ? (
      <Text style={[styles.value, figure && styles.figure]}>{value}</Text>
    ) : (
      <View style={styles.content}>{value}</View>
    )}
    {hasPictures && <ImageIcon {...icon.note} />}
    {onPress && <Arrow />}
  </MaybeButton>
);

/**
 * The title stays at the top with the same padding as a string value, so it lines up with the
 * first line when the value wraps.
 */
const styles = StyleSheet.create({
  line: { minHeight: 28, gap: 4, flexDirection: 'row', alignItems: 'center' },
  title: {
    ...text.body,
    width: 84,
    alignSelf: 'flex-start',
    paddingVertical: 4,
    color: color.mute,
  },
  value: { ...text.body, flex: 1, paddingVertical: 4 },
  content: { flex: 1, flexDirection: 'row' },
  figure: text.amount,
});
