/*
 * Opens a server on the configured port and host, and hands it back once it listens; a failure
 * ends the process with a sentence.
 */
import { once } from 'node:events';
import type { Server } from 'node:net';
import { giveUp } from './giveUp.ts';
import { settings } from './settings.ts';

const { port, host } = settings;

const REASONS: Record<string, string> = {
  EADDRINUSE: `Port ${port} is not free: set PORT to another one.`,
  EACCES: `Port ${port} is not for this user: set PORT to another one.`,
};

/** Opens the port of the settings. */
export async function listen(server: Server) {
  server.listen(port, host);
  // once rejects when the server emits an error first, so a failed start lands in the catch.
  await once(server, 'listening').catch(({ code }) =>
    giveUp(
      REASONS[code] ?? `TOVREL_HOST must be an address of this machine, not ${host} (${code}).`,
    ),
  );
  return server;
}
