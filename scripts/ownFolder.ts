import { mkdirSync, readdirSync, rmSync } from 'node:fs';

function isRunning(pid: number) {
  try {
    return process.kill(pid, 0);
  } catch {
    return false;
  }
}

/** A folder for this run alone, so that several can go side by side. Those of ended runs go. */
export function ownFolder(place: string) {
  mkdirSync(place, { recursive: true });
  for (const name of readdirSync(place)) {
    if (!isRunning(Number(name))) rmSync(`${place}/${name}`, { recursive: true, force: true });
  }
  return `${place}/${process.pid}`;
}
