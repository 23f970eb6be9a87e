/*
 * A switch for the daily summary and, while it is on, a row for its time. The parent holds the
 * value; "" turns the summary off.
 */
import { choose } from '../../common/choose';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { SwitchRow } from '../../common/form/SwitchRow';
import type { NotifyRules } from './NotifyRules';

type Time = NonNullable<NotifyRules['teacher_daily_work_report_notify_time']>;

/**
 * Goes with KEYS position by position: choosing 1 shows 第二天早上9:00 and hands on 'tomorrow'.
 */
const TIMES = ['当天晚上9:00', '第二天早上9:00'];
const KEYS = ['today', 'tomorrow'] as const;

/** Whether teachers get a summary of their day, and when. */
export function DailySummary({ time, onChange }: { time?: Time; onChange: (time: Time) => void }) {
  // Also runs when the switch is turned on, so it takes a chosen time to turn the summary on;
  // without one onChange isn't called.
  async function chooseTime() {
    const chosen = KEYS[await choose(TIMES, { title: '选择每日汇总通知时间' })];
    if (chosen) onChange(chosen);
  }
  return (
    <Rows>
      <SwitchRow
        label="老师每日汇总通知"
        isOn={!!time}
        onChange={(isOn) => (isOn ? chooseTime() : onChange(''))}
      />
      {!!time && (
        <ListRow title="通知时间" value={TIMES[time === 'today' ? 0 : 1]} onPick={chooseTime} />
      )}
    </Rows>
  );
}
