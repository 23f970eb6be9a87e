/*
 * Plays a server with two questions against `sendConfirmed`, once answering both and once refusing
 * the first.
 */
import { expect, test, vi } from 'vitest';
import { sendConfirmed } from './sendConfirmed';

/** A server that asks back until it has been told both. */
const sign = vi.fn(async (sent: { confirm_sign?: 1; card_id?: number }) => {
  if (!sent.confirm_sign) return { need_more_info: { msg: '课卡已过期' } };
  if (!sent.card_id) return { need_more_info: { msg: '选择课卡' } };
  return { need_more_info: {}, sign_id: 5 };
});

test('every question adds its answer, until the change is done', async () => {
  const explain = vi.fn(async ({ msg = '' }: { msg?: string }) =>
    msg === '选择课卡' ? { card_id: 3 } : { confirm_sign: 1 as const },
  );
  expect(await sendConfirmed(sign, explain)).toMatchObject({ sign_id: 5 });
  // The mock keeps the very objects it was given, so this holds only while each round builds a new
  // one instead of adding to the last.
  expect(sign.mock.calls).toEqual([[{}], [{ confirm_sign: 1 }], [{ confirm_sign: 1, card_id: 3 }]]);
});

test('a no sends nothing further', async () => {
  // The mock is shared, and three calls are left from the test above.
  sign.mockClear();
  expect(await sendConfirmed(sign, async () => false)).toBeUndefined();
  expect(sign).toHaveBeenCalledOnce();
});
