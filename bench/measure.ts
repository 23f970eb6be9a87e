import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { BrowserContextOptions, Page } from 'playwright';
import { startBuilt } from '../scripts/startBuilt.ts';
import { listener } from '../server/listener.ts';
import { serveFiles } from '../server/serveFiles.ts';
import { type Action, opens, taps, tapsAgain } from './actions.ts';
import { type Answers, answerAtOnce } from './answerAtOnce.ts';
import { logIn } from './logIn.ts';

const RUNS = 7;
const SLOWER = 4; // than this machine, about as slow as a cheap phone

const app = await startBuilt();
const emptyApp = createServer(listener(serveFiles('build/empty'))).listen(0);
const { port } = emptyApp.address() as AddressInfo;
const user = await logIn(app.address);

/** What the school has said to the pages so far. */
let answers: Answers = { texts: {}, pictures: [] };

/** What an almost empty app takes. */
export const EMPTY = {
  start: opens('First page'),
  tap: taps('First page', 'Next page'),
  tapAgain: tapsAgain('First page', 'Next page', 'Next page'),
};

/** Does something in a new page on a slow phone. */
export async function onPhone<Result>(
  action: (page: Page, path: string) => Promise<Result>,
  path: string,
  options: BrowserContextOptions,
) {
  const context = await app.browser.newContext({
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    isMobile: true,
    ...options,
  });
  const page = await context.newPage();
  await page.addInitScript(answerAtOnce, answers);
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  const result = await action(page, path);
  answers = (await page.evaluate<Answers | undefined>('window.learn?.()')) ?? answers;
  await context.close();
  return result;
}

const median = (times: number[]) => times.sort((a, b) => a - b)[Math.floor(times.length / 2)];

/** The median of what each run takes. They take turns, so that a busy machine slows down all of them. */
export async function medians(...runs: (() => Promise<number>)[]) {
  const times: number[][] = runs.map(() => []);
  for (let i = 0; i < RUNS; i++) {
    for (const [place, run] of runs.entries()) times[place].push(await run());
  }
  return times.map(median);
}

/** Prints how long an action takes on a page of the sample school, and how that compares. */
export async function measure(name: string, path: string, action: Action, empty = EMPTY.tapAgain) {
  const [other, time] = await medians(
    () => onPhone(empty, '/', { baseURL: `http://localhost:${port}` }),
    () => onPhone(action, path, { baseURL: app.address, storageState: user }),
  );
  console.log(`${name}: ${(time / other).toFixed(1)} times an empty page (${time.toFixed()} ms)`);
}

export async function stop() {
  emptyApp.close();
  await app.stop();
}
