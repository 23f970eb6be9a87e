import { Dimensions, Platform } from 'react-native';
import { TABLET } from '../look';
import { nativePublicModule } from './modules';

/** The phone's system. A browser shell says which one it stands for. */
export const SYSTEM: 'ios' | 'android' =
  Platform.OS === 'ios' || Platform.OS === 'android' ? Platform.OS : nativePublicModule.getSystem();

export const IS_IOS = SYSTEM === 'ios';
export const IS_ANDROID = SYSTEM === 'android';

/** Whichever way it is held. */
export function isTablet() {
  const { width, height } = Dimensions.get('screen');
  return Math.min(width, height) >= TABLET;
}
