/*
 * Checks that `addressOf` and `paramsAt` undo each other, and where they refuse to: at overlong
 * addresses and at names kept for the shell.
 */
import { expect, test } from 'vitest';
import { addressOf, paramsAt } from './address';

test('a page and its parameters come back from the address as they were', () => {
  // The number 7 and the text "7" must stay apart, as must null and an empty text.
  const params = {
    pageName: 'student_detail',
    student_id: 7,
    text: '7',
    name: '陈思远 & 妈妈',
    note: '',
    flag: 'true',
    nothing: null,
    chosen: [{ id: 1 }],
  };
  const address = addressOf(params);
  expect(address).toMatch(/^\/student_detail\?student_id=7&/);
  expect(paramsAt(new URL(address, location.origin))).toEqual(params);
});

test('an address that no server would take is not shown', () => {
  // Each character is escaped to nine, as in %E4%BD%9C, so 1000 of them pass the limit of 8000.
  expect(addressOf({ pageName: 'correction_homework', images: '作'.repeat(1000) })).toBe('/');
});

test('a link can not claim what only the shell may say', () => {
  const link = new URL('/login?is_debug=true&isTab=true&vcIdentifier=home', location.origin);
  expect(paramsAt(link)).toEqual({ pageName: 'login' });
});
