import { SelectDateModule } from '../../app/NativeUtils/modules';
import { dayjs } from '../CommonUtils/dayjs';
import type { FormLabelProps } from './FormLabel';
import { PickedRow } from './PickedRow';

interface Props extends FormLabelProps {
  /** "YYYY-MM-DD", or nothing yet. */
  value: string;
  placeholder?: string;
  /** Of the picker. */
  title: string;
  onChange: (day: string) => void;
}

/** A row of a form that asks for a day. */
export const DayRow = ({ value, title, onChange, ...row }: Props) => (
  <PickedRow
    {...row}
    value={value}
    onPress={() =>
      SelectDateModule.show(
        { title, selectDate: value ? `${dayjs(value).unix()}` : undefined },
        (seconds) => onChange(dayjs.unix(seconds).format('YYYY-MM-DD')),
      )
    }
  />
);
