import { openHome } from '../shell/windows/openHome';
import { closeAllWindows } from '../shell/windows/windows';
import type { TabName } from '../src/app/Org';
import { app, loadApp, logIn } from './openPage';

/** Opens an org's home on one of its tabs, for the principal of the sample campus unless told otherwise. */
export async function openTab(page: TabName, person = 1, org = 3) {
  logIn(person, org);
  await loadApp();
  closeAllWindows();
  openHome([{ page, title: '' }]);
  return app;
}
