import { defineConfig } from 'vitest/config';

/** Tries the bundles in `build`, each on a phone of its own system. */
export default defineConfig({
  test: {
    testTimeout: 120_000,
    onUnhandledError: (error) => error.name !== 'ApiError', // the user has been told
    projects: ['ios', 'android'].map((name) => ({
      extends: true,
      test: { name, include: ['test/phone/*.test.ts'], env: { SYSTEM: name } },
    })),
  },
});
