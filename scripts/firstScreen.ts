import { gzipSync } from 'node:zlib';
import type { Plugin, Rolldown } from 'vite';

interface Options {
  /** The modules of the pages that the app may start on. */
  pages: string[];
  /** How many kB of JavaScript, compressed, may come before one of them shows. */
  limit: number;
}

/** Holds what a browser loads before the first screen to a limit: the entry, the page, all that they import. */
export const firstScreen = ({ pages, limit }: Options): Plugin => ({
  name: 'first-screen',
  generateBundle(_, bundle) {
    const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');

    function sizeWith(page: string) {
      const first = chunks.filter(
        ({ isEntry, facadeModuleId }) => isEntry || facadeModuleId?.endsWith(page),
      );
      if (first.length < 2) throw new Error(`No page ${page} to start on`);
      const loaded = new Set(first);
      for (const { imports } of loaded) {
        for (const name of imports) loaded.add(bundle[name] as Rolldown.OutputChunk);
      }
      return [...loaded].reduce((sum, { code }) => sum + gzipSync(code).length, 0) / 1000;
    }

    const most = Math.max(...pages.map(sizeWith));
    const line = `JavaScript before the first screen: ${most.toFixed(1)} kB gzip, at most ${limit}`;
    if (most > limit) throw new Error(line);
    console.log(line);
  },
});
