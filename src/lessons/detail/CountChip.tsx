/*
 * Draws a small blue pill with an icon, a title and an arrow, and calls onPress when tapped. It
 * doesn't count anything itself: the caller puts the number into the title.
 */
import type { LucideIcon } from 'lucide-react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  icon: LucideIcon;
  /** With its count: "作品(3)". */
  title: string;
  onPress: () => void;
}

/** Opens what there is of something. */
export const CountChip = ({ icon: Icon, title, onPress }: Props) => (
  <CustomButton style={styles.chip} hitSlop={7} onPress={onPress}>
    <Icon {...icon.note} color={color.blue} />
    <Text style={styles.title}>{title}</Text>
    <ChevronRight size={12} strokeWidth={3} color={color.blue} />
  </CustomButton>
);

/**
 * The radius is half the height, which rounds the ends fully. A hitSlop of 7 above and below makes
 * the 30 high chip 44 high to the finger.
 */
const styles = StyleSheet.create({
  chip: {
    height: 30,
    paddingLeft: 12,
    paddingRight: 10,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 15,
    backgroundColor: color.blueTint,
  },
  title: { ...text.state, color: color.blue },
});
