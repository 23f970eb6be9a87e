/*
 * Drives the page of a student's records by taps, then looks at the requests sent and the words
 * shown. It covers the filters that list and spreadsheet share, a month that runs over two pages,
 * and the look of a single lesson. Replies and failures are set up before the step that sends the
 * request.
 */
import { expect, test, vi } from 'vitest';
import { app, openPage } from '../../../test/openPage';
import { CalendarSelectModule } from '../../app/NativeUtils/modules';
import { dayjs } from '../../common/CommonUtils/dayjs';
import type { SignMonth } from '../SignRecordApi';
import type { StudentSignRecord } from '../StudentSignRecord';

const LIST = 'GET /students/signs/v2';
const EXPORT = 'GET /sign/list/excel';
const at = (day: string) => dayjs(day).unix();

/**
 * The defaults come before the spread, so a case can replace use_type. Without a used_count the
 * lesson reads "0.00".
 */
const record = (
  lesson_id: number,
  sign: Partial<StudentSignRecord['sign']> = {},
  makeup?: StudentSignRecord['makeup'],
): StudentSignRecord => ({
  class_name: `第${lesson_id}节`,
  sign: { lesson_id, use_type: 'class_hour', ...sign },
  makeup,
});
const month = (month: string, list: StudentSignRecord[], more = {}): SignMonth => ({
  month,
  period_str: dayjs(month).format('YYYY年M月'),
  list,
  ...more,
});

test('the filters of the list are those of its spreadsheet, unless they failed', async () => {
  await openPage('student_sign_record', { student_id: 1001, student_name: '顾一宁' });
  await app.sees('顾一宁的考勤记录');
  await app.sees('陶艺手工班');

  // Stands in for the native calendar and answers at once, with the same day for both ends.
  vi.spyOn(CalendarSelectModule, 'show').mockImplementation((_window, _options, answer) =>
    answer({ start_time: at('2026-12-01'), end_time: at('2026-12-01'), select_time: 0 }),
  );
  await app.tap('筛选');
  await app.tap('选择起始时间');
  await app.sees('2026-12-01至2026-12-01');
  await app.tap('确定');
  // One day reaches up to the next midnight: the request ends on the 2nd although the field shows
  // the 1st twice.
  const day = { start_ts: at('2026-12-01'), end_ts: at('2026-12-02') };
  await expect.poll(() => app.requests(LIST).at(-1)).toMatchObject(day);

  await app.tap('旷课');
  await expect.poll(() => app.requests(LIST).at(-1)).toMatchObject({ ...day, status: 'absent' });
  await app.sees('暂无记录');

  // This reload fails, so 请假 never comes into force. The spreadsheet below still asks for the
  // absent lessons, with 2 as its code for them.
  app.fail(LIST);
  await app.tap('请假');
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.tap('导出');
  await expect
    .poll(() => app.requests(EXPORT))
    .toEqual([
      {
        filter_student_ids: 1001,
        start_date: day.start_ts,
        end_date: day.end_ts,
        filter_sign_status: 2,
      },
    ]);

  // The panel clears the days but knows nothing of the status, so 'absent' stays. toEqual makes
  // sure that no start_ts or end_ts is left, which toMatchObject would let pass.
  await app.tap('筛选');
  await app.tap('重置');
  await app.tap('确定');
  await expect
    .poll(() => app.requests(LIST).at(-1))
    .toEqual({ pn: 0, cpp: 20, student_id: 1001, status: 'absent' });
});

test('a month goes on over the pages, with the totals of its first', async () => {
  const totals = { total_signed_count: 23 };
  // Ids 0 to 19 make up a full page of 20 (cpp); id 20 comes first on the next one.
  const first = Array.from({ length: 20 }, (_, id) => record(id));
  // August begins on page 0 with its totals and goes on over page 1 without them, yet its heading
  // has to keep the 23. July has totals but no lessons and must not appear. Reaching lesson 21, in
  // June, proves that the second page was loaded.
  app.answer(LIST, ({ pn }: { pn: number }) => ({
    periods: pn
      ? [
          month('2026-08', [record(20)]),
          month('2026-07', [], totals),
          month('2026-06', [record(21)]),
        ]
      : [month('2026-08', first, totals)],
  }));
  await openPage('student_sign_record', { student_id: 1001 });
  await app.sees('2026年8月');
  await app.sees(' 23 ');
  expect(app.count('出勤率分析')).toBe(0);
  await app.scrollTo('第21节');
  await app.sees('2026年6月');
  expect(app.count('2026年7月')).toBe(0);
});

test.each<[string, StudentSignRecord, string[]]>([
  ['signed', record(1, { signed: true, used_count: 1.5 }), ['已签到', '-1.50']],
  ['yuan', record(1, { use_type: 'fee', used_count: 180 }), ['-180.00']],
  ['missed', record(1, { tag: '旷课' }), ['旷课', '0.00']],
  ['made up', record(1, { tag: '请假' }, { signed: true }), ['已补课']],
  ['to be made up', record(1, { tag: '请假' }, { signed: false }), ['补课中']],
])('a lesson: %s', async (_, of, texts) => {
  app.answer(LIST, () => ({ periods: [month('2026-08', [of])] }));
  await openPage('student_sign_record', { student_id: 1001 });
  const row = (await app.sees('第1节')).closest('[role=button]')!; // the filters name absences, too
  // Looks in the HTML and not the text of the row, as 已签到 is only the label of the check mark.
  for (const text of texts) expect(row.innerHTML).toContain(text);
});
