import { dayjs } from '../CommonUtils/dayjs';
import { chooseDay } from '../time/chooseDay';
import type { Limits } from '../time/limits';
import type { FormLabelProps } from './FormLabel';
import { PickedRow } from './PickedRow';

interface Props extends FormLabelProps {
  /** "YYYY-MM-DD", or nothing yet. */
  value: string;
  placeholder?: string;
  /** Names the weekday, too: "2027-03-01(周一)". */
  weekday?: boolean;
  /** Of the picker. */
  title: string;
  /** What it reaches: from the beginning of last year to the end of the next, unless told otherwise. */
  limits?: Limits;
  onChange: (day: string) => void;
}

/** A row of a form that asks for a day. */
export const DayRow = ({ value, weekday, title, limits, onChange, ...row }: Props) => (
  <PickedRow
    {...row}
    value={value && weekday ? dayjs(value).format('YYYY-MM-DD(周dd)') : value}
    onPress={async () => onChange(await chooseDay(title, value, limits))}
  />
);
