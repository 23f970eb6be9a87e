import { AppRegistry } from 'react-native';
import type { PublicModule } from '../../src/app/NativeUtils/Native';

interface OpenWindow {
  id: string;
  element: HTMLElement;
  close(): void;
}
const windows: OpenWindow[] = [];
let count = 0;

/** Runs the app in a window of its own, as a phone's shell does. */
export function openWindow(getParams: object) {
  const id = `window${++count}`;
  const element = document.createElement('div');
  element.className = 'window';
  document.body.append(element);
  const app = AppRegistry.runApplication('tovrelRN', {
    rootTag: element as never,
    initialProps: { vcIdentifier: id, getParams },
  }) as unknown as { unmount(): void };
  windows.push({
    id,
    element,
    close() {
      app.unmount();
      element.remove();
    },
  });
}

export function closeAllWindows() {
  for (const window of windows.splice(0)) window.close();
}
export const openWindows = () => windows.length;

export const windowsModule = {
  pushNative(_vcIdentifier, options) {
    if (options.nativeName === 'rn') {
      openWindow({ pageName: options.pageName, ...JSON.parse(options.params || '{}') });
    }
  },
  closeWindow(vcIdentifier) {
    const place = vcIdentifier ? windows.findIndex(({ id }) => id === vcIdentifier) : -1;
    for (const window of windows.splice(place, 1)) window.close();
  },
  setScrollBackEnable: () => {},
  hideLaunchScreen: () => {},
} satisfies Partial<PublicModule>;
