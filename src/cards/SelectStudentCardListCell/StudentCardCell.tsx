/*
 * Wraps `CardFace` in a rounded card that can be pressed, and adds the classes it pays under a
 * thin line. A card is dimmed only when `can_bind` is exactly false; left out, it looks normal.
 * Dimming is just a look: `onPress` is passed on either way.
 */
import { StyleSheet } from 'react-native';
import { HAIRLINE, layout, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import { MaybeButton } from '../../common/controls/MaybeButton';
import { CardFace } from '../CardFace';
import type { StudentCard } from '../StudentCard';

interface Props {
  item: StudentCard;
  onPress?: () => void;
}

/** A card that a student holds already, among cards to choose from. */
export const StudentCardCell = ({ item, onPress }: Props) => (
  <MaybeButton style={[styles.card, item.can_bind === false && styles.dimmed]} onPress={onPress}>
    <CardFace card={item}>
      {!!item.in_progress_class && (
        <Text style={styles.classes} numberOfLines={2}>
          {item.in_progress_class}
        </Text>
      )}
    </CardFace>
  </MaybeButton>
);

/**
 * `overflow` clips the square corners of the face's background to the rounded card.
 */
const styles = StyleSheet.create({
  card: { ...layout.card, borderRadius: radius.sheet, overflow: 'hidden' },
  dimmed: { opacity: 0.7 },
  classes: {
    ...text.small,
    marginTop: 10,
    paddingTop: 10,
    borderTopWidth: HAIRLINE,
    borderColor: '#FFFFFF4D',
    color: '#FFFFFFCC',
  },
});
