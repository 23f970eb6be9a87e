/*
 * Keeps two counts and a validity setting in state, each fed back to its row as it is edited.
 */
import { useState } from 'react';
import { CARD_COUNTS } from '../common/CardCategory';
import { Rows } from '../common/controls/Rows';
import { NumberRow } from '../common/form/NumberRow';
import { ValidityRows } from '../common/form/ValidityRows';

export function NumberRows() {
  // Counts are held as text, so a field can be empty. `value` and `onChange` come after the
  // `CARD_COUNTS` spread and so win over it.
  const [hours, setHours] = useState('96');
  const [days, setDays] = useState('');
  const [validity, setValidity] = useState({ isOn: true, day: '2027-03-31' });
  return (
    <Rows>
      <NumberRow
        label="赠送课时数"
        {...CARD_COUNTS.class_hour}
        value={hours}
        onChange={setHours}
        placeholder="输入课时"
      />
      <NumberRow
        label="变动天数"
        {...CARD_COUNTS.duration}
        value={days}
        onChange={setDays}
        placeholder="输入天数"
      />
      <ValidityRows label="课时存在有效期" value={validity} onChange={setValidity} />
    </Rows>
  );
}
