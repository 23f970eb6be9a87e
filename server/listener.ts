import type { IncomingMessage, ServerResponse } from 'node:http';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';

function requestOf(message: IncomingMessage) {
  const { method, headers, url } = message;
  const protocol = headers['x-forwarded-proto'] === 'https' ? 'https' : 'http';
  const hasBody = method !== 'GET' && method !== 'HEAD';
  return new Request(`${protocol}://${headers.host ?? 'localhost'}${url}`, {
    method,
    headers: Object.entries(headers).map(([name, value]) => [name, String(value)]),
    ...(hasBody && { body: Readable.toWeb(message) as ReadableStream, duplex: 'half' }),
  });
}

/** Lets Node's server answer with a web-standard handler. What that leaves goes to `next`. */
export const listener =
  (handler: (request: Request) => Promise<Response | undefined>) =>
  async (message: IncomingMessage, response: ServerResponse, next?: () => void) => {
    try {
      const reply = await handler(requestOf(message));
      if (!reply) return next?.();
      response.setHeaders(reply.headers).writeHead(reply.status);
      if (reply.body) await pipeline(Readable.fromWeb(reply.body as never), response);
      else response.end();
    } catch (error) {
      if (response.destroyed) return; // the caller has gone
      console.error(`${message.method} ${message.url}:`, error);
      if (response.headersSent) response.destroy();
      else response.writeHead(500).end();
    }
  };
