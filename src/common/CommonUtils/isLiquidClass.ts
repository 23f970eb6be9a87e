import { Platform } from 'react-native';

/** iOS 26 draws its controls larger. */
export const isLiquidClass = () =>
  Platform.OS === 'ios' && Number.parseInt(Platform.Version, 10) >= 26;
