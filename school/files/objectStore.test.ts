/*
 * Tests uploading and reading through the school's own fetch, as a client would use them. All
 * tests share one school, so files from earlier tests are still in the store when later ones run,
 * and they count towards its room.
 */
import { expect, test } from 'vitest';
import { openSchool } from '../openSchool';
import type { PartReply } from './objectStore';

const { fetch, records } = openSchool();
// The token doubles as the login's key: "zhou" is person 1 and "xu" person 2, while "nobody" is
// left out on purpose.
records.logins.set('zhou', 1).set('xu', 2);

/**
 * The facts travel as JSON in the query because the body holds nothing but the bytes of the part.
 */
const part = (body: string, params: object, token = 'zhou') =>
  fetch(
    new Request(`http://school/api/files?params=${encodeURIComponent(JSON.stringify(params))}`, {
      method: 'PUT',
      body,
      headers: { Authorization: `Bearer ${token}` },
    }),
  );
/**
 * Sends no login, since reading is open to anyone with the key.
 */
const read = (key: string, headers = {}) =>
  fetch(new Request(`http://school/api/files/${key}`, { headers }));

/**
 * Ten bytes are announced, so a body of ten characters completes the file in one part.
 */
const text = { type: 'text/plain', bucket: '', size: 10 };

test('a file comes in parts from one person, and is read from any place', async () => {
  const { key }: PartReply = await (await part('01234', { ...text, from: 0 })).json();
  expect((await read(key)).status).toBe(404);
  expect((await part('56789', { ...text, key, from: 5 }, 'xu')).status).toBe(404);
  expect((await part('56789', { ...text, key, from: 4 })).status).toBe(409);
  await part('56789', { ...text, key, from: 5 });
  // The finished file has no running hash any more, so even its owner gets 404 here and not 409.
  expect((await part('x', { ...text, key, from: 10 })).status).toBe(404);

  const reply = await read(key, { Range: 'bytes=3-6' });
  expect([reply.status, await reply.text()]).toEqual([206, '3456']);
  expect(reply.headers.get('Content-Range')).toBe('bytes 3-6/10');
  // A range that ends before it begins is ignored, and the whole file comes.
  expect((await read(key, { Range: 'bytes=4-2' })).status).toBe(200);
});

test('the oldest uploads go when there are too many', async () => {
  const send = async (body: string) =>
    (await (await part(body, { ...text, size: body.length, from: 0 })).json()).key as string;
  const [first, second] = [await send('a'), await send('b')];
  const old = records.files.get(first)!;
  // Pretends to be huge instead of sending a gigabyte. The next upload then finds the total above
  // the limit, drops the ten bytes left by the first test, then this file, and stops with two
  // bytes left.
  old.content = { size: 1_000_000_000 } as Blob;
  const third = await send('c');
  expect([first, second, third].map((key) => records.files.has(key))).toEqual([false, true, true]);
  // The school's own files have no uploader, so they are neither counted nor dropped.
  expect(records.files.has('sample-mug')).toBe(true);
});

test('a hash finds a file only once all of it has come', async () => {
  await part('0', { ...text, from: 0 });
  // Only one of ten bytes has come, so the file has no hash yet, and neither key may match that.
  const body = JSON.stringify({ file_sha1_keys: ['', null], bucket: '' });
  const headers = { Authorization: 'Bearer zhou' };
  const url = 'http://school/api/oss/find_attachments.json';
  const reply = await fetch(new Request(url, { method: 'POST', body, headers }));
  expect(await reply.json()).toEqual({ host: '/api/files' });
});

test('only people who are logged in may upload', async () => {
  expect((await part('0123456789', { ...text, from: 0 }, 'nobody')).status).toBe(401);
});

// The last name ends in half a surrogate pair, on which encodeURIComponent would throw. It is
// expected as the replacement character.
test.for([
  ['image/png', 'a.png', 'image/png', null],
  ['text/html', '业', 'application/octet-stream', "attachment; filename*=UTF-8''%E4%B8%9A"],
  ['', 'half \ud83d', 'application/octet-stream', "attachment; filename*=UTF-8''half%20%EF%BF%BD"],
])('%s named %s is served as %s', async ([type, name, served, disposition]) => {
  const sent = await part('0123456789', { ...text, type, name, from: 0 });
  const { headers } = await read((await sent.json()).key);
  expect(headers.get('Content-Type')).toBe(served);
  expect(headers.get('Content-Disposition')).toBe(disposition);
  expect(headers.get('X-Content-Type-Options')).toBe('nosniff');
});
