/*
 * Draws a pill with an icon and a localized title, laid over its parent at the bottom. It takes no
 * room in the layout, so rows can run beneath it.
 */
import type { LucideIcon } from 'lucide-react-native';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  /**
   * Renamed to a capital in the parameters: JSX takes a lower-case tag for a built-in element, and
   * `icon` already means the shared sizes there.
   */
  icon: LucideIcon;
  title: string;
  /** In the middle: it is news, and wants more room. */
  centred?: boolean;
  onPress: () => void;
}

/** The one thing to do on a list, above its rows. */
export function FloatingButton({ icon: Icon, title, centred, onPress }: Props) {
  // Keeps the button clear of the system's bottom area: an inset of 34 puts it 59 up, none puts it
  // 25 up.
  const { bottom } = useSafeAreaInsets();
  return (
    <CustomButton
      style={[styles.button, centred && styles.centred, { bottom: bottom + 25 }]}
      onPress={onPress}
      accessible
    >
      <Icon {...icon.small} strokeWidth={2.4} color={color.card} />
      <Text style={styles.title}>{LocalizedString(title)}</Text>
    </CustomButton>
  );
}

/**
 * `centred` has to undo `right` before `alignSelf` can place the button in the middle.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: 20,
    height: 48,
    paddingLeft: 16,
    paddingRight: 20,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 24,
    backgroundColor: color.blue,
    boxShadow: '0 6px 16px #0D73FC47',
  },
  centred: { right: 'auto', alignSelf: 'center' },
  title: { ...text.name, color: color.card },
});
