import type { Ref } from 'react';
import {
  TextInput as NativeTextInput,
  type TextInputInstance,
  type TextInputProps,
} from 'react-native';
import { LocalizedString } from './LocalizationUtils';

interface Props extends TextInputProps {
  ref?: Ref<TextInputInstance>;
}

/** Every text field of the app. Its text keeps its size, whatever the system's font size is. */
export const TextInput = (props: Props) => (
  <NativeTextInput
    allowFontScaling={false}
    {...props}
    placeholder={LocalizedString(props.placeholder)}
  />
);
