/*
 * Builds the home window: one place per tab, a bar below them, and an app for each tab once it is
 * chosen. `choose` is the one way to switch: it renders the bar, hides the other places, and
 * either starts the tab's app or tells a running one that it shows again.
 */
import { createRoot } from 'react-dom/client';
import type { OrgTab, TabName } from '../../src/app/Org';
import type { NativePageParams } from '../../src/app/WindowParams';
import { readStore } from '../modules/store';
import { tell } from '../modules/tell';
import { TabBar } from './TabBar';
import { createElement, runApp, setHome } from './windows';

/** The chosen tab, for when the page is loaded again. */
const CHOSEN = 'tovrel:tab';

/** An org's home: every tab has an app of its own, built when it is first chosen and then kept. */
export function openHome(tabs: OrgTab[]) {
  const element = createElement('window layer');
  const content = createElement('home layer', element);
  const places = tabs.map(({ page }) => ({ page, element: createElement('tab', content) }));
  const bar = createRoot(content.appendChild(document.createElement('nav')));
  const apps = new Map<TabName, { stop: () => void }>();
  const org_id = readStore('org')?.id;
  let chosen: TabName;

  // `choose` changes this array in place, so the home registered below always names the current
  // tab.
  const pages: NativePageParams[] = [];
  const appear = () => tell(`viewWillAppear_${chosen}`);

  function choose(page: TabName) {
    // Without this, pressing the current tab would tell it that it appears again.
    if (page === chosen) return;
    chosen = page;
    pages[0] = { pageName: page };
    sessionStorage.setItem(CHOSEN, page);
    bar.render(<TabBar tabs={tabs} chosen={page} onChoose={choose} />);
    for (const place of places) {
      place.element.hidden = place.page !== page;
      if (place.page !== page) continue;
      if (apps.has(page)) appear();
      else apps.set(page, runApp(place.element, { pageName: page, isTab: true, org_id }));
    }
  }
  // A remembered tab that this org lacks gives way to the first, so `tabs` must not be empty.
  const last = sessionStorage.getItem(CHOSEN);
  choose((tabs.find(({ page }) => page === last) ?? tabs[0]).page);

  setHome({
    element,
    address: '/',
    pages,
    onUncover: appear,
    // A reload doesn't come through here, so the choice survives it; a new launch over this home
    // forgets it.
    stop() {
      sessionStorage.removeItem(CHOSEN);
      bar.unmount();
      for (const app of apps.values()) app.stop();
    },
  });
}
