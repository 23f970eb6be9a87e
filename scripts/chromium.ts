/*
 * Looks for a browser in an order of preference and, as a last resort, has apt install one and
 * looks again. Callers get a path to launch, or an error with the command to run by hand.
 */
import { execSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const INSTALL = 'apt-get install -y --no-install-recommends chromium fonts-noto-cjk';

function isProgram(path: string) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

function find() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  // Names go before folders: `chromium` in the last folder of PATH wins over `google-chrome` in
  // the first.
  const onPath = NAMES.flatMap((name) => folders.map((folder) => join(folder, name)));
  return process.env.CHROMIUM || onPath.find(isProgram);
}

/** The browser for tests: named by the setting CHROMIUM, found on PATH, or installed on Debian. */
export function chromium() {
  const found = find();
  if (found) return found;
  // Windows has no `getuid`, hence the optional call.
  if (process.getuid?.() === 0 && isProgram('/usr/bin/apt-get')) {
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
    execSync(`apt-get update -qq && ${INSTALL} >/dev/null`, { stdio: 'inherit', env });
    const installed = find();
    if (installed) return installed;
  }
  throw new Error(`No Chromium on PATH. Name one in CHROMIUM, or install it: sudo ${INSTALL}`);
}
