import { spawn } from 'node:child_process';
import { chromium as playwright } from 'playwright';
import { chromium } from './chromium.ts';

interface Options {
  /** Of the sample school. */
  students?: number;
  /** Another work tree, whose build is started. */
  folder?: string;
}

/** Starts the built app's server, and a browser for it. */
export async function startBuilt({ students, folder }: Options = {}) {
  const server = spawn(process.execPath, ['dist/serve.js'], {
    cwd: folder,
    env: { ...process.env, PORT: '0', ...(students && { TOVREL_STUDENTS: `${students}` }) },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const address = await new Promise<string>((resolve, reject) => {
    server.once('exit', () => reject(new Error('The server did not start')));
    server.stdout.on('data', (text) => resolve(/http\S+/.exec(text)?.[0] ?? ''));
  });
  const browser = await playwright.launch({ executablePath: chromium() });
  return {
    address,
    browser,
    async stop() {
      await browser.close();
      server.kill();
    },
  };
}
