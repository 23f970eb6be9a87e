import { gzipSync } from 'node:zlib';
import type { Plugin, Rolldown } from 'vite';

interface Options {
  /** Modules that are fetched on the way to the first screen, besides the entry. */
  modules: string[];
  /** How many kB of JavaScript, compressed, may come before it shows. */
  limit: number;
}

/** The scripts that come with some chunks: all that they import from the start. */
function scriptsOf(chunks: Rolldown.OutputChunk[], bundle: Rolldown.OutputBundle) {
  const scripts = new Set(chunks);
  for (const { imports } of scripts) {
    for (const name of imports) {
      const file = bundle[name];
      if (file.type === 'chunk') scripts.add(file);
    }
  }
  return scripts;
}

/** Has browsers fetch all that the first screen needs at once, and holds its JavaScript to a limit. */
export const firstScreen = ({ modules, limit }: Options): Plugin => ({
  name: 'first-screen',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(_, { bundle = {} }) {
      const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
      const entries = chunks.filter(({ isEntry }) => isEntry);
      const later = chunks.filter(({ facadeModuleId }) =>
        modules.some((module) => facadeModuleId?.endsWith(module)),
      );
      const scripts = scriptsOf([...entries, ...later], bundle);

      const sizes = [...scripts].map(({ code }) => gzipSync(code).length / 1000);
      const sum = sizes.reduce((one, other) => one + other, 0);
      const line = `JavaScript before the first screen: ${sum.toFixed(1)} kB gzip, at most ${limit}`;
      if (sum > limit) throw new Error(line);
      console.log(line);

      const known = scriptsOf(entries, bundle);
      const others = [...scripts].filter((chunk) => !known.has(chunk));
      return others.map(({ fileName }) => ({
        tag: 'link',
        injectTo: 'head',
        attrs: { rel: 'modulepreload', crossorigin: true, href: `/${fileName}` },
      }));
    },
  },
});
