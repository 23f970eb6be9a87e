/*
 * A command that logs in to the sample school, opens an address in a browser as wide as a phone,
 * goes through the steps given and saves a screenshot. It talks to a running server or starts a
 * Vite server for itself. The steps run strictly one after another on the same page, since each
 * relies on what the one before left on the screen.
 */
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { parseArgs } from 'node:util';
import { type Page, chromium as playwright } from 'playwright';
import { createServer } from 'vite';
import { logIn } from '../bench/logIn.ts';
import { chromium } from './chromium.ts';

const HELP = `Takes pictures of a page as somebody of the sample school sees it.

  npm run picture -- '/lesson_detail?lesson_id=3007' [step …]

Ids count up from 1001 (students), 2001 (classes) and 3001 (lessons).
Steps: "tap 签到"   "type 请输入姓名=小明"   "see 已签到"   "scroll 600"   "back"   "wait 500"   "shot build/signed.png"
A last picture goes to --to. Without an address it begins at home.

  --to FILE         build/picture.png
  --width, --height 375, 812
  --as MOBILE       13800000001, the principal        --org ID   3, the campus
  --at URL          a running server (npm run dev, npm start), in place of one of its own`;

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    to: { type: 'string', default: 'build/picture.png' },
    width: { type: 'string', default: '375' },
    height: { type: 'string', default: '812' },
    as: { type: 'string', default: '13800000001' },
    org: { type: 'string', default: '3' },
    at: { type: 'string' },
    help: { type: 'boolean' },
  },
});

async function shoot(page: Page, path: string) {
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(400); // what slides in has come
  mkdirSync(dirname(path), { recursive: true });
  await page.screenshot({ path });
  console.log(path);
}

/** The last of those that can be seen: pages below stay in the document. */
async function tap(page: Page, text: string) {
  // By its label too, so that a button which shows only an icon can be tapped by name.
  const named = page.getByText(text, { exact: true }).or(page.getByLabel(text, { exact: true }));
  const seen = named.filter({ visible: true }).last();
  await seen.click();
  await page.waitForTimeout(400); // a page opened within 300 ms counts as a doubled tap
}

const steps: Record<string, (page: Page, rest: string) => unknown> = {
  tap,
  type: (page, rest) => {
    // `请输入姓名=小明` is cut into the field, found by its placeholder or label, and the text to fill
    // in.
    const [field, text] = rest.split('=');
    const named = page.getByPlaceholder(field).or(page.getByLabel(field));
    return named.filter({ visible: true }).last().fill(text);
  },
  see: (page, text) => page.getByText(text).filter({ visible: true }).last().waitFor(),
  scroll: async (page, far) => {
    // The wheel turns whatever lies under the mouse, so it first goes to the middle of the screen:
    // 187.5, 406 by default.
    await page.mouse.move(Number(values.width) / 2, Number(values.height) / 2);
    await page.mouse.wheel(0, Number(far));
  },
  back: (page) => tap(page, '返回'),
  wait: (page, time) => page.waitForTimeout(Number(time)),
  shot: shoot,
};

async function startServer() {
  // Port 0 takes any free port, so several runs don't collide. Without hot reloading, a file saved
  // meanwhile doesn't change the page.
  const server = await createServer({ logLevel: 'error', server: { port: 0, hmr: false } });
  await server.listen();
  const [address = ''] = server.resolvedUrls?.local ?? [];
  return { address, stop: () => server.close() };
}

if (values.help) {
  console.log(HELP);
  process.exit();
}
/**
 * Only a leading slash marks an address; otherwise the first argument is already a step, and the
 * page is the home.
 */
const isAddress = positionals[0]?.startsWith('/');
const path = isAddress ? positionals[0] : '/';
/**
 * A server named by `--at` belongs to somebody else, so its `stop` does nothing and the end can
 * call it either way.
 */
const { address, stop } = values.at ? { address: values.at, stop() {} } : await startServer();
const browser = await playwright.launch({ executablePath: chromium() });
try {
  // Only the scheme, host and port of the address count; a path in it is dropped.
  const origin = new URL(address).origin;
  // The login is part of the context from the start, so the first page opens with it.
  const context = await browser.newContext({
    viewport: { width: Number(values.width), height: Number(values.height) },
    storageState: await logIn(origin, values.as, Number(values.org)),
  });
  const page = await context.newPage();
  page.setDefaultTimeout(15_000);
  page.on('pageerror', (error) => console.log(`page error: ${error}`));
  await page.goto(origin); // the home, which keeps what it needs
  await page.waitForLoadState('networkidle');
  if (path !== '/') await page.goto(origin + path);
  await page.waitForLoadState('networkidle');
  for (const step of positionals.slice(isAddress ? 1 : 0)) {
    // `see 已签到` gives the word `see` and the rest `已签到`; joining the rest again keeps spaces
    // within a text.
    const [word, ...rest] = step.split(' ');
    await steps[word](page, rest.join(' '));
  }
  await shoot(page, values.to);
} finally {
  // Also after a failed step, or the browser and the server would keep running.
  await browser.close();
  await stop();
}
