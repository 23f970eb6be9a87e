import type { Handler } from './Handler.ts';
import { settings } from './settings.ts';

/**
 * Where files and pages may come from besides. An institution that is asked over http:// has its own
 * there, too; browsers take the word for both.
 */
const elsewhere = settings.institution.startsWith('http:') ? 'http:' : 'https:';

const app = {
  'default-src': "'self'",
  'script-src': "'self' 'wasm-unsafe-eval'", // what reads the camera's codes
  'style-src': "'self' 'unsafe-inline'", // react-native-web writes its styles into the page
  'img-src': `'self' data: blob: ${elsewhere}`,
  'media-src': `'self' data: blob: ${elsewhere}`,
  'connect-src': `'self' ${elsewhere}`, // pictures that are saved or drawn on
  'frame-src': `'self' blob: ${elsewhere}`,
  'frame-ancestors': "'self'",
  'object-src': "'none'",
  'base-uri': "'self'", // a view becomes a picture by way of a document with a base
  'form-action': "'self'",
};

/** What browsers let a reply do. */
export const policies = {
  app: Object.entries(app)
    .map(([name, sources]) => `${name} ${sources}`)
    .join('; '),
  /** What the API answers is no page of the app: opened as one, it runs nothing and sends nothing. */
  data: "default-src 'none'; form-action 'none'; frame-ancestors 'self'",
  /** Pages that the app shows in frames run their own scripts, and never reach the app. */
  framed: "sandbox allow-scripts allow-forms allow-popups; frame-ancestors 'self'",
};

const HEADERS = {
  'Cache-Control': 'no-store',
  'X-Content-Type-Options': 'nosniff',
  'Referrer-Policy': 'same-origin',
};

/** Tells browsers what a reply may do, where it doesn't say so itself. */
export const secured =
  (handler: Handler, policy: string): Handler =>
  async (request) => {
    const reply = await handler(request);
    const headers = new Headers(reply.headers);
    for (const [name, value] of Object.entries({ ...HEADERS, 'Content-Security-Policy': policy })) {
      if (!headers.has(name)) headers.set(name, value);
    }
    return new Response(reply.body, { status: reply.status, headers });
  };
