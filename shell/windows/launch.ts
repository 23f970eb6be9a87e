import { readStore } from '../modules/store';
import { openHome } from './openHome';
import { closeAllWindows, openWindow } from './windows';

/** Begins with what is stored: the org's home, or the page that the login leads to. */
export function launch() {
  closeAllWindows();
  const tabs = readStore('tabs');
  if (readStore('org')?.id && tabs?.length) openHome(tabs);
  else openWindow({ pageName: 'app_launch' });
}
