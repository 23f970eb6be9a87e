import { type Permission, PermissionsAndroid, Platform } from 'react-native';
import { showPermissionDenyPopup, toast } from '../../app/NativeUtils/feedback';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import { ask } from '../ask';

const STORAGE: Permission[] = [
  'android.permission.READ_EXTERNAL_STORAGE',
  'android.permission.WRITE_EXTERNAL_STORAGE',
];

/**
 * Asks for Android permissions, after telling why. Resolves with whether they are granted; when they
 * are denied, the user has been told where to allow them. An iPhone asks by itself, when it comes to it.
 */
export async function requestPermissionAlert(
  permissions: Permission[],
  denialKind: string,
  why = '',
) {
  if (!IS_ANDROID) return true;
  const wanted = ofThisAndroid(permissions);
  if (!wanted.length) {
    toast('获取权限错误');
    return false;
  }
  if (why && !(await PermissionsAndroid.check(wanted[0])) && !(await ask(why))) return false;

  const answers = await PermissionsAndroid.requestMultiple(wanted);
  if (wanted.every((permission) => answers[permission] === 'granted')) return true;
  showPermissionDenyPopup(denialKind);
  return false;
}

/** Before a picture is captured to share it, or saved. */
export const requestAlbum = (use: '图片分享' | '图片保存' = '图片分享') =>
  requestPermissionAlert(STORAGE, 'file', `Tovrel需要访问您的相册,用于${use}`);

/** Before the phone tells of the networks around it. */
export const requestLocation = () =>
  requestPermissionAlert(
    ['android.permission.ACCESS_COARSE_LOCATION', 'android.permission.ACCESS_FINE_LOCATION'],
    'location',
  );

/** Since Android 13 apps ask for the pictures instead of the storage. */
function ofThisAndroid(permissions: Permission[]): Permission[] {
  const others = permissions.filter((one) => !STORAGE.includes(one));
  if (Number(Platform.Version) < 33 || others.length === permissions.length) return permissions;
  return [...others, 'android.permission.READ_MEDIA_IMAGES'];
}
