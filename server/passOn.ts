import type { Handler } from './Handler';

const ASKED = ['accept', 'accept-language', 'authorization', 'content-type', 'org-id', 'range'];
const ANSWERED = [
  'accept-ranges',
  'cache-control',
  'content-disposition',
  'content-range',
  'content-type',
];

const only = (names: string[], headers: Headers) =>
  [...headers].filter(([name]) => names.includes(name));

/** Hands API calls on to an institution's own server. */
export const passOn =
  (address: string): Handler =>
  async (request) => {
    const { pathname, search } = new URL(request.url);
    const path = pathname.replace(/^\/api/, '') + search;
    try {
      const reply = await fetch(address.replace(/\/$/, '') + path, {
        method: request.method,
        headers: only(ASKED, request.headers),
        body: request.body && (await request.arrayBuffer()),
        signal: AbortSignal.timeout(60_000),
      });
      return new Response(reply.body, {
        status: reply.status,
        headers: only(ANSWERED, reply.headers),
      });
    } catch (error) {
      console.error(`${request.method} ${pathname}: ${error}`);
      return Response.json({ msg: '暂时连不上服务器，请稍后再试' }, { status: 502 });
    }
  };
