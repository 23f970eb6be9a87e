import { useCallback, useEffect, useRef, useState } from 'react';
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
  /** Its id, for what comes late; empty once the page is left. */
  const held = useRef<string>(undefined);
  const hold = useCallback((next?: BluetoothDevice) => {
    held.current = next?.id;
    setDevice(next);
  }, []);
  const [isAllowed, setIsAllowed] = useState(false);
  const state = useBluetoothState((next) => {
    if (next !== 'PoweredOn') hold();
  });

  useEvent('refreshBluetoothDevice', hold);
  useEffect(() => void requestBluetoothPermission().then(setIsAllowed), []);
  useEffect(() => {
    const last = getLocalCache('connected_bluetooth_id');
    /** Meanwhile somebody may choose a printer, this one or another, or leave. */
    async function reconnect() {
      if (held.current !== undefined) return;
      const found = await bluetoothModule.connect(last, {}).catch(() => undefined);
      if (!found) return;
      if (held.current === undefined) hold({ ...found, name: found.name || found.id });
      else if (held.current !== found.id) disconnect(found.id);
    }
    const timer = last ? setTimeout(reconnect, PAUSE) : undefined;
    return () => {
      clearTimeout(timer);
      held.current = '';
    };
  }, [hold]);

  const id = device?.id;
  useEffect(() => (id ? () => disconnect(id) : undefined), [id]);

  return { device, state, isAllowed, forget: () => hold() };
}
