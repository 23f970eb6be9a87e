/*
 * Shows `MonthHeader` twice: once pressable with a total inside, once with a title alone.
 */
import { View } from 'react-native';
import { toast } from '../app/NativeUtils/feedback';
import { MonthHeader } from '../common/list/MonthHeader';
import { Total } from '../orders/records/Total';

export const Months = () => (
  <View>
    <MonthHeader title="2026-08" onPress={() => toast('选择月份')}>
      <Total caption="实收" value="96320.00" unit="元" onPress={() => toast('实收')} />
    </MonthHeader>
    <MonthHeader title="本月" />
  </View>
);
