import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { ask } from '../../common/ask';
import {
  getLocalSubmitFieldArrayByShowFieldArray,
  getServerSubmitFieldArrayByShowFieldArray,
} from '../../common/CommonUtils/customFields';
import type { CustomFieldDef } from '../../common/CustomFieldDef';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { DragRows } from '../../common/list/DragRows';
import { requestReceiptOrderChangeFileds } from '../../settlement/ReceiptOrderApi';
import { AddFieldButton } from './AddFieldButton';
import { CustomFieldCell } from './CustomFieldCell';

interface Props {
  variable_fields?: CustomFieldDef[];
  /** The fields are a receipt order's, not those of goods. */
  is_receipt_order?: boolean;
  /** The receipt order is still being written. */
  is_create?: boolean;
  /** The fields are stored here; otherwise whoever opened the page has them back. */
  from?: 'receipt_order_detail';
  receipt_order_id?: number;
  didChangeFinish?: (fields: CustomFieldDef[]) => void;
}

interface Entry {
  /** Its own: a field that was never stored has no key. */
  id: number;
  field: CustomFieldDef;
}
let count = 0;
const entryOf = (field: CustomFieldDef): Entry => ({ id: ++count, field });

/** What buyers and payers are asked for besides their name. */
export default function CardTypeGoodsCollectInfo({
  variable_fields = [],
  is_receipt_order,
  is_create,
  receipt_order_id = 0,
  ...props
}: Props) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const [entries, setEntries] = useState(() => variable_fields.map(entryOf));
  const fields = entries.map(({ field }) => field);
  const add = (added: CustomFieldDef[]) => setEntries((old) => [...old, ...added.map(entryOf)]);
  const change = (id: number, fresh: CustomFieldDef) =>
    setEntries((old) =>
      old.map((one) => (one.id === id ? { id, field: { ...one.field, ...fresh } } : one)),
    );

  const screen = {
    from: is_receipt_order ? ('receipt_order' as const) : ('create_smart_form_goods' as const),
    pre_variable_fields: fields,
  };
  const openTypes = () =>
    jumpPage(navigation, 'select-field-type', {
      ...screen,
      select_fields_refer_keys: fields.flatMap(({ refer_key }) => refer_key || []),
      create_goods_from_select_fields: add,
      return_value_to_create_goods: (field) => add([{ ...field, required_changeable: true }]),
    });
  const edit = ({ id, field }: Entry) =>
    jumpPage(navigation, 'add_edit_custom_field_attr', {
      ...screen,
      field,
      is_edit: true,
      return_value_to_create_goods: ({ field_type_desc, ...fresh }) =>
        change(id, {
          ...fresh,
          field_type_desc: field_type_desc || field.field_type_desc,
          required_changeable: true,
        }),
    });
  async function remove({ id }: Entry) {
    if (!(await ask('是否删除此字段？'))) return;
    setEntries((old) => old.filter((one) => one.id !== id));
  }

  const confirm = useSubmit(async () => {
    if (props.from === 'receipt_order_detail') {
      const sent = getServerSubmitFieldArrayByShowFieldArray(fields);
      if (!sent) return;
      await requestReceiptOrderChangeFileds({ receipt_order_id, fields: sent });
    } else {
      const kept = getLocalSubmitFieldArrayByShowFieldArray(fields);
      if (!kept) return;
      props.didChangeFinish?.(kept);
    }
    goBack();
  });

  return (
    <Page right={<HeaderButton title={is_create ? '确定' : '提交'} onPress={confirm} />}>
      <Scroll>
        <FormNote>除姓名外，还可以要求家长/学员提交的个人信息</FormNote>
        <DragRows
          items={entries}
          idOf={({ id }) => id}
          onMoved={setEntries}
          row={(entry, handle) => (
            <CustomFieldCell
              item={entry.field}
              handle={handle}
              onDeleteField={() => remove(entry)}
              onEditField={() => edit(entry)}
              onChangeRequired={(required) => change(entry.id, { required })}
            />
          )}
        />
        <AddFieldButton onPress={openTypes} />
      </Scroll>
    </Page>
  );
}
