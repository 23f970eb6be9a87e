import { gzipSync } from 'node:zlib';
import type { Plugin } from 'vite';

interface Options {
  /** Modules that are fetched on the way to the first screen, besides the entry. */
  modules: string[];
  /** How many kB of JavaScript, compressed, may come before it shows. */
  limit: number;
}

/** Adds up the JavaScript that a browser loads before the first screen, and holds it to a limit. */
export const firstScreen = ({ modules, limit }: Options): Plugin => ({
  name: 'first-screen',
  generateBundle(_, bundle) {
    const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
    const loaded = new Set<string>();
    const load = (name: string) => {
      const chunk = bundle[name];
      if (chunk?.type !== 'chunk' || loaded.has(name)) return;
      loaded.add(name);
      chunk.imports.forEach(load);
    };
    for (const { fileName, isEntry, facadeModuleId } of chunks) {
      if (isEntry || modules.some((module) => facadeModuleId?.endsWith(module))) load(fileName);
    }
    const sizes = chunks
      .filter(({ fileName }) => loaded.has(fileName))
      .map(({ code }) => gzipSync(code).length);
    const sum = sizes.reduce((one, other) => one + other, 0) / 1000;
    const line = `JavaScript before the first screen: ${sum.toFixed(1)} kB gzip, at most ${limit}`;
    if (sum > limit) this.error(line);
    this.info(line);
  },
});
