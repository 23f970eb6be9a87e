import { useEffect, useRef, useState } from 'react';
import { useEvent } from '../../app/events';
import { bluetoothModule } from '../../app/NativeUtils/modules';
import type { BluetoothDevice } from '../../app/NativeUtils/Native';
import { getLocalCache } from '../../app/NativeUtils/store';
import { requestBluetoothPermission } from './requestBluetoothPermission';
import { useBluetoothState } from './useBluetoothState';

declare module '../../app/events' {
  interface AppEvents {
    /** Another printer has been connected. */
    refreshBluetoothDevice: BluetoothDevice;
  }
}

/** The system needs a moment after the page has opened. */
const PAUSE = 1000;

const disconnect = (id: string) => void bluetoothModule.disconnect(id).catch(() => {});

/** The printer that the page is connected to: at first the last one. It is let go with the page. */
export function usePrinter() {
  const [device, setDevice] = useState<BluetoothDevice>();
  const [isAllowed, setIsAllowed] = useState(false);
  const state = useBluetoothState((next) => {
    if (next !== 'PoweredOn') setDevice(undefined);
  });
  /** Somebody has chosen a printer, or has left: the last one comes too late. */
  const isSettled = useRef(false);

  useEvent('refreshBluetoothDevice', (chosen) => {
    isSettled.current = true;
    setDevice(chosen);
  });
  useEffect(() => void requestBluetoothPermission().then(setIsAllowed), []);
  useEffect(() => {
    const last = getLocalCache('connected_bluetooth_id');
    async function reconnect() {
      const found = await bluetoothModule.connect(last, {}).catch(() => undefined);
      if (!found) return;
      if (isSettled.current) disconnect(found.id);
      else setDevice({ ...found, name: found.name || found.id });
    }
    const timer = last ? setTimeout(reconnect, PAUSE) : undefined;
    return () => {
      clearTimeout(timer);
      isSettled.current = true;
    };
  }, []);

  const id = device?.id;
  useEffect(() => (id ? () => disconnect(id) : undefined), [id]);

  return { device, state, isAllowed, forget: () => setDevice(undefined) };
}
