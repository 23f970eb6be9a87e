import { Platform } from 'react-native';

/** iOS 26 draws its controls larger. */
export const isLiquidClass = () =>
  Platform.OS === 'ios' && Number.parseInt(Platform.Version, 10) >= 26;

/** What the home's tab bar covers of a page: there it floats. */
export const UNDER_TAB_BAR = isLiquidClass() ? 84 : 0;
