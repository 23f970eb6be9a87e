import type { Ref } from 'react';
import type { BlurEvent, TextInputInstance, TextInputProps } from 'react-native';
import { TextInput as WebTextInput } from 'react-native-web';

interface Props extends TextInputProps {
  ref?: Ref<TextInputInstance>;
}

/**
 * react-native-web's never tells that the typing has ended, nor that a click has undone a selection: what
 * was selected in the end is told when the field is left.
 */
export const TextInput = ({ onBlur, onEndEditing, ...props }: Props) => (
  <WebTextInput
    {...props}
    onBlur={(event: BlurEvent) => {
      const { selectionStart, selectionEnd } = event.target as unknown as HTMLInputElement;
      const selection = { start: selectionStart ?? 0, end: selectionEnd ?? 0 };
      props.onSelectionChange?.({ nativeEvent: { selection } } as never);
      onEndEditing?.(event as never);
      onBlur?.(event);
    }}
  />
);
