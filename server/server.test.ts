/*
 * Tests the server's handlers, mostly over real connections: serve puts a handler behind listener
 * on a free local port, and institution plays the remote API that passOn calls. A test for the
 * login thus runs through fetch, holdToken, passOn and institution, and back. The backend and the
 * files are called directly with a Request. What a test opens goes into a shared list that is
 * emptied after it.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, expect, test, vi } from 'vitest';
import { backend } from './backend.ts';
import type { Handler } from './Handler.ts';
import { holdToken } from './holdToken.ts';
import { listener } from './listener.ts';
import { loginCookie } from './loginCookie.ts';
import { passOn } from './passOn.ts';
import { policies, secured } from './secured.ts';
import { serveFiles } from './serveFiles.ts';

const open: (() => void)[] = [];
afterEach(() => {
  // splice(0) empties the list as it hands it over, so nothing is closed twice.
  for (const close of open.splice(0)) close();
});

/** Serves on this machine and gives the address. */
async function serve(handler: Handler) {
  // Port 0 lets the system pick a free one, which address() tells only once the server listens.
  const server = createServer(listener(handler)).listen(0, '127.0.0.1');
  await new Promise((ready) => server.once('listening', ready));
  open.push(() => server.close());
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
}

/** An institution that tells what reached it. */
const institution: Handler = async (request) => {
  const { pathname, search } = new URL(request.url);
  // The slash, the space and the ü must survive the cookie, which holds the token percent-encoded.
  if (pathname === '/v3/login') return Response.json({ auth_token: 'T/1 ü', profile: { id: 7 } });
  // Without a JSON content type: holdToken must look into whatever is no file.
  if (pathname === '/v3/login_as_text') return new Response('{"auth_token":"T2"}');
  if (pathname === '/v3/page' || pathname === '/v3/no_page') {
    const status = pathname === '/v3/page' ? 200 : 404;
    return new Response('<script>', { status, headers: { 'Content-Type': 'text/html' } });
  }
  if (pathname === '/v3/moved') {
    // A relative target, which passOn resolves against the reply's address. The code in it must
    // not reach the log.
    return new Response(null, { status: 301, headers: { Location: '/v4/moved?code=4711' } });
  }
  if (pathname === '/v3/broken') {
    const parts = new ReadableStream({
      async start(stream) {
        // The first part goes out before the failure, so passOn already has status 200 when
        // reading the rest fails.
        stream.enqueue(new TextEncoder().encode('{"id":'));
        await new Promise((sent) => setTimeout(sent, 20));
        stream.error(new Error('broken off'));
      },
    });
    return new Response(parts);
  }
  if (pathname === '/v3/refused') return Response.json({ msg: '没有权限' }, { status: 403 });
  const {
    authorization,
    cookie,
    'org-id': org,
    'request-id': id,
  } = Object.fromEntries(request.headers);
  const path = pathname + search;
  // JSON leaves out what is undefined, so a header that didn't arrive is missing from the reply.
  return Response.json({ path, authorization, cookie, org, id, body: await request.text() });
};

test('a login stays with the server, and only its cookie opens the API', async () => {
  // passOn drops the last slash and the leading /api: /api/login arrives as /v3/login.
  const api = passOn(`${await serve(institution)}/v3/`);
  const address = await serve(holdToken(api, loginCookie));

  // An empty Org-Id is enough, since holdToken asks whether the header is there and not what it
  // says.
  const login = await fetch(`${address}/api/login`, { headers: { 'Org-Id': '' } });
  expect(await login.json()).toEqual({ auth_token: 'held', profile: { id: 7 } });
  const [cookie, ...rules] = login.headers.getSetCookie()[0].split('; ');
  expect(rules).toEqual(expect.arrayContaining(['HttpOnly', 'SameSite=Strict']));

  const send = (headers: HeadersInit) =>
    fetch(`${address}/api/sign/create?a=1`, {
      method: 'POST',
      body: '{"id":2}',
      headers: { 'Org-Id': '3', 'Request-Id': 'a1', ...headers },
    }).then((reply) => reply.json());
  // It has neither authorization nor cookie, so a reply equal to it proves that no login was
  // passed on.
  const sent = { path: '/v3/sign/create?a=1', org: '3', id: 'a1', body: '{"id":2}' };
  expect(await send({ Cookie: `x=1; ${cookie}` })).toEqual({
    ...sent,
    authorization: 'Bearer T/1 ü',
  });
  // holdToken deletes the page's own Authorization and finds no login in this cookie.
  expect(await send({ Authorization: 'Bearer of-the-page', Cookie: 'x=1' })).toEqual(sent);
  expect(await send({ Cookie: cookie.replace(/=.*/, '=%E5%AE%89%0A') })).toEqual(sent);
  expect(await send({ Cookie: cookie.replace(/\d+=/, '1=') })).toEqual(sent); // of another port

  // A form or a picture names no org: it neither acts as the user nor changes who that is.
  const form = await fetch(`${address}/api/sign/create`, { method: 'POST', headers: { cookie } });
  expect((await form.json()).authorization).toBeUndefined();
  const picture = await fetch(`${address}/api/login`);
  // The empty object matches whatever the reply holds; what counts is that no cookie was set.
  expect([picture.headers.getSetCookie(), await picture.json()]).toMatchObject([[], {}]);
  const asText = await fetch(`${address}/api/login_as_text`, { headers: { 'Org-Id': '' } });
  expect(await asText.text()).toBe('{"auth_token":"held"}');
  expect(asText.headers.getSetCookie()[0]).toContain('=T2;');

  const left = await fetch(`${address}/session`, { method: 'DELETE' });
  expect(left.headers.getSetCookie()[0]).toMatch(/^tovrel_login\d+=; Max-Age=0;/);
});

test("an institution's refusal arrives as it is, and whatever is no answer as a message", async () => {
  const up = await serve(holdToken(passOn(`${await serve(institution)}/v3`), loginCookie));
  const refused = await fetch(`${up}/api/refused`);
  expect([refused.status, await refused.json()]).toEqual([403, { msg: '没有权限' }]);

  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const down = await serve(passOn('http://127.0.0.1:1'));
  // The redirect must stay last, as the check after the loop reads the last line of the log.
  for (const address of [
    `${down}/api/orgs`,
    `${up}/api/broken`,
    `${up}/api/page`,
    `${up}/api/moved`,
  ]) {
    const lost = await fetch(address, { method: 'POST' });
    expect([lost.status, await lost.json()]).toEqual([
      502,
      { msg: expect.stringContaining('连不上') },
    ]);
  }
  // [^?]+ and the end of the pattern leave no room for ?code=4711.
  expect(log.mock.lastCall?.join()).toMatch(/redirected to http:[^?]+\/v4\/moved$/);
});

test('what the API answers is no page of the app', async () => {
  const address = await serve(secured(passOn(`${await serve(institution)}/v3`), policies.data));
  // A web page with status 404 counts as a refusal, so passOn lets it through; with 200 it would
  // become a 502.
  const { headers } = await fetch(`${address}/api/no_page`);
  const policy = headers.get('Content-Security-Policy');
  expect(policy).toContain("default-src 'none'; form-action 'none'");
  // Plain objects inherit these names. The backend looks places up in a Map, which doesn't, so a
  // read is left to the files.
  for (const place of ['constructor', '__proto__', 'toString']) {
    expect(await backend(new Request(`http://a/${place}`))).toBeUndefined();
  }
});

test('too long a body is refused, however it is sent', async () => {
  const address = await serve(async (request) => new Response(`${(await request.text()).length}`));
  const part = new Uint8Array(1_000_000);
  const send = (count: number, isKnown: boolean) => {
    const file = new Blob(Array.from({ length: count }, () => part));
    // A Blob's length is sent ahead, and the header alone gets it refused. A stream's is unknown,
    // so its bytes are counted as they come: 5 parts stay below the limit of 8,000,000, 50 don't.
    const body = isKnown ? file : file.stream();
    // Node's fetch takes a stream as a body only with duplex set to half.
    const init = { method: 'POST', body, duplex: 'half' } as RequestInit;
    return fetch(address, init).then((reply) => reply.status);
  };
  expect([await send(5, true), await send(5, false)]).toEqual([200, 200]);
  expect([await send(50, true), await send(50, false)]).toEqual([413, 413]);
});

test('a file that breaks off is logged, a caller who goes is not', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const isLeft = Promise.withResolvers<void>();
  const address = await serve(async ({ url }) => {
    const parts = new ReadableStream({
      async pull(stream) {
        // Without an error this goes on for as long as somebody reads, so /whole ends only when
        // the caller leaves.
        stream.enqueue(new Uint8Array(1000));
        await new Promise((sent) => setTimeout(sent, 20));
        if (url.endsWith('/broken')) stream.error(new Error('broken off'));
      },
      cancel: () => isLeft.resolve(),
    });
    return new Response(parts);
  });
  const caller = new AbortController();
  // fetch resolves with the headers, so the body is still under way when the caller aborts.
  await fetch(`${address}/whole`, { signal: caller.signal });
  caller.abort();
  await isLeft.promise;
  await expect(fetch(`${address}/broken`).then((reply) => reply.blob())).rejects.toThrow();
  // The server may log later than the caller sees the failure, hence the poll. The exact list also
  // shows that /whole logged nothing.
  await expect.poll(() => log.mock.calls.map(([text]) => text)).toEqual(['GET /broken:']);
});

test('the log of a failure names no parameters', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const address = await serve(async () => {
    throw new Error('broken');
  });
  await fetch(`${address}/api/login?params=4711`);
  expect(log).toHaveBeenCalledOnce();
  // The colon right after the path shows that the parameters were cut off.
  expect(log.mock.lastCall?.join()).toMatch(/^GET \/api\/login:/);
});

test.each<{ from: string; headers: Record<string, string>; isRefused: boolean }>([
  { from: 'its own page', headers: { 'Sec-Fetch-Site': 'same-origin' }, isRefused: false },
  { from: 'another site', headers: { 'Sec-Fetch-Site': 'cross-site' }, isRefused: true },
  { from: 'another site in an old browser', headers: { Origin: 'http://b' }, isRefused: true },
  { from: 'its own page in an old browser', headers: { Origin: 'http://a' }, isRefused: false },
])('a post from $from', async ({ headers, isRefused }) => {
  // A Request made by hand has no Host, and isFromOutside compares the Origin's host with it.
  const post = { method: 'POST', body: '{}', headers: { Host: 'a', ...headers } };
  const reply = await backend(new Request('http://a/api/sign/create', post));
  // Just the 403 counts here, whatever else the API answers to this post.
  expect(reply?.status === 403).toBe(isRefused);
  // No handler has this place, so a post gets 404 before anyone asks where it came from.
  const toNobody = await backend(new Request('http://a/student_detail', post));
  expect(toNobody?.status).toBe(404);
});

test('files are served as they are stored, pages as the app, and nothing else', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'files-'));
  open.push(() => rmSync(folder, { recursive: true }));
  mkdirSync(join(folder, 'app/assets'), { recursive: true });
  for (const name of [
    'secret.json',
    'app/index.html',
    'app/assets/a-1.js',
    'app/assets/a-1.js.gz',
  ]) {
    // Each file holds its own name, so a reply's text tells which one was served.
    writeFileSync(join(folder, name), name);
  }
  const files = serveFiles(join(folder, 'app'));
  const get = async (path: string) => {
    // br is tried first, but only a .gz is stored, so gzip is chosen.
    const headers = { 'Accept-Encoding': 'gzip, br' };
    const reply = await files(new Request(`http://a${path}`, { headers }));
    return [reply.status, await reply.text(), reply.headers.get('Cache-Control')];
  };

  const page = [200, 'app/index.html', 'no-cache'];
  expect(await get('/')).toEqual(page);
  rmSync(join(folder, 'app'), { recursive: true }); // as the next build does
  // A path without an extension gets index.html, here from memory, as the folder is gone.
  expect(await get('/student_detail?student_id=7')).toEqual(page);
  expect(await get('/assets/a-1.js')).toEqual([
    200,
    'app/assets/a-1.js.gz',
    expect.stringContaining('immutable'),
  ]);
  // With an extension it counts as a file, so a missing script isn't answered with the page.
  expect(await get('/assets/a-0.js')).toEqual([404, 'Not found', null]);
  // The URL keeps %2f as it is, so the whole path is looked up as one name, which the Map lacks.
  expect(await get('/..%2fsecret.json')).toEqual([404, 'Not found', null]);
});
