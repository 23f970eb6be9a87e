import Gift from 'lucide-react-native/icons/gift';
import { StyleSheet, View } from 'react-native';
import { Picture } from '../../app/Picture';

/** In place of a tab that says nothing while the org has no points. */
export const PointsOff = () => (
  <View style={styles.fill}>
    <Picture icon={Gift} text={'当前积分功能未开启，\n请到”积分规则“页面中开启并设置积分功能'} />
  </View>
);

const styles = StyleSheet.create({ fill: { flex: 1, justifyContent: 'center' } });
