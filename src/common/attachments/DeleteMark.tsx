/*
 * Draws a small round cross for taking something away, and leaves the press itself to
 * `MaybeButton`, which also gets the spoken label.
 */
import X from 'lucide-react-native/icons/x';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { color } from '../../app/look';
import { MaybeButton } from '../controls/MaybeButton';

interface Props {
  /** Read out by a screen reader. */
  label?: string;
  /** Left out where what it stands on is the button. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * A caller's `style` comes after `styles.disc`, so it can place the disc or override parts of it.
 */
export const DeleteMark = ({ label, onPress, style }: Props) => (
  <MaybeButton
    style={[styles.disc, style]}
    onPress={onPress}
    hitSlop={8}
    hideShadowView
    accessibilityLabel={label}
  >
    <X size={12} strokeWidth={3} color={color.card} />
  </MaybeButton>
);

/**
 * The radius is half of the side, 10 of 20, which makes the square a circle: change them together.
 */
const styles = StyleSheet.create({
  disc: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.card,
    borderRadius: 10,
    backgroundColor: color.mute,
  },
});
