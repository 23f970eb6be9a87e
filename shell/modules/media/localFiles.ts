import type { PickedMedia } from '../../../src/app/NativeUtils/Native';
import type { Api } from '../request';

interface LocalFile {
  file: Blob;
  /** Taken when the file comes in: the app wants it at once. Empty when the file can't be read. */
  hash: string;
}

/** Files that the user picked or recorded, by the path that the app knows them under. */
const files = new Map<string, LocalFile>();

export async function keepFile(file: Blob) {
  const path = URL.createObjectURL(file);
  files.set(path, { file, hash: await hashOf(file).catch(() => '') });
  return { path, fileId: path.slice(path.lastIndexOf('/') + 1) } satisfies PickedMedia;
}

/** The file at a path, or at an address of the object store. */
export async function fileAt(api: Api, path: string) {
  const known = files.get(path)?.file;
  if (known || !path || path.startsWith('blob:')) return known;
  const reply = await api(new Request(new URL(path, location.origin)));
  return reply.ok ? reply.blob() : undefined;
}
export const hashAt = (path: string) => files.get(path)?.hash ?? '';

export function dropFile(path: string) {
  URL.revokeObjectURL(path);
  files.delete(path);
}

/** Piece by piece, as a video may be larger than what fits into memory. */
async function hashOf(file: Blob) {
  const { sha1 } = await import('js-sha1');
  const hash = sha1.create();
  const reader = file.stream().getReader();
  for (let read = await reader.read(); !read.done; read = await reader.read()) {
    hash.update(read.value);
  }
  return hash.hex();
}
