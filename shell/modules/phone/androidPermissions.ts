/** What a browser guards, too. It asks its user when the app makes use of it. */
const GUARDED: Record<string, string> = {
  'android.permission.CAMERA': 'camera',
  'android.permission.RECORD_AUDIO': 'microphone',
  'android.permission.ACCESS_FINE_LOCATION': 'geolocation',
  'android.permission.ACCESS_COARSE_LOCATION': 'geolocation',
};

async function stateOf(permission: string) {
  const name = GUARDED[permission] as PermissionName | undefined;
  if (!name) return 'granted';
  const status = await navigator.permissions.query({ name }).catch(() => undefined);
  return status?.state ?? 'prompt'; // some browsers don't tell
}

/** What react-native's PermissionsAndroid asks. */
export const androidPermissions = {
  checkPermission: async (permission: string) => (await stateOf(permission)) === 'granted',
  requestPermission: async (permission: string) =>
    (await stateOf(permission)) === 'denied' ? 'never_ask_again' : 'granted',
};
