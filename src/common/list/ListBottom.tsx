import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAppWindow } from '../../app/WindowParams';
import { UNDER_TAB_BAR } from '../CommonUtils/isLiquidClass';

/** The room that a list leaves under its last row. */
export function ListBottom() {
  const { bottom } = useSafeAreaInsets();
  const { isTab } = useAppWindow();
  return <View style={{ height: (bottom || 20) + (isTab ? UNDER_TAB_BAR : 0) }} />;
}
