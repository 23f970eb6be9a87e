import type { Handler } from './Handler';

/** Where a login token stays between requests. */
export interface TokenPlace {
  get(request: Request): string;
  /** The headers that the reply needs for it, if any. An empty token forgets the last one. */
  put(token: string, request: Request): HeadersInit | undefined;
}

export function inVariable(token = ''): TokenPlace {
  return {
    get: () => token,
    put(newest) {
      token = newest;
      return undefined;
    },
  };
}

/**
 * Keeps login tokens out of the page's reach: it reads "held" where a reply has one, and its
 * requests get the token on their way. DELETE /session forgets it.
 */
export const holdToken =
  (api: Handler, place: TokenPlace): Handler =>
  async (request) => {
    if (request.method === 'DELETE' && new URL(request.url).pathname === '/session') {
      return new Response(null, { status: 204, headers: place.put('', request) });
    }
    const token = place.get(request);
    const asked = new Request(request);
    asked.headers.delete('Cookie');
    asked.headers.delete('Authorization');
    if (token) asked.headers.set('Authorization', `Bearer ${token}`);

    const reply = await api(asked);
    if (!reply.headers.get('Content-Type')?.includes('json')) return reply;
    const text = await reply.text();
    if (!text.includes('"auth_token"')) return new Response(text, reply);

    let given = '';
    const body = JSON.parse(text, (key, value) => {
      if (key !== 'auth_token' || !value) return value;
      given = value;
      return 'held';
    });
    return Response.json(body, {
      status: reply.status,
      headers: given ? place.put(given, request) : undefined,
    });
  };
