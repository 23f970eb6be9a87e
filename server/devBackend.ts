import type { Plugin, RunnableDevEnvironment } from 'vite';
import { listener } from './listener.ts';
import { places } from './places.ts';

const ours = new RegExp(`^/(${places.join('|')})\\b`);

/** The built app's backend, in the development server. It starts anew when its sources change. */
export const devBackend = (): Plugin => ({
  name: 'dev-backend',
  apply: 'serve',
  configureServer({ environments, middlewares }) {
    const { runner } = environments.ssr as RunnableDevEnvironment;
    const answer = listener(async (request) => {
      const { backend } = await runner.import<typeof import('./backend')>('/server/backend.ts');
      return backend(request);
    });
    middlewares.use((message, response, next) =>
      ours.test(message.url ?? '') ? answer(message, response, next) : next(),
    );
  },
});
