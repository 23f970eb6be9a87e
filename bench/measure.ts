import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { BrowserContextOptions, Page } from 'playwright';
import { startBuilt } from '../scripts/startBuilt.ts';
import { listener } from '../server/listener.ts';
import { serveFiles } from '../server/serveFiles.ts';
import { type Action, opens, taps } from './actions.ts';
import { type Answers, answerAtOnce } from './answerAtOnce.ts';
import { logIn } from './logIn.ts';

const RUNS = 5;
const SLOWER = 4; // than this machine, about as slow as a cheap phone

const app = await startBuilt();
const emptyApp = createServer(listener(serveFiles('build/empty'))).listen(0);
const { port } = emptyApp.address() as AddressInfo;
const user = await logIn(app.address);

/** What the school has said to the pages so far. */
let answers: Answers = { texts: {}, pictures: [] };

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

/**
 * The median of what each part of each run takes. They take turns, so that a busy machine slows down
 * all of them.
 */
export async function medians(...runs: (() => Promise<number[]>)[]) {
  const times: number[][][] = runs.map(() => []);
  for (let i = 0; i < RUNS; i++) {
    for (const [place, run] of runs.entries()) times[place].push(await run());
  }
  return times.map((all) => all[0].map((_, part) => median(all.map((one) => one[part]))));
}

interface Case {
  /** One for each part of the action that counts. */
  names: string[];
  path: string;
  action: Action;
}
const cases: Case[] = [];

/** Has an action on a page of the sample school measured. */
export const measure = (names: string[], path: string, action: Action) =>
  cases.push({ names, path, action });

/** Prints how long each action takes, and how that compares with an almost empty app. */
export async function measureAll() {
  const onEmpty = (action: Action) => () =>
    onPhone(action, '/', { baseURL: `http://localhost:${port}` });
  const onApp =
    ({ action, path }: Case) =>
    () =>
      onPhone(action, path, { baseURL: app.address, storageState: user });
  const [start, tapped, ...all] = await medians(
    onEmpty(opens('First page')),
    onEmpty(taps('First page', 'Next page', 'Next page')),
    ...cases.map(onApp),
  );
  for (const [place, { names }] of cases.entries()) {
    const times = all[place];
    const others = times.length > 1 ? tapped : start;
    for (const [part, name] of names.entries()) {
      if (!name) continue;
      const ratio = (times[part] / others[part]).toFixed(1);
      console.log(`${name}: ${ratio} times an empty page (${times[part].toFixed()} ms)`);
    }
  }
}

export async function stop() {
  emptyApp.close();
  await app.stop();
}
