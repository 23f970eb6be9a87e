import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

export interface FormLabelProps {
  label: string;
  /** Must be filled in; a red star says so. */
  required?: boolean;
}

/** What a row of a form asks for. */
export const FormLabel = ({ label, required }: FormLabelProps) => (
  <Text style={[text.row, styles.label]}>
    {required && <Text style={styles.star}>*</Text>}
    {label}
  </Text>
);

const styles = StyleSheet.create({ label: { minWidth: 84 }, star: { color: color.red } });
