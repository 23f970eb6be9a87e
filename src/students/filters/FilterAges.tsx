/*
 * Two number fields side by side for the lowest and highest age. They hold no state: what is typed
 * goes up as text through onChange and comes back as the value. Whether the two ages fit together
 * is not checked here.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { isEqualMaxValue, qxNumberRegex } from '../../common/CommonUtils/numberInput';
import { filterField } from './FilterBox';

/**
 * The limit given to isEqualMaxValue for both fields.
 */
const OLDEST = 60;

interface FieldProps {
  value?: string;
  placeholder: string;
  onChange: (age: string) => void;
}
/**
 * What is typed passes through qxNumberRegex first and isEqualMaxValue second, so the limit is
 * applied to the already filtered text. A filled field changes its colours, and an empty text
 * counts as unfilled.
 */
const Age = ({ value = '', placeholder, onChange }: FieldProps) => (
  <View style={[styles.field, !!value && styles.set]}>
    <TextInput
      style={[styles.input, value ? styles.age : text.body]}
      value={value}
      placeholder={placeholder}
      placeholderTextColor={color.hint}
      keyboardType="number-pad"
      returnKeyType="done"
      onChangeText={(typed) => onChange(isEqualMaxValue(qxNumberRegex(typed), OLDEST))}
    />
    <Text style={[text.small, !!value && styles.unit]}>岁</Text>
  </View>
);

interface Props {
  min_age?: string;
  max_age?: string;
  /**
   * Carries one bound at a time, so merging it into the filters leaves the other as it was.
   */
  onChange: (ages: { min_age: string } | { max_age: string }) => void;
}

/** The youngest and the oldest that a list shows. */
export const FilterAges = ({ min_age, max_age, onChange }: Props) => (
  <View style={styles.row}>
    <Age value={min_age} placeholder="最低年龄" onChange={(age) => onChange({ min_age: age })} />
    <Text style={text.body}>-</Text>
    <Age value={max_age} placeholder="最高年龄" onChange={(age) => onChange({ max_age: age })} />
  </View>
);

/**
 * The minWidth of 0 lets the input shrink inside its row, so the unit after it keeps its place.
 */
const styles = StyleSheet.create({
  row: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  field: { ...filterField, flex: 1 },
  set: { backgroundColor: color.blueChosen },
  input: { flex: 1, minWidth: 0, height: 36 },
  age: { ...text.amount, color: color.blue },
  unit: { color: color.blue },
});
