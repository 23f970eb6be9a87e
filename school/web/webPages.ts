import { escape as inHtml, mapValues } from 'es-toolkit';
import { Refusal } from '../common/routes';
import type { Answers } from '../others';
import type { School } from '../School';

/** A page of the school's web site. */
export interface WebPage {
  title: string;
  lines: string[];
  /** Fields for its reader, as they find them. */
  writes?: Record<string, string>;
  /** Those of them that take more than a line. */
  notes?: string[];
  /** A tap changes the school's records, and the page is drawn anew. A text tells what came of it. */
  buttons?: Answers;
}

interface Given {
  about: string;
  draw: () => WebPage;
  /** What each form that was sent said, and what came of it: it counts once. */
  sent: Map<string, { said: string; told: string }>;
}
declare module '../School' {
  interface School {
    /** The pages whose address was given out, by its last part: nobody guesses it. The latest is last. */
    webPages: Map<string, Given>;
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
  webPages.set(secret, { about, draw, sent: known?.[1].sent ?? new Map() });
  return `/web/${secret}`;
}

/** The same for a code to scan, or another app: with the host at which the school was asked. */
export const linkOf = (request: Request, ...page: Parameters<typeof addressOf>) =>
  new URL(addressOf(...page), request.url).href;

/** What is tapped stands in the address: among the fields, which have names of all kinds, it could be one. */
const buttonOf = (form: string) => (tapped: string) =>
  `<button formaction="?${inHtml(`${new URLSearchParams({ form, tapped })}`)}">${inHtml(tapped)}</button>`;

/** A form that is drawn again keeps its id, and what was written. */
interface Drawn {
  form?: string;
  refusal?: string;
}

function htmlOf(
  { title, lines, writes = {}, notes = [], buttons = {} }: WebPage,
  { form = crypto.randomUUID(), refusal = '' }: Drawn = {},
) {
  const fieldOf = ([name, value]: [string, string]) =>
    notes.includes(name)
      ? `<textarea name="${inHtml(name)}">${inHtml(value)}</textarea>`
      : `<input name="${inHtml(name)}" value="${inHtml(value)}">`;
  return `<!doctype html>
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
      ${Object.entries(writes)
        .map((field) => `<label>${inHtml(field[0])}${fieldOf(field)}</label>`)
        .join('')}
      <p class="refusal">${inHtml(refusal)}</p>
      ${Object.keys(buttons).map(buttonOf(form)).join('')}
    </form>
  </body>
</html>`;
}

const HEADERS = {
  'Content-Type': 'text/html; charset=utf-8',
  'Content-Security-Policy':
    "default-src 'none'; style-src 'self'; form-action 'self'; frame-ancestors 'self'; sandbox allow-forms",
};
const reply = (html: string, status = 200) => new Response(html, { status, headers: HEADERS });

/** How long a field may be, a note, and all that is sent; and how many forms a page remembers. */
const [LINE, NOTE, ALL, KEPT] = [200, 1000, 20_000, 200];

/** What was written, by the names of the fields. */
type Fields = Record<string, string>;

/** Does what a form asks for, unless it has done so, and resolves with where its reader goes on. */
function tap({ draw, sent }: Given, { pathname, searchParams }: URL, written: Fields) {
  const [form, tapped] = ['form', 'tapped'].map((name) => searchParams.get(name) ?? '');
  if (!form) throw new Refusal('请再提交一次'); // it would count as everybody's
  const said = JSON.stringify([tapped, written]);
  const before = sent.get(form);
  if (before && before.said !== said) throw new Refusal('刚才已提交过，再点一次会另外提交一份');
  if (!before) {
    const { buttons = {}, notes = [] } = draw();
    if (!Object.hasOwn(buttons, tapped)) throw new Refusal('已经处理过了');
    const long = Object.entries(written).find(
      ([name, text]) => text.length > (notes.includes(name) ? NOTE : LINE),
    );
    if (long) throw new Refusal(`${long[0]}太长`);
    sent.set(form, { said, told: `${buttons[tapped](written) ?? ''}` });
    if (sent.size > KEPT) sent.delete(sent.keys().next().value!);
  }
  return sent.get(form)?.told ? `${pathname}?sent=${encodeURIComponent(form)}` : pathname;
}

async function fieldsOf(request: Request) {
  const text = await request.text();
  if (text.length > ALL) throw new Refusal('内容太长', 413);
  return Object.fromEntries(new URLSearchParams(text));
}

/** Serves what lies under /web. */
export const webSite = (school: School) => async (request: Request) => {
  const url = new URL(request.url);
  const page = school.webPages.get(url.pathname.replace('/web/', ''));
  if (!page) return reply(htmlOf({ title: '页面不存在', lines: ['链接已失效。'] }), 404);
  let written: Fields = {};
  try {
    if (request.method === 'POST') {
      written = await fieldsOf(request);
      // By the way of a redirection, a reload taps nothing.
      return new Response(null, { status: 303, headers: { Location: tap(page, url, written) } });
    }
    const { title, ...rest } = page.draw();
    const told = page.sent.get(url.searchParams.get('sent') ?? '')?.told;
    // An empty form below would look as if nothing had arrived.
    return reply(htmlOf({ title, ...(told ? { lines: [told] } : rest) }));
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return reply(redrawn(page, url.searchParams.get('form'), written, error), error.status);
  }
};

/** With what was written; what the page was about may be gone. */
function redrawn(page: Given, form: string | null, written: Fields, refusal: Refusal) {
  try {
    const { writes = {}, ...rest } = page.draw();
    const kept = mapValues(writes, (text, name) => written[name] ?? text);
    const again = form && !page.sent.has(form) ? form : undefined; // whoever went back begins a new one
    return htmlOf({ ...rest, writes: kept }, { form: again, refusal: refusal.message });
  } catch {
    return htmlOf({ title: '页面已失效', lines: [refusal.message] });
  }
}
