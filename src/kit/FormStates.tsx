/*
 * Shows form rows in their special states: with a picture, required with a unit, read without a
 * press, with a note, and disabled. Only the points and one switch have state behind them.
 */
import { useState } from 'react';
import { text } from '../app/look';
import { toast } from '../app/NativeUtils/feedback';
import { qxNumberRegex } from '../common/CommonUtils/numberInput';
import { Rows } from '../common/controls/Rows';
import { FieldRow } from '../common/form/FieldRow';
import { PickedRow } from '../common/form/PickedRow';
import { PictureRow } from '../common/form/PictureRow';
import { SwitchRow } from '../common/form/SwitchRow';
import { sample } from './Attachments';

export function FormStates() {
  // Kept as text, not as a number. What is typed passes through qxNumberRegex before it is stored,
  // so the field shows what that function returns.
  const [points, setPoints] = useState('1200');
  // Belongs to the first switch. The disabled one is fixed to on but shares the setter, so if it
  // did react to a press, the first switch would be the one to move.
  const [isOn, setIsOn] = useState(false);
  return (
    <Rows>
      <PictureRow label="商品主图" url={sample('bottle').url} onPress={() => toast('商品主图')} />
      <FieldRow
        label="消耗积分"
        required
        value={points}
        onChange={(typed) => setPoints(qxNumberRegex(typed))}
        keyboardType="number-pad"
        style={text.dayFigure}
        unit="分"
      />
      <PickedRow label="创建人" value="周子航" />
      <SwitchRow label="上架" note="上架后家长可以兑换" isOn={isOn} onChange={setIsOn} />
      <SwitchRow label="仅限在读学员" isOn disabled onChange={setIsOn} />
    </Rows>
  );
}
