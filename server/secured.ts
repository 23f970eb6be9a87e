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
/** The captcha runs apart from the app, even when it is opened by itself. */
const captchaPolicy = {
  sandbox: 'allow-scripts',
  'default-src': "'none'",
  'script-src': "'unsafe-inline'",
  'style-src': "'unsafe-inline'",
  'frame-ancestors': "'self'",
};
const write = (rules: object) =>
  Object.entries(rules)
    .map(([name, value]) => `${name} ${value}`)
    .join('; ');

const HEADERS = {
  'Cache-Control': 'no-store',
  'Content-Security-Policy': write(policy),
  'X-Content-Type-Options': 'nosniff',
  'Referrer-Policy': 'same-origin',
};

/** Tells browsers what a page may do, where the reply itself doesn't. */
export const secured =
  (handler: Handler): Handler =>
  async (request) => {
    const reply = await handler(request);
    const headers = new Headers(reply.headers);
    if (new URL(request.url).pathname === '/CAPTCHA.html') {
      headers.set('Content-Security-Policy', write(captchaPolicy));
    }
    for (const [name, value] of Object.entries(HEADERS)) {
      if (!headers.has(name)) headers.set(name, value);
    }
    return new Response(reply.body, { status: reply.status, headers });
  };
