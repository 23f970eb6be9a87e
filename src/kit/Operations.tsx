/*
 * Shows a list of sheet operations with the busy dots centred beneath it.
 */
import Calculator from 'lucide-react-native/icons/calculator';
import CirclePause from 'lucide-react-native/icons/circle-pause';
import { StyleSheet, View } from 'react-native';
import { toast } from '../app/NativeUtils/feedback';
import { BusyDots } from '../common/controls/BusyDots';
import { Card } from '../common/controls/Card';
import { SheetOperations } from '../common/sheet/SheetOperations';

/**
 * `id` repeats the title. `toast` is passed directly as `onPress` below, so it shows whatever it
 * is handed, and a readable id suits that.
 */
const OPERATIONS = [
  { id: '停本节课', title: '停本节课', icon: CirclePause },
  { id: '修改本节所扣课数', title: '修改本节所扣课数', icon: Calculator },
];

export const Operations = () => (
  <Card>
    <SheetOperations operations={OPERATIONS} onPress={toast} />
    <View style={styles.busy}>
      <BusyDots />
    </View>
  </Card>
);

const styles = StyleSheet.create({ busy: { alignItems: 'center' } });
