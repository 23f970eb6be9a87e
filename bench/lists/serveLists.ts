import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { build } from 'vite';
import { listener } from '../../server/listener.ts';
import { serveFiles } from '../../server/serveFiles.ts';

/** Builds the page of lists and serves it; every student has the same photo under another address. */
export async function serveLists(photo: Buffer) {
  await build({ configFile: 'bench/lists/vite.config.ts' });
  const files = serveFiles('build/lists');
  const answer = async (request: Request) =>
    new URL(request.url).pathname.startsWith('/api/files/')
      ? new Response(new Uint8Array(photo), { headers: { 'Content-Type': 'image/jpeg' } })
      : files(request);
  const server = createServer(listener(answer)).listen(0);
  server.unref();
  return `http://localhost:${(server.address() as AddressInfo).port}`;
}
