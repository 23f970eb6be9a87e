import { BackHandler } from 'rn-host';
import { tables } from '../../src/app/pageTable';
import { launch } from '../modules/windows';
import { paramsAt } from './address';
import { closeWindow, isAtHome, openWindow, topWindow } from './windows';

/** One for every page, window and dialog that something else covers. */
const steps = () => document.querySelectorAll('[inert]:not([data-leaving])').length;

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

  openAddress();
  update();
  new MutationObserver(update).observe(document.body, {
    subtree: true,
    attributeFilter: ['inert'],
  });

  addEventListener('popstate', ({ state }) => {
    const isBack = (state?.entry ?? 0) < entry;
    entry = state?.entry ?? 0;
    if (isBack && !steps()) return history.go(-entry - 1); // leaves the app
    if (isBack && !BackHandler.press()) closeWindow();
    update();
  });
}

/** A reload or a link opens its window over the home again. */
function openAddress() {
  const params = paramsAt(location);
  if (isAtHome() && Object.hasOwn(tables.pages, params.pageName)) openWindow(params);
}
