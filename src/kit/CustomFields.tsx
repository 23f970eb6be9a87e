/*
 * Lists custom field definitions as rows that can be dragged into a new order. The order and the
 * required marks live in one array in state: a drag replaces the array, and a changed mark
 * replaces one entry in it. Deleting and editing only raise a toast, so the list keeps its length.
 */
import { useState } from 'react';
import { toast } from '../app/NativeUtils/feedback';
import type { CustomFieldDef } from '../common/CustomFieldDef';
import { DragRows } from '../common/list/DragRows';
import { CustomFieldCell } from '../resources/fields/CustomFieldCell';

/**
 * The refer_key identifies a row while it is dragged, so it must be unique. It also decides on
 * editing: keys containing 'custom_' get an edit handler, while 'mobiles' and 'sex' get none.
 */
const given: CustomFieldDef[] = [
  { refer_key: 'mobiles', title: '手机号', sms_verify: true, required: true },
  { refer_key: 'sex', title: '性别', required_changeable: true },
  {
    refer_key: 'custom_1',
    title: '身高',
    field_type_desc: '数字',
    format_desc: '一位小数',
    unit: 'cm',
    required_changeable: true,
  },
  {
    refer_key: 'custom_2',
    title: '兴趣特长',
    field_type_desc: '多选',
    options_desc: '绘画/音乐/运动/编程/棋类',
    description: '可以选几样',
    required: true,
    required_changeable: true,
  },
];

export function CustomFields() {
  // A changed mark finds its entry by object identity and copies it, leaving the given definitions
  // untouched and the other entries the same objects.
  const [fields, setFields] = useState(given);
  return (
    <DragRows
      items={fields}
      idOf={({ refer_key = '' }) => refer_key}
      onMoved={setFields}
      row={(item, handle) => (
        <CustomFieldCell
          item={item}
          handle={handle}
          onDeleteField={() => toast(`删除${item.title}`)}
          onEditField={
            item.refer_key?.includes('custom_') ? () => toast(`编辑${item.title}`) : undefined
          }
          onChangeRequired={(required) =>
            setFields(fields.map((one) => (one === item ? { ...one, required } : one)))
          }
        />
      )}
    />
  );
}
