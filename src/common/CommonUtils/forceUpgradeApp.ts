import { Linking } from 'react-native';
import { toast } from '../../app/NativeUtils/feedback';
import { SYSTEM } from '../../app/NativeUtils/system';
import { settings } from '../../settings';
import { ask } from '../ask';

/** Sends the user to the app's page in the store. */
export async function forceUpgradeApp(message?: string) {
  if (!(await ask(message || '请升级最新版app使用此功能'))) return;
  Linking.openURL(settings.storePage[SYSTEM]).catch(() => toast('无法打开应用商店'));
}
