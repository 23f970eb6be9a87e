import type { ReactNode, Ref } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  useWindowDimensions,
} from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { widthOf } from '../../app/widthOf';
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
  const [words, notes, hint] = [label, note, input.placeholder].map((one) =>
    widthOf(LocalizedString(one)),
  );
  const before = Math.max(5, words, notes * 0.8) + 0.25;
  const after = right ? 5 : unit ? 1 : 0;
  const isTight = before + hint + after > useWindowDimensions().width / 16 - AROUND;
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
          { flexBasis: hint * 12 }, // a long label gives way
          toRight && styles.toRight,
          input.value ? style : isTight && text.caption,
        ]}
      />
      {!!unit && <Text style={text.small}>{LocalizedString(unit)}</Text>}
      {right}
    </Row>
  );
}

/** What of the screen a row leaves free, in Chinese characters. A hint too long for it is smaller. */
const AROUND = 4.3;

const styles = StyleSheet.create({
  input: { flexGrow: 1, flexShrink: 1, minWidth: 0, paddingVertical: 16 },
  toRight: { textAlign: 'right' },
});
