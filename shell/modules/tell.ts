import { DeviceEventEmitter } from 'react-native';
import type { Payload, ShellEvents } from '../../src/app/events';

/** Tells the app what happened on the phone. */
export const tell = <Name extends keyof ShellEvents>(name: Name, ...[payload]: Payload<Name>) =>
  DeviceEventEmitter.emit(name, payload);
