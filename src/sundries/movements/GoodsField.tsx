import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { isEqualMaxValue, qxNumberRegex } from '../../common/CommonUtils/numberInput';

/** As many of one kind as can be counted. */
const MOST_GOODS = 9_999_999_999;

interface Props {
  caption?: string;
  /** Read out by a screen reader, with what it is about. */
  label: string;
  placeholder: string;
  value: string;
  onChange: (text: string) => void;
  /** How many decimal places it keeps. */
  places?: number;
  max?: number;
  unit?: string;
}

/** A number of a `GoodsLine`, typed in place. */
export const GoodsField = ({
  caption,
  label,
  placeholder,
  value,
  onChange,
  places = 0,
  max = MOST_GOODS,
  unit,
}: Props) => (
  <View>
    {!!caption && <Text style={text.small}>{caption}</Text>}
    <View style={styles.field}>
      <TextInput
        accessibilityLabel={label}
        placeholder={placeholder}
        placeholderTextColor={color.hint}
        keyboardType={places ? 'decimal-pad' : 'number-pad'}
        returnKeyType="done"
        value={value}
        onChangeText={(typed) => onChange(isEqualMaxValue(qxNumberRegex(typed, places), max))}
        style={[value ? text.dayFigure : text.row, styles.input]}
      />
      {!!unit && (
        <View style={styles.behind} pointerEvents="none">
          <Text style={[value ? text.dayFigure : text.row, styles.unseen]} aria-hidden>
            {value || placeholder}
          </Text>
          <Text style={text.small}>{unit}</Text>
        </View>
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  field: { height: 36, flexDirection: 'row', alignItems: 'center' },
  input: { flex: 1, minWidth: 0, height: 36, paddingVertical: 0 },
  behind: { position: 'absolute', gap: 4, flexDirection: 'row', alignItems: 'center' },
  unseen: { opacity: 0 }, // keeps the unit right behind what is typed
});
