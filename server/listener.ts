import type { IncomingMessage, ServerResponse } from 'node:http';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';

/** In bytes. The shell sends files in parts of 512 kB. */
const LONGEST = 8_000_000;

/** Nothing if there is too much of it: the rest is passed over when the reply has gone out. */
async function bodyOf(message: IncomingMessage) {
  if (Number(message.headers['content-length']) > LONGEST) return;
  const parts: Uint8Array<ArrayBuffer>[] = [];
  let size = 0;
  for await (const part of message.iterator({ destroyOnReturn: false })) {
    size += part.length;
    if (size > LONGEST) return;
    parts.push(part);
  }
  return new Blob(parts);
}

async function requestOf(message: IncomingMessage) {
  const { method, headers, url } = message;
  const protocol = headers['x-forwarded-proto'] === 'https' ? 'https' : 'http';
  const address = URL.parse(`${protocol}://${headers.host ?? 'localhost'}${url}`);
  if (!address) return 400;
  const hasBody = method !== 'GET' && method !== 'HEAD';
  const body = hasBody ? await bodyOf(message) : null;
  if (body === undefined) return 413;
  return new Request(address, {
    method,
    headers: Object.entries(headers).map(([name, value]) => [name, String(value)]),
    body,
  });
}

/** Lets Node's server answer with a web-standard handler. What that leaves goes to `next`. */
export const listener =
  (handler: (request: Request) => Promise<Response | undefined>) =>
  async (message: IncomingMessage, response: ServerResponse, next?: () => void) => {
    try {
      const request = await requestOf(message);
      if (typeof request === 'number') {
        response.writeHead(request).end();
        return;
      }
      const reply = await handler(request);
      if (!reply) return next?.();
      response.setHeaders(reply.headers).writeHead(reply.status);
      if (reply.body) await pipeline(Readable.fromWeb(reply.body as never), response);
      else response.end();
    } catch (error) {
      if (response.destroyed && !response.errored) return; // the caller has gone
      const [path] = `${message.url}`.split('?'); // the rest may hold codes and passwords
      console.error(`${message.method} ${path}:`, error);
      if (response.headersSent) response.destroy();
      else response.writeHead(500).end();
    }
  };
