import X from 'lucide-react-native/icons/x';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color } from '../../app/look';

interface Props {
  /** Read out by a screen reader. */
  label: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

export const DeleteMark = ({ label, onPress, style }: Props) => (
  <CustomButton
    style={[styles.disc, style]}
    onPress={onPress}
    hitSlop={8}
    hideShadowView
    accessibilityLabel={label}
  >
    <X size={12} strokeWidth={3} color={color.card} />
  </CustomButton>
);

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
