/*
 * Lays out one sentence with two amounts in it, the sum paid in and an optional gift. Both come in
 * as text and go back as text through onChange, keyed by the field of the price they belong to, so
 * the row keeps no number itself. An amount is either an input or a button that tells why it is
 * locked. The two locks are independent: isFixed governs the paid sum alone, mayGive the gift
 * alone.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { toastNoOperationPermission } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { isEqualMaxValue, MOST_YUAN, qxNumberRegex } from '../../common/CommonUtils/numberInput';
import { Row } from '../../common/controls/Row';
import { totastChangeSpec } from '../OrderSpecUtils/totastChangeSpec';

interface Props {
  price: string;
  gift: string;
  isFixed: boolean;
  /**
   * Left out counts as no: the gift then becomes a button that shows a toast about the right.
   */
  mayGive?: boolean;
  /**
   * Gets the text after qxNumberRegex and isEqualMaxValue have gone over it, not the raw
   * keystrokes. The caller must hand it back as price or gift, since the fields show only their
   * props.
   */
  onChange: (key: 'price' | 'free_price', typed: string) => void;
}

/** What is paid in, and what the school adds: "5000元，送500元". */
export const StoredValueRow = ({ price, gift, isFixed, mayGive, onChange }: Props) => (
  <Row>
    <Text style={text.row}>{LocalizedString('储值金额')}</Text>
    <View style={styles.value}>
      <Amount
        label="输入储值金额"
        value={price}
        onRefuse={isFixed ? totastChangeSpec : undefined}
        onChange={(typed) => onChange('price', typed)}
      />
      <Text style={text.small}>{LocalizedString('元，送')}</Text>
      <Amount
        label="（选填）"
        value={gift}
        onRefuse={mayGive ? undefined : () => toastNoOperationPermission('您无权添加/修改赠送数量')}
        onChange={(typed) => onChange('free_price', typed)}
      />
      <Text style={text.small}>{LocalizedString('元')}</Text>
    </View>
  </Row>
);

/**
 * The label stands in while value is empty. As '0' is a non-empty string, a typed 0 shows as a
 * figure and not as the hint.
 */
interface AmountProps {
  label: string;
  value: string;
  /** Says why it can't be typed. */
  onRefuse?: () => void;
  onChange: (typed: string) => void;
}

/** A field as wide as its text, so that the words around it stand close. */
const Amount = ({ label, value, onRefuse, onChange }: AmountProps) =>
  onRefuse ? (
    <CustomButton hitSlop={10} hideShadowView onPress={onRefuse}>
      <Text style={value ? styles.fixed : styles.hint}>{value || LocalizedString(label)}</Text>
    </CustomButton>
  ) : (
    <View>
      <Text style={[value ? text.dayFigure : styles.hint, styles.ruler]} aria-hidden>
        {value || LocalizedString(label)}
      </Text>
      <TextInput
        style={[value ? text.dayFigure : styles.hint, styles.field]}
        value={value}
        accessibilityLabel={label}
        placeholder={label}
        placeholderTextColor={color.hint}
        keyboardType="decimal-pad"
        returnKeyType="done"
        autoCorrect={false}
        onChangeText={(typed) => onChange(isEqualMaxValue(qxNumberRegex(typed, 2), MOST_YUAN))}
      />
    </View>
  );

/**
 * The ruler is an invisible copy of the text that gives the wrapper its width, at least 20, and
 * the field lies over it, so the input widens as digits are added. Both must share one text style
 * and the field must have no padding, or the width measured would not be the width needed.
 */
const styles = StyleSheet.create({
  value: {
    flex: 1,
    gap: 3, // on a narrow phone nothing is left beside the hints
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  hint: { ...text.caption, color: color.hint },
  fixed: { ...text.dayFigure, color: color.hint },
  ruler: { minWidth: 20, opacity: 0 },
  field: {
    position: 'absolute',
    top: -16,
    bottom: -16,
    left: -4, // for the cursor
    right: 0,
    padding: 0,
    textAlign: 'right',
  },
});
