import { Platform } from 'react-native';

/** For the field of a code that comes by SMS: the phone offers to type it. */
export const fromSms = {
  keyboardType: 'number-pad',
  textContentType: 'oneTimeCode',
  autoComplete: Platform.OS === 'android' ? 'sms-otp' : 'one-time-code',
} as const;
