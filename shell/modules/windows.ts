import type { PublicModule } from '../../src/app/NativeUtils/Native';
import { openHome } from '../windows/openHome';
import { closeAllWindows, closeWindow, openWindow } from '../windows/windows';
import { readStore, writeText } from './store';

export { closeAllWindows, openWindow, openWindows } from '../windows/windows';

/** Begins with what is stored: the org's home, or the page that the login leads to. */
export function launch() {
  closeAllWindows();
  const tabs = readStore('tabs');
  if (readStore('org')?.id && tabs?.length) openHome(tabs);
  else openWindow({ pageName: 'app_launch' });
}

export const windowsModule = {
  pushNative(_vcIdentifier, options) {
    if (options.nativeName === 'rn') {
      openWindow({ ...JSON.parse(options.params || '{}'), pageName: options.pageName });
    }
  },
  closeWindow,
  setScrollBackEnable() {}, // the browser has a swipe of its own
  hideLaunchScreen: () => document.querySelector('.launch')?.remove(),
  changeOrg: launch,
  quitOrgShowSelectOrgList() {
    for (const key of ['org', 'staff', 'tabs']) writeText(key, '');
    closeAllWindows();
    openWindow({ pageName: 'select_org_list', is_hide_back: true });
  },
} satisfies Partial<PublicModule>;
