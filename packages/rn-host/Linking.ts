/*
 * Sends settings links and Android intents to native modules, everything else to the browser.
 */
import { Linking as WebLinking } from 'react-native-web';
import { NativeModules } from './NativeModules';

/**
 * Taken before the assignment below replaces openURL on this same object; looked up later, it
 * would call itself.
 */
const openOnWeb: (url: string) => Promise<void> = WebLinking.openURL.bind(WebLinking);

/** react-native-web's knows no pages of a phone's own. */
export const Linking = Object.assign(WebLinking, {
  openURL: (url: string): Promise<void> =>
    url.startsWith('App-Prefs:') ? NativeModules.LinkingManager.openURL(url) : openOnWeb(url),
  sendIntent: (action: string): Promise<void> => NativeModules.IntentAndroid.sendIntent(action),
});
