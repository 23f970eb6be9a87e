import { BackHandler } from 'rn-host';
import { allPages } from '../../src/app/pageTable';
import { stopWaiting } from '../modules/feedback';
import { paramsAt } from './address';
import { launch } from './launch';
import { closeWindow, isAtHome, main, openWindow, topWindow } from './windows';

/** One for every page, window and dialog that another covers. */
const COVERED = '[data-covered]:not([data-leaving])';
const steps = () => document.querySelectorAll(COVERED).length;

/**
 * The browser's address names the top window, and its Back is the phone's back button. The history
 * has an entry for every step back that the app can take, made when the step arose: browsers pass
 * over entries that were made without the user.
 */
export function followHistory() {
  let entry: number = history.state?.entry ?? 0;

  function update() {
    if (!topWindow()) launch();
    // One more, for a page that asks before it is left.
    while (steps() && entry <= steps()) history.pushState({ entry: ++entry }, '');
    history.replaceState({ entry }, '', topWindow()?.address);
  }

  update();
  // Right after the new window is painted: Back must find its entry as soon as anyone sees it.
  const observer = new MutationObserver(() => requestAnimationFrame(() => setTimeout(update)));
  observer.observe(document.body, { subtree: true, attributeFilter: ['data-covered'] });
  observer.observe(main, { childList: true });

  addEventListener('popstate', ({ state }) => {
    const isBack = (state?.entry ?? 0) < entry;
    entry = state?.entry ?? 0;
    if (isBack) {
      if (!steps()) return history.go(-entry - 1); // leaves the app
      stopWaiting();
      if (!BackHandler.press()) closeWindow();
    }
    update();
  });
}

/** Opens the window that the address names, after a reload or by a link. Without a home there is none. */
export async function openAddress() {
  const params = paramsAt(location);
  if (!params.pageName || !isAtHome()) return;
  const pages = await allPages();
  if (!Object.hasOwn(pages, params.pageName)) return;
  const { isInner, needed } = pages[params.pageName];
  const isWhole = !needed || needed in params;
  if (isAtHome() && !isInner && isWhole) openWindow(params);
}
