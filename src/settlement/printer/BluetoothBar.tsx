/*
 * Draws a coloured bar with one line about the printer connection. Unless isFine is set it takes
 * the warning look with an alert icon, so leaving the flag out means trouble. The arrow needs both
 * a problem and an onPress; a fine bar stays pressable but shows no arrow.
 */
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { StyleSheet } from 'react-native';
import { color, icon, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { MaybeButton } from '../../common/controls/MaybeButton';

interface Props {
  title: string;
  /** All is well. */
  isFine?: boolean;
  /** Leads to where it can be mended, or changed. */
  onPress?: () => void;
}

/** How the phone stands with the printer. */
export const BluetoothBar = ({ title, isFine, onPress }: Props) => (
  <MaybeButton
    style={[layout.column, styles.bar, isFine && styles.fine]}
    role="button"
    onPress={onPress}
  >
    {!isFine && <CircleAlert {...icon.small} color={color.absent} />}
    <Text style={[styles.text, isFine && styles.fineText]}>{title}</Text>
    {!isFine && !!onPress && <Arrow />}
  </MaybeButton>
);

/**
 * The fine styles override just the colours and must come after the base ones in the style arrays,
 * as later entries win.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: 44,
    paddingHorizontal: space.inside,
    paddingVertical: 8,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.absentTint,
  },
  fine: { backgroundColor: color.fineTint },
  text: { ...text.body, flex: 1, color: color.absent },
  fineText: { color: color.fine },
});
