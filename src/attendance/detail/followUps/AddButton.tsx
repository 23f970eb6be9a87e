/*
 * Draws an add button with a plus and a title in blue, and a hairline along its top edge. The line
 * belongs to the button, so a caller needs no divider of its own.
 */
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../../app/CustomButton';
import { color, icon, layout, space, text } from '../../../app/look';
import { Text } from '../../../app/Text';

interface Props {
  title: string;
  onPress: () => void;
}

/** At the end of a card, under a line: adds to what is on it. */
export const AddButton = ({ title, onPress }: Props) => (
  <CustomButton style={styles.button} onPress={onPress}>
    <View style={[layout.hairline, styles.hairline]} />
    <Plus {...icon.small} color={color.blue} />
    <Text style={styles.title}>{title}</Text>
  </CustomButton>
);

/**
 * The hairline is positioned absolutely to stay out of the flex row; otherwise it would sit beside
 * the icon and title and get a `gap` too.
 */
const styles = StyleSheet.create({
  button: {
    height: 52,
    marginTop: 12,
    paddingHorizontal: space.inside,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  hairline: { position: 'absolute', top: 0, left: space.inside, right: space.inside },
  title: { ...text.tabName, color: color.blue },
});
