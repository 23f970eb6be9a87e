import { toast } from '../../app/NativeUtils/feedback';
import { dayjs } from '../CommonUtils/dayjs';
import { DayRow } from './DayRow';
import { SwitchRow } from './SwitchRow';

export interface Validity {
  /** Off, it never ends. The day stays for when it is on again. */
  isOn: boolean;
  /** The last day, "YYYY-MM-DD". */
  day: string;
}
export const NO_END: Validity = { isOn: false, day: '' };

interface Props {
  /** "课时存在有效期" */
  label: string;
  value: Validity;
  onChange: (validity: Validity) => void;
}

/** Whether something on a card ends, and when. */
export const ValidityRows = ({ label, value, onChange }: Props) => (
  <>
    <SwitchRow label={label} isOn={value.isOn} onChange={(isOn) => onChange({ ...value, isOn })} />
    {value.isOn && (
      <DayRow
        label="有效期至"
        title="选择到期时间"
        placeholder="选择有效期"
        limits={{ years: [1, 20] }}
        value={value.day}
        onChange={(day) => onChange({ ...value, day })}
      />
    )}
  </>
);

/** How the last day is sent: its first second, or nothing if there is no end. */
export const lastDayOf = ({ isOn, day }: Validity) => (isOn ? dayjs(day).unix() : undefined);

/** Asks for the day where it lacks. */
export function isComplete({ isOn, day }: Validity) {
  const complete = !isOn || !!day;
  if (!complete) toast('请选择有效期');
  return complete;
}
