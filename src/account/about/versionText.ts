import { getAppVersion, getBuildTime } from '../../app/NativeUtils/device';
import { bundleUpdateModule } from '../../app/NativeUtils/modules';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import { dayjs } from '../../common/CommonUtils/dayjs';

/** The app's version and the update that it runs, such as "2.1.0-rc7". A debug start tells its age. */
export function versionText(is_debug: boolean) {
  const built = Number((is_debug && getBuildTime()) || 0);
  const age = built && dayjs(built * (IS_ANDROID ? 1 : 1000)).format('(MM.DD HH:mm)');
  const update = bundleUpdateModule.getCurrentName();
  return [getAppVersion(), age, update && `-rc${update.split('.').at(-1)}`]
    .filter(Boolean)
    .join('');
}
