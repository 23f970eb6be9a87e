/*
 * Holds the fields of a form as state until the form itself is saved, and hands out the actions
 * that change them. The pages for choosing and describing fields get callbacks from here, and
 * their results end up in the same entries. Nothing in this hook sends the fields to a server.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { jumpPage } from '../../app/navigation';
import { ask } from '../../common/ask';
import type { CustomFieldDef } from '../../common/CustomFieldDef';
import type { CustomFieldOrigin } from './CustomFieldOriginTable';

interface Entry {
  /** Its own: a field that was never stored has no key. */
  id: number;
  field: CustomFieldDef;
}
/**
 * Shared by all forms, so no two entries get the same id, even across screens.
 */
let count = 0;
const entryOf = (field: CustomFieldDef): Entry => ({ id: ++count, field });

/** The fields of a form that staff put together. Drawn by `FormFields`. */
export function useFormFields(
  from: Exclude<CustomFieldOrigin, 'custom_student_fields'>,
  given: CustomFieldDef[] = [],
) {
  const navigation = useNavigation();
  // `given` is read on the first render alone; a later change of it would not reach the entries.
  const [entries, setEntries] = useState(() => given.map(entryOf));
  const fields = entries.map(({ field }) => field);
  const screen = { from, pre_variable_fields: fields };
  /** Whoever fills in a smart form can be asked for a second one. */
  const isNumber = (key?: string) => from === 'create_smart_form' && key === 'mobiles';

  // Other pages call this after renders have passed, so it builds on the current entries and not
  // on those it was created with.
  const add = (added: CustomFieldDef[]) => setEntries((old) => [...old, ...added.map(entryOf)]);
  const addNew = (field: CustomFieldDef) => add([{ ...field, required_changeable: true }]);
  const change = (id: number, fresh: CustomFieldDef) =>
    setEntries((old) =>
      old.map((one) => (one.id === id ? { id, field: { ...one.field, ...fresh } } : one)),
    );

  return {
    fields,
    entries,
    setEntries,
    change,
    // With mobiles and sex in a smart form just sex is reported as taken; for other origins both
    // are.
    openTypes: () =>
      jumpPage(navigation, 'select-field-type', {
        ...screen,
        select_fields_refer_keys: fields.flatMap(({ refer_key }) =>
          refer_key && !isNumber(refer_key) ? refer_key : [],
        ),
        create_smart_from_select_fields: add,
        create_goods_from_select_fields: add,
        return_value_to_create_smart_form: addNew,
        return_value_to_create_goods: addNew,
      }),
    edit({ id, field }: Entry) {
      // An empty type description must not wipe out the known one. Properties missing from the
      // result keep their old value, because `change` lays the new ones over the old field.
      const merge = ({ field_type_desc, ...fresh }: CustomFieldDef) =>
        change(id, {
          ...fresh,
          field_type_desc: field_type_desc || field.field_type_desc,
          ...(!isNumber(field.refer_key) && { required_changeable: true }),
        });
      jumpPage(navigation, 'add_edit_custom_field_attr', {
        ...screen,
        field,
        is_edit: true,
        return_value_to_create_smart_form: merge,
        return_value_to_create_goods: merge,
      });
    },
    async remove({ id }: Entry) {
      if (!(await ask('是否删除此字段？'))) return;
      setEntries((old) => old.filter((one) => one.id !== id));
    },
  };
}
