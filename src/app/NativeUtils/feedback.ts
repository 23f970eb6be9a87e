import { Vibration } from 'react-native';
import { LocalizedString } from '../LocalizationUtils';
import { masked } from './masked';
import { nativePublicModule as shell } from './modules';
import { IS_ANDROID, IS_IOS } from './system';

export const toast = (text: string) => shell.toast(LocalizedString(text));

export const toastNoOperationPermission = (text: string) =>
  IS_IOS ? shell.toastNoOperationPermission(text) : shell.toast(text);

export const showLoading = (text = '') =>
  shell.showLoading(LocalizedString(text || (IS_ANDROID ? '加载中...' : '')));

export const hideLoading = () => shell.hideLoading();

/** The log never gets a secret, whoever writes. */
export const writeLog = (tag: string, text: string) => shell.writeLog(tag, masked(text));

/** A short tick under the finger. */
export const sendFeedbackGenerator = () =>
  IS_IOS ? shell.sendFeedbackGenerator() : Vibration.vibrate(20);

const DENIED = ['file', 'blue_tooth', 'audio', 'camera', 'tel', 'contacts', 'location'];

/** Tells the user where to allow what was denied. */
export function showPermissionDenyPopup(kind?: string) {
  if (kind && DENIED.includes(kind)) shell.showPermissionDenyPopup(kind);
}
