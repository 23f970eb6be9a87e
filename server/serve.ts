import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { backend, sampleMobile } from './backend';
import { listener } from './listener';
import { secured } from './secured';
import { serveFiles } from './serveFiles';

const files = serveFiles(join(import.meta.dirname, 'app'));
const handler = secured(async (request) => (await backend(request)) ?? files(request));

const { PORT = 8080, TOVREL_HOST = 'localhost' } = process.env;
const server = createServer(listener(handler)).listen(Number(PORT), TOVREL_HOST, () => {
  const { port } = server.address() as AddressInfo;
  console.log(`Tovrel: http://localhost:${port}`);
  if (sampleMobile) console.log(`Log in with ${sampleMobile}; the code comes as a message.`);
});
