/*
 * Turns a repeat rule into the choices a form holds, and back again. formOf fills the form from a
 * rule, missingIn returns the message for the first gap it meets, and ruleOf builds a rule from
 * the choices. ruleOf does no checking of its own, so missingIn has to pass first: an empty count
 * would come out as a repeat_count of 0.
 */
import { daysOf, type RepeatRule } from './RepeatRule';

/** Each with the days from one lesson to the next. */
export const KINDS = [
  { id: 0, name: '不重复', rule: { interval: 0 } },
  { id: 1, name: '每天重复', rule: { interval: 1, freq: 'DAILY' } },
  { id: 7, name: '每周重复', rule: { interval: 1, freq: 'WEEKLY' } },
  { id: 2, name: '隔天重复', rule: { interval: 2, freq: 'DAILY' } },
  { id: 14, name: '隔周重复', rule: { interval: 2, freq: 'WEEKLY' } },
] as const;

export const ENDS = { never: '永不结束', repeat_count: '限定安排数量', until_date: '限定结束日期' };
export type End = keyof typeof ENDS;

/** A rule as it is filled in. */
export interface RepeatForm {
  kind: (typeof KINDS)[number]['id'];
  byweekday: number[];
  end: End;
  count: string;
  until?: number;
  avoid_holidays: boolean;
}

/**
 * A count goes before an end date when a rule has both, and a rule with neither opens on
 * repeat_count with an empty text.
 */
export const formOf = (rule: RepeatRule): RepeatForm => ({
  kind: daysOf(rule),
  byweekday: rule.byweekday ?? [],
  end: !rule.repeat_count && rule.until ? 'until_date' : 'repeat_count',
  count: rule.repeat_count ? String(rule.repeat_count) : '',
  until: rule.until,
  avoid_holidays: rule.avoid_holidays ?? false,
});

/** What the choices come to; what belongs to others is left out. */
export function ruleOf(form: RepeatForm): RepeatRule {
  const { kind, byweekday, end, count, until, avoid_holidays } = form;
  const { rule } = KINDS.find(({ id }) => id === kind) ?? KINDS[0];
  // Kind 0 has interval 0 and ends here, so weekdays, limits and holidays left over in the form
  // don't get into a rule without repeats.
  if (!rule.interval) return rule;
  return {
    ...rule,
    ...(rule.freq === 'WEEKLY' && { byweekday }),
    ...(end === 'repeat_count' && { repeat_count: Number(count) }),
    ...(end === 'until_date' && { until }),
    avoid_holidays,
  };
}

/** Says what is missing, if anything is. */
export function missingIn({ kind, byweekday, end, count, until }: RepeatForm) {
  if (!kind) return;
  // Relies on the ids in KINDS: 7 and 14 are the weekly kinds, 1 and 2 the daily ones, which need
  // no weekdays.
  if (kind >= 7 && !byweekday.length) return '请选择每周重复时间';
  if (end === 'repeat_count' && !count) return '请输入限定安排数量';
  if (end === 'repeat_count' && !Number(count)) return '安排课节数不能为0';
  if (end === 'until_date' && !until) return '请选择限定结束日期';
}
