import { globSync } from 'node:fs';
import { build } from 'vite';

/**
 * Runs every *.bench.ts beside it, which takes some 20 minutes, or those whose name has the given text.
 * Only what is measured in the same run can be compared: `OTHER_BUILD=../main` does the same in what
 * another work tree has built.
 */
await build({ configFile: 'bench/empty/vite.config.ts' });
const { measureAll, stop } = await import('./measure.ts');
try {
  for (const file of globSync(`bench/*${process.argv[2] ?? ''}*.bench.ts`)) {
    await import(`../${file}`);
  }
  await measureAll();
} finally {
  await stop();
}
