import { version } from '../../package.json';
import type { PublicModule } from '../../src/app/NativeUtils/Native';
import { readDevice } from '../device/device';
import { closeAllWindows } from '../windows/windows';
import { restart } from './restart';
import { readText, writeText } from './store';

const ICON = 'app_icon';

/** The icon that the user chose for the app stands on the browser's tab. */
function showIcon() {
  const link = document.querySelector<HTMLLinkElement>('link[rel=icon]');
  if (link) link.href = `/${readText(ICON) || 'original_icon'}.svg`;
}
showIcon();

function newRegId() {
  const id = crypto.getRandomValues(new Uint32Array(4)).join('');
  writeText('reg_id', id);
  return id;
}

const buildTime = () => Date.parse(document.lastModified);

export const deviceModule = {
  getSystem: () => readDevice().system,
  getAppVersion: () => version,
  /** Androids tell it in milliseconds, iPhones in seconds. */
  getBuildTime: () => String(buildTime() / (readDevice().system === 'android' ? 1 : 1000)),
  getRegId: () => readText('reg_id') || newRegId(),
  getCurrentLanguage: () => readText('language') || 'zh-Hans',
  changeLocalLanguage(code) {
    writeText('language', code);
    restart(); // the app asks only when it starts
  },
  updateAppIcon(icon) {
    writeText(ICON, icon);
    showIcon();
  },
  restartApp: restart,
  /** Most browsers keep the tab: there the app begins anew. */
  exitAppProcess() {
    close();
    closeAllWindows();
  },
  /** A page has no services that wait for the user's consent, and one server: its own. */
  initSDKs: () => {},
  changeEnvNoti: () => {},
} satisfies Partial<PublicModule>;
