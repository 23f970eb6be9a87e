/*
 * Offers a row that picks a lesson length from a list fetched at each press, and saves it as a
 * number of minutes.
 */
import { toast } from '../../app/NativeUtils/feedback';
import { get1v1ClassLessonDuration } from '../../classes/ClassSettingApi';
import { chooseOnWheel } from '../../common/chooseOnWheel';
import { PickedRow } from '../../common/form/PickedRow';
import type { RuleRowsProps } from './AppointmentRules';

/**
 * A missing length reads as 0分钟. The same text serves to find the current length among the fetched
 * ones, so its form has to match theirs.
 */
export const minutesText = (minutes = 0) => `${minutes}分钟`;

/** How long a lesson is that somebody books. */
export const DurationRow = ({ label, rules, change }: RuleRowsProps & { label: string }) => {
  const current = minutesText(rules.lesson_duration);
  return (
    <PickedRow
      label={label}
      value={current}
      onPick={async () => {
        const { durations = [] } = await get1v1ClassLessonDuration();
        if (!durations.length) return toast('暂无可选时长');
        // This is -1 when the current length isn't on offer.
        const chosen = durations.indexOf(current);
        const place = await chooseOnWheel({ title: '课节时长', options: durations, chosen });
        // The options are texts, and parseInt stops at the first character that is no digit:
        // "90分钟" is saved as 90.
        await change({ lesson_duration: Number.parseInt(durations[place], 10) });
      }}
    />
  );
};
