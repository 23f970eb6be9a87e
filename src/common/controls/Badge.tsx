import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  count?: number;
  /** Where there is little room, "99+" stands for what exceeds a hundred. */
  short?: boolean;
}

/** How much waits to be seen to; nothing when that is nothing. */
export const Badge = ({ count = 0, short }: Props) =>
  count > 0 && (
    <View style={styles.badge}>
      <Text style={text.badge}>{short && count > 100 ? '99+' : count}</Text>
    </View>
  );

const styles = StyleSheet.create({
  badge: {
    height: 18,
    minWidth: 18,
    paddingHorizontal: 5,
    borderRadius: 9,
    alignItems: 'center',
    backgroundColor: color.absent,
  },
});
