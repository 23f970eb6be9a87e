import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { BrowserContextOptions } from 'playwright';
import { startBuilt } from '../scripts/startBuilt.ts';
import { listener } from '../server/listener.ts';
import { serveFiles } from '../server/serveFiles.ts';
import { type Action, opens, taps, tapsAgain } from './actions.ts';
import { logIn } from './logIn.ts';

const RUNS = 7;
const SLOWER = 4; // than this machine, about as slow as a cheap phone

const app = await startBuilt();
const emptyApp = createServer(listener(serveFiles('build/empty'))).listen(0);
const { port } = emptyApp.address() as AddressInfo;
const user = await logIn(app.address);

/** What an almost empty app takes. */
export const EMPTY = {
  start: opens('First page'),
  tap: taps('First page', 'Next page'),
  tapAgain: tapsAgain('First page', 'Next page', 'Next page'),
};

async function run(action: Action, path: string, options: BrowserContextOptions) {
  const context = await app.browser.newContext({
    viewport: { width: 375, height: 812 },
    ...options,
  });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  const time = await action(page, path);
  await context.close();
  return time;
}

const median = (times: number[]) => times.sort((a, b) => a - b)[Math.floor(times.length / 2)];

/** Prints how long an action takes on a page of the sample school, and how that compares. */
export async function measure(name: string, path: string, action: Action, empty = EMPTY.tapAgain) {
  const [own, others]: number[][] = [[], []];
  for (let i = 0; i < RUNS; i++) {
    others.push(await run(empty, '/', { baseURL: `http://localhost:${port}` }));
    own.push(await run(action, path, { baseURL: app.address, storageState: user }));
  }
  const [time, other] = [median(own), median(others)];
  console.log(`${name}: ${(time / other).toFixed(1)} times an empty page (${time.toFixed()} ms)`);
}

export async function stop() {
  emptyApp.close();
  await app.stop();
}
