import type { Handler } from './Handler';

const policy = {
  'default-src': "'self'",
  'style-src': "'self' 'unsafe-inline'", // react-native-web writes its styles into the page
  'img-src': "'self' data: blob: https:",
  'media-src': "'self' data: blob: https:",
  'frame-src': "'self' blob: https:",
  'frame-ancestors': "'self'",
  'object-src': "'none'",
  'base-uri': "'none'",
  'form-action': "'self'",
};
const HEADERS = {
  'Content-Security-Policy': Object.entries(policy)
    .map(([name, sources]) => `${name} ${sources}`)
    .join('; '),
  'X-Content-Type-Options': 'nosniff',
  'Referrer-Policy': 'same-origin',
};

/** Says to browsers what the app's pages may do. */
export const secured =
  (handler: Handler): Handler =>
  async (request) => {
    const reply = await handler(request);
    const headers = new Headers(reply.headers);
    if (!headers.has('Cache-Control')) headers.set('Cache-Control', 'no-store');
    for (const [name, value] of Object.entries(HEADERS)) headers.set(name, value);
    return new Response(reply.body, { status: reply.status, headers });
  };
