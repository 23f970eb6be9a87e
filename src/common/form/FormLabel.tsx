import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

export interface FormLabelProps {
  label: string;
  /** What belongs to it, on a second line. */
  note?: string;
  /** Must be filled in; a red star says so. */
  required?: boolean;
}

/** Before what must be filled in. */
export const Star = () => <Text style={styles.star}>*</Text>;

/** What a row of a form asks for. */
export const FormLabel = ({ label, note, required }: FormLabelProps) => (
  <View style={styles.label}>
    <Text style={text.row}>
      {required && <Star />}
      {LocalizedString(label)}
    </Text>
    {!!note && <Text style={text.small}>{LocalizedString(note)}</Text>}
  </View>
);

const styles = StyleSheet.create({
  // Longer ones keep apart from what follows, and wrap before it is cut.
  label: { minWidth: 84, flexShrink: 1000, paddingVertical: 8, paddingRight: 4 },
  star: { color: color.red },
});
