import { pickBy } from 'es-toolkit/object';
import { toast } from '../../app/NativeUtils/feedback';

/** A field that staff define for parents or buyers to fill in. */
export interface CustomField {
  title?: string;
  description?: string;
  field_type?: FieldType;
  /** The format of a number, with its label. */
  format?: string;
  format_desc?: string;
  unit?: string;
  field_type_desc?: string;
  options?: FieldOption[];
  options_desc?: string;
  refer_key?: string;
  required?: boolean;
  required_changeable?: boolean;
  /** A mobile has to be confirmed by a code. */
  sms_verify?: boolean;
}
export interface FieldOption {
  id?: number | string;
  value: string;
}

const TYPES = {
  single_line_text: '单行文本',
  multi_line_text: '多行文本',
  number: '数字',
  date: '日期',
  single_choice: '单选',
  multiple_choice: '多选',
};
export type FieldType = keyof typeof TYPES;

export const getFieldTypeDescByFieldType = (type?: FieldType) => (type && TYPES[type]) ?? '';

const TEXTS = ['title', 'description', 'field_type', 'format', 'unit'];
const SHOWN = ['field_type_desc', 'options', 'options_desc'];

/** The fields for the calling screen. Nothing when one has no title: the user has been told. */
export const getLocalSubmitFieldArrayByShowFieldArray = (fields: CustomField[] = []) =>
  titled(fields)?.map((field) =>
    reduced(field, [...TEXTS, ...SHOWN], ['required', 'required_changeable']),
  );

/** The fields for the server. Nothing when one has no title: the user has been told. */
export const getServerSubmitFieldArrayByShowFieldArray = (fields: CustomField[] = []) =>
  titled(fields)?.map((field) => ({
    ...reduced(field, TEXTS, ['required', 'sms_verify']),
    ...('options' in field && {
      options: field.options?.filter(({ value }) => value).map(sent) ?? [],
    }),
  }));

function titled(fields: CustomField[]) {
  if (fields.every(({ title }) => title)) return fields;
  toast('字段名不能为空');
}

/** Keeps the texts and lists that hold something, and the flags as they are. */
const reduced = (field: CustomField, filled: string[], flags: string[]): CustomField =>
  pickBy(field, (value, key) => {
    if (key === 'refer_key') return !!value && !isLocal(value);
    const holds = Array.isArray(value) ? value.length > 0 : !!value;
    return flags.includes(key) || (filled.includes(key) && holds);
  });

/** Keys that this device made up until the server gives its own. */
const isLocal = (key: unknown) => `${key}`.startsWith('local_');

const sent = ({ id, ...option }: FieldOption): FieldOption =>
  id === undefined || isLocal(id) ? option : { id, ...option };
