import type { Handler } from './Handler';

const POLICY = "default-src 'none'; form-action 'none'; frame-ancestors 'self'";

/** What the API answers is no page of the app: opened as one, it runs nothing and sends nothing. */
export const asData =
  (handler: Handler): Handler =>
  async (request) => {
    const reply = await handler(request);
    if (reply.headers.has('Content-Security-Policy')) return reply;
    const headers = new Headers(reply.headers);
    headers.set('Content-Security-Policy', POLICY);
    return new Response(reply.body, { status: reply.status, headers });
  };
