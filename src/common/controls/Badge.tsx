import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

/** How much waits to be seen to; nothing when that is nothing. */
export const Badge = ({ count = 0 }: { count?: number }) =>
  count > 0 && (
    <View style={styles.badge}>
      <Text style={text.badge}>{count > 100 ? '99+' : count}</Text>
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
