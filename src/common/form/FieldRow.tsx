import type { ReactNode, Ref } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
} from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { widthOf } from '../CommonUtils/widthOf';
import { Row } from '../controls/Row';
import { FormLabel, type FormLabelProps } from './FormLabel';
import { useTyped } from './useTyped';

interface Props
  extends FormLabelProps,
    Omit<TextInputProps, 'onChange' | 'onChangeText' | 'style'> {
  ref?: Ref<TextInputInstance>;
  value: string;
  onChange: (text: string) => void;
  /** After what is typed: "元". */
  unit?: string;
  /** At the end of the row: something to press that helps filling it in. */
  right?: ReactNode;
  /** What is typed stands at the right, as numbers do. */
  toRight?: boolean;
  /** Such as `text.dayFigure` for a number. */
  style?: StyleProp<TextStyle>;
}

/** A row of a form that is typed. */
export function FieldRow({
  label,
  note,
  required,
  unit,
  right,
  toRight,
  onChange,
  style,
  ...input
}: Props) {
  const noteTyped = useTyped();
  return (
    <Row>
      <FormLabel label={label} note={note} required={required} />
      <TextInput
        accessibilityLabel={LocalizedString(label)}
        placeholderTextColor={color.hint}
        returnKeyType="done"
        autoCorrect={false}
        onChangeText={(text) => {
          noteTyped();
          onChange(text);
        }}
        {...input}
        style={[
          text.row,
          styles.input,
          toRight && styles.toRight,
          input.value
            ? style
            : isLong(
                LocalizedString(label),
                LocalizedString(input.placeholder),
                !!unit || !!right,
              ) && text.small,
        ]}
      />
      {!!unit && <Text style={text.row}>{unit}</Text>}
      {right}
    </Row>
  );
}

/** Too long for a narrow phone, were it as large as what is typed. */
const isLong = (label: string, hint: string, hasMore: boolean) =>
  Math.max(5.25, widthOf(label) + 0.25) + widthOf(hint) + (hasMore ? 1 : 0) > 15.7;

const styles = StyleSheet.create({
  input: { flex: 1, minWidth: 0, paddingVertical: 16 },
  toRight: { textAlign: 'right' },
});
