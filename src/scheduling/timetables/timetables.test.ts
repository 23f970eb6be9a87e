/*
 * Covers times of day at two levels: the grouping by part of the day as a plain function, and the
 * pages that add, delete and pick times as a user taps through them. The page tests check toasts,
 * the school's records and the callback, not just what is on screen.
 */
import { expect, test, vi } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';
import { groupByDayPart } from './DayTimeRange';

// The values sit on both sides of each border: 11:59 is morning and 12:00 afternoon, 17:59
// afternoon and 18:00 evening. An empty text parses to NaN, which is below no hour, so it falls
// out. Within a part the given order stays: 11:59 before 00:05.
test('a day has three parts; what has no time is in none', () => {
  const ranges = ['18:00', '11:59', '12:00', '', '17:59', '00:05'].map((start_time, id) => ({
    id,
    start_time,
    end_time: '23:00',
  }));
  const parts = groupByDayPart(ranges).map(({ title, value }) => [
    title,
    ...value.map(({ start_time }) => start_time),
  ]);
  expect(parts).toEqual([
    ['上午', '11:59', '00:05'],
    ['下午', '12:00', '17:59'],
    ['晚上', '18:00'],
  ]);
});

const pickTime = async (row: string, hour: string, minute: string) => {
  await app.tap(row);
  await app.tap(hour);
  await app.tap(minute);
  await app.tap('确定');
  // Waits for the picker to close, so that a following tap does not hit it.
  await app.misses('确定');
};

test('a time of day is added to the timetable and deleted from it', async () => {
  await openPage('timetables');
  await app.tap('增加时间段');
  await app.tap('提交');
  await pickTime('开始时间', '20时', '00分');
  await pickTime('结束时间', '20时', '00分');
  await app.tap('提交');
  await pickTime('结束时间', '19时', '55分');
  await app.tap('提交');
  // One toast for each refused submit, in order: nothing chosen, 20:00 to 20:00, then 20:00 to
  // 19:55.
  expect(app.toasts).toEqual([
    '请选择开始时间',
    '开始时间不能和结束时间相同',
    '结束时间不能在开始时间之前',
  ]);
  await pickTime('结束时间', '21时', '30分');
  await app.tap('提交');
  await app.tap('20:00-21:30');
  // Declining must keep the time: the next tap has to find it again.
  await app.tap('取消');
  await app.tap('20:00-21:30');
  await app.sees('是否删除当前时间段？');
  await app.tap('删除');
  await app.misses('20:00-21:30');
  expect(school.dayTimes.some(({ start_time }) => start_time === '20:00')).toBe(false);
});

test('a common time is handed back; while they are edited a tap deletes', async () => {
  const selectCommonTime = vi.fn();
  await openPage('select_lesson_common_time', { selectCommonTime });
  await app.tap('编辑');
  await app.tap('09:00-10:30(90分钟)');
  await app.sees('是否删除当前时间段？');
  await app.tap('删除');
  await app.misses('09:00-10:30(90分钟)');
  // Leaves the editing mode, after which the same kind of tap picks a time instead of deleting it.
  await app.tap('取消');
  await app.tap('14:00-15:30(90分钟)');
  await app.windowClosed();
  // Exactly one call also proves that the tap made while editing did not pick 09:00-10:30.
  expect(selectCommonTime).toHaveBeenCalledExactlyOnceWith('14:00', '15:30');
});
