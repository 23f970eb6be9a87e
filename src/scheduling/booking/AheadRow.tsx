import { showAppointmentTime } from '../../app/NativeUtils/device';
import { PickedRow } from '../../common/form/PickedRow';
import type { RuleRowsProps } from './AppointmentRules';

interface Props extends RuleRowsProps {
  label: string;
  name: 'start_before' | 'lock_before' | 'end_before';
}

/** How long before a lesson booking begins or ends. */
export const AheadRow = ({ label, name, rules, change }: Props) => (
  <PickedRow
    label={label}
    value={rules[`${name}_desc`]}
    onPick={async () => {
      const ahead = await showAppointmentTime(label, inPicker(rules[name] ?? ''));
      await change({ [name]: fromPicker(ahead) });
    }}
  />
);

/** The picker writes the hour of an earlier day its own way: "3d@20点". */
const inPicker = (ahead: string) => (ahead.includes('d@') ? ahead.replace(':00', '点') : ahead);
const fromPicker = (ahead: string) => (ahead.includes('d@') ? ahead.replace('点', ':00') : ahead);
