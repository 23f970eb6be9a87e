import { useEffect } from 'react';
import { DeviceEventEmitter, NativeEventEmitter, NativeModules } from 'react-native';
import type { UploadMedia } from './NativeUtils/Native';
import type { TabName } from './Org';
import { useStable } from './useStable';

/**
 * What screens tell each other, with what goes along. A feature declares its own events beside its
 * endpoints: `declare module '../app/events' { interface AppEvents { refresh_leads_list: undefined } }`
 */
export interface AppEvents {
  quit_org: undefined;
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
}

type Events = AppEvents & ShellEvents;
type EventName = keyof Events;
/** The payload of an event that carries none may be left out. */
type Payload<Name extends EventName> = undefined extends Events[Name]
  ? []
  : [payload: Events[Name]];

export const emit = <Name extends keyof AppEvents>(name: Name, ...[payload]: Payload<Name>) =>
  DeviceEventEmitter.emit(name, payload);

/** The shell's emitter for each of its events; the app's own events have none. */
function emitterOf(name: string) {
  if (name === 'checkoutUpdate') return 'CheckoutUpdateEmitter';
  if (name === 'refreshMessageCount' || name.startsWith('viewWillAppear_')) {
    return 'QXTabBarEventEmitter';
  }
  return FROM_SHELL.includes(name) ? 'QXEventEmitter' : undefined;
}
const FROM_SHELL = [
  'refreshUploadMediaProgress',
  'refreshMountPicture',
  'refreshWechatLoginResult',
  'RNScreenShotsNoti',
  'refreshStudentOrderDetail',
  'refreshStudentOrderPaySuccess',
  'refreshStudentSignDetail',
  'refreshCorrectionHomeworkImages',
  'staffBrowserListRefresh',
];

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
