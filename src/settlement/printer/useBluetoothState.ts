/*
 * Keeps the Bluetooth state that was last reported, and passes each report on to the caller. What
 * askState returns is not read, so the state is set only when the bluetoothState event comes.
 */
import { useEffect, useState } from 'react';
import { useEvent } from '../../app/events';
import { bluetoothModule } from '../../app/NativeUtils/modules';
import type { BluetoothState } from '../../app/NativeUtils/Native';

/** Nothing until the phone has told. */
export function useBluetoothState(onChange: (state: BluetoothState) => void) {
  const [state, setState] = useState<BluetoothState>();
  useEvent('bluetoothState', (next) => {
    setState(next);
    onChange(next);
  });
  useEffect(() => bluetoothModule.askState(), []);
  return state;
}

/** Somebody may have switched it off. */
export const isOff = (state?: BluetoothState) =>
  state === 'PoweredOff' || state === 'Unknown' || state === 'Resetting';
