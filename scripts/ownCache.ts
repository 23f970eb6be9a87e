import { mkdirSync, readdirSync, rmSync } from 'node:fs';

const CACHES = 'node_modules/.vite';

function isRunning(pid: number) {
  try {
    return process.kill(pid, 0);
  } catch {
    return false;
  }
}

/** Vite's cache for this run alone, so that several can go side by side. Those of ended runs go. */
export function ownCache() {
  mkdirSync(CACHES, { recursive: true });
  for (const name of readdirSync(CACHES)) {
    if (!isRunning(Number(name))) rmSync(`${CACHES}/${name}`, { recursive: true, force: true });
  }
  return `${CACHES}/${process.pid}`;
}
