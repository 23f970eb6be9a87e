import { afterEach, expect } from 'vitest';
import { userEvent } from 'vitest/browser';
import { openSchool } from '../school/openSchool';
import { othersOf } from '../school/others';
import type { School } from '../school/School';
import { sampleSchool } from '../school/sample/sampleSchool';
import { holdToken, type TokenPlace } from '../server/holdToken';
import { installNative } from '../shell/installNative';
import { forgetToasts, toasts } from '../shell/modules/feedback';
import { readStore } from '../shell/modules/store';
import { closeAllWindows, openWindow, windowCount } from '../shell/windows/windows';
import '../shell/shell.css';
import { afterPaint } from '../src/app/afterPaint';
import type { Given, PageName, PageParams } from '../src/app/pageTable';

interface Sent {
  name: string;
  params: Record<string, unknown>;
}
type Outcome = (request: Request) => Promise<Response>;

/** Made once a file: that takes longer than many a test. */
const sample = sampleSchool();
/** The records of the school that the open page talks to; fresh for every test. */
export let school: School;
let server: ReturnType<typeof openSchool>;
let sent: Sent[] = [];
/** What happens to the next requests of an endpoint instead of the school's answer. */
let planned: { name: string; outcome: Outcome }[] = [];
/** Endpoints that only a test has. */
let extra: Record<string, (params: never) => unknown> = {};
let offline = false;
/** What the school didn't find: a route that isn't listed, or a record that is gone. */
let notFound = new Set<string>();
/** Fails once the test has ended, and with it whatever is still being waited for. */
let over: PromiseWithResolvers<never>;
/** The login of whoever holds the phone, as the app's server keeps it. */
let place: TokenPlace;
const inVariable = (token: string): TokenPlace => ({
  get: () => token,
  put(newest) {
    token = newest;
    return undefined;
  },
});

function renew() {
  server = openSchool(structuredClone(sample));
  school = server.records;
  school.logins.set('test', 1);
  place = inVariable('test');
  [sent, planned, extra, offline, notFound] = [[], [], {}, false, new Set()];
  over = Promise.withResolvers();
  over.promise.catch(() => {});
  forgetToasts();
  localStorage.clear();
}
renew();

const nameOf = ({ method, url }: Request) =>
  `${method} ${new URL(url).pathname.replace(/^\/api/, '')}`;
const paramsOf = async (request: Request) =>
  JSON.parse(
    (new URL(request.url).searchParams.get('params') ?? (await request.clone().text())) || '{}',
  );

async function answer(request: Request) {
  const own = extra[nameOf(request)];
  if (own) return Response.json(own((await paramsOf(request)) as never));
  return holdToken(server.fetch, place)(request);
}

async function reply(request: Request) {
  const name = nameOf(request);
  sent.push({ name, params: await paramsOf(request) });
  if (offline) throw new TypeError('Failed to fetch');
  const plan = planned.findIndex((one) => one.name === name);
  const outcome = plan < 0 ? answer : planned.splice(plan, 1)[0].outcome;
  const response = await outcome(request);
  if (response.status === 404 && request.url.includes('/api/')) notFound.add(`404 for ${name}`);
  return response;
}

// App modules take the native modules when they load, so one set serves the whole file.
installNative((request) => Promise.race([reply(request), over.promise]));

afterEach(async () => {
  closeAllWindows();
  over.reject(new TypeError('Failed to fetch'));
  await new Promise<void>((told) => wait(afterPaint, 0, told)); // before the next test begins
  renew();
});

/** Logs a person of the sample school in, and lets them work in an org. */
export function logIn(person = 1, org = 3) {
  school.logins.set('test', person);
  const { id, mobile } = school.people.find((one) => one.id === person)!;
  const put = (key: string, value: unknown) =>
    localStorage.setItem(
      `tovrel:${key}`,
      typeof value === 'string' ? value : JSON.stringify(value),
    );
  put('welcome_load', 'loaded');
  put('auth_token', 'held');
  put('profile', { id, mobile, org_count: 1 });
  put(
    'org',
    school.orgs.find((one) => one.id === org),
  );
  put(
    'staff',
    school.staff.find((one) => one.org_id === org && one.user_id === person),
  );
}

/** Not under something else, and not busy. */
function isReachable(element: HTMLElement) {
  if (element.closest('[aria-busy=true]')) return false;
  element.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  const { x, y, width, height } = element.getBoundingClientRect();
  return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
}

/** What a person can see: the newest dialog, or else the page. */
function inSight() {
  const dialog = [...document.querySelectorAll('[role=dialog]')].at(-1);
  return [...(dialog ?? document).querySelectorAll<HTMLElement>('*')].filter(
    (element) =>
      !element.closest(
        '[aria-hidden=true], [data-covered], [data-kept], [data-leaving], script, style',
      ) && element.checkVisibility(),
  );
}

/** What a person means by a text: a switch that it names, then what says nothing else, the title last. */
function rank({ role, tagName, textContent }: HTMLElement, text: string) {
  if (role === 'switch') return 3;
  if (textContent !== text) return 0;
  return tagName === 'H1' ? 1 : 2;
}

/**
 * What is in sight and shows the text, or has it as its label or placeholder. What is meant most
 * likely comes first: a button "确定" before the question "确定删除?".
 */
const all = (text: string) =>
  inSight()
    .filter(
      (element) =>
        [element.ariaLabel, element.getAttribute('placeholder')].includes(text) ||
        (element.textContent.includes(text) &&
          !element.querySelector(':scope > :not([data-kept])')),
    )
    .sort((one, other) => rank(other, text) - rank(one, text));

const scrolls = (element: HTMLElement) =>
  element.scrollHeight > element.clientHeight &&
  ['auto', 'scroll'].includes(getComputedStyle(element).overflowY);

const PATIENCE = 10_000;
const wait = setTimeout; // also where a test has a clock of its own

/** Looks until there is something, as long as a person would on a phone: nothing has to be fetched there. */
async function until<Found>(wish: string, look: () => Found) {
  let since = performance.now();
  let found: Found | undefined;
  for (let pause = 0; !found && performance.now() - since < PATIENCE; pause = 10) {
    await new Promise((over) => wait(over, pause)); // what the last step set off has begun
    if (fetching) since = performance.now();
    found = look();
  }
  expect(found, [wish, ...notFound].join(', ')).toBeTruthy();
  for (const last of doubled) last.time = 0; // by now, no tap of a person counts as a doubled one
  return found as NonNullable<Found>;
}

/** In a menu, a part of a text may be its opposite: "签到" isn't "撤销签到". */
const isMeant = (element: HTMLElement, text: string) =>
  element.textContent === text || !element.closest('.actions, [role=menu]');

async function tap(text: string) {
  const find = () =>
    until(`can tap ${text}`, () => all(text).find((one) => isMeant(one, text) && isReachable(one)));
  await find();
  (await find()).click(); // a button is drawn before it knows what to do
}

async function drag(text: string, at: (way: number) => MouseEventInit, way: number) {
  const held = await until(`sees ${text}`, () => all(text)[0]);
  const send = async (type: string, come: number) => {
    held.dispatchEvent(new MouseEvent(type, { ...at(come), buttons: 1, bubbles: true }));
    await new Promise((over) => wait(over, 2)); // what comes at one moment is one movement
  };
  await send('mousedown', 0);
  for (let step = 0; step <= 10; step++) await send('mousemove', (way * step) / 10);
  await send('mouseup', way);
}

/** A person's hands and eyes, and a look at what reached the school. */
export const app = {
  toasts,
  sees: (text: string) => until(`sees ${text}`, () => all(text)[0]),
  misses: (text: string) => until(`no longer sees ${text}`, () => !all(text).length),
  count: (text: string) => all(text).length,
  tap,
  back: () => tap('返回'),
  async type(field: string, text: string) {
    const isField = (element: Element) => element.matches('input, textarea');
    await userEvent.fill(await until(`has a field ${field}`, () => all(field).find(isField)), text);
  },
  async scrollTo(text: string) {
    const found = await until(`finds ${text} further down`, () => {
      const list = inSight().findLast(scrolls);
      if (list) {
        const isAtEnd = list.scrollTop + list.clientHeight >= list.scrollHeight - 1;
        list.scrollTop = isAtEnd ? 0 : list.scrollTop + list.clientHeight; // rows may be drawn late
      }
      return all(text)[0];
    });
    found.scrollIntoView({ block: 'center' }); // clear of the list's header
    await new Promise(requestAnimationFrame); // by then the list has heard of it
    return found;
  },
  /**
   * Does what somebody without the app can do at the moment, on their phone or on a web page of the
   * school's: `asOther('付款')`. Where several can, the first one, or whoever `to` names; what else is
   * given is what they write.
   */
  async asOther(answer: string, { to = '', ...written }: Record<string, string> = {}) {
    const find = () => {
      const pages = Array.from(school.webPages.values(), ({ draw }) => draw());
      return [
        ...othersOf(school, readStore('org')?.id ?? 0),
        ...pages.map(({ title, buttons = {}, ...page }) => ({
          ...page,
          to: title,
          answers: buttons,
        })),
      ].find((one) => answer in one.answers && one.to.includes(to));
    };
    const { answers, writes } = await until(`somebody can ${answer}`, find);
    answers[answer]({ ...writes, ...written });
  },
  /** Pulls a list down by a row that shows the text, far enough to refresh it. */
  pull: (text: string, way = 120) => drag(text, (y) => ({ clientY: y }), way),
  /** Swipes what shows the text to the right, or below 0 to the left. */
  swipe: (text: string, way: number) => drag(text, (x) => ({ clientX: x }), way),
  /** It has slid away, too, or what is typed next would be looked for there. */
  windowClosed: () =>
    until('closes the window', () => !windowCount() && !document.querySelector('.window')),

  /** The parameters of each request to an endpoint, in order. */
  requests: (endpoint: string) =>
    sent.filter((one) => one.name === endpoint).map((one) => one.params),
  /** Answers an endpoint that the school doesn't have. */
  answer<Params>(name: string, reply: (params: Params) => unknown) {
    extra[name] = reply;
  },
  /** Makes the next request of an endpoint fail. */
  fail(name: string, msg = '服务器开小差了', status = 500) {
    planned.push({ name, outcome: async () => Response.json({ msg }, { status }) });
  },
  /** Lets the school do what the next request of an endpoint asks for, and loses its reply. */
  lose(name: string) {
    const outcome: Outcome = async (request) => {
      await answer(request);
      throw new TypeError('Failed to fetch');
    };
    planned.push({ name, outcome });
  },
  /** Takes the school out of reach, or back into it. */
  setOffline(value = true) {
    offline = value;
  },
  /** Keeps the next reply of an endpoint back until the returned function lets it through. */
  hold(name: string) {
    const { promise, resolve } = Promise.withResolvers<void>();
    const outcome: Outcome = async (request) => {
      const reply = answer(request);
      await promise;
      return reply;
    };
    planned.push({ name, outcome });
    return async () => {
      resolve();
      await new Promise((shown) => setTimeout(shown, 50));
    };
  },
};

/** When something last happened that a second tap would double. */
let doubled: { time: number }[] = [];
/** How many pages the browser still fetches, file by file. */
let fetching = 0;

/** Loads the app, which then keeps to the phone's language and system. */
export async function loadApp() {
  await import('../src/main');
  if (doubled.length) return;
  const { lastPush } = await import('../src/app/navigation');
  const { lastFront } = await import('../src/app/front');
  doubled = [lastPush, lastFront];
  const { allPages, tables } = await import('../src/app/pageTable');
  for (const entry of [...Object.values(await allPages()), ...Object.values(tables.tabPages)]) {
    const { load } = entry;
    if (!load) continue;
    entry.load = () => {
      fetching++;
      return load().finally(() => fetching--);
    };
  }
}

/** Opens a page in a window of its own, for the principal of the sample campus unless told otherwise. */
export async function openPage<Name extends PageName>(
  pageName: Name,
  ...[params]: Given<PageParams<Name>>
) {
  if (!localStorage.length) logIn();
  await loadApp();
  openWindow({ ...params, pageName });
  return app;
}

/** Puts a screen in the place of a page, such as one that is still to be built. */
export async function standIn(name: string, screen: (params: never) => unknown, title = '') {
  await loadApp();
  const { tables } = await import('../src/app/pageTable');
  Object.assign(tables.pages, { [name]: { title, load: async () => ({ default: screen }) } });
}

/** Opens a screen that stands in no table: for what screens share. */
export async function openScreen<Params extends object>(
  screen: (params: Params) => unknown,
  params?: Params,
) {
  await standIn('test_screen', screen);
  return openPage('test_screen' as never, params as never);
}
