/*
 * Draws a labelled number field, optionally as money with a ¥ sign and with a note below. The
 * caller owns the value: typed text is passed through qxNumberRegex with the allowed places, then
 * through isEqualMaxValue with the limit, and only the result reaches onChange. The sign is a
 * separate text laid behind the input, so the two have to share their type style and alignment.
 */
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { isEqualMaxValue, qxNumberRegex } from '../../common/CommonUtils/numberInput';
import { FormLabel } from '../../common/form/FormLabel';

interface Props {
  label: string;
  placeholder: string;
  value: string;
  onChange: (text: string) => void;
  /**
   * Decimal places that may be typed. Zero also switches the keyboard from the decimal pad to the
   * number pad.
   */
  places: number;
  /**
   * Without it the limit is Infinity.
   */
  max?: number;
  /** The amount of money that the page is about. */
  money?: boolean;
  /** What comes with the figure: it stands right under it. */
  note?: { label: string; value: string };
}

/** A figure that is typed in place, the largest thing on its card. */
export function FigureRow({ label, placeholder, value, places, money, note, ...props }: Props) {
  // Used for the typed value and for the hidden copy that places the sign. If the two differed in
  // size, the sign would drift away from the digits.
  const look = money ? text.figure : text.dayFigure;
  const change = (typed: string) =>
    props.onChange(isEqualMaxValue(qxNumberRegex(typed, places), props.max ?? Infinity));
  // The input is aligned right, so its left end moves with each digit. The layer behind it draws ¥
  // followed by the same value in transparent color, which puts the sign just before the first
  // visible digit. It is hidden from screen readers, which would otherwise meet the value twice,
  // and it lets touches through to the input. An empty value has no sign and uses the row style
  // for the placeholder.
  return (
    <View style={styles.place}>
      <View style={[styles.row, money && styles.money]}>
        <FormLabel label={label} />
        <View style={styles.field}>
          {money && !!value && (
            <Text style={[look, styles.sign]} aria-hidden>
              <Text style={styles.yuan}>¥</Text>
              <Text style={styles.unseen}>{value}</Text>
            </Text>
          )}
          <TextInput
            style={[value ? look : text.row, styles.input]}
            accessibilityLabel={LocalizedString(label)}
            placeholder={placeholder}
            placeholderTextColor={color.hint}
            keyboardType={places ? 'decimal-pad' : 'number-pad'}
            returnKeyType="done"
            value={value}
            onChangeText={change}
          />
        </View>
      </View>
      {note && (
        <View style={styles.note}>
          <Text style={styles.noteText}>{note.label}</Text>
          <Text style={styles.noteText}>{note.value}</Text>
        </View>
      )}
      <View style={[layout.underRow, styles.line]} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { paddingHorizontal: space.inside },
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center' },
  money: { minHeight: 72 },
  field: { flex: 1, justifyContent: 'center' },
  input: { minWidth: 0, paddingVertical: 10, textAlign: 'right' },
  /** Lies under what is typed, so that the sign keeps right before it. */
  sign: { position: 'absolute', left: 0, right: 0, textAlign: 'right', pointerEvents: 'none' },
  yuan: { fontSize: 18 },
  unseen: { color: 'transparent' },
  note: {
    marginTop: -10,
    paddingBottom: 12,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  noteText: { ...text.body, color: color.ink2 },
  line: { left: space.inside, right: space.inside },
});
