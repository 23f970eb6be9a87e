/*
 * Walks the field definitions in order and builds the request from the matching values, or returns
 * a message as a string. Callers therefore have to test for a string before using the result.
 */
import type { CustomFieldDef, FieldOption } from '../../common/CustomFieldDef';
import type { StudentForm, StudentValues } from '../StudentApi/record';

const isChoice = ({ field_type }: CustomFieldDef) =>
  field_type === 'single_choice' || field_type === 'multiple_choice';

/**
 * One leading character plus 5 to 19 more makes the 6 to 20 of the hint.
 */
const WECHAT = /^[a-zA-Z_][\w-]{5,19}$/;
const WECHAT_HINT = '微信号格式错误（不能以数字开头，需6-20位字母、数字、下划线或减号组成）';

/**
 * The values as the server takes them. The first field that is not filled in as it must be is told in
 * place of them.
 */
export function formOf(fields: CustomFieldDef[], values: StudentValues, hasPicture: boolean) {
  const form: StudentForm = { name: values.name ?? '' };
  for (const field of fields) {
    const { refer_key: key, title, required } = field;
    if (!key) continue;
    const missing = `${title}不能为空`;
    const value = values[key];

    if (isChoice(field)) {
      const chosen = (value ?? []) as FieldOption[];
      if (required && !chosen.length) return missing;
      // Only the ids are sent, and an empty array when nothing is chosen.
      form[key] = chosen.map(({ id }) => id);
    } else if (key === 'avatar') {
      // A picture that was picked but not yet uploaded is enough here; its key is added to the
      // form later.
      if (required && !values.avatar && !hasPicture) return missing;
      if (values.avatar) form.avatar = values.avatar;
    } else if (key === 'mobiles') {
      // Filtered before the check, so a blank row does not count as a number.
      form.mobiles = (values.mobiles ?? []).filter(({ mobile }) => mobile);
      if (required && !form.mobiles.length) return '请添加手机号';
    } else if (key === 'age+birthday') {
      const { age, birthday = '' } = values;
      if (required && !age && !birthday) return age === 0 ? '年龄不可为0' : missing;
      form.birthday = birthday;
      if (age) form.age = age;
    } else if (key === 'source') {
      if (values.source) form.channel_name = values.source;
    } else {
      const text = String(value ?? '');
      const sent = key === 'wechat_username' ? text.trim() : text;
      if (required && !sent) return missing;
      if (key === 'wechat_username' && sent && !WECHAT.test(sent)) return WECHAT_HINT;
      // An empty sex is left out, whereas other emptied texts are sent as ''.
      if (key !== 'sex' || sent) form[key] = sent;
    }
  }
  return form;
}
