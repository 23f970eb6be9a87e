import { DragRows } from '../../common/list/DragRows';
import { AddFieldButton } from './AddFieldButton';
import { CustomFieldCell } from './CustomFieldCell';
import type { useFormFields } from './useFormFields';

/** What a form asks for, in the order in which it does: fields are added, changed, dragged and taken out. */
export const FormFields = (form: ReturnType<typeof useFormFields>) => (
  <>
    <DragRows
      items={form.entries}
      idOf={({ id }) => id}
      onMoved={form.setEntries}
      row={(entry, handle) => (
        <CustomFieldCell
          item={entry.field}
          handle={handle}
          onDeleteField={entry.field.undeletable ? undefined : () => form.remove(entry)}
          onEditField={() => form.edit(entry)}
          onChangeRequired={(required) => form.change(entry.id, { required })}
        />
      )}
    />
    <AddFieldButton onPress={form.openTypes} />
  </>
);
