import { existsSync, globSync, readFileSync } from 'node:fs';

const IMPORT = /^(?!import type).*(?: from|^import|import\() ?'([^.'][^']*)'/gm;

/** Every package module that the browser's sources import, so that Vite prepares them all at once. */
export function importedPackages() {
  const files = globSync('{src,shell,school,test}/**/*.{ts,tsx}').filter(
    (file) => !existsSync(file.replace(/\.tsx?$/, '.web$&')), // the phone's own
  );
  const names = files.flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(IMPORT)].map(([, name]) => name),
  );
  return [...new Set(names)].filter((name) => !/^(node:|vitest)/.test(name)).sort();
}
