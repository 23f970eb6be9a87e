import type { Handler } from './Handler';

const PASSED = ['Accept', 'Accept-Language', 'Authorization', 'Content-Type', 'Org-Id'];

/** Hands API calls on to an institution's own server. */
export const passOn =
  (address: string): Handler =>
  async (request) => {
    const { pathname, search } = new URL(request.url);
    const path = pathname.replace(/^\/api/, '') + search;
    const given = PASSED.filter((name) => request.headers.has(name));
    try {
      const reply = await fetch(address.replace(/\/$/, '') + path, {
        method: request.method,
        headers: given.map((name) => [name, request.headers.get(name) as string]),
        body: request.method === 'GET' ? undefined : await request.arrayBuffer(),
        signal: AbortSignal.timeout(60_000),
      });
      const type = reply.headers.get('Content-Type') ?? 'application/octet-stream';
      return new Response(reply.body, { status: reply.status, headers: { 'Content-Type': type } });
    } catch (error) {
      console.error(`${request.method} ${pathname}: ${error}`);
      return Response.json({ msg: '暂时连不上服务器，请稍后再试' }, { status: 502 });
    }
  };
