import { playwright } from '@vitest/browser-playwright';
import { defineConfig, mergeConfig } from 'vitest/config';
import vite from './vite.config.ts';

export default defineConfig((env) =>
  mergeConfig(vite(env) as never, {
    optimizeDeps: { force: true },
    test: {
      include: ['{src,test,school,shell}/**/*.test.{ts,tsx}'],
      browser: {
        enabled: true,
        headless: true,
        screenshotFailures: false,
        viewport: { width: 375, height: 812 },
        provider: playwright({ launchOptions: { executablePath: '/usr/bin/chromium' } }),
        instances: [{ browser: 'chromium' }],
      },
    },
  }),
);
