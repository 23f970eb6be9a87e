import type { DateOptions } from '../../../src/app/NativeUtils/Native';
import { chooseWheels, type Wheel } from './chooseWheels';

/** Year, month, day, hour, minute and second, as people count them. */
type Moment = number[];

const UNITS = ['year', 'month', 'day', 'hour', 'minute', 'second'] as const;
const NAMES = ['年', '月', '日', '时', '分', '秒'];
const MINUTE = 4;
const CENTURY = 100 * 366 * 86400;

/** The beginning of a moment whose last parts may be missing. */
const secondsOf = ([year, month = 1, day = 1, ...time]: Moment) =>
  new Date(year, month - 1, day, ...(time as [])).getTime() / 1000;

function momentOf(seconds: number): Moment {
  const date = new Date(seconds * 1000);
  return [
    date.getFullYear(),
    date.getMonth() + 1,
    date.getDate(),
    date.getHours(),
    date.getMinutes(),
    date.getSeconds(),
  ];
}

const range = (first: number, last: number, step = 1) =>
  Array.from({ length: Math.floor((last - first) / step) + 1 }, (_, index) => first + index * step);

/** Resolves with Unix seconds. Parts without a wheel stay as they were, within the limits. */
export async function chooseMoment({
  title = '选择时间',
  style = { year: true, month: true, day: true },
  minDate,
  maxDate,
  selectDate,
  minuteInterval = 1,
}: Partial<DateOptions>) {
  const now = Math.floor(Date.now() / 1000);
  const step = minuteInterval > 1 ? minuteInterval * 60 : 1;
  const min = Math.ceil((minDate ? Number(minDate) : now - CENTURY) / step) * step;
  const max = Math.floor((maxDate ? Number(maxDate) : now + CENTURY) / step) * step;

  /** The values that a part can take while the larger ones stand as they do. */
  function valuesOf(part: number, moment: Moment) {
    const [year, month] = moment;
    const first = [momentOf(min)[0], 1, 1, 0, 0, 0][part];
    const last = [momentOf(max)[0], 12, new Date(year, month, 0).getDate(), 23, 59, 59][part];
    const all = range(first, last, part === MINUTE ? minuteInterval : 1);
    const larger = moment.slice(0, part);
    return all.filter(
      (value) => secondsOf([...larger, value]) <= max && secondsOf([...larger, value + 1]) > min,
    );
  }

  /** Moves each part to the nearest value that the larger ones allow. */
  function fit(wished: Moment) {
    const moment = [...wished];
    for (const part of moment.keys()) {
      const values = valuesOf(part, moment);
      moment[part] = values.findLast((value) => value <= wished[part]) ?? values[0];
    }
    return moment;
  }

  const wheels = (moment: Moment): Wheel<Moment>[] =>
    [...UNITS.keys()]
      .filter((part) => style[UNITS[part]])
      .map((part) => {
        const values = valuesOf(part, moment);
        return {
          name: NAMES[part],
          options: values.map(
            (value) => `${part > 2 ? String(value).padStart(2, '0') : value}${NAMES[part]}`,
          ),
          index: values.indexOf(moment[part]),
          pick: (index) => fit(moment.with(part, values[index])),
        };
      });

  const first = fit(momentOf(selectDate ? Number(selectDate) : now));
  const moment = await chooseWheels({ title, first, wheels });
  return moment && secondsOf(moment);
}
