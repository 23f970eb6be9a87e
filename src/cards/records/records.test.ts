/*
 * Opens the leave record page on made-up answers and checks what its rows show. The first test
 * goes through single signs, the second through a long list that changes while a detail page is
 * open.
 */
import { expect, test } from 'vitest';
import { app, openPage } from '../../../test/openPage';
import type { CardSignRecord } from '../CardSignRecord';

const LEAVES = 'GET /order_rights/free_ask_for_leave_count/used_detail';
/**
 * The spread is shallow: a case that gives its own `lesson` replaces the whole of it, number and
 * start included.
 */
const record = (fields: Partial<CardSignRecord>): CardSignRecord => ({
  student_id: 7,
  lesson: { id: 1, lesson_no: 3, start_time_str: '2026-08-02 10:00' },
  ...fields,
});

// Each case lists the fields, the texts that must show and those that must not.
test.each<[Partial<CardSignRecord>, string[], string[]]>([
  [{}, ['3', '2026年08月02日（周日）'], ['补课中']],
  [{ lesson: { id: 1, start_time_str: '' }, temp_desc: '试听' }, ['临', '试听'], ['Invalid', '年']],
  [{ temp_desc: '试听', temp_shift_desc: '临时调课' }, ['调'], ['临']],
  [{ tag: '旷课', makeup: { signed: false } }, ['补课中'], ['旷课']],
  [{ tag: '旷课' }, ['旷课'], []],
  [{ use_type: 'class_hour', used_count: 0, makeup_used_count: 2 }, ['(补-2)'], []],
  [{ use_type: 'duration', used_count: 2 }, [], ['-2']],
])('a sign like %o', async (fields, seen, missed) => {
  app.answer(LEAVES, () => ({ signs: [record(fields)] }));
  // With an `order_rights_id` the page asks for leaves and ignores the `class_id`.
  await openPage('student_appointment_leave_record', { order_rights_id: 9, class_id: 5 });
  for (const text of seen) await app.sees(text);
  await app.sees('请假记录');
  for (const text of missed) expect(app.count(text)).toBe(0);
});

test('a change in the sign detail shows on return, however far down', async () => {
  const signs = Array.from({ length: 50 }, (_, place) =>
    record({ lesson: { id: place + 1, topic: `第${place + 1}课` } }),
  );
  // Pages count from 0: with a `cpp` of 20, `pn` 2 gives places 40 to 49.
  app.answer(LEAVES, ({ pn, cpp }: { pn: number; cpp: number }) => ({
    signs: signs.slice(pn * cpp, (pn + 1) * cpp),
  }));
  await openPage('student_appointment_leave_record', { order_rights_id: 9 });
  await app.sees('第1课');
  await app.scrollTo('第50课');
  await app.tap('第50课');
  // Changes the same objects the answers are cut from, so a new request gets the new texts.
  signs[49].note = '补签';
  signs[49].lesson.topic = '改过的课';
  await app.back();
  await app.sees('改过的课');
});
