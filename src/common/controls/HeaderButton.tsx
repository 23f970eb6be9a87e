import { Pressable, StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

/** The blue pill at the right of a header. */
export const HeaderButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Pressable style={styles.pill} onPress={onPress} hitSlop={7} accessibilityRole="button">
    <Text style={[text.bodyName, styles.title]}>{title}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  pill: {
    height: 30,
    minWidth: 55,
    marginRight: 12,
    paddingHorizontal: 15,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.blue,
  },
  title: { color: color.card },
});
