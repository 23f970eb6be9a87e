import type { Handler } from './Handler';

/**
 * Where pictures and pages may come from besides. An institution that is asked over http:// has its own
 * there, too; browsers take the word for both.
 */
const elsewhere = process.env.TOVREL_API?.startsWith('http:') ? 'http:' : 'https:';

const policy = {
  'default-src': "'self'",
  'script-src': "'self' 'wasm-unsafe-eval'", // what reads the camera's codes
  'style-src': "'self' 'unsafe-inline'", // react-native-web writes its styles into the page
  'img-src': `'self' data: blob: ${elsewhere}`,
  'media-src': `'self' data: blob: ${elsewhere}`,
  'frame-src': `'self' blob: ${elsewhere}`,
  'frame-ancestors': "'self'",
  'object-src': "'none'",
  'base-uri': "'self'", // a view becomes a picture by way of a document with a base
  'form-action': "'self'",
};

const HEADERS = {
  'Cache-Control': 'no-store',
  'Content-Security-Policy': Object.entries(policy)
    .map(([name, sources]) => `${name} ${sources}`)
    .join('; '),
  'X-Content-Type-Options': 'nosniff',
  'Referrer-Policy': 'same-origin',
};

/** Tells browsers what a page may do, where the reply itself doesn't. */
export const secured =
  (handler: Handler): Handler =>
  async (request) => {
    const reply = await handler(request);
    const headers = new Headers(reply.headers);
    for (const [name, value] of Object.entries(HEADERS)) {
      if (!headers.has(name)) headers.set(name, value);
    }
    return new Response(reply.body, { status: reply.status, headers });
  };
