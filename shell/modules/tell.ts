import { DeviceEventEmitter } from 'react-native';
import type { ShellEvents } from '../../src/app/events';

type Payload<Name extends keyof ShellEvents> = undefined extends ShellEvents[Name]
  ? []
  : [payload: ShellEvents[Name]];

/** Tells the app what happened on the phone. */
export const tell = <Name extends keyof ShellEvents>(name: Name, ...[payload]: Payload<Name>) =>
  DeviceEventEmitter.emit(name, payload);
