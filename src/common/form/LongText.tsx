import type { ReactNode, Ref } from 'react';
import { StyleSheet, type TextInputInstance, type TextInputProps, View } from 'react-native';
import { color, space, text } from '../../app/look';
import { TextInput } from '../../app/TextInput';
import { Card } from '../controls/Card';
import { TEXT, useTyped } from './useTyped';

interface Props extends Omit<TextInputProps, 'onChange' | 'onChangeText' | 'style'> {
  ref?: Ref<TextInputInstance>;
  value: string;
  onChange: (text: string) => void;
  /** Rows over the text, such as its title. */
  above?: ReactNode;
  /** What belongs to the text, such as its attachments. It has the whole width of the card. */
  children?: ReactNode;
}

/** A text of several lines, on a card of its own that grows with it. */
export function LongText({ onChange, above, children, ...input }: Props) {
  const noteTyped = useTyped(TEXT);
  return (
    <Card>
      {!!above && <View style={styles.above}>{above}</View>}
      <TextInput
        multiline
        placeholderTextColor={color.hint}
        onChangeText={(text) => {
          noteTyped();
          onChange(text);
        }}
        {...input}
        style={styles.text}
      />
      {!!children && <View style={styles.below}>{children}</View>}
    </Card>
  );
}

const styles = StyleSheet.create({
  text: { ...text.row, minHeight: 98, lineHeight: 26, textAlignVertical: 'top' },
  above: { marginHorizontal: -space.inside, marginTop: -16, marginBottom: 16 },
  below: { marginHorizontal: -space.inside, marginBottom: -16 },
});
