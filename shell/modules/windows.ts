/*
 * Maps the app's calls about windows onto the page's own windows, and clears the stored org when
 * the user goes back to choosing one.
 */
import type { PublicModule } from '../../src/app/NativeUtils/Native';
import { launch } from '../windows/launch';
import { closeAllWindows, closeWindow, openWindow } from '../windows/windows';
import { writeText } from './store';

export const windowsModule = {
  pushNative(_vcIdentifier, options) {
    if (options.nativeName === 'rn') {
      // `pageName` comes after the spread, so it wins over one inside the params. Empty params
      // count as an empty object.
      openWindow({ ...JSON.parse(options.params || '{}'), pageName: options.pageName });
    }
  },
  closeWindow,
  setScrollBackEnable() {}, // the browser has a swipe of its own
  // A second call finds no element and does nothing.
  hideLaunchScreen: () => document.querySelector('.launch')?.remove(),
  changeOrg: launch,
  quitOrgShowSelectOrgList() {
    // An empty text removes a key. The login and the profile stay, so the user chooses an org
    // without logging in again.
    for (const key of ['org', 'staff', 'tabs']) writeText(key, '');
    closeAllWindows();
    openWindow({ pageName: 'select_org_list', is_hide_back: true });
  },
} satisfies Partial<PublicModule>;
