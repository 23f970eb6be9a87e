import type { Handler } from './Handler.ts';
import { isFile } from './isFile.ts';

/** Where a login token stays between requests. */
export interface TokenPlace {
  get(request: Request): string;
  /** The headers that the reply needs for it, if any. An empty token forgets the last one. */
  put(token: string, request: Request): HeadersInit | undefined;
}

/** Only the shell can name an org. Links, pictures and forms can't: they stay without a login. */
const isOfShell = ({ headers }: Request) => headers.has('Org-Id');

const TOKEN = /"auth_token"\s*:\s*("(?:[^"\\]|\\.)+")/g;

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
    const token = isOfShell(request) && place.get(request);
    const asked = new Request(request);
    asked.headers.delete('Cookie');
    asked.headers.delete('Authorization');
    if (token) asked.headers.set('Authorization', `Bearer ${token}`);

    const reply = await api(asked);
    if (!reply.body || isFile(reply)) return reply;
    const bytes = await reply.arrayBuffer();
    let given = '';
    const text = new TextDecoder().decode(bytes).replace(TOKEN, (_, value) => {
      given = JSON.parse(value);
      return '"auth_token":"held"';
    });
    if (!given) return new Response(bytes, reply);
    const headers = new Headers(reply.headers);
    const more = isOfShell(request) ? place.put(given, request) : undefined;
    for (const [name, value] of new Headers(more)) headers.append(name, value);
    return new Response(text, { status: reply.status, headers });
  };
