import { existsSync, renameSync, rmSync } from 'node:fs';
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
      fresh = ownFolder(`${folder}.new`);
      return { build: { outDir: fresh } };
    },
    writeBundle: {
      order: 'post',
      sequential: true,
      handler() {
        const last = `${fresh}.last`;
        if (existsSync(folder)) renameSync(folder, last);
        renameSync(fresh, folder);
        rmSync(last, { recursive: true, force: true });
      },
    },
  };
}
