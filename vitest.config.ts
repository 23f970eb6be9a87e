import { playwright } from '@vitest/browser-playwright';
import { defineConfig, mergeConfig } from 'vitest/config';
import { chromium } from './scripts/chromium.ts';
import vite from './vite.config.ts';

/**
 * When tests begin, in local time: the sample school is laid out around the present, and would be another
 * one at every run. `TEST_DATE= npm test` takes the present moment.
 */
const { TEST_DATE = '2027-11-10 10:30' } = process.env; // an ordinary Wednesday

const app = {
  name: 'app',
  setupFiles: ['test/setup.ts'],
  env: { TEST_DATE },
  include: ['{src,test,school,shell,packages}/**/*.test.{ts,tsx}'],
  exclude: ['test/phone/**'], // they need the bundles: npm run phone
  expect: { poll: { timeout: 10_000 } }, // a busy machine is no fault
  testTimeout: 30_000,
  browser: {
    enabled: true,
    headless: true,
    screenshotFailures: false,
    screenshotDirectory: 'build/screenshots',
    viewport: { width: 375, height: 812 },
    provider: playwright({
      launchOptions: {
        executablePath: chromium(),
        args: ['--autoplay-policy=no-user-gesture-required'], // taps in tests are no gestures
      },
    }),
    instances: [{ browser: 'chromium' as const }],
  },
};
const server = { name: 'server', include: ['{server,scripts}/**/*.test.ts'] };

export default defineConfig((env) =>
  mergeConfig(vite(env) as never, {
    optimizeDeps: { noDiscovery: true }, // it would reload a page in the middle of its test
    test: {
      // The user has been told of a failed request: nobody has to catch it.
      onUnhandledError: (error: Error) => error.name !== 'ApiError',
      // Pages hand one another functions. Nobody stores where the user has been.
      onConsoleLog: (text: string) => !text.startsWith('Non-serializable values were found'),
      projects: [
        { extends: true, test: app },
        { extends: true, test: server },
      ],
    },
  }),
);
