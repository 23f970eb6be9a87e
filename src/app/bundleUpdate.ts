import { settings } from '../settings';
import { getAppVersion } from './NativeUtils/device';
import { hideLoading, showLoading, writeLog } from './NativeUtils/feedback';
import { bundleUpdateModule } from './NativeUtils/modules';
import { getLocalCache, getLocalUserId, setLocalCache } from './NativeUtils/store';
import { SYSTEM } from './NativeUtils/system';

const log = (text: string) => writeLog('pushy', text);

/** The bundle that the update host names for this app version, unless it already runs. */
async function newBundleName() {
  const current = bundleUpdateModule.getCurrentName();
  const query = new URLSearchParams({
    t: String(Date.now()),
    userId: getLocalUserId(),
    current_pushy_version: current,
  });
  try {
    const address = `${settings.updateHost}/pushy/${SYSTEM}.json?${query}`;
    const reply = await fetch(address, { credentials: 'omit' });
    const manifest: Record<string, string | undefined> = await reply.json();
    const name = manifest[getAppVersion()];
    if (name && name !== current) {
      log(`new_pushy_version:${name}`);
      return name;
    }
    log('不需要热更');
  } catch (error) {
    log(`请求json失败 e:${error}`);
  }
}

const APPLIED = 'pushy_update_version';
const APPLIED_TO = 'pushy_update_app_version';
/**
 * The bundle that this version of the app was to start on. If another one runs, the shell had to put
 * that back. A new version from the store starts without bundles, and may take the same one again.
 */
const lastApplied = getLocalCache(APPLIED_TO) === getAppVersion() && getLocalCache(APPLIED);

async function update() {
  log('开始检查更新');
  const name = await newBundleName();
  if (!name || name === lastApplied) return;

  showLoading('系统加载中，请稍后...');
  try {
    await bundleUpdateModule.download(name);
    setLocalCache(APPLIED, name);
    setLocalCache(APPLIED_TO, getAppVersion());
    bundleUpdateModule.apply(name);
  } catch (error) {
    log(`type:errorUpdate ${error}`);
  } finally {
    hideLoading();
  }
}

let running: Promise<void> | undefined;

/** Fetches a newer bundle, if there is one, and starts the app on it. Whoever asks meanwhile waits. */
export function checkBundleUpdate() {
  running ??= update().finally(() => {
    running = undefined;
  });
  return running;
}
