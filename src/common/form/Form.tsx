/*
 * Draws the plain parts of a form on white cards: a typed row, a pressable row with a picture, and
 * long text. None of them holds state: values come in as props, and changes go back through
 * onChange or onPress. The two rows bring no card along and are meant as children of FormCard,
 * whereas LongText draws its own.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Children, type ReactNode } from 'react';
import {
  Image,
  Pressable,
  StyleSheet,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';

/** A white card of form rows with hairlines between them. */
export const FormCard = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>
    {Children.map(children, (row, index) => (
      <>
        {index > 0 && <View style={styles.hairline} />}
        {row}
      </>
    ))}
  </View>
);

interface FieldProps extends Omit<TextInputProps, 'onChange'> {
  label: string;
  onChange: (text: string) => void;
  /**
   * FieldRow lays it over its own look, so it need only name what differs. In LongText it arrives
   * with the spread and replaces the whole look.
   */
  style?: TextStyle;
}
/**
 * The other props are spread after the defaults, so a caller can override returnKeyType or
 * autoCorrect.
 */
export const FieldRow = ({ label, onChange, style, ...input }: FieldProps) => (
  <View style={styles.row}>
    <Text style={[text.row, styles.label]}>{label}</Text>
    <TextInput
      style={[text.row, styles.input, style]}
      accessibilityLabel={label}
      placeholderTextColor={color.hint}
      returnKeyType="done"
      autoCorrect={false}
      onChangeText={onChange}
      {...input}
    />
  </View>
);

interface PictureProps {
  label: string;
  url?: string;
  onPress: () => void;
}
/**
 * Without a url the middle stays empty, but its flex still keeps the arrow at the end.
 */
export const PictureRow = ({ label, url, onPress }: PictureProps) => (
  <Pressable style={styles.row} onPress={onPress} accessibilityRole="button">
    <Text style={[text.row, styles.label]}>{label}</Text>
    <View style={styles.value}>
      {url && <Image source={{ uri: url }} aria-label="已选图片" style={styles.picture} />}
    </View>
    <ChevronRight size={16} color={color.arrow} />
  </Pressable>
);

/** Long text on a card of its own. */
export const LongText = ({ onChange, ...input }: Omit<FieldProps, 'label'>) => (
  <View style={styles.card}>
    <TextInput
      style={[text.row, styles.long]}
      multiline
      placeholderTextColor={color.hint}
      onChangeText={onChange}
      {...input}
    />
  </View>
);

/**
 * A row is 56 high until a picture makes it grow: 68 plus two margins of 12 gives 92.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: 12,
    marginBottom: 12,
    paddingHorizontal: 20,
    borderRadius: 6,
    backgroundColor: color.card,
  },
  hairline: { height: StyleSheet.hairlineWidth, backgroundColor: color.line },
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center' },
  label: { width: 88 },
  input: { flex: 1, height: 56 },
  value: { flex: 1, alignItems: 'flex-end', marginVertical: 12, marginRight: 12 },
  picture: { width: 90, height: 68, borderRadius: 4 },
  long: { height: 130, marginVertical: 16, lineHeight: 26, textAlignVertical: 'top' },
});
