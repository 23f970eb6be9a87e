import { AppRegistry, closeApart, settleLayers } from 'rn-host';
import type { NativePageParams, WindowProps } from '../../src/app/WindowParams';
import { addressOf } from './address';

interface ShellWindow {
  id: string;
  element: HTMLElement;
  /** What the browser's address says while the window is on top. */
  address: string;
  /** The pages that lie in it, the top one last. */
  pages: NativePageParams[];
  stop: () => void;
}
interface Home extends Omit<ShellWindow, 'id'> {
  onUncover: () => void;
}

/** Windows lie over one another, and over the home when there is one. */
const windows: ShellWindow[] = [];
const leaving = new Set<ShellWindow>();
let home: Home | undefined;
let count = 0;

/** Holds them all. */
export const main = document.createElement('main');
main.className = 'layer';
document.body.prepend(main);

export const windowCount = () => windows.length;
export const topWindow = () => windows.at(-1) ?? home;

let tellPages = () => {};
/** Hears whenever other pages may be open. */
export const followPages = (heard: () => void) => {
  tellPages = heard;
};
/** The pages of the top window. */
export const openPages = () => topWindow()?.pages ?? [];
export const isAtHome = () => !!home && !windows.length;

export function createElement(className: string, parent: Element = main) {
  const element = document.createElement('div');
  element.className = className;
  return parent.appendChild(element);
}

/** Runs the app in an element, as a phone's shell does in every window. */
export function runApp(
  rootTag: HTMLElement,
  getParams: NativePageParams,
  onPages?: WindowProps['onPages'],
) {
  const vcIdentifier = `window${++count}`;
  const is_debug = !!import.meta.env.VITE_DEBUG;
  const initialProps = { vcIdentifier, is_debug, getParams, onPages };
  const app = AppRegistry.runApplication('tovrelRN', { rootTag, initialProps });
  return { id: vcIdentifier, stop: () => app.unmount() };
}

export function setHome(newHome: Home) {
  home = newHome;
  settleLayers(main);
  tellPages();
}

/** Opens a page of the app in a window of its own, which slides in over the others. */
export function openWindow(params: NativePageParams) {
  const element = createElement('window layer');
  const isLowest = !topWindow();
  const addressAt = (first: NativePageParams) => (isLowest ? '/' : addressOf(first));
  const app = runApp(createElement('layer', element), params, (pages) => {
    Object.assign(window, { pages, address: addressAt(pages[0]) });
    tellPages();
  });
  const window: ShellWindow = { ...app, element, address: addressAt(params), pages: [params] };
  windows.push(window);
  settleLayers(main);
  tellPages();
  if (!isLowest) slide(element, 'in');
}

/** Closes the window of that id, or the top one. */
export function closeWindow(id = '') {
  const window = id ? windows.find((one) => one.id === id) : windows.at(-1);
  if (!window) return;

  const isOnTop = window === windows.at(-1);
  windows.splice(windows.indexOf(window), 1);
  leaving.add(window);
  window.element.dataset.leaving = '';
  settleLayers(main);
  tellPages();
  if (isOnTop && isAtHome()) home?.onUncover();
  slide(window.element, 'out').onfinish = () => end(window);
}

function end(window: ShellWindow) {
  leaving.delete(window);
  window.stop();
  window.element.remove();
}

export function closeAllWindows() {
  closeApart();
  for (const window of [...windows.splice(0), ...leaving]) end(window);
  home?.stop();
  home?.element.remove();
  home = undefined;
}

const slide = (element: HTMLElement, way: 'in' | 'out') =>
  element.animate(
    { translate: '100%' },
    {
      duration: 200,
      easing: 'ease-in',
      direction: way === 'in' ? 'reverse' : 'normal',
      fill: way === 'out' ? 'forwards' : 'none',
    },
  );
