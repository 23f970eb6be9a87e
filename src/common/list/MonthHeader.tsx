import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { monthTitle } from '../dates';

export function MonthHeader({ period }: { period: string }) {
  return (
    <View style={styles.header}>
      <View style={styles.label}>
        <Text style={text.bodyName}>{monthTitle(period)}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    height: 48,
    paddingHorizontal: 20,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.bg,
  },
  label: {
    height: 28,
    paddingHorizontal: 12,
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.edge,
    borderRadius: 14,
  },
});
