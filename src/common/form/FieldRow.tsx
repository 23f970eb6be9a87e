import { type ReactNode, type Ref, use } from 'react';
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
import { widthOf } from '../../app/widthOf';
import { Row } from '../controls/Row';
import { Fixed } from '../load/Fixed';
import { FormLabel, type FormLabelProps } from './FormLabel';
import { useIsTight } from './useHintLook';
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
  const before = Math.max(80, words * 16, notes * 13) + 5; // with the cursor
  const after = right ? 80 : unit ? 16 : 0;
  const isTight = useIsTight(input.placeholder, before + after);
  return (
    <Row>
      <FormLabel label={label} note={note} required={required} />
      <TextInput
        accessibilityLabel={LocalizedString(label)}
        placeholderTextColor={color.hint}
        returnKeyType="done"
        autoCorrect={false}
        editable={!use(Fixed)}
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

const styles = StyleSheet.create({
  input: { flexGrow: 1, flexShrink: 1, minWidth: 0, paddingVertical: 16 },
  toRight: { textAlign: 'right' },
});
