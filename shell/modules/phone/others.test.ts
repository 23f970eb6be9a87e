/*
 * Tests the strip that lets other people answer what is open in the app. An invented payer stands
 * among the school's others, and its answer ends up in a list shared by the tests. Because the
 * payer falls silent once that list is filled, one payment also has to clear the strip.
 */
import { beforeEach, expect, test } from 'vitest';
import { others } from '../../../school/orders/others';
import { type Others, phone } from '../../../school/others';
import { app, logIn, openPage, school } from '../../../test/openPage';
import { withOthers } from './others';

let paid: string[];

/** A parent who pays once, and is asked on every page about order 7. */
const payer: Others = () =>
  paid.length
    ? []
    : [
        {
          to: '王芳的家长',
          text: '待支付1000元',
          about: { student_order_id: 7 },
          writes: { 备注: '现金' },
          answers: { 付款: ({ 备注 }) => paid.push(备注) },
        },
      ];

beforeEach(() => {
  paid = [];
  others.push(payer);
  logIn();
  // Vitest runs a returned function after the test, which takes the payer out again. The void
  // keeps the removed items from being returned.
  return () => void others.splice(others.indexOf(payer), 1);
});

const strip = () => document.querySelector('.others')?.textContent ?? '';

test('whoever is asked by what is open can answer below the app, once', async () => {
  const ask = withOthers(async (request) =>
    request.url.includes('/phone/') ? phone(school)(request) : Response.json({}),
  );
  const ping = () => ask(new Request('/api/orders'));
  await openPage('student_order_detail', { student_order_id: 8 });
  await ping();
  // Longer than the 150 ms that the strip waits before it asks.
  await new Promise((ready) => setTimeout(ready, 300));
  // Order 8 is open and the payer is about order 7, so nothing shows.
  expect(strip()).toBe('');

  // No request is made here: the change of page alone has to bring the strip.
  await openPage('student_order_detail', { student_order_id: 7 });
  await app.sees('王芳的家长：待支付1000元');
  const { top } = document.querySelector('.others')!.getBoundingClientRect();
  // The body ends where the strip begins, so it covers nothing of the app.
  expect(document.body.getBoundingClientRect().bottom).toBeLessThanOrEqual(top);
  expect(app.count('付款')).toBe(0); // on a phone a line is all, until it is tapped
  await app.tap('王芳的家长：待支付1000元');
  await app.type('备注', '微信');
  await app.tap('付款');
  await app.misses('待支付1000元');
  expect(paid).toEqual(['微信']);
});

test('a test answers as the other person', async () => {
  await app.asOther('付款', { to: '王芳', 备注: '刷卡' });
  expect(paid).toEqual(['刷卡']);
});
