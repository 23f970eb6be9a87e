import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { BrowserContextOptions, Page } from 'playwright';
import { startBuilt } from '../scripts/startBuilt.ts';
import { listener } from '../server/listener.ts';
import { serveFiles } from '../server/serveFiles.ts';
import { type Action, opens, taps } from './actions.ts';
import { type Answers, answerAtOnce } from './answerAtOnce.ts';
import { inTurns, median, ratio } from './inTurns.ts';
import { logIn } from './logIn.ts';

const SLOWER = 4; // than this machine, about as slow as a cheap phone

/** This build, and the one of another work tree if there is one to compare it with. */
const builds = await Promise.all(
  ['.', process.env.OTHER_BUILD]
    .filter((folder) => !!folder)
    .map((folder) => startBuilt({ folder })),
);
const emptyApp = createServer(listener(serveFiles('build/empty'))).listen(0);
const { port } = emptyApp.address() as AddressInfo;
const apps = await Promise.all(
  builds.map(async ({ address }) => ({ baseURL: address, storageState: await logIn(address) })),
);

/** What the school has said to the pages so far. */
let answers: Answers = { texts: {}, pictures: [] };

/** Does something in a new page on a slow phone. */
export async function onPhone<Result>(
  action: (page: Page, path: string) => Promise<Result>,
  path: string,
  options: BrowserContextOptions,
) {
  const context = await builds[0].browser.newContext({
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

/** Prints how each action compares with an almost empty app, and with the same in the other build. */
export async function measureAll() {
  const onEmpty = (action: Action) => () =>
    onPhone(action, '/', { baseURL: `http://localhost:${port}` });
  const all = cases.flatMap(({ action, path }) =>
    apps.map((phone) => () => onPhone(action, path, phone)),
  );
  const [start, tapped, ...times] = await inTurns([
    onEmpty(opens('First page')),
    onEmpty(taps('First page', 'Next page', 'Next page')),
    ...all,
  ]);
  for (const [place, { names }] of cases.entries()) {
    const [own, before] = times.slice(place * apps.length);
    const empty = own.length > 1 ? tapped : start;
    for (const [part, name] of names.entries()) {
      if (!name) continue;
      console.log(
        `${name}: ${ratio(own[part], empty[part])} an empty page, ${median(own[part]).toFixed()} ms`,
      );
      if (apps.length > 1) console.log(`  ${ratio(own[part], before[part])} the other build`);
    }
  }
}

export async function stop() {
  emptyApp.close();
  for (const build of builds) await build.stop();
}
