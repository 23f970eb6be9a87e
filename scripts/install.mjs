// Installs the packages when they are missing or have changed. Runs on any Node, before all else.
import { execFileSync } from 'node:child_process';
import { copyFileSync, existsSync, readFileSync, rmSync } from 'node:fs';

const WANTED = 'package-lock.json';
const INSTALLED = 'node_modules/.installed-lock.json';

if (!existsSync(INSTALLED) || readFileSync(INSTALLED, 'utf8') !== readFileSync(WANTED, 'utf8')) {
  execFileSync('npm', ['install', '--include=dev', '--loglevel=error'], { stdio: 'inherit' });
  rmSync(INSTALLED, { force: true }); // other work trees may share the file by a link
  copyFileSync(WANTED, INSTALLED);
}
// npm leaves out what it couldn't fetch, without a word.
if (!existsSync('node_modules/.bin/node') && Number.parseInt(process.versions.node, 10) < 24) {
  throw new Error('Tovrel runs on Node 24, which could not be installed');
}
