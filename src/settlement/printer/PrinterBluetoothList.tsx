/*
 * Scans for Bluetooth devices while the radio is on, lists those that have a name, and connects
 * the one that is tapped. State changes start and stop the scan, and `bluetoothDevice` events fill
 * the list. Once a connection stands, its id goes to the local cache, `refreshBluetoothDevice`
 * announces the device, and its row shows as chosen.
 */
import Bluetooth from 'lucide-react-native/icons/bluetooth';
import { useEffect, useState } from 'react';
import { emit, useEvent } from '../../app/events';
import { icon } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { bluetoothModule } from '../../app/NativeUtils/modules';
import type { BluetoothDevice } from '../../app/NativeUtils/Native';
import { setLocalCache } from '../../app/NativeUtils/store';
import { Page } from '../../app/Page';
import { BusyDots } from '../../common/controls/BusyDots';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { BluetoothBar } from './BluetoothBar';
import { jumpBluetoothSettings } from './PrinterUtils';
import { isOff, useBluetoothState } from './useBluetoothState';

/** Milliseconds after which a device counts as out of reach. */
const PATIENCE = 15_000;

/** Connects one of the devices nearby as the receipt printer. */
export default function PrinterBluetoothList({
  current_device,
}: {
  current_device?: BluetoothDevice;
}) {
  const [found, setFound] = useState<BluetoothDevice[]>([]);
  const [selected, setSelected] = useState(current_device?.id);
  const [connecting, setConnecting] = useState<string>();

  // A reported state first empties the list, so nothing found by an earlier scan stays on offer;
  // only 'PoweredOn' then starts a new scan.
  const state = useBluetoothState((next) => {
    setFound([]);
    if (next === 'PoweredOn') return bluetoothModule.startScan();
    bluetoothModule.stopScan();
    setSelected(undefined); // without Bluetooth, nothing stays connected
  });
  // There is only a cleanup here: leaving the page ends the scan.
  useEffect(() => () => bluetoothModule.stopScan(), []);
  useEvent('bluetoothDevice', (device) => {
    // A device seen again is dropped only if both id and name match. One that returns under
    // another name gets a second row, which is why the row key joins the two.
    const isSame = ({ id, name }: BluetoothDevice) => id === device.id && name === device.name;
    if (device.name) setFound((old) => (old.some(isSame) ? old : [...old, device]));
  });

  const connect = useSubmit(async (device: BluetoothDevice) => {
    const { id } = device;
    if (id === selected) return;
    setConnecting(id);
    try {
      await bluetoothModule.connect(id, { autoConnect: false, timeout: PATIENCE });
      // Reached only when `connect` resolves. After a failure the cached id, the announced device
      // and the chosen row stay as they were.
      setLocalCache('connected_bluetooth_id', id);
      emit('refreshBluetoothDevice', device);
      setSelected(id);
    } catch {
      toast('连接失败');
    }
    // The catch above swallows the error, so the dots vanish after a failure as well.
    setConnecting(undefined);
  });

  return (
    <Page>
      {isOff(state) && <BluetoothBar title="蓝牙已关闭" onPress={jumpBluetoothSettings} />}
      <Scroll>
        {!isOff(state) && <FormNote>扫描到的设备：</FormNote>}
        <Rows>
          {found.map((device) => (
            <OptionRow
              key={device.id + device.name}
              left={<Bluetooth {...icon.row} />}
              name={device.name ?? ''}
              chosen={device.id === selected}
              right={device.id === connecting && <BusyDots />}
              onPress={() => connect(device)}
            />
          ))}
        </Rows>
      </Scroll>
    </Page>
  );
}
