import { readdirSync, readFileSync } from 'node:fs';
import { extname, join, relative, sep } from 'node:path';
import type { Handler } from './Handler.ts';
import { policies } from './secured.ts';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.woff2': 'font/woff2',
};
const ENCODINGS = [
  ['br', '.br'],
  ['gzip', '.gz'],
];

/**
 * The built app. Any address without a file of its own is one of the app's pages. It stays as it was
 * at the start, whatever is built in the folder meanwhile: a page's files belong to one build.
 */
export function serveFiles(folder: string): Handler {
  const files = new Map(
    readdirSync(folder, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile())
      .map((entry) => join(entry.parentPath, entry.name))
      .map((path) => [relative(folder, path).replaceAll(sep, '/'), readFileSync(path)]),
  );

  return async (request) => {
    const asked = new URL(request.url).pathname.slice(1);
    const file = files.has(asked) || extname(asked) ? asked : 'index.html';
    if (!files.has(file)) return new Response('Not found', { status: 404 });

    const accepted = request.headers.get('Accept-Encoding') ?? '';
    const [encoding, ending] =
      ENCODINGS.find(([name, end]) => accepted.includes(name) && files.has(file + end)) ?? [];
    return new Response(files.get(file + (ending ?? '')), {
      headers: {
        'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream',
        'Cache-Control': file.startsWith('assets/')
          ? 'public, max-age=31536000, immutable'
          : 'no-cache',
        Vary: 'Accept-Encoding',
        ...(encoding && { 'Content-Encoding': encoding }),
        ...(/(?<!^index)\.html$/.test(file) && { 'Content-Security-Policy': policies.framed }),
      },
    });
  };
}
