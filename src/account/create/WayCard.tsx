/*
 * Draws a tappable card with an icon in a tinted disc, a title over a note, and an arrow; it keeps
 * no state and leaves the tap to its caller.
 */
import type { LucideIcon } from 'lucide-react-native';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';

interface Props {
  /**
   * The component itself, not an element, because the card sets its size and colour.
   */
  icon: LucideIcon;
  title: string;
  note: string;
  onPress: () => void;
}

/** One of the ways into an org, with what it means. */
export const WayCard = ({ icon: Icon, title, note, onPress }: Props) => (
  <CustomButton style={styles.card} onPress={onPress}>
    <View style={styles.disc}>
      <Icon {...icon.header} color={color.blue} />
    </View>
    <View style={styles.texts}>
      <Text style={text.name}>{title}</Text>
      <Text style={text.small}>{note}</Text>
    </View>
    <Arrow />
  </CustomButton>
);

/**
 * The disc is round because its radius of 24 is half its side of 48. `flex: 1` on the texts takes
 * up the free width, which keeps the arrow at the right edge.
 */
const styles = StyleSheet.create({
  card: {
    ...layout.card,
    padding: space.inside,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  disc: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.blueTint,
  },
  texts: { flex: 1, gap: 4 },
});
