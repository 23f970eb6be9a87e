import { pickBy } from 'es-toolkit/object';
import { toast } from '../../app/NativeUtils/feedback';
import type { CustomFieldDef, FieldOption } from '../CustomFieldDef';

const TEXTS = ['title', 'description', 'field_type', 'format', 'unit'];
const SHOWN = ['field_type_desc', 'format_desc', 'options', 'options_desc'];

/** The fields for the calling screen. Nothing when one has no title: the user has been told. */
export const getLocalSubmitFieldArrayByShowFieldArray = (fields: CustomFieldDef[] = []) =>
  titled(fields)?.map((field) =>
    reduced(field, [...TEXTS, ...SHOWN], ['required', 'required_changeable', 'sms_verify']),
  );

/** The fields for the server. Nothing when one has no title: the user has been told. */
export const getServerSubmitFieldArrayByShowFieldArray = (fields: CustomFieldDef[] = []) =>
  titled(fields)?.map((field) => ({
    ...reduced(field, TEXTS, ['required', 'sms_verify']),
    ...('options' in field && {
      options: field.options?.filter(({ value }) => value).map(sent) ?? [],
    }),
  }));

function titled(fields: CustomFieldDef[]) {
  if (fields.every(({ title }) => title)) return fields;
  toast('字段名不能为空');
}

/** Keeps the texts and lists that hold something, and the flags as they are. */
const reduced = (field: CustomFieldDef, filled: string[], flags: string[]): CustomFieldDef =>
  pickBy(field, (value, key) => {
    if (key === 'refer_key') return !!value && !isLocal(value);
    const holds = Array.isArray(value) ? value.length > 0 : !!value;
    return flags.includes(key) || (filled.includes(key) && holds);
  });

/** Keys that this device made up until the server gives its own. */
const isLocal = (key: unknown) => `${key}`.startsWith('local_');

const sent = ({ id, ...option }: FieldOption): FieldOption =>
  id === undefined || isLocal(id) ? option : { id, ...option };
