import { toast } from '../../app/NativeUtils/feedback';
import { dayjs } from '../CommonUtils/dayjs';
import { chooseTime } from '../time/chooseTime';
import type { FormLabelProps } from './FormLabel';
import { PickedRow } from './PickedRow';

interface Props extends FormLabelProps {
  /** "HH:mm", or nothing yet. */
  value: string;
  placeholder?: string;
  /** "YYYY-MM-DD": the day that the time is on. It is asked for first. */
  day: string;
  /** The other end of a span: the picker begins there while this one is open. */
  other?: string;
  /** Said while there is no day yet. */
  askDay?: string;
  /** Of the picker; the label unless told otherwise. */
  title?: string;
  onChange: (time: string) => void;
}

/** A row of a form that asks for a time of day, in steps of five minutes. */
export const TimeRow = ({
  value,
  day,
  other = '',
  askDay = '请选择日期',
  title,
  onChange,
  ...row
}: Props) => (
  <PickedRow
    {...row}
    value={value}
    onPress={async () => {
      if (!day) return toast(askDay);
      onChange(await chooseTime(title ?? row.label, value || other, day));
    }}
  />
);

/** When something on a day is to be, in Unix seconds. Says so when it can't be. */
export function spanOf({ day, start, end }: Record<'day' | 'start' | 'end', string>) {
  if (!day) return toast('请选择日期');
  if (!start) return toast('请选择开始时间');
  if (!end) return toast('请选择结束时间');
  if (start === end) return toast('开始时间不能和结束时间相同');
  if (start > end) return toast('结束时间不能在开始时间之前');
  const [start_ts, end_ts] = [start, end].map((time) => dayjs(`${day}T${time}`).unix());
  return { start_ts, end_ts };
}
