/*
 * Holds the part of the form that quitting and changing class have in common, the reason and the
 * text message switch, and turns it into a request. The page owns the value; the rows only report
 * changed copies.
 */
import { getLocalOrg } from '../../app/NativeUtils/store';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { LongText } from '../../common/form/LongText';
import { SwitchRow } from '../../common/form/SwitchRow';
import type { JoinTime, Leave } from '../MembershipApi';

/** Why students leave a class, and whether their parents are told. */
export interface Leaving {
  note: string;
  isTold: boolean;
}
/**
 * Both pages start from this one object. The rows copy a value and never write to it, so it stays
 * blank.
 */
export const NOTHING_SAID: Leaving = { note: '', isTold: false };

interface Props {
  value: Leaving;
  /** Asks for the reason. */
  placeholder: string;
  onChange: (value: Leaving) => void;
}

export const LeaveRows = ({ value, placeholder, onChange }: Props) => (
  <>
    <LongText
      placeholder={placeholder}
      value={value.note}
      onChange={(note) => onChange({ ...value, note })}
    />
    <FormNote>是否短信通知此学员？</FormNote>
    <Rows>
      <SwitchRow
        label="短信通知"
        isOn={value.isTold}
        onChange={(isTold) => onChange({ ...value, isTold })}
      />
    </Rows>
  </>
);

/**
 * Adds notify_name only when the student is told; spreading false adds no field. From the chosen
 * time it takes the timestamp alone.
 */
export const leaveOf = (
  stream_ids: number[],
  { note, isTold }: Leaving,
  { join_timestamp }: JoinTime,
): Leave => ({
  stream_ids,
  org_id: getLocalOrg().id,
  notify: isTold ? 1 : 0,
  ...(isTold && { notify_name: 'default' }),
  join_timestamp,
  note,
});
