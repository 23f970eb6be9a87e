import type { PublicModule } from '../../../src/app/NativeUtils/Native';
import { readDevice } from '../../device/device';
import { actOnPhone } from '../onDemand';
import { readText, writeText } from '../store';

const PUSH = 'push_allowed';
const WIFI = { name: 'Wi-Fi名称', value: 'Tovrel-2.4G' };
/** What an iPhone says when the user has to type the name; others say nothing. */
const untold = () => (readDevice().system === 'ios' ? 'custom_input_style' : '');

/** The network that the phone is in: asked for once, as the app reads it whenever it comes back. */
let joined: Promise<string> | undefined;

/** An iPhone's own settings, where the user can join another network before coming back. */
export async function openWifiSettings() {
  const ends = { cancel: '取消', success: '加入' };
  const { is, value } = await actOnPhone({ title: '系统Wi-Fi设置', yields: WIFI, ends });
  if (is === 'success') joined = Promise.resolve(value);
  document.dispatchEvent(new Event('visibilitychange')); // the app is in front again
}

export const permissionModule = {
  getNotifyAuthorized: (callback) => callback(!!readText(PUSH)),
  async openSettingsURLString() {
    const { is } = await actOnPhone({ title: '系统设置', facts: { 通知: '允许Tovrel发送通知' } });
    if (is !== 'cancel') writeText(PUSH, is === 'success' ? 'allowed' : '');
  },
  async getCurrentWiFiSSID(callback) {
    joined ??= actOnPhone({ title: '读取当前Wi-Fi', yields: WIFI }).then(({ is, value }) =>
      is === 'success' ? value : untold(),
    );
    callback(await joined);
  },
  async getWiFiSSIDList(callback) {
    const { is, value } = await actOnPhone({ title: '搜索附近的Wi-Fi', yields: WIFI });
    callback(JSON.stringify(is === 'success' ? [{ SSID: value, level: -48 }] : []));
  },
  /** Pages can't keep a browser from taking screenshots. */
  configurationAndroidScreenshot: () => {},
} satisfies Partial<PublicModule>;
