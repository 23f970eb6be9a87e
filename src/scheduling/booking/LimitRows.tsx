/*
 * Limits how often a student may book, per day, per week or not at all. The rules hold one count
 * for each period, while a change is sent as a rule and a single count; limitOf turns the first
 * form into the second for the rows.
 */
import { LocalizedString } from '../../app/LocalizationUtils';
import { chooseAction } from '../../common/choose';
import { chooseOnWheel } from '../../common/chooseOnWheel';
import { PickedRow } from '../../common/form/PickedRow';
import type { AppointmentRules, LimitRule, RuleRowsProps } from './AppointmentRules';

const NAMES: Record<LimitRule, string> = { '': '不限', week: '每周', day: '每天' };
/**
 * Runs from 1次 to 10次, so a count is always its place plus one.
 */
const COUNTS = Array.from({ length: 10 }, (_, place) => `${place + 1}次`);

function limitOf(rules: AppointmentRules): { rule: LimitRule; count: number } {
  const { student_appointment_count_by_day: day, student_appointment_count_by_week: week } = rules;
  // A count of 0 or none means that period has no limit. Should both be set, the day is the one
  // shown.
  if (day) return { rule: 'day', count: day };
  return week ? { rule: 'week', count: week } : { rule: '', count: 0 };
}

/** How often a student may book. */
export function LimitRows({ rules, change }: RuleRowsProps) {
  const { rule, count } = limitOf(rules);
  const { student_appointment_count_by_day, student_appointment_count_by_week } = rules;

  const limitTo = (fresh: LimitRule) => {
    // Choosing the rule that is already in force sends nothing.
    if (fresh === rule) return;
    /** The count stays, whatever it is counted by. */
    const kept = student_appointment_count_by_week || student_appointment_count_by_day || 1;
    // A limit of 2 a week that turns into a daily one is sent as 'day' with 2. Coming from no
    // limit, the count starts at 1, and going to no limit sends '' with 0.
    return change({
      student_appointment_count_rule: fresh,
      student_appointment_count: fresh ? kept : 0,
    });
  };
  const pickRule = () =>
    chooseAction({
      [NAMES['']]: () => limitTo(''),
      [NAMES.week]: () => limitTo('week'),
      [NAMES.day]: () => limitTo('day'),
    });
  const pickCount = async () => {
    const chosen = COUNTS.indexOf(`${count}次`);
    const place = await chooseOnWheel({ title: '限制次数', options: COUNTS, chosen });
    // The rule goes along unchanged with the new count. "4次" stands at place 3 and is saved as 4.
    await change({ student_appointment_count_rule: rule, student_appointment_count: place + 1 });
  };

  return (
    <>
      <PickedRow label="预约次数限制" value={LocalizedString(NAMES[rule])} onPick={pickRule} />
      {!!rule && <PickedRow label="限制次数" value={`${count}次`} onPick={pickCount} />}
    </>
  );
}
