import { sumBy } from 'es-toolkit';
import { sha1 } from 'js-sha1';
import { type Caller, Refusal, type Routes } from '../common/routes';
import type { School } from '../School';

declare module '../School' {
  interface School {
    /** By key. */
    files: Map<string, StoredFile>;
  }
}

/** What the shell says of a file that it uploads. */
export interface FileFacts {
  type: string;
  name?: string;
  bucket: string;
  /** Bytes. */
  size: number;
  /** Seconds, of a video or recording. */
  duration?: number;
  /** The key of the picture that stands for a video. */
  cover?: string;
  /** Pixels, of a picture. */
  width?: number;
  height?: number;
}

export interface StoredFile extends FileFacts {
  content: Blob;
  /** Once all of the file has come. */
  sha1?: string;
  /** Who uploaded it; the school's own files are nobody's. */
  person_id?: number;
}

/** Sent with each part of a file. The reply to the first one names the key. */
export interface PartParams extends FileFacts {
  key?: string;
  from: number;
}
export interface PartReply {
  key: string;
  url: string;
}

export const FILES = '/api/files';
const LARGEST = 500_000_000;
/** What people may have uploaded in all, in bytes. Beyond that the oldest goes. */
const ROOM = 1_000_000_000;

/** The hash so far of files that are still arriving. */
const arriving = new WeakMap<StoredFile, ReturnType<typeof sha1.create>>();

function begin(school: School, facts: FileFacts, person_id: number) {
  if (!(facts.size <= LARGEST)) throw new Refusal('文件太大，无法上传', 413);
  const key = crypto.randomUUID();
  const file = { ...facts, content: new Blob(), person_id };
  school.files.set(key, file);
  arriving.set(file, sha1.create());
  return key;
}

function makeRoom({ files }: School) {
  const uploads = [...files].filter(([, { person_id }]) => person_id);
  let taken = sumBy(uploads, ([, { content }]) => content.size);
  for (const [key, { content }] of uploads) {
    if (taken <= ROOM) return;
    taken -= content.size;
    files.delete(key);
  }
}

async function put(school: School, params: PartParams, { person }: Caller, request: Request) {
  const { key: known, from, ...facts } = params;
  const key = known ?? begin(school, facts, person.id);
  const part = await request.arrayBuffer();

  const file = school.files.get(key);
  const hash = file && arriving.get(file);
  if (!hash || file.person_id !== person.id) throw new Refusal('没有这个上传', 404);
  const size = file.content.size + part.byteLength;
  if (from !== file.content.size || size > file.size) throw new Refusal('文件上传错位', 409);

  hash.update(part);
  file.content = new Blob([file.content, part], { type: file.type });
  if (size === file.size) {
    file.sha1 = hash.hex();
    arriving.delete(file);
  }
  makeRoom(school);
  return { key, url: `${FILES}/${key}` } satisfies PartReply;
}

/** Whatever else a file may be, browsers only get to keep it. */
const SHOWN = /^(image|audio|video)\/|^application\/pdf$|^text\/plain/;

const FILM = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 3"><path fill="#8b8b8b" d="M0 0h4v3H0z"/></svg>`;

/** Anybody who knows the key may read. Pictures come as they are: whoever shows them scales them. */
function read(school: School, { key }: { key: string }, _: Caller, { url, headers }: Request) {
  const asked = school.files.get(key);
  if (!asked?.sha1) return new Response('Not found', { status: 404 });
  const isSnapshot = new URL(url).searchParams.get('x-oss-process')?.includes('video/snapshot');
  const content = isSnapshot
    ? (school.files.get(asked.cover ?? '')?.content ?? new Blob([FILM], { type: 'image/svg+xml' }))
    : asked.content;

  const reply = new Headers({
    'Content-Type': content.type,
    'Cache-Control': 'private, max-age=31536000, immutable',
    'X-Content-Type-Options': 'nosniff',
    'Content-Security-Policy': "default-src 'none'; style-src 'unsafe-inline'; form-action 'none'",
    'Accept-Ranges': 'bytes',
  });
  if (!SHOWN.test(content.type)) {
    const name = encodeURIComponent((asked.name ?? key).toWellFormed());
    reply.set('Content-Type', 'application/octet-stream');
    reply.set('Content-Disposition', `attachment; filename*=UTF-8''${name}`);
  }

  // Players ask for the place that they are taken to.
  const [, first, last] = /^bytes=(\d+)-(\d*)$/.exec(headers.get('Range') ?? '') ?? [];
  const from = Number(first);
  if (!(from < content.size) || (last && Number(last) < from))
    return new Response(content, { headers: reply });
  const part = content.slice(from, last ? Number(last) + 1 : undefined, content.type);
  reply.set('Content-Range', `bytes ${from}-${from + part.size - 1}/${content.size}`);
  return new Response(part, { status: 206, headers: reply });
}

export const fileRoutes: Routes = {
  'PUT /files': { reply: put },
  'GET /files/:key': { reply: read, open: true },
};
