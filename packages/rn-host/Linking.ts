import { Linking as WebLinking } from 'react-native-web';
import { NativeModules } from './NativeModules';

/** react-native-web's knows no pages of an Android phone's own. */
export const Linking = Object.assign(WebLinking, {
  sendIntent: (action: string): Promise<void> => NativeModules.IntentAndroid.sendIntent(action),
});
