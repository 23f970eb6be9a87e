import { tables } from '../../src/app/pageTable';
import { readStore } from '../modules/store';
import { openHome } from './openHome';
import { closeAllWindows, openWindow } from './windows';

/** Begins with what is stored: the org's home, or the page that the login leads to. */
export function launch() {
  closeAllWindows();
  // A newer server may have tabs that this build doesn't know.
  const tabs = readStore('tabs')?.filter(({ page }) => Object.hasOwn(tables.tabPages, page));
  if (readStore('org')?.id && tabs?.length) openHome(tabs);
  else openWindow({ pageName: 'app_launch' });
}
