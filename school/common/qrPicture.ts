import { encode } from 'uqr';
import { settings } from '../../src/settings';
import type { School } from '../School';

/** Pixels a module. */
const SCALE = 10;
const HEAD = 62;

/** A QR code as a bitmap, black on white: some of the app's pages show pictures, but no SVG. */
function qrBitmap(text: string) {
  const { data, size } = encode(text, { border: 2 });
  const side = size * SCALE;
  const rowBytes = Math.ceil(side / 32) * 4;
  const bytes = new Uint8Array(HEAD + rowBytes * side);
  const head = new DataView(bytes.buffer);
  const put = (at: number, value: number) => head.setUint32(at, value, true);
  bytes.set([0x42, 0x4d]); // "BM"
  put(2, bytes.length);
  put(10, HEAD);
  put(14, 40);
  put(18, side);
  put(22, side);
  put(26, 0x10001); // one plane, one bit a pixel
  put(54, 0xffffff);
  put(58, 0); // the two colours

  for (let y = 0; y < side; y++) {
    const row = data[size - 1 - Math.floor(y / SCALE)]; // from the bottom up
    for (let x = 0; x < side; x++) {
      if (row[Math.floor(x / SCALE)]) bytes[HEAD + y * rowBytes + (x >> 3)] |= 0x80 >> (x & 7);
    }
  }
  return new Blob([bytes], { type: 'image/bmp' });
}

export const qrPicture = (text: string) => new Response(qrBitmap(text));

/** Puts a code where whoever knows its key can see it, and answers with the address. */
export function keepCode({ files }: School, key: string, text: string) {
  const content = qrBitmap(text);
  files.set(key, { type: content.type, bucket: '', size: content.size, content, sha1: key });
  return settings.fileHost + key;
}
