import { escape as inHtml } from 'es-toolkit';
import { Refusal } from '../common/routes';
import type { Answers } from '../others';
import type { School } from '../School';

/** A page of the school's web site. */
export interface WebPage {
  title: string;
  lines: string[];
  /** Fields for its reader, as they find them. */
  writes?: Record<string, string>;
  /** A tap changes the school's records, and the page is drawn anew. */
  buttons?: Answers;
}

declare module '../School' {
  interface School {
    /** The pages whose address was given out, by its last part: nobody guesses it. The latest is last. */
    webPages: Map<string, { about: string; draw: () => WebPage }>;
  }
}

/**
 * The address of a page, for whoever is given it: it asks for no login. What it is about, such as
 * "contract 7", has one address.
 */
export function addressOf({ webPages }: School, about: string, draw: () => WebPage) {
  const known = [...webPages].find(([, page]) => page.about === about);
  const secret = known?.[0] ?? crypto.randomUUID();
  webPages.delete(secret);
  webPages.set(secret, { about, draw });
  return `/web/${secret}`;
}

/** The same for a code to scan, or another app: with the host at which the school was asked. */
export const linkOf = (request: Request, ...page: Parameters<typeof addressOf>) =>
  new URL(addressOf(...page), request.url).href;

const fieldOf = ([name, value]: [string, string]) =>
  `<label>${inHtml(name)}<input name="${inHtml(name)}" value="${inHtml(value)}"></label>`;

const buttonOf = (name: string) =>
  `<button name="tapped" value="${inHtml(name)}">${inHtml(name)}</button>`;

const htmlOf = (
  { title, lines, writes = {}, buttons = {} }: WebPage,
  refusal = '',
) => `<!doctype html>
<html lang="zh-CN">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width,initial-scale=1" />
    <title>${inHtml(title)}</title>
    <link rel="stylesheet" href="/page.css" />
  </head>
  <body>
    <h1>${inHtml(title)}</h1>
    ${lines.map((line) => `<p>${inHtml(line)}</p>`).join('')}
    <form method="post">
      ${Object.entries(writes).map(fieldOf).join('')}
      <p class="refusal">${inHtml(refusal)}</p>
      ${Object.keys(buttons).map(buttonOf).join('')}
    </form>
  </body>
</html>`;

const HEADERS = {
  'Content-Type': 'text/html; charset=utf-8',
  'Content-Security-Policy':
    "default-src 'none'; style-src 'self'; form-action 'self'; frame-ancestors 'self'; sandbox allow-forms",
};
const reply = (html: string, status = 200) => new Response(html, { status, headers: HEADERS });

async function tap({ buttons = {} }: WebPage, request: Request) {
  const { tapped, ...written } = Object.fromEntries(new URLSearchParams(await request.text()));
  if (!Object.hasOwn(buttons, tapped)) throw new Refusal('已经处理过了');
  buttons[tapped](written);
}

/** Serves what lies under /web. */
export const webSite = (school: School) => async (request: Request) => {
  const { pathname } = new URL(request.url);
  const page = school.webPages.get(pathname.replace('/web/', ''));
  if (!page) return reply(htmlOf({ title: '页面不存在', lines: ['链接已失效。'] }), 404);
  if (request.method !== 'POST') return reply(htmlOf(page.draw()));
  try {
    await tap(page.draw(), request);
    return new Response(null, { status: 303, headers: { Location: pathname } }); // a reload taps nothing
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return reply(htmlOf(page.draw(), error.message), error.status);
  }
};
