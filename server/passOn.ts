import type { Handler } from './Handler.ts';
import { isFile } from './isFile.ts';

const ASKED = [
  'accept',
  'accept-language',
  'authorization',
  'content-type',
  'org-id',
  'range',
  'request-id',
];
const ANSWERED = [
  'accept-ranges',
  'cache-control',
  'content-disposition',
  'content-range',
  'content-type',
];

const only = (names: string[], headers: Headers) =>
  [...headers].filter(([name]) => names.includes(name));

const PATIENCE = 60_000;

/** Where else an institution wants to be asked, if it does. */
function redirectOf({ status, headers, url }: Response) {
  const isRedirect = status >= 300 && status < 400;
  return isRedirect && URL.parse(headers.get('Location') ?? '', url);
}

/** What a proxy or a site's own start page says in place of the API. */
const isWebPage = ({ ok, headers }: Response) =>
  ok && headers.get('Content-Type')?.startsWith('text/html');

/** The app takes it for a reply that got lost. No log names parameters: they may hold a login's code. */
function unanswered({ method, url }: Request, reason: string) {
  console.error(`${method} ${new URL(url).pathname}: ${reason}`);
  return Response.json({ msg: '暂时连不上服务器，请稍后再试' }, { status: 502 });
}

/** Hands API calls on to an institution's own server. */
export const passOn =
  (address: string): Handler =>
  async (request) => {
    const { pathname, search } = new URL(request.url);
    const path = pathname.replace(/^\/api/, '') + search;
    const patience = new AbortController();
    const timer = setTimeout(() => patience.abort(new DOMException('', 'TimeoutError')), PATIENCE);
    try {
      const reply = await fetch(address.replace(/\/$/, '') + path, {
        method: request.method,
        headers: only(ASKED, request.headers),
        body: request.body && (await request.arrayBuffer()),
        redirect: 'manual', // followed, a post would lose its content, and any request its login
        signal: patience.signal,
      });
      const target = redirectOf(reply);
      if (target) return unanswered(request, `redirected to ${target.origin}${target.pathname}`);
      if (!isFile(reply) && isWebPage(reply)) {
        await reply.body?.cancel();
        return unanswered(request, 'answered by a web page');
      }
      // A file goes on as it comes, and may take longer. Anything else is an answer once it is whole.
      const isAnswer = reply.body && !isFile(reply);
      return new Response(isAnswer ? await reply.arrayBuffer() : reply.body, {
        status: reply.status,
        headers: only(ANSWERED, reply.headers),
      });
    } catch (error) {
      const { name, cause } = error as Error & { cause?: { code?: string } };
      return unanswered(request, cause?.code ?? name); // its text may hold the whole address
    } finally {
      clearTimeout(timer);
    }
  };
