import type { Ref } from 'react';
import type { BlurEvent, TextInputInstance, TextInputProps } from 'react-native';
import { TextInput as WebTextInput } from 'react-native-web';

interface Props extends TextInputProps {
  ref?: Ref<TextInputInstance>;
}

/** react-native-web's never tells that the typing has ended. */
export const TextInput = ({ onBlur, onEndEditing, ...props }: Props) => (
  <WebTextInput
    {...props}
    onBlur={(event: BlurEvent) => {
      onEndEditing?.(event as never);
      onBlur?.(event);
    }}
  />
);
