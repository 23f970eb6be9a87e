import { DAY } from '../time/Day';
import { dayjs } from './dayjs';

/** A range that has a name, such as "本周". */
export interface NamedDateRange<Time> {
  name: string;
  start_time: Time;
  end_time: Time;
}

const PRESETS = {
  today: { name: '今天', unit: 'day', away: 0 },
  yesterday: { name: '昨天', unit: 'day', away: -1 },
  thisWeek: { name: '本周', unit: 'week', away: 0 },
  lastWeek: { name: '上周', unit: 'week', away: -1 },
  nextWeek: { name: '下周', unit: 'week', away: 1 },
  thisMonth: { name: '本月', unit: 'month', away: 0 },
  lastMonth: { name: '上月', unit: 'month', away: -1 },
  nextMonth: { name: '下月', unit: 'month', away: 1 },
} as const;

export type DateRangeKey = keyof typeof PRESETS;

function presetOf(key: string) {
  if (!Object.hasOwn(PRESETS, key)) return;
  const { name, unit, away } = PRESETS[key as DateRangeKey];
  const moment = dayjs().add(away, unit);
  return { name, unit, away, first: moment.startOf(unit), last: moment.endOf(unit) };
}

/** In texts, up to and with the last day. Any other key, and a range yet to come, gives nothing. */
export function getDateMethodStr(key: string): NamedDateRange<string> | undefined {
  const preset = presetOf(key);
  if (!preset || preset.away > 0) return;
  const pattern = preset.unit === 'day' ? 'YYYY-MM-DD HH:mm:ss' : 'YYYY-MM-DD';
  return {
    name: preset.name,
    start_time: preset.first.format(pattern),
    end_time: preset.last.format(pattern),
  };
}

/** In Unix seconds, up to the first second after the range. Any other key gives nothing. */
export function getDateMmethodTs(key: DateRangeKey): NamedDateRange<number>;
export function getDateMmethodTs(key: string): NamedDateRange<number> | undefined;
export function getDateMmethodTs(key: string): NamedDateRange<number> | undefined {
  const preset = presetOf(key);
  if (!preset) return;
  const lastDay = preset.last.startOf('day');
  return {
    name: preset.name,
    start_time: preset.first.unix(),
    end_time: preset.unit === 'day' ? lastDay.add(1, 'day').unix() : lastDay.unix() + DAY,
  };
}
