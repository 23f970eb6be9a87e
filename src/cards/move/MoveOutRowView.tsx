/*
 * Shows one purchase with its tick and, once ticked, a second line with the count and money that
 * leave. It holds no state: the row comes from the form, and both presses go back to it.
 */
import CreditCard from 'lucide-react-native/icons/credit-card';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, layout, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { Row } from '../../common/controls/Row';
import type { MoveOutRow } from './MoveOutRow';

interface Props {
  row: MoveOutRow;
  unit: string;
  /**
   * For the purchase itself. Ticking may open the modal first, so the disc follows row.is_selected
   * and not the press.
   */
  toggle: () => void;
  /**
   * Reached from the second line, so an amount can be changed without unticking the purchase.
   */
  edit: () => void;
}

/** A purchase to choose. What leaves it stands below, and can be changed there. */
export const MoveOutRowView = ({ row, unit, toggle, edit }: Props) => (
  <View>
    <Row
      left={<CreditCard {...icon.row} />}
      role="option"
      aria-selected={row.is_selected}
      onPress={toggle}
    >
      <Text style={[text.row, styles.title]}>{row.title}</Text>
      <CheckDisc on={row.is_selected} />
    </Row>
    {row.is_selected && (
      <CustomButton style={styles.part} onPress={edit}>
        <Text style={[text.body, styles.partText]}>
          转出{row.count_decimal.toNumber()}
          {unit}，金额¥{row.amount_decimal.toYuanString()}
        </Text>
        <Arrow />
        <View style={layout.underRow} />
      </CustomButton>
    )}
  </View>
);

/**
 * The texts take the free width, which keeps the disc and the arrow at the right edge.
 */
const styles = StyleSheet.create({
  title: { flex: 1, paddingVertical: 12 },
  part: {
    minHeight: 44,
    marginTop: -8, // over the line between it and its purchase
    paddingBottom: 8,
    backgroundColor: color.card,
    marginLeft: 54,
    marginRight: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
  },
  partText: { flex: 1, color: color.blue },
});
