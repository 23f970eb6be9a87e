/*
 * Wraps two platform calls: encoding text for the printer, with '' for no result, and opening the
 * Bluetooth settings.
 */
import { Linking } from 'react-native';
import { printerModule } from '../../app/NativeUtils/modules';
import { IS_IOS } from '../../app/NativeUtils/system';

export const getTextByte = (text: string) => printerModule.getTextByte(text) ?? '';

export const jumpBluetoothSettings = () =>
  IS_IOS
    ? printerModule.jumpBluetoothSettings()
    : void Linking.sendIntent('android.settings.BLUETOOTH_SETTINGS');
