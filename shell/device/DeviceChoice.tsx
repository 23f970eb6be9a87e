/*
 * Shows a group of radio buttons for the device's kind and one for its system. A choice is merged
 * into the device in state and handed to chooseDevice.
 */
import { useState } from 'react';
import { chooseDevice, type Device, readDevice } from './device';

/**
 * The outer keys must be properties of Device and the inner ones their values, as both are
 * compared and stored.
 */
const NAMES = {
  kind: { phone: '手机', tablet: '平板' },
  system: { ios: 'iOS', android: 'Android' },
};

/** Beside the simulated device: what it is. */
export function DeviceChoice() {
  const [device, setDevice] = useState(readDevice);
  const choose = (change: Partial<Device>) => {
    const chosen = { ...device, ...change };
    setDevice(chosen);
    chooseDevice(chosen);
  };
  return Object.entries(NAMES).map(([part, names]) => (
    <fieldset key={part}>
      {Object.entries(names).map(([value, name]) => (
        <label key={value}>
          <input
            type="radio"
            name={part}
            checked={device[part as keyof Device] === value}
            onChange={() => choose({ [part]: value })}
          />
          {name}
        </label>
      ))}
    </fieldset>
  ));
}
