/*
 * Lists the fields kept about students: fixed ones in a plain group, variable ones in rows that
 * can be dragged and deleted, all drawn from one load. Switching "required" and deleting wait for
 * the server and then reload, while a new order is shown at once and undone if the server refuses
 * it. Adding and editing happen on other screens, which are told through `from` that the fields
 * belong to students.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { ask } from '../../common/ask';
import type { CustomFieldDef } from '../../common/CustomFieldDef';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { DragRows } from '../../common/list/DragRows';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import {
  getStudentCustomFields,
  requestChangeStudentFieldOrder,
  requestChangeStudentFieldRequired,
  requestDeleteStudentField,
} from '../FieldApi';
import { AddFieldButton } from './AddFieldButton';
import { CustomFieldCell } from './CustomFieldCell';
import { CustomFieldOriginTable } from './CustomFieldOriginTable';

const from = CustomFieldOriginTable.CUSTOM_FIELD_FROM_CUSTOM_STUDENT_FIELD;
const keyOf = ({ refer_key = '' }: CustomFieldDef) => refer_key;

/** What the org records of every student. */
export default function CustomStudentFields() {
  const navigation = useNavigation();
  const loaded = useLoad((loading) => getStudentCustomFields({}, loading));
  const { reload, latest, change } = loaded;

  async function edit(key: string) {
    // The field is looked up by key in what `latest` gives, not taken from the drawn row. If it is
    // no longer among the variable fields, no page opens.
    const { variable_fields = [] } = (await latest()) ?? {};
    const field = variable_fields.find((one) => keyOf(one) === key);
    if (field) jumpPage(navigation, 'add_edit_custom_field_attr', { from, field });
  }

  // Shared by fixed and variable rows. A key such as custom_3 gets an edit handler, one such as
  // mobiles gets none.
  const looks = (field: CustomFieldDef) => ({
    item: field,
    onEditField: keyOf(field).includes('custom_') ? () => edit(keyOf(field)) : undefined,
    async onChangeRequired(required: boolean) {
      await requestChangeStudentFieldRequired({ refer_key: keyOf(field), required });
      reload();
    },
  });
  async function remove(field: CustomFieldDef) {
    if (!(await ask('是否删除此字段，删除后之前存储的字段值即被删除'))) return;
    await requestDeleteStudentField({ refer_key: keyOf(field) });
    reload();
  }
  async function reorder(variable_fields: CustomFieldDef[], before: CustomFieldDef[]) {
    // Put in before the request, so that the row stays where it was dropped while the server is
    // asked.
    change((old) => ({ ...old, variable_fields }));
    try {
      await requestChangeStudentFieldOrder({ refer_keys: variable_fields.map(keyOf) });
      reload();
    } catch {
      // Puts back just the order from before the drag; whatever else the loaded data holds by now
      // is kept.
      change((old) => ({ ...old, variable_fields: before }));
    }
  }

  return (
    <Page>
      <LoadedSettings {...loaded}>
        {({ fixed_fields = [], variable_fields = [] }) => (
          <Scroll>
            {fixed_fields.length > 0 && (
              <Rows>
                {fixed_fields.map((field) => (
                  <CustomFieldCell key={keyOf(field)} {...looks(field)} />
                ))}
              </Rows>
            )}
            <DragRows
              items={variable_fields}
              idOf={keyOf}
              onMoved={(moved) => reorder(moved, variable_fields)}
              row={(field, handle) => (
                <CustomFieldCell
                  {...looks(field)}
                  handle={handle}
                  onDeleteField={() => remove(field)}
                />
              )}
            />
            <AddFieldButton onPress={() => jumpPage(navigation, 'select-field-type', { from })} />
          </Scroll>
        )}
      </LoadedSettings>
    </Page>
  );
}
