/*
 * Drives withInbox with made-up schools that serve both the app's requests and the phone's message
 * list. Each test sends a request through the wrapper and then watches the banner in the page. The
 * wrapper reads messages without being awaited, so the tests wait for text to appear.
 */
import { expect, test, vi } from 'vitest';
import { app } from '../../../test/openPage';
import { withInbox } from './inbox';

/**
 * Built anew for each call, since a body can be read only once. It names no mobile.
 */
const post = () => new Request('/api/logincode/send', { method: 'POST', body: '{}' });

test('a new SMS shows once, after what caused it, and a tap copies its code', async () => {
  const copy = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue();
  const messages = [{ time: 100, text: '【Tovrel】验证码4711，5分钟内有效' }];
  const api = withInbox(async ({ url }) => Response.json(url.includes('/phone/') ? messages : {}));
  await api(post());
  await app.tap('验证码4711');
  await app.misses('验证码4711');
  // Time 100 is already noted as shown, so the same message brings no second banner; 160 is later
  // and does.
  await api(post());
  messages.push({ time: 160, text: '【Tovrel】验证码0815，5分钟内有效' });
  await api(post());
  await app.tap('验证码0815');
  expect(copy.mock.calls).toEqual([['4711'], ['0815']]);
});

test('the code of an SMS goes into the field that waits for it, whatever number was written to', async () => {
  const asked: (string | null)[] = [];
  const api = withInbox(async ({ url }) => {
    const { pathname, searchParams } = new URL(url);
    if (!pathname.startsWith('/phone')) return Response.json({});
    asked.push(searchParams.get('mobile'));
    return Response.json([{ time: 200, text: '【Tovrel】验证码0047，5分钟内有效' }]);
  });
  const field = document.body.appendChild(document.createElement('input'));
  // With such a field in the page, a tap types the code there instead of copying it.
  field.autocomplete = 'one-time-code';
  await api(new Request('/api/logout', { method: 'POST', body: '{}' })); // brings none
  await api(new Request('/api/logincode/send', { method: 'POST', body: '{"mobile":"0085291"}' }));
  await app.tap('验证码0047');
  expect([field.value, ...asked]).toEqual(['0047', '0085291']);
  field.remove();
});

test('an SMS is gone once its code has been used, also by hand', async () => {
  const messages = [{ time: 300, text: '【Tovrel】验证码0042，5分钟内有效' }];
  const api = withInbox(async ({ url }) => Response.json(url.includes('/phone/') ? messages : {}));
  await api(post());
  await app.sees('验证码0042');
  // Only the path is compared, so the query doesn't matter. The banner goes before the reply is
  // handed back, hence no waiting below.
  await api(new Request('/api/login?params=%7B%7D'));
  expect(app.count('验证码0042')).toBe(0);
});

test('a server without simulated phones is asked once', async () => {
  const school = vi.fn(async ({ url }: Request) =>
    url.includes('/phone/') ? new Response('<!doctype html>') : Response.json({}),
  );
  const api = withInbox(school);
  await api(post());
  await expect.poll(() => school).toHaveBeenCalledTimes(2);
  await api(post());
  await new Promise((resolve) => setTimeout(resolve, 50));
  // Two sends and one question make three; a second question would make four.
  expect(school).toHaveBeenCalledTimes(3);
});
