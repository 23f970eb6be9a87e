import { readText, writeText } from '../modules/store';

/** What the shell stands for: on a computer as its user says, elsewhere what it runs on. */
export interface Device {
  kind: 'phone' | 'tablet';
  system: 'ios' | 'android';
}

export const readDevice = (): Device => ({
  kind: readText('device_kind') === 'tablet' ? 'tablet' : 'phone',
  system: (readText('device_system') || navigator.userAgent).toLowerCase().includes('android')
    ? 'android'
    : 'ios',
});

export function showDevice({ kind, system }: Device) {
  Object.assign(document.documentElement.dataset, { kind, system });
}

export function chooseDevice(device: Device) {
  const isOtherSystem = device.system !== readDevice().system;
  writeText('device_kind', device.kind);
  writeText('device_system', device.system);
  if (isOtherSystem) location.reload(); // the app asks only when it starts
  showDevice(device);
}
