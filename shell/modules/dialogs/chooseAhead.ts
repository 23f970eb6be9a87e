/*
 * Lets the user set a lead time on one or two wheels and turns it to and from its short code. The
 * wheels work with places in `AHEAD` and `HOURS`; only the result is text again.
 */
import { chooseWheels } from './chooseWheels';

/**
 * Both ends are included: `count(1, 3)` gives 1, 2, 3.
 */
const count = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);

const AHEAD = [
  { code: '0m', text: '开课时' },
  ...[15, 30, 45].map((minutes) => ({ code: `${minutes}m`, text: `${minutes}分钟前` })),
  ...count(1, 24).map((hours) => ({ code: `${hours}h`, text: `${hours}小时前` })),
  ...count(1, 30).map((days) => ({ code: `${days}d`, text: `${days}天前` })),
];
const HOURS = count(0, 23).map((hour) => `${hour}点`);

/** How long before a lesson something happens: "30m", "2h", or "1d@20点" at an hour of an earlier day. */
export async function chooseAhead(title: string, current: string) {
  // "1d@20点" starts at places 28 and 20. A code without an hour, or one that isn't listed, starts
  // at place 0.
  const [code, hour] = current.split('@');
  const place = AHEAD.findIndex((one) => one.code === code);
  const first = { ahead: Math.max(place, 0), hour: Math.max(HOURS.indexOf(hour), 0) };
  const choice = await chooseWheels({
    title,
    first,
    wheels: (choice) => {
      const ahead = {
        name: '提前',
        options: AHEAD.map(({ text }) => text),
        index: choice.ahead,
        pick: (ahead: number) => ({ ...choice, ahead }),
      };
      const hour = {
        name: '钟点',
        options: HOURS,
        index: choice.hour,
        pick: (hour: number) => ({ ...choice, hour }),
      };
      // The hour stays in the choice while its wheel is hidden.
      return isDays(choice.ahead) ? [ahead, hour] : [ahead];
    },
  });
  if (!choice) return;
  const { code: chosen } = AHEAD[choice.ahead];
  return isDays(choice.ahead) ? `${chosen}@${HOURS[choice.hour]}` : chosen;
}

const isDays = (ahead: number) => AHEAD[ahead].code.endsWith('d');
