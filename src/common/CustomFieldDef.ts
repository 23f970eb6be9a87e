/** A field that an org asks of its students, or of whoever fills in a form. Values are kept by `refer_key`. */
export interface CustomFieldDef {
  title?: string;
  description?: string;
  field_type?: FieldType;
  /** The format of a number, with its label. */
  format?: NumberFormat;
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
  /** Can't be taken out of a form. */
  undeletable?: boolean;
  /** The hint of its input. */
  placeholder?: string;
}
export interface FieldOption {
  id?: number | string;
  value: string;
}

/** In the order in which they are offered. */
export const FIELD_TYPES = {
  single_line_text: '单行文本',
  multi_line_text: '多行文本',
  number: '数字',
  date: '日期',
  single_choice: '单选',
  multiple_choice: '多选',
};
export type FieldType = keyof typeof FIELD_TYPES;

/** How many decimal places a number has. */
export const NUMBER_FORMATS = {
  integer: '整数',
  one_decimal_place: '一位小数',
  two_decimal_places: '两位小数',
};
export type NumberFormat = keyof typeof NUMBER_FORMATS;

export const getFieldTypeDescByFieldType = (type?: FieldType) => (type && FIELD_TYPES[type]) ?? '';
