/*
 * Turns the app's callback-style picker calls into dialogs of the page. Each method awaits a
 * dialog, which yields undefined when it is left without a choice, and reshapes the result into
 * what the app expects. Moments cross this border in seconds, while `Date` counts milliseconds,
 * hence the factors of 1000.
 */
import type { Native, PublicModule } from '../../src/app/NativeUtils/Native';
import { withWeekday } from './dateText';
import { chooseAction, chooseAhead, chooseDays, chooseMoment, chooseWheels } from './onDemand';

/** Of these only the action sheet answers when it is cancelled. */
export const pickerModules = {
  ActionSheetModule: {
    // The default parameter replaces only undefined, so leaving the sheet becomes 0 and a chosen
    // place, counted from 1, passes unchanged.
    showActionSheetWithOptions: (options, callback) =>
      void chooseAction(options).then((place = 0) => callback(place)),
  },
  SelectDateModule: {
    async show(options, callback) {
      const seconds = await chooseMoment(options);
      // Compared with undefined because 0 is a valid moment that a plain truth test would swallow.
      if (seconds !== undefined) callback(seconds);
    },
  },
  CalendarSelectModule: {
    async show(_vcIdentifier, { select_today_after, single_style, start_date }, callback) {
      const days = await chooseDays({
        single: single_style,
        future: select_today_after,
        day: start_date ? new Date(Number(start_date) * 1000) : undefined,
      });
      if (!days) return;
      // `select_time` repeats the start of the range.
      const [start_time, end_time] = days.map((day) => day.getTime() / 1000);
      callback({ start_time, end_time, select_time: start_time });
    },
  },
  ThreeWheelPickerViewModule: {
    async show({ title, ...options }, callback) {
      // A missing list becomes an empty one instead of being dropped, so that lists, indexes and
      // rows keep matching by position.
      const lists = [options.option1List, options.option2List, options.option3List].map(
        (list) => list ?? [],
      );
      const indexes = [options.optionIndex1, options.optionIndex2, options.optionIndex3];
      const rows = await chooseWheels({
        title,
        first: lists.map((list, wheel) => (list[indexes[wheel]] ? indexes[wheel] : 0)),
        // Built anew from the current rows. Empty lists are filtered out last, after each wheel
        // has got its number and its place in `rows`: without a first list, the others are still
        // 第2列 and 第3列.
        wheels: (rows) =>
          lists
            .map((list, wheel) => ({
              name: `第${wheel + 1}列`,
              options: list,
              index: rows[wheel],
              // `with` returns a changed copy, so the rows passed in stay as they were.
              pick: (row: number) => rows.with(wheel, row),
            }))
            .filter(({ options }) => options.length),
      });
      // An empty list has no text at its row, and `join` turns that undefined into nothing.
      if (rows) callback(lists.map((list, wheel) => list[rows[wheel]]).join(''));
    },
  },
} satisfies Partial<Native>;

const AT_ONCE = '立即发送';

export const timePickers = {
  async showAppointmentTime(title, current, callback) {
    const ahead = await chooseAhead(title, current);
    if (ahead) callback(ahead);
  },
  async showWechatSendTime(current, callback) {
    const title = '发送时间';
    // Answers 1 for sending at once, 2 for a chosen time and undefined when left; the last ends at
    // the second check without a callback.
    const way = await chooseAction({ title, options: [AT_ONCE, '定时发送'], cancelTitle: '取消' });
    if (way === 1) callback(JSON.stringify({ show_text: AT_ONCE, send_time: '' }));
    if (way !== 2) return;

    // Read after the first sheet is answered, so the time spent on it doesn't make the earliest
    // moment stale.
    const now = Date.now() / 1000;
    const chosen = await chooseMoment({
      title,
      style: { year: true, month: true, day: true, hour: true, minute: true },
      minDate: String(now),
      maxDate: String(now + 365 * 86_400),
      minuteInterval: 5,
      selectDate: current,
    });
    if (chosen === undefined) return;
    // For example, 1800000336 leaves 36 and becomes 1800000300. The text shown is made from the
    // trimmed value, so both agree.
    const send_time = chosen - (chosen % 60); // no wheel shows the seconds
    callback(JSON.stringify({ show_text: withWeekday(new Date(send_time * 1000)), send_time }));
  },
} satisfies Partial<PublicModule>;
