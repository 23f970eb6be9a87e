import type { Plugin, RunnableDevEnvironment } from 'vite';
import { listener } from './listener.ts';

/** The built app's backend, in the development server. It starts anew when its sources change. */
export const devBackend = (): Plugin => ({
  name: 'dev-backend',
  apply: 'serve',
  configureServer({ environments, middlewares }) {
    const { runner } = environments.ssr as RunnableDevEnvironment;
    middlewares.use(async (message, response, next) => {
      const { backend } = await runner.import<typeof import('./backend')>('/server/backend.ts');
      await listener(backend)(message, response, next);
    });
  },
});
