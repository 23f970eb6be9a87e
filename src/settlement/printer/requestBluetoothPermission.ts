import { type Permission, PermissionsAndroid, Platform } from 'react-native';
import { IS_ANDROID } from '../../app/NativeUtils/system';

const LOCATION: Permission = 'android.permission.ACCESS_FINE_LOCATION';

/** Before Android 12, whoever could look for devices could tell where the phone was. */
const wanted = (): Permission[] =>
  Number(Platform.Version) < 31
    ? [LOCATION]
    : ['android.permission.BLUETOOTH_SCAN', 'android.permission.BLUETOOTH_CONNECT', LOCATION];

/** Resolves with whether the app may use Bluetooth. An iPhone asks by itself. */
export async function requestBluetoothPermission() {
  if (!IS_ANDROID) return true;
  const answers = await PermissionsAndroid.requestMultiple(wanted());
  return wanted().every((permission) => answers[permission] === 'granted');
}
