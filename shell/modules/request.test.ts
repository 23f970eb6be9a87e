import { expect, test, vi } from 'vitest';
import { logIn } from '../../test/openPage';
import { type Api, requestModule } from './request';

async function send(api: Api) {
  const [success, failure, loginIsOver] = [vi.fn(), vi.fn(), vi.fn()];
  const options = { url: 'change_mobile', method: 'post', params: '{}' };
  await requestModule(api, loginIsOver).request(options, success, failure);
  return [success, failure, loginIsOver].map(({ mock }) => mock.calls);
}

test.for([
  ['an empty reply is a success', () => new Response(null, { status: 204 }), [[[{}]], [], []]],
  [
    "a Wi-Fi's login page is no reply",
    () => new Response('<!doctype html>'),
    [[], [[-1001, '']], []],
  ],
  [
    'a refusal comes with its words',
    () => Response.json({ msg: '验证码错误' }, { status: 422 }),
    [[], [[422, '验证码错误']], []],
  ],
  [
    'a login that the server has forgotten is over',
    () => Response.json({ msg: '登录已失效' }, { status: 401 }),
    [[], [[401, '登录已失效']], [[]]],
  ],
] as const)('%s', async ([, reply, calls]) => {
  logIn();
  expect(await send(async () => reply())).toEqual(calls);
});

test('a person who is not logged in has no login to lose', async () => {
  const [, , over] = await send(async () => Response.json({}, { status: 401 }));
  expect(over).toEqual([]);
});
