/*
 * Draws a switch for each notice about a roll call and reports a change as an object with that one
 * key, leaving it to the parent to save it.
 */
import { Rows } from '../../common/controls/Rows';
import { SwitchRow } from '../../common/form/SwitchRow';
import { MARKS, marks } from '../../lessons/marks';
import type { Notice, NotifyRules } from './NotifyRules';

/**
 * toReversed copies, so the shared marks keep their order for other users.
 */
const NOTICES: [Notice, string][] = [
  ['sign', '签到通知'],
  ['cancel_sign', '撤销签到通知'],
  ...marks.toReversed().map((mark): [Notice, string] => [MARKS[mark].key, `${mark}通知`]),
];

interface Props {
  rules: NotifyRules;
  /** Gets the one that has changed. */
  onChange: (changed: NotifyRules) => void;
}

/** What parents hear of a roll call. */
export const NoticeSwitches = ({ rules, onChange }: Props) => (
  <Rows>
    {NOTICES.map(([key, name]) => (
      <SwitchRow
        key={key}
        label={name}
        isOn={key in rules}
        onChange={(isOn) => onChange({ [key]: isOn ? 'default' : '' })}
      />
    ))}
  </Rows>
);
