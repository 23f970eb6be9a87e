/*
 * Builds the objects that the app finds in place of react-native's native modules, and publishes
 * them as the global `nativeModuleProxy` and in `nativeViews`. Most are taken ready-made from the
 * modules beside it; those that talk to the server are made here from the `api` handed in. The
 * order matters inside: the login comes before the requests, which end it, and the requests before
 * the native pages, which send through them.
 */
import { nativeViews } from 'rn-host';
import { touchedAt } from '../src/app/front';
import type { Native, PublicModule } from '../src/app/NativeUtils/Native';
import { bluetoothModule, openBluetoothSettings } from './modules/bluetooth/bluetooth';
import { bundleUpdateModule } from './modules/bundleUpdate';
import { cacheModule } from './modules/cache';
import { deviceModule } from './modules/device';
import { exportModule } from './modules/exportFile';
import { feedbackModule, toast } from './modules/feedback';
import { loginModule } from './modules/login';
import { mediaModule, mediaModules } from './modules/media/mediaModules';
import { messageModule } from './modules/messages';
import { androidPermissions } from './modules/phone/androidPermissions';
import { setCodesOf } from './modules/phone/codesAtHand';
import { contactsModule } from './modules/phone/contacts';
import { withInbox } from './modules/phone/inbox';
import { nativePages } from './modules/phone/nativePages';
import { withNews } from './modules/phone/news';
import { UMLoginModule } from './modules/phone/oneTapLogin';
import { withOthers } from './modules/phone/others';
import { payModule } from './modules/phone/pay';
import { openWifiSettings, permissionModule } from './modules/phone/permissions';
import { shareModule, wechatModule } from './modules/phone/wechat';
import { pickerModules, timePickers } from './modules/pickers';
import { type Api, requestModule } from './modules/request';
import { storeModule } from './modules/store';
import { studentDatabaseModule } from './modules/students/studentDatabase';
import { windowsModule } from './modules/windows';
import { CodeScanner } from './views/CodeScanner';
import { SignProgress } from './views/SignProgress';

/** react-native tells when it has nothing to do, and so do browsers, but for Safari. */
function installIdle() {
  // The fallback's deadline is one fixed object: it reports 50 ms left however long the work has
  // been running.
  const deadline: IdleDeadline = { didTimeout: false, timeRemaining: () => 50 };
  globalThis.requestIdleCallback ??= (work) => window.setTimeout(work, 500, deadline);
  // Fits because the fallback above hands out timer handles.
  globalThis.cancelIdleCallback ??= clearTimeout;
}

/** What an Android app opens of the system's. */
async function openIntent(action: string) {
  // Any other action is passed over without an error.
  if (action === 'android.settings.BLUETOOTH_SETTINGS') openBluetoothSettings();
}

/** What an iPhone's app opens of the system's. */
async function openSystemPage(url: string) {
  if (url === 'App-Prefs:root=WIFI') await openWifiSettings();
}

/** The native modules of a shell that runs in a browser. Install them before the app's first import. */
export function installNative(api: Api) {
  installIdle();
  // Listens on the window, in the page coordinates that `countFromDevice` redefines to start at
  // the device's corner.
  addEventListener('click', ({ pageX, pageY }) => touchedAt(pageX, pageY)); // also on dialogs
  setCodesOf(api);
  const login = loginModule(api);
  // Each wrapper takes the api that the one inside it returned, so `withOthers` is the outermost.
  // Only the requests and sharing get this wrapped api; login, media, pay, contacts and the native
  // pages get the plain one.
  const withPhones = withOthers(withNews(withInbox(api)));
  const RequestModule = requestModule(withPhones, {
    toast,
    loginIsOver: login.deleteLocalLoginData,
  });
  const pages = nativePages(api, RequestModule);

  // Where two spread modules share a name, the later one wins, so moving a line can change which
  // method the app calls.
  const nativePublicModule: PublicModule = {
    ...feedbackModule,
    ...storeModule,
    ...cacheModule,
    ...login,
    ...timePickers,
    ...deviceModule,
    ...messageModule,
    ...mediaModule(api),
    ...exportModule,
    ...permissionModule,
    ...wechatModule,
    ...windowsModule,
    // Stands after the spread of `windowsModule` to replace its `pushNative`. The name 'rn' still
    // goes there, with the window's identifier; other names pick a function from `pages`, which
    // gets the options alone.
    pushNative(vcIdentifier, options) {
      if (options.nativeName === 'rn') return windowsModule.pushNative(vcIdentifier, options);
      pages[options.nativeName](options as never);
    },
  };
  const native: Native = {
    nativePublicModule,
    RequestModule,
    ...pickerModules,
    ...mediaModules(api),
    RNShareModule: shareModule(withPhones),
    UMLoginModule,
    payModule: payModule(api),
    printerModule: {
      // Gives the UTF-8 bytes as decimals with commas between: "A1" becomes "65,49", and "中"
      // becomes "228,184,173".
      getTextByte: (text) => new TextEncoder().encode(text).join(),
      jumpBluetoothSettings: openBluetoothSettings,
    },
    bluetoothModule,
    contactsModule: contactsModule(api),
    studentDatabaseModule,
    bundleUpdateModule,
  };
  const nativeModuleProxy = {
    ...native,
    PermissionsAndroid: androidPermissions,
    IntentAndroid: { sendIntent: openIntent },
    LinkingManager: { openURL: openSystemPage },
  };
  // Has to be done before the app's modules load, since they read the proxy at that moment.
  Object.assign(globalThis, { nativeModuleProxy });
  Object.assign(nativeViews, { RNSignProgressView: SignProgress, RNCodeScanner: CodeScanner });
}
