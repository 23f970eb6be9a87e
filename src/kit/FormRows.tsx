/*
 * Shows the common form rows filled in, empty, picked and switched.
 */
import { useState } from 'react';
import { toast } from '../app/NativeUtils/feedback';
import { Rows } from '../common/controls/Rows';
import { FieldRow } from '../common/form/FieldRow';
import { PickedRow } from '../common/form/PickedRow';
import { SwitchRow } from '../common/form/SwitchRow';

/**
 * Each editable row has its own state, so typing in one leaves the others alone. The class row has
 * a fixed value and only raises a toast.
 */
export function FormRows() {
  const [name, setName] = useState('沈知夏');
  // Starts out empty so that the placeholder shows. The phone keyboard only affects how it is
  // typed; the text is stored as it comes.
  const [mobile, setMobile] = useState('');
  const [notify, setNotify] = useState(true);
  return (
    <Rows>
      <FieldRow label="学员姓名" value={name} onChange={setName} />
      <FieldRow
        label="联系电话"
        value={mobile}
        onChange={setMobile}
        placeholder="请输入联系电话"
        keyboardType="phone-pad"
      />
      <PickedRow label="所属班级" value="Python编程进阶2班" onPress={() => toast('所属班级')} />
      <SwitchRow label="短信通知" isOn={notify} onChange={setNotify} />
    </Rows>
  );
}
