import type { FormData, FormField } from '../AgentResponse';

const INPUTS = ['text', 'phone', 'number', 'textarea'];
/** Only these are drawn. */
export const isDrawn = ({ type }: FormField) => type === 'switch' || INPUTS.includes(type);

/** A pattern that is none lets everything pass. */
function matches(pattern: string, value: string) {
  try {
    return new RegExp(pattern).test(value);
  } catch {
    return true;
  }
}

function errorOf({ label, type, required, validation = {} }: FormField, value?: FormData[string]) {
  const typed = value === undefined || value === false ? '' : `${value}`;
  if (required && !typed.trim()) return `请填写${label}`;
  if (!typed) return;
  const { pattern, min, max, message } = validation;
  const number = type === 'number' ? Number.parseFloat(typed) : Number.NaN;
  if (max !== undefined && number > max) return message || `${label}不能大于${max}`;
  if (min !== undefined && number < min) return message || `${label}不能小于${min}`;
  if (pattern && !matches(pattern, typed)) return message || `${label}格式不正确`;
}

/** What is wrong with a form, by field. Nobody can put right what isn't drawn. */
export const formErrors = (fields: FormField[], values: FormData) =>
  Object.fromEntries(
    fields.filter(isDrawn).flatMap((field) => {
      const error = errorOf(field, values[field.name]);
      return error ? [[field.name, error]] : [];
    }),
  );
