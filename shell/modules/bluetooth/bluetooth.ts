/*
 * Simulates a phone's bluetooth with a receipt printer and a speaker nearby. The two switches are
 * kept in the store, while connections, scanning and printed bytes live in this module until the
 * page reloads. The app's calls and the user's buttons change that state, then `show` draws the
 * printer anew and `tell` passes news of the radio and of found devices to the app.
 */
import type { Native } from '../../../src/app/NativeUtils/Native';
import { chooseAction, showPrinter } from '../onDemand';
import { readText, writeText } from '../store';
import { tell } from '../tell';

/** What is near the simulated phone. Only the printer prints. */
const PRINTER = { id: 'DC:0D:30:00:58:01', name: '小票打印机' };
const SPEAKER = { id: 'DC:0D:30:00:58:02', name: '教室音箱' };

/** How long a device takes to answer. */
const MOMENT = 300;
const moment = () => new Promise((over) => setTimeout(over, MOMENT));

/** Both are on until somebody switches them off. */
const isOn = (thing: 'bluetooth' | 'printer') => !readText(`${thing}_off`);
const connected = new Set<string>();
let isScanning = false;
/**
 * Grows with each write until the slip is torn off; switching the printer off keeps it.
 */
let printed: number[] = [];

const nearby = () => (isOn('printer') ? [PRINTER, SPEAKER] : [SPEAKER]);
/**
 * Undefined for an unknown id, for a printer that is off, and for everything while bluetooth is
 * off.
 */
const inReach = (id: string) => nearby().find((one) => isOn('bluetooth') && one.id === id);

const askState = () => tell('bluetoothState', isOn('bluetooth') ? 'PoweredOn' : 'PoweredOff');

function hear() {
  if (isScanning && isOn('bluetooth')) for (const one of nearby()) tell('bluetoothDevice', one);
}

function turn(thing: 'bluetooth' | 'printer', on: boolean) {
  // The switch is stored first, because `inReach` and `show` read it back. Bluetooth off thus
  // drops both connections, printer off only the printer's.
  writeText(`${thing}_off`, on ? '' : 'off');
  for (const id of connected) if (!inReach(id)) connected.delete(id);
  if (thing === 'bluetooth') askState();
  else hear();
  show();
}

/** The printer stands beside the phone once somebody has to do with it. */
function show() {
  const isUsed = connected.has(PRINTER.id) || printed.length > 0 || !isOn('printer');
  showPrinter({
    printed,
    actions: isUsed
      ? {
          ...(printed.length && { 撕下小票: tearOff }),
          [isOn('printer') ? '关打印机' : '开打印机']: () => turn('printer', !isOn('printer')),
          ...(isOn('bluetooth') && { 关手机蓝牙: () => turn('bluetooth', false) }),
        }
      : {},
  });
}
function tearOff() {
  printed = [];
  show();
}

export async function openBluetoothSettings() {
  const options = ['打开蓝牙', '关闭蓝牙'];
  const chosen = await chooseAction({ title: '系统蓝牙设置', options, cancelTitle: '取消' });
  // 1 turns it on and 2 off; 0 means cancelled and changes nothing.
  if (chosen) turn('bluetooth', chosen === 1);
}

export const bluetoothModule: Native['bluetoothModule'] = {
  askState,
  startScan() {
    isScanning = true;
    // `hear` looks at `isScanning` when the time is up, so a scan stopped within 300 ms reports
    // nothing.
    setTimeout(hear, MOMENT);
  },
  stopScan() {
    isScanning = false;
  },
  async connect(id) {
    // Waits before it looks, so a printer switched off meanwhile counts as out of reach.
    await moment();
    const device = inReach(id);
    if (!device) throw new Error('Device is out of reach');
    connected.add(id);
    show();
    return device;
  },
  async disconnect(id) {
    if (connected.delete(id)) show();
  },
  isConnected: async (id) => connected.has(id),
  async discover(id) {
    if (!connected.has(id)) throw new Error('Device is not connected');
    const known = { serviceUUID: '180a', uuid: '2a29', isWritableWithoutResponse: false };
    const paper = { serviceUUID: '18f0', uuid: '2af1', isWritableWithoutResponse: true };
    return id === PRINTER.id ? [known, paper] : [known];
  },
  async writeWithoutResponse(id, _service, _characteristic, base64) {
    if (!connected.has(id)) throw new Error('Device is not connected');
    // `atob` yields one character per byte: "G0A=" becomes 27, 64.
    printed = [...printed, ...Uint8Array.from(atob(base64), (sign) => sign.charCodeAt(0))];
    show();
  },
};
