import { BackHandler } from 'rn-host';
import { allPages } from '../../src/app/pageTable';
import { stopWaiting } from '../modules/feedback';
import { paramsAt } from './address';
import { launch } from './launch';
import { closeWindow, isAtHome, main, openWindow, topWindow } from './windows';

/** One for every page, window and dialog that another covers. */
const COVERED = '[data-covered]:not([data-leaving])';
const steps = () => document.querySelectorAll(COVERED).length;

/** Counts from the bottom of the history. */
let entry = 0;

/**
 * The browser's address names the top window, and its Back is the phone's back button. The history
 * has an entry for every step back that the app can take, made when the step arose: browsers pass
 * over entries that were made without the user.
 */
export function followHistory() {
  entry = history.state?.entry ?? 0;
  /** How many steps there were when the user last went back. */
  let before = 0;

  function update() {
    if (!topWindow()) launch();
    if (steps() < before) {
      stopWaiting(); // a page that stays, as it still sends, goes on waiting
      before = 0;
    }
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
      before = steps();
      if (!BackHandler.press()) closeWindow();
    }
    update();
  });
}

/** The browser's name for the entry under the present one. Older ones have none. */
function keyBelow() {
  const { navigation } = window as Partial<Window>;
  return navigation?.entries()[(navigation.currentEntry?.index ?? 0) - 1]?.key;
}

/**
 * A web page within the app adds an entry for each form that it sends, from where Back would only send
 * it again. One of ours on top of it keeps Back the way out, and they all go with the page.
 */
export function followFrame() {
  let below: { key?: string; entry: number } | undefined;
  let state: 'new' | 'shown' | 'left' = 'new';
  return {
    loaded() {
      if (state === 'shown') {
        below ??= { key: keyBelow(), entry: entry - 1 };
        history.pushState({ entry: ++entry }, '');
      }
      if (state === 'new') state = 'shown';
    },
    left() {
      state = 'left';
      if (!below?.key) return;
      entry = below.entry;
      navigation.traverseTo(below.key);
    },
  };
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
