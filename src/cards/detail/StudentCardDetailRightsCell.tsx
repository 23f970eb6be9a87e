/*
 * Shows one purchase on the card: what is left, until when, a bar of what became of it and a
 * legend below. partsOf turns the counts into coloured parts and drops those that aren't above 0;
 * the bar and the legend both draw from that one list, so order and colours agree. The status
 * decides how much of this appears.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, layout, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { WithFigures } from '../../common/controls/WithFigures';
import type { PurchaseRow } from '../StudentCardApi/card';

interface Props {
  /**
   * used_count includes used_lesson_count, so partsOf subtracts it for the blue part: with 5 used,
   * 2 of them lessons, the bar gets a part of 2 and one of 3 and counts nothing twice.
   */
  data: PurchaseRow;
  onPress: () => void;
}

/** What became of a purchase, in the order in which it stands in the bar. */
const partsOf = (one: PurchaseRow) =>
  [
    { name: '之前用', count: one.used_lesson_count, ground: color.mute },
    { name: '退', count: one.rights_refund_count, ground: '#FF5722' },
    { name: '转出', count: one.move_out_count, ground: color.orange },
    { name: '', count: one.used_count - one.used_lesson_count, ground: color.blue },
  ].filter(({ count }) => count > 0);

/** Something on the card: what is left of it, until when, and where it came from and went. */
export function StudentCardDetailRightsCell({ data, onPress }: Props) {
  const { status, remain_desc, expire_desc, new_order_rights_desc, total_count } = data;
  // The check on total_count keeps the widths from being divided by 0 or by nothing. With 10 in
  // total, 1 refunded, 2 moved out and 3 used, the parts take 10%, 20% and 30%, and the remaining
  // 40% shows the ground of the bar.
  const parts = total_count && status !== 'not_start' ? partsOf(data) : [];
  // A part without a name takes its width in the bar but gets no dot and no count in the legend.
  const told = parts.filter(({ name }) => name);
  // A finished purchase is dimmed and loses its bar, but keeps its legend.
  const isOver = status === 'finished';
  return (
    <CustomButton style={[styles.cell, isOver && styles.over]} onPress={onPress}>
      <View style={styles.line}>
        <WithFigures style={styles.remain}>{remain_desc}</WithFigures>
        {!!expire_desc && <Text style={text.small}>{expire_desc}</Text>}
        <Arrow />
      </View>
      {status !== 'not_start' && !isOver && (
        <View style={styles.bar}>
          {parts.map(({ name, count, ground }) => (
            <View
              key={name}
              style={{ width: `${(count / total_count) * 100}%`, backgroundColor: ground }}
            />
          ))}
        </View>
      )}
      {(!!new_order_rights_desc || told.length > 0) && (
        <View style={styles.from}>
          {!!new_order_rights_desc && (
            <Text style={styles.small}>来源： {new_order_rights_desc}</Text>
          )}
          {told.map(({ name, count, ground }) => (
            <View key={name} style={styles.part}>
              <View style={[styles.dot, { backgroundColor: ground }]} />
              <Text style={styles.small}>
                {name}
                {count}
              </Text>
            </View>
          ))}
        </View>
      )}
      <View style={layout.underRow} />
    </CustomButton>
  );
}

const styles = StyleSheet.create({
  cell: { paddingVertical: 16 },
  over: { opacity: 0.5 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  remain: { ...text.body, flex: 1, lineHeight: 24 },
  bar: {
    height: 6,
    marginTop: 10,
    borderRadius: 3,
    overflow: 'hidden',
    flexDirection: 'row',
    backgroundColor: color.ring,
  },
  from: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 2, marginTop: 8 },
  part: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  dot: { width: 6, height: 6, borderRadius: 3 },
  small: { ...text.caption, color: color.ink2 },
});
