import type { Handler } from './Handler';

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

/** Hands API calls on to an institution's own server. */
export const passOn = (address: string): Handler => {
  if (!/^https?:/.test(address)) throw new Error('TOVREL_API must begin with http:// or https://');
  return async (request) => {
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
      // Its text may hold the whole address, and with it a login's code.
      const { name, cause } = error as Error & { cause?: { code?: string } };
      console.error(`${request.method} ${pathname}: ${cause?.code ?? name}`);
      return Response.json({ msg: '暂时连不上服务器，请稍后再试' }, { status: 502 });
    }
  };
};
