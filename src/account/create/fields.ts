/*
 * Describes, for each value that can be asked about a new org, its label, placeholder, keyboard
 * and clean-up. The keys of the empty form define `Field`, and the record over `Field` makes the
 * compiler demand a description for each of them.
 */
import type { TextInputProps } from 'react-native';
import { qxMobileRegex } from '../../common/CommonUtils/numberInput';

export const NOTHING_TYPED = {
  name: '',
  tel: '',
  address: '',
  invitation_code: '',
  user_name: '',
  mobile: '',
};
export type Field = keyof typeof NOTHING_TYPED;

interface Look extends Pick<TextInputProps, 'keyboardType' | 'placeholder'> {
  label: string;
  /** What is kept of a typed text. */
  clean?: (typed: string) => string;
}
const digits = { keyboardType: 'number-pad', clean: qxMobileRegex } as const;

/** What can be asked about a new org. */
export const fields: Record<Field, Look> = {
  name: { label: '机构名称', placeholder: '请输入机构名称' },
  tel: { label: '联系电话', placeholder: '请输入联系电话', ...digits },
  address: { label: '详细地址', placeholder: '请输入详细地址' },
  invitation_code: {
    label: '邀请码',
    placeholder: '（选填）',
    ...digits,
    // Must stand after the spread, whose `clean` it replaces. It applies the same filter first,
    // then cuts to four characters.
    clean: (typed) => qxMobileRegex(typed).slice(0, 4),
  },
  user_name: { label: '姓名', placeholder: '请输入' },
  mobile: { label: '手机号', placeholder: '请输入校长手机号', ...digits },
};
