import type { FileFacts, PartParams, PartReply } from '../../../school/files/objectStore';
import type { Api } from '../request';
import { readStore } from '../store';

const PART = 512 * 1024;

/** Why the object store refused a file. Without a text the network failed. */
export class StoreError extends Error {}

interface Options extends Partial<FileFacts> {
  onProgress?: (progress: number) => void;
  signal?: AbortSignal;
}

/** Uploads a file part by part, so that its progress can be told. */
export async function storeFile(
  api: Api,
  file: Blob,
  { onProgress, signal, bucket = '', ...known }: Options = {},
) {
  const facts = { type: file.type, size: file.size, bucket, ...(await sizeOf(file)), ...known };
  let reply: PartReply | undefined;
  let from = 0;
  do {
    const part = file.slice(from, from + PART);
    reply = await sendPart(api, part, { ...facts, key: reply?.key, from }, signal);
    from += part.size;
    onProgress?.(file.size ? from / file.size : 1);
  } while (from < file.size);
  return reply;
}

/** Pixels, of what the browser can read as a picture. */
async function sizeOf(file: Blob) {
  if (!file.type.startsWith('image/')) return;
  const picture = await createImageBitmap(file).catch(() => undefined);
  const size = picture && { width: picture.width, height: picture.height };
  picture?.close();
  return size;
}

async function sendPart(api: Api, part: Blob, params: PartParams, signal?: AbortSignal) {
  const address = new URL('/api/files', location.origin);
  address.searchParams.set('params', JSON.stringify(params));
  const headers = { 'Org-Id': String(readStore('org')?.id ?? '') };
  const response = await api(new Request(address, { method: 'PUT', body: part, headers, signal }));
  const reply = await response.json();
  if (!response.ok) throw new StoreError(reply.msg);
  return reply as PartReply;
}
