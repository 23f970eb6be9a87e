/*
 * A Vite plugin that runs after the bundle is written, compressing from memory and adding its
 * results to the same folder.
 */
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';
import type { Plugin } from 'vite';

const ENCODINGS = { '.br': promisify(brotliCompress), '.gz': promisify(gzip) };

/** Writes the compressed forms of each file beside it, for the server to choose from. */
export const compressed = (): Plugin => ({
  name: 'compressed',
  async writeBundle({ dir = '' }, bundle) {
    // These formats are compressed already and would hardly shrink.
    const files = Object.values(bundle).filter(
      ({ fileName }) => !/\.(png|jpg|woff2)$/.test(fileName),
    );
    await Promise.all(
      files.flatMap((file) =>
        Object.entries(ENCODINGS).map(async ([ending, compress]) => {
          // Chunks hold their text in `code`, assets theirs in `source`; `app.js` gives
          // `app.js.br` and `app.js.gz`.
          const content = file.type === 'chunk' ? file.code : file.source;
          await writeFile(join(dir, file.fileName + ending), await compress(content));
        }),
      ),
    );
  },
});
