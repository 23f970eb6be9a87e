import { useEffect } from 'react';
import { DeviceEventEmitter, NativeEventEmitter, NativeModules } from 'react-native';
import type { BluetoothDevice, BluetoothState, UploadMedia } from './NativeUtils/Native';
import type { TabName } from './Org';
import { useStable } from './useStable';

/**
 * What screens tell each other, with what goes along. A feature declares its own events beside its
 * endpoints: `declare module '../app/events' { interface AppEvents { refresh_leads_list: undefined } }`
 */
export interface AppEvents {
  quit_org: undefined;
  /**
   * What is shown may be old: a reply got lost, a colleague was quicker, or something was done for a
   * page that has been left, on a web page, or while another app was in front.
   */
  may_have_changed: undefined;
  checkout_pushy_update: { firstInstanceId: string };
}

/** What the shell tells the app. */
export interface ShellEvents extends Record<`viewWillAppear_${TabName}`, undefined> {
  refreshMessageCount: { count?: number };
  checkoutUpdate: undefined;
  refreshUploadMediaProgress: Partial<UploadMedia>;
  refreshMountPicture: { ref_type: string; ref_id: number; idx: number; data: string };
  refreshWechatLoginResult: { is_success: boolean; code: string };
  RNScreenShotsNoti: undefined;
  refreshStudentOrderDetail: undefined;
  refreshStudentOrderPaySuccess: undefined;
  refreshStudentSignDetail: { params: object; res: { need_more_info?: unknown } };
  refreshCorrectionHomeworkImages: { images: string } | object[];
  staffBrowserListRefresh: undefined;
  bluetoothState: BluetoothState;
  bluetoothDevice: BluetoothDevice;
}

type Events = AppEvents & ShellEvents;
type EventName = keyof Events;
/** The payload of an event that carries none is left out. */
export type Payload<Name extends EventName> = undefined extends Events[Name]
  ? []
  : [payload: Events[Name]];

export const emit = <Name extends keyof AppEvents>(name: Name, ...[payload]: Payload<Name>) =>
  DeviceEventEmitter.emit(name, payload);

/** The native modules that send the shell's events. */
const EMITTERS: Record<Exclude<keyof ShellEvents, `viewWillAppear_${TabName}`>, string> = {
  refreshMessageCount: 'QXTabBarEventEmitter',
  checkoutUpdate: 'CheckoutUpdateEmitter',
  refreshUploadMediaProgress: 'QXEventEmitter',
  refreshMountPicture: 'QXEventEmitter',
  refreshWechatLoginResult: 'QXEventEmitter',
  RNScreenShotsNoti: 'QXEventEmitter',
  refreshStudentOrderDetail: 'QXEventEmitter',
  refreshStudentOrderPaySuccess: 'QXEventEmitter',
  refreshStudentSignDetail: 'QXEventEmitter',
  refreshCorrectionHomeworkImages: 'QXEventEmitter',
  staffBrowserListRefresh: 'QXEventEmitter',
  bluetoothState: 'QXEventEmitter',
  bluetoothDevice: 'QXEventEmitter',
};
/** The app's own events have none. */
const emitterOf = (name: string): string | undefined =>
  name.startsWith('viewWillAppear_')
    ? 'QXTabBarEventEmitter'
    : EMITTERS[name as keyof typeof EMITTERS];

/** Hears an event until `remove` is called on what it returns. */
export function listen<Name extends EventName>(
  name: Name,
  listener: (payload: Events[Name]) => void,
) {
  const emitter = emitterOf(name);
  const hear = listener as (payload: unknown) => void;
  return emitter
    ? new NativeEventEmitter(NativeModules[emitter]).addListener(name, hear)
    : DeviceEventEmitter.addListener(name, hear);
}

/** Hears an event for as long as the screen exists. */
export function useEvent<Name extends EventName>(
  name: Name,
  listener: (payload: Events[Name]) => void,
) {
  const hear = useStable(listener);
  useEffect(() => {
    const subscription = listen(name, hear);
    return () => subscription.remove();
  }, [name, hear]);
}
