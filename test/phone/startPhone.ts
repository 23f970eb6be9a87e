import { readFileSync } from 'node:fs';
import { createContext, runInContext, Script } from 'node:vm';
import { openSchool } from '../../school/openSchool';
import type { ShellEvents } from '../../src/app/events';
import { appShell } from './appShell';
import { openScreen, SIZE } from './openScreen';
import { phoneModules } from './phoneModules';
import { startClock } from './startClock';
import { isText, textOf, type View } from './View';

const filename = `build/${process.env.SYSTEM}/app.js`;
const app = new Script(readFileSync(filename, 'utf8'), { filename });

/** A native module that does nothing when it is asked for what it doesn't know. */
const nativeModule = (known: object = {}) =>
  new Proxy({ getConstants: () => ({}), ...known } as Record<string, unknown>, {
    get: (methods, name: string) => (name in methods || name === 'then' ? methods[name] : () => {}),
  });

/** The native views that the app asks for by name, and what they are given. */
const VIEWS: Record<string, object> = {
  RNSignProgressView: { NativeProps: { data: 'Map' } },
  RNCodeScanner: { NativeProps: {} },
};

/** Runs the app's bundle, with a phone around it that has nothing but what the app asks of it. */
export function startPhone() {
  const { records, fetch } = openSchool();
  /** All that went wrong, though the app may have gone on. */
  const failures: string[] = [];
  const clock = startClock((error) => failures.push(`${error.stack}`));
  const screen = openScreen(clock.wait);
  const modules: Record<string, object> = {
    ...appShell(records, (request) => clock.answered(fetch(request))),
    ...phoneModules({ clock, size: SIZE, onFailure: (text) => failures.push(text) }),
    NativeDOMCxx: screen.elements,
  };

  type Emitter = { emit: (name: string, payload: object) => void };
  const callable = new Map<string, () => Emitter>();
  const context = createContext({
    RN$Bridgeless: true,
    HermesInternal: { hasPromise: () => true },
    nativeFabricUIManager: screen.renderer,
    nativeModuleProxy: new Proxy(modules, {
      get: (known, name: string) => nativeModule(known[name]),
    }),
    nativeLoggingHook() {},
    setTimeout: clock.wait,
    clearTimeout: clock.cancel,
    setInterval: clock.wait, // once is enough
    clearInterval: clock.cancel,
    requestAnimationFrame: (work: () => void) => clock.wait(work, 0, performance.now()),
    cancelAnimationFrame: clock.cancel,
    RN$registerCallableModule: (name: string, load: () => Emitter) => callable.set(name, load),
    __nativeComponentRegistry__hasComponent: () => true,
    RN$LegacyInterop_UIManager_getConstants: () => VIEWS,
    RN$LegacyInterop_UIManager_getConstantsForViewManager: (name: string) => VIEWS[name],
  });
  runInContext('globalThis.global = globalThis', context);
  app.runInContext(context);

  let rootTag = 1;
  return {
    records,
    failures,
    settled: clock.settled,
    stop: clock.stop,
    /** What the shell tells the app. */
    tell: <Name extends keyof ShellEvents>(name: Name, payload: ShellEvents[Name] & object) =>
      callable.get('RCTDeviceEventEmitter')?.().emit(name, payload),
    /** Opens a page in a window of its own. */
    open(pageName: string, getParams: object = {}) {
      rootTag += 10; // as react-native counts them
      const initialProps = {
        vcIdentifier: `window${rootTag}`,
        getParams: { pageName, ...getParams },
      };
      const { runApplication } = context.RN$AppRegistry;
      clock.attempt(runApplication, 'tovrelRN', { rootTag, initialProps });
      return windowOf(rootTag);
    },
  };

  function windowOf(root: number) {
    const says = (text: string) => (view: View) =>
      [view.props.accessibilityLabel, view.props.placeholder].includes(text) ||
      (isText(view) && textOf(view) === text);
    const all = (text: string) => screen.seen(root).filter(says(text));
    function find(text: string) {
      const [found] = all(text);
      if (!found) throw new Error(`Nothing says ${text}`);
      return found;
    }
    return {
      texts: () => screen.seen(root).filter(isText).map(textOf),
      /** Where on the screen everything is that shows a text, or has it as its label. */
      places: (text: string) => all(text).map(screen.placeOf),
      tap: (text: string) => screen.touch(find(text)),
      type: (field: string, text: string) => screen.type(find(field), text),
      close: () => context.RN$stopSurface(root),
    };
  }
}
