import type { Native } from '../src/app/NativeUtils/Native';
import { feedbackModule } from './modules/feedback';
import { type Api, requestModule } from './modules/request';
import { storeModule } from './modules/store';
import { windowsModule } from './modules/windows';

/** The native modules of a shell that runs in a browser. Install them before the app's first import. */
export function installNative(api: Api) {
  const native = {
    nativePublicModule: {
      getSystem: () => 'ios',
      ...feedbackModule,
      ...storeModule,
      ...windowsModule,
    },
    RequestModule: requestModule(api),
  } as unknown as Native;
  Object.assign(globalThis, { nativeModuleProxy: native });
}
