/*
 * Draws a plus sign and a title in blue as one button, and leaves it to the caller where a tap
 * leads.
 */
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, space, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  title: string;
  onPress: () => void;
}

/** Under the goods of a form: leads to where they are chosen. */
export const AddGoodsRow = ({ title, onPress }: Props) => (
  <CustomButton style={styles.row} onPress={onPress}>
    <Plus {...icon.small} color={color.blue} />
    <Text style={styles.title}>{title}</Text>
  </CustomButton>
);

/**
 * The colour comes after the spread text style, so it wins over one set there and the title
 * matches the icon.
 */
const styles = StyleSheet.create({
  row: {
    height: 48,
    paddingHorizontal: space.inside,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
  },
  title: { ...text.tabName, color: color.blue },
});
