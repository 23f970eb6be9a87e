/*
 * Calls the picker modules with options and a mock callback, works the opened sheet by the texts
 * on it, and compares what the callback received. An answer comes only after the sheet has
 * settled, so the checks poll. They compare the whole list of calls, so an answer given twice
 * fails as surely as a wrong one. Dates go in as text and come back as numbers, both in seconds
 * since 1970.
 */
import { BackHandler } from 'rn-host';
import { expect, test, vi } from 'vitest';
import { app } from '../../test/openPage';
import { pickerModules, timePickers } from './pickers';

const { ActionSheetModule, SelectDateModule, CalendarSelectModule, ThreeWheelPickerViewModule } =
  pickerModules;
/**
 * Takes local wall-clock time with months counted from 1, so `secondsAt(2026, 2, 28)` is local
 * midnight on 28 February.
 */
const secondsAt = (year: number, month: number, day = 1, hour = 0, minute = 0) =>
  new Date(year, month - 1, day, hour, minute).getTime() / 1000;
const textAt = (...parts: Parameters<typeof secondsAt>) => String(secondsAt(...parts));

const day = { year: true, month: true, day: true };
const time = { hour: true, minute: true };

/**
 * Each way out is a label for the test's title and the act itself; both must end in the same
 * answer.
 */
const waysOut: Record<string, () => unknown> = {
  取消: () => app.tap('取消'),
  'the back button': () => BackHandler.press(),
};
test.for(Object.entries(waysOut))(
  'an action sheet answers 0 when it is left by %s',
  async ([, leave]) => {
    const answer = vi.fn();
    ActionSheetModule.showActionSheetWithOptions(
      {
        title: '解除绑定？',
        options: ['解除绑定', '换绑'],
        cancelTitle: '取消',
        destructive: '解除绑定',
      },
      answer,
    );
    // Compares the two colours with each other rather than with a fixed value, so a change of
    // palette doesn't break the test.
    const inkOf = async (option: string) => getComputedStyle(await app.sees(option)).color;
    expect(await inkOf('解除绑定')).not.toBe(await inkOf('换绑'));
    await leave();
    await expect.poll(() => answer.mock.calls).toEqual([[0]]);
  },
);

test('a doubled tap opens one sheet', async () => {
  const answer = vi.fn();
  const options = { options: ['签到'], cancelTitle: '取消' };
  ActionSheetModule.showActionSheetWithOptions(options, answer);
  ActionSheetModule.showActionSheetWithOptions(options, answer);
  await app.tap('签到');
  await app.misses('签到');
  // One call opens the sheet and gets 1 for the first option. The other gets no choice, which the
  // module turns into 0, and that answer arrives first.
  await expect.poll(() => answer.mock.calls).toEqual([[0], [1]]);
});

test('an action sheet counts its options from 1', async () => {
  const answer = vi.fn();
  const options = ['签到', '标记请假'];
  ActionSheetModule.showActionSheetWithOptions({ options, cancelTitle: '取消' }, answer);
  await app.tap('标记请假');
  // '标记请假' has index 1 and is answered as 2, because 0 already means that the sheet was left.
  await expect.poll(() => answer.mock.calls).toEqual([[2]]);
});

// How the moments come about: 31 January turned to February gives the 28th, as 2026 is no leap
// year. 31 August turned to September passes the limit of the 19th and falls back to it, at
// midnight. '0' is a real moment and must not count as a missing one. The limit 10:58 rounds up in
// steps of 5 minutes to 11:00, so the hour has to move too.
test.for([
  {
    title: 'A shorter month keeps its last day',
    options: { style: day, selectDate: textAt(2026, 1, 31) },
    taps: ['2月'],
    moment: secondsAt(2026, 2, 28),
  },
  {
    title: 'Nothing after the latest moment, though its day was not asked for',
    options: {
      style: { year: true, month: true },
      maxDate: textAt(2026, 9, 19, 10),
      selectDate: textAt(2026, 8, 31),
    },
    taps: ['9月'],
    moment: secondsAt(2026, 9, 19),
  },
  {
    title: 'The first moment of all times',
    options: { style: time, selectDate: '0' },
    taps: [],
    moment: 0,
  },
  {
    title: 'The earliest moment goes up to a whole step, into the next hour',
    options: {
      style: time,
      minuteInterval: 5,
      minDate: textAt(2026, 9, 19, 10, 58),
      selectDate: textAt(2026, 9, 19, 8, 3),
    },
    taps: [],
    moment: secondsAt(2026, 9, 19, 11, 0),
  },
])('$title', async ({ title, options, taps, moment }) => {
  const answer = vi.fn();
  SelectDateModule.show({ title, ...options }, answer);
  // With no taps, confirming answers the moment at which the wheels stood on opening, which shows
  // how the start was corrected.
  for (const text of taps) await app.tap(text);
  await app.tap('确定');
  await expect.poll(() => answer.mock.calls).toEqual([[moment]]);
});

test('only the moments within the limits are there to choose, and leaving chooses none', async () => {
  const answer = vi.fn();
  const limits = { minDate: textAt(2026, 9, 25), maxDate: textAt(2026, 11, 5) };
  SelectDateModule.show({ style: day, selectDate: textAt(2026, 9, 25), ...limits }, answer);
  await app.sees('9月');
  // The limits run from 25 September to 5 November, so just the months 9, 10 and 11 are offered.
  expect(['8月', '9月', '10月', '11月', '12月'].map(app.count)).toEqual([0, 1, 1, 1, 0]);
  expect(['4日', '5日', '30日'].map(app.count)).toEqual([0, 1, 1]);
  await app.tap('11月');
  // November ends at the 5th here: the days must be cut anew when the month wheel moves.
  await app.misses('6日');
  await app.tap('关闭');
  // Waits until the sheet has gone; only then does it mean something that no answer came.
  await app.misses('11月');
  expect(answer).not.toHaveBeenCalled();
});

test('a range of days, chosen backwards', async () => {
  const answer = vi.fn();
  const start_date = textAt(2024, 2, 15);
  CalendarSelectModule.show('', { start_date }, answer);
  await app.tap('上个月');
  await app.tap('2024-01-30');
  await app.tap('下个月');
  await app.tap('2024-02-29');
  await app.tap('2024-02-03');
  await app.tap('确定');
  // The last two taps make the range, and the later day was tapped first: the answer still starts
  // with the 3rd. 30 January, tapped before them, is no longer part of it.
  const [start_time, end_time] = [secondsAt(2024, 2, 3), secondsAt(2024, 2, 29)];
  await expect
    .poll(() => answer.mock.calls)
    .toEqual([[{ start_time, end_time, select_time: start_time }]]);
});

test.for([true, false])('days after today can be chosen: %s', async (select_today_after) => {
  // Months count from 0 here, so today is 19 September 2026, at noon. Today can be chosen in both
  // runs; the 20th follows the flag.
  vi.setSystemTime(new Date(2026, 8, 19, 12));
  CalendarSelectModule.show('', { select_today_after, single_style: true }, () => {});
  expect(await app.sees('2026-09-19')).toHaveProperty('disabled', false);
  expect(await app.sees('2026-09-20')).toHaveProperty('disabled', !select_today_after);
  vi.useRealTimers();
});

test('wheels answer with the texts they stand at, one after the other', async () => {
  // The empty first list shows no wheel and adds nothing to the text. Index -1 points at no row,
  // so the second wheel starts at its first one. Tapping '1.5' then gives '' + '1.5' + '课时'.
  const answer = vi.fn();
  const options = {
    title: '每节扣课数',
    option1List: [],
    option2List: ['1', '1.5', '2'],
    option3List: ['课时'],
    optionIndex1: 0,
    optionIndex2: -1,
    optionIndex3: 0,
  };
  ThreeWheelPickerViewModule.show(options, answer);
  await app.tap('1.5');
  await app.tap('确定');
  await expect.poll(() => answer.mock.calls).toEqual([['1.5课时']]);
});

test('a message is sent at the minute that the wheels show', async () => {
  const answer = vi.fn();
  // A full five-minute step at least an hour ahead: at 10:02 it is 11:05. The 36 seconds added
  // below must be gone from the answer, since the wheels can't show them.
  const minute = Math.ceil(Date.now() / 300_000 + 12) * 300;
  timePickers.showWechatSendTime(`${minute + 36}`, answer);
  await app.tap('定时发送');
  await app.tap('确定');
  await expect.poll(() => answer.mock.calls).toHaveLength(1);
  expect(JSON.parse(answer.mock.calls[0][0]).send_time).toBe(minute);
});

test('a booking limit of days comes with an hour', async () => {
  const answer = vi.fn();
  // The picker opens on a limit in hours. Choosing days brings the hour '20点' with it, and both
  // are joined by '@'.
  timePickers.showAppointmentTime('约课开始时间', '2h', answer);
  await app.tap('3天前');
  await app.tap('20点');
  await app.tap('确定');
  await expect.poll(() => answer.mock.calls).toEqual([['3d@20点']]);
});
