/*
 * Walks from the entry list through the scanner, the typing page and the sheet, and compares the
 * screen with the requests sent and with the school's books. No camera is used: getUserMedia is
 * made to reject, and holdUp presents a code through the dialog that the scanner offers instead.
 */
import { delay } from 'es-toolkit';
import { beforeEach, expect, test, vi } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';
import '../../../shell/modules/dialogs/actOnPhone';

const INFO = 'GET /student_orders/booking_info';
const ENTRY = 'POST /student_orders/entry_court.json';

beforeEach(() => {
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockRejectedValue(new Error('none'));
});

async function holdUp(code: string) {
  await app.tap('没有相机，点此出示一个码');
  await app.type('内容', code);
  await app.tap('出示');
}

/**
 * Reads the value next to its label, which is the number of past entries plus one.
 */
const times = async () => (await app.sees('验票次数')).nextElementSibling?.textContent;

test('a scanned customer comes in, at the second try without another scan', async () => {
  const booking = school.courtBookings.at(-1)!;
  await openPage('court_entry');
  await app.sees('2号场 19:00-20:00');
  // This booking has no entry yet, so its appearance at the end proves that the list was loaded
  // again.
  expect(app.count('1号场 20:00-21:00')).toBe(0);
  await app.tap('二维码检票');
  await holdUp(`booking_code://${booking.passcode}`);
  expect(await times()).toBe('第 1 次');
  // The first confirmation fails, and the sheet has to stay open for the second tap to find its
  // button.
  app.fail(ENTRY, '网络繁忙');
  await app.tap('确认入场');
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  await app.tap('确认入场');
  await app.misses('确认入场');
  await app.sees('1号场 20:00-21:00');
  expect(booking.entries).toMatchObject([{ way: 'qrcode' }]);
  expect(app.requests(ENTRY).at(-1)).toEqual({ passcode: booking.passcode, way: 'qrcode' });
});

// Neither code belongs to a booking, so a single lookup ends in a toast and the list is back on
// screen. The second case has nothing after the prefix.
test.for([
  ['booking_code://A1B2', 'A1B2'],
  ['booking_code://', 'error_code'],
])('the code in %s is looked up', async ([text, passcode]) => {
  await openPage('court_entry');
  await app.tap('二维码检票');
  await holdUp(text);
  await expect.poll(() => app.requests(INFO)).toEqual([{ passcode }]);
  await expect.poll(() => app.toasts).toEqual(['入场码无效']);
  await app.sees('入场记录');
});

test('a foreign code is refused, and the next one read', async () => {
  await openPage('court_entry');
  await app.tap('二维码检票');
  // Differs from the accepted code only in the case of its prefix.
  await holdUp('BOOKING_CODE://50731186');
  await app.tap('重新扫描');
  await holdUp('booking_code://50731186');
  expect(await times()).toBe('第 2 次');
});

test('a typed code is looked up with its last digit; then both pages of the search are gone', async () => {
  await openPage('court_entry');
  await app.tap('二维码检票');
  await delay(300); // two pages opened any sooner are a doubled tap
  await app.tap('识别不了,手动输入>');
  await app.type('入场码', '0482');
  expect(document.body.textContent).not.toContain('没有相机'); // it would go on reading under the page
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['请输入有效入场码']);
  // The hyphens are dropped and the eighth digit starts the lookup, so the button isn't tapped
  // this time.
  await app.type('入场码', '04-82-61-53');
  await app.tap('确认入场');
  await app.sees('1号场 20:00-21:00');
  await app.sees('入场记录');
  // One request only: the four digits tried before were stopped by the length check.
  expect(app.requests(INFO)).toEqual([{ passcode: '04826153' }]);
  expect(app.requests(ENTRY)).toEqual([{ passcode: '04826153', way: 'manual' }]);
});
