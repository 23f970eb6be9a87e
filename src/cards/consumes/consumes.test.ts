/*
 * Drives the consumption lists through the test app: sorting and paging of the mixed list, the
 * look of its kinds of item, and how a changed record reaches the screen. Some tests answer
 * requests with made-up rows, while the booking test changes the shared school data itself.
 */
import { expect, test } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';
import { emit } from '../../app/events';
import type { CardSignRecord } from '../CardSignRecord';
import type { CardConsumeItem } from '../StudentCardApi/consumes';

const ALL = 'GET /student_cards/consume_list';
/**
 * Returns the object held by the school, so that it can be compared by identity with an entry's
 * cause.
 */
const booking = () => school.deductions.find((one) => one.booking)!;

test('the mixed list is sorted anew, and goes on in that order', async () => {
  const item = (id: number, name: string): CardConsumeItem => ({
    sign: { lesson_id: id, student_id: 7, use_type: 'class_hour', used_count: 1 },
    lesson: { lesson_name: `${name}${id}`, lesson_time: '2026-12-01 10:00' },
  });
  // Page 0 holds ids 0 to 39 and page 1 just 40 and 41. The name tells which order was asked for.
  app.answer(ALL, ({ pn, time_by }: { pn: number; time_by: string }) => ({
    list: Array.from({ length: pn ? 2 : 40 }, (_, place) =>
      item(pn * 40 + place, time_by === 'consume_time' ? '上课' : '修改'),
    ),
  }));
  await openPage('student_card_consume_list', { student_card_id: 9, student_card_name: '年卡' });
  await app.sees('年卡消耗明细');
  await app.sees('上课0');

  // The failed sort must leave one toast, the old rows and the old label, which is why the same
  // two taps can be repeated below.
  app.fail(ALL);
  await app.tap('按消耗时间排序');
  await app.tap('按修改时间排序');
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.sees('上课0');

  await app.tap('按消耗时间排序');
  await app.tap('按修改时间排序');
  await app.sees('修改0');
  // Row 41 is the last of the second page, so seeing it proves that paging kept the new order.
  await app.scrollTo('修改41');
  expect(app.requests(ALL).at(-1)).toMatchObject({ pn: 1, cpp: 40, time_by: 'update_time' });
});

// Each case gives the item, the texts that must appear once, and those that must not appear. In
// the booking, the second "A" is a duplicate and " C" has nothing before its space, so "V-A,B" is
// left.
test.each<[string, CardConsumeItem, string[], string[]]>([
  [
    'a card for a time',
    { sign: { lesson_id: 1, student_id: 7, use_type: 'duration', used_count: 2 } },
    [],
    ['-2'],
  ],
  [
    'a lesson that was made up',
    {
      sign: {
        lesson_id: 1,
        student_id: 7,
        use_type: 'class_hour',
        used_count: 0,
        makeup_used_count: 2,
      },
      tag: '请假',
      makeup: { id: 3 },
    },
    ['(补-2)'],
    ['请假'],
  ],
  [
    'a booking',
    {
      booking_consume: { id: 4, create_time: 1_767_000_000, used_count: 60 },
      booking_infos: { venue_name: 'V', item_descs: ['A 10:00', 'A 11:00', 'B 10:00', ' C'] },
    },
    ['V-A,B', '-60'],
    [],
  ],
])('%s in the mixed list', async (_, item, seen, missed) => {
  app.answer(ALL, () => ({
    list: [{ lesson: { lesson_name: '书法', lesson_time: '' }, ...item }],
  }));
  await openPage('student_card_consume_list', { student_card_id: 9 });
  // Waiting for a text first matters: on a page that hasn't loaded, the checks for absent texts
  // would pass for nothing.
  await app.sees(seen[0] ?? '书法');
  for (const text of seen) expect(app.count(text)).toBe(1);
  for (const text of missed) expect(app.count(text)).toBe(0);
});

test('visits of a class tell how the student came there; a changed one shows on return', async () => {
  // The second record has no end time, so its title stays empty and its date must not show.
  const signs: CardSignRecord[] = [
    {
      student_id: 7,
      lesson: { id: 1, start_time_str: '2026-12-01 10:00', end_time_str: '2026-12-01 11:30' },
      temp_desc: '临时上课',
      use_type: 'class_hour',
      used_count: 1,
    },
    { student_id: 7, lesson: { id: 2, start_time_str: '2026-12-02 10:00', end_time_str: '' } },
  ];
  app.answer('GET /student_cards/temp_student_consumes', () => ({ signs }));
  await openPage('appointment_temp_record_list', {
    student_card_id: 9,
    class_id: 4,
    consume_type: 'temp',
  });
  await app.sees('临时课消记录');
  await app.sees('临');
  expect(app.count('2026-12-02')).toBe(0);
  await app.tap('2026-12-01 10:00-11:30');
  // The answer returns this same array, so the next load sees the new count.
  signs[0].used_count = 1.5;
  await app.back();
  await app.sees('-1.5');
});

test('the list of bookings hears of a change', async () => {
  const { card } = booking();
  await openPage('booking_consume_list', { student_card_id: card.id });
  await app.sees('羽毛球馆-1号场,2号场');
  // The charge on the card is the entry caused by this booking.
  const [charged] = card.entries.filter(({ cause }) => cause === booking());
  charged.count = -45;
  emit('refresh_booking_consume_list');
  await app.sees('-45');
});
