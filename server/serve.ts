import './checkSettings'; // before all else: an older Node doesn't get through the rest
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { backend, sampleMobile } from './backend';
import { giveUp } from './giveUp';
import { listener } from './listener';
import { secured } from './secured';
import { serveFiles } from './serveFiles';

const files = serveFiles(join(import.meta.dirname, 'app'));
const handler = secured(async (request) => (await backend(request)) ?? files(request));

const { PORT = 8080, TOVREL_HOST = 'localhost' } = process.env;
const server = createServer(listener(handler)).listen(Number(PORT), TOVREL_HOST, () => {
  const { port } = server.address() as AddressInfo;
  const host = ['0.0.0.0', '::'].includes(TOVREL_HOST) ? 'localhost' : TOVREL_HOST;
  console.log(`Tovrel: http://${host}:${port}`);
  if (sampleMobile) console.log(`Log in with ${sampleMobile}; the code comes as a message.`);
});
server.on('error', ({ code }: NodeJS.ErrnoException) =>
  giveUp(
    code === 'EADDRINUSE' || code === 'EACCES'
      ? `Port ${PORT} is not free: set PORT to another one.`
      : `TOVREL_HOST must be an address of this machine, not ${TOVREL_HOST} (${code}).`,
  ),
);
