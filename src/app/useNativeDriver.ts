import { Platform } from 'react-native';

/** For `Animated`: a phone moves views beside the app's thread, a browser can't. */
export const useNativeDriver = Platform.OS !== 'web';
