import { Platform } from 'react-native';

/** Since iOS 26 the system's own controls and its tab bar are larger. */
export const isLiquidClass = () =>
  Platform.OS === 'ios' && Number.parseInt(Platform.Version, 10) >= 26;
