/*
 * Draws a rounded button with a plus sign and a translated title, and leaves what is added to its
 * onPress.
 */
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, layout, text } from '../../app/look';
import { Text } from '../../app/Text';

/** Adds one more card to a form: "添加购课项". */
export const AddPill = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <CustomButton style={styles.pill} onPress={onPress} accessible>
    <Plus {...icon.small} />
    <Text style={text.tabName}>{LocalizedString(title)}</Text>
  </CustomButton>
);

/**
 * The radius of 22 is half the height of 44, which makes the ends full half circles; change both
 * together.
 */
const styles = StyleSheet.create({
  pill: {
    ...layout.card,
    height: 44,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: color.card,
  },
});
