import { Platform } from 'react-native';
import { nativePublicModule } from './modules';

/** The phone's system. A browser shell says which one it stands for. */
export const SYSTEM: 'ios' | 'android' =
  Platform.OS === 'ios' || Platform.OS === 'android' ? Platform.OS : nativePublicModule.getSystem();

export const IS_IOS = SYSTEM === 'ios';
export const IS_ANDROID = SYSTEM === 'android';
