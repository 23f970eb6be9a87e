/*
 * Passes permission questions on to the native module, which is looked up anew for each call, and
 * so may be installed after this is loaded.
 */
import type { Permission, PermissionStatus } from 'react-native';
import { NativeModules } from './NativeModules';

interface PermissionsModule {
  checkPermission(permission: Permission): Promise<boolean>;
  requestPermission(permission: Permission): Promise<PermissionStatus>;
}
const shell = () => NativeModules.PermissionsAndroid as PermissionsModule;

/** Android's permissions. The shell knows what the browser allows. */
export const PermissionsAndroid = {
  PERMISSIONS: new Proxy({} as Record<string, Permission>, {
    // Builds the value from whatever name is read: PERMISSIONS.CAMERA is
    // "android.permission.CAMERA".
    get: (_, name: string) => `android.permission.${name}` as Permission,
  }),
  RESULTS: { GRANTED: 'granted', DENIED: 'denied', NEVER_ASK_AGAIN: 'never_ask_again' } as const,
  check: (permission: Permission) => shell().checkPermission(permission),
  request: (permission: Permission) => shell().requestPermission(permission),
  async requestMultiple(permissions: Permission[]) {
    const results: Partial<Record<Permission, PermissionStatus>> = {};
    // One question at a time, in the order given. If one rejects, the rest are not asked and the
    // results so far are lost.
    for (const permission of permissions) results[permission] = await this.request(permission);
    return results;
  },
};
