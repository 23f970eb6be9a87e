/*
 * Hands a number to the native side once `requestPermissionAlert` resolves true, which off Android
 * needs no asking.
 */
import { pushNative } from '../../app/NativeUtils/windows';
import { requestPermissionAlert } from './requestPermissionAlert';

export async function callPhone(phone_number: string) {
  const allowed = await requestPermissionAlert(
    ['android.permission.CALL_PHONE'],
    'tel',
    'Tovrel需要访问电话,用于拨打电话',
  );
  if (allowed) pushNative('', { nativeName: 'calling_phone', phone_number });
}
