import { type StyleProp, StyleSheet, type TextInputProps, type TextStyle } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { Row } from '../controls/Row';
import { FormLabel, type FormLabelProps } from './FormLabel';

interface Props
  extends FormLabelProps,
    Omit<TextInputProps, 'onChange' | 'onChangeText' | 'style'> {
  value: string;
  onChange: (text: string) => void;
  /** After what is typed: "元". */
  unit?: string;
  /** Such as `text.dayFigure` for a number. */
  style?: StyleProp<TextStyle>;
}

/** A row of a form that is typed. */
export const FieldRow = ({ label, required, unit, onChange, style, ...input }: Props) => (
  <Row>
    <FormLabel label={label} required={required} />
    <TextInput
      accessibilityLabel={label}
      placeholderTextColor={color.hint}
      returnKeyType="done"
      autoCorrect={false}
      onChangeText={onChange}
      {...input}
      style={[text.row, styles.input, !!input.value && style]}
    />
    {!!unit && <Text style={text.row}>{unit}</Text>}
  </Row>
);

const styles = StyleSheet.create({ input: { flex: 1, minWidth: 0, paddingVertical: 16 } });
