import { existsSync, mkdirSync, renameSync, rmSync } from 'node:fs';
import { dirname } from 'node:path';
import type { Plugin } from 'vite';
import { ownFolder } from './ownFolder.ts';

/** Puts a build into its folder once it is whole: a server may start at any time. */
export function onceWhole(): Plugin {
  let [folder, fresh] = ['', ''];
  return {
    name: 'once-whole',
    apply: 'build',
    config({ build }) {
      folder = `${build?.outDir}`;
      fresh = ownFolder('dist/new');
      return { build: { outDir: fresh } };
    },
    writeBundle: {
      order: 'post',
      sequential: true,
      handler() {
        const last = `${fresh}.last`;
        mkdirSync(dirname(folder), { recursive: true });
        if (existsSync(folder)) renameSync(folder, last);
        renameSync(fresh, folder);
        rmSync(last, { recursive: true, force: true });
      },
    },
  };
}
