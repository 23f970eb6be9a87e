/*
 * Starts the built app. A request goes to the backend first, and to the files only where that
 * gives undefined. secured fills in the app's policy just where a reply has none, so the backend's
 * stricter one stays.
 */
import './settings.ts'; // before all else: an older Node doesn't get through the rest
import { existsSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { backend, sampleMobile } from './backend.ts';
import { giveUp } from './giveUp.ts';
import { listen } from './listen.ts';
import { listener } from './listener.ts';
import { policies, secured } from './secured.ts';
import { serveFiles } from './serveFiles.ts';
import { settings } from './settings.ts';

const folder = join(import.meta.dirname, 'app');
if (!existsSync(folder)) giveUp('The app is not built yet: start it with npm start.');
const files = serveFiles(folder);
const handler = secured(
  async (request) => (await backend(request)) ?? files(request),
  policies.app,
);

const server = await listen(createServer(listener(handler)));
/**
 * Asked of the server, as PORT=0 lets the system choose.
 */
const { port } = server.address() as AddressInfo;
const host = ['0.0.0.0', '::'].includes(settings.host) ? 'localhost' : settings.host;
// An IPv6 address needs brackets before a port: ::1 becomes [::1].
console.log(`Tovrel: http://${host.includes(':') ? `[${host}]` : host}:${port}`);
if (sampleMobile) console.log(`Log in with ${sampleMobile}; the code comes as a message.`);
