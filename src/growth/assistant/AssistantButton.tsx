/*
 * Draws the round-ended button that opens the assistant, placed absolutely so that it takes no
 * room in the page's layout. It keeps no state; the press is left to its owner.
 */
import Bot from 'lucide-react-native/icons/bot';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, space, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Floats over a page, at its lower left. */
export function AssistantButton({ onPress, style }: Props) {
  const { bottom } = useSafeAreaInsets();
  // An inset of 34 puts it 114 from the bottom; without an inset, 20 stands in and gives 100.
  // `style` comes last, so a caller can override the position.
  return (
    <CustomButton
      style={[styles.button, { bottom: 80 + (bottom || 20) }, style]}
      onPress={onPress}
      accessible
    >
      <View style={styles.disc}>
        <Bot {...icon.small} color={color.blue} />
      </View>
      <Text style={text.bodyName}>助手</Text>
    </CustomButton>
  );
}

/**
 * The disc of 32 in a height of 44 leaves 6 above and below, matching `paddingLeft`.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    left: space.card,
    height: 44,
    paddingLeft: 6,
    paddingRight: 16,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 22,
    backgroundColor: color.card,
    boxShadow: '0 4px 16px #00000024',
  },
  disc: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: color.blueTint,
  },
});
