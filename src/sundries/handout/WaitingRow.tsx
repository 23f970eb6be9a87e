/*
 * Shows one waiting good with its name, unit and stock beside a stepper, and keeps no state of its
 * own. Taps go up as the count wished for, and the row changes when a new `count` comes down.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { Row } from '../../common/controls/Row';
import { Stepper } from '../../common/controls/Stepper';
import type { WaitingSundry } from '../../orders/StudentOrderApi/handOut';
import { StockText } from '../StockText';

interface Props {
  row: WaitingSundry;
  /** How many are handed out now. */
  count: number;
  /**
   * Gets the count plus or minus one, unchecked: at 0 a tap on minus asks for -1, so the range is
   * the caller's to keep.
   */
  onChange: (count: number) => void;
  onType: () => void;
}

export const WaitingRow = ({ row, count, onChange, onType }: Props) => {
  // The empty default lets a row without an instance through; its stock is then undefined and not
  // shown, while a stock of 0 is.
  const { title, sundry_specs, unit, sundry_instance: { stock_count } = {} } = row;
  return (
    <Row height={80}>
      <View style={styles.texts}>
        <Text style={text.name} numberOfLines={2}>
          {title}
          {!!sundry_specs && `（${sundry_specs}）`}
        </Text>
        {!!unit && <Text style={text.small}>单位：{unit}</Text>}
      </View>
      <View style={styles.right}>
        <Stepper
          name={title}
          count={count}
          onPlus={() => onChange(count + 1)}
          onMinus={() => onChange(count - 1)}
          onCount={onType}
        />
        {stock_count !== undefined && <StockText stock_count={stock_count} unit={unit} />}
      </View>
    </Row>
  );
};

const styles = StyleSheet.create({
  texts: { flex: 1, paddingVertical: 12 },
  right: { gap: 6, alignItems: 'flex-end' },
});
