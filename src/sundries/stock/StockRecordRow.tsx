/*
 * Draws a stock record as a row of a list: title and time on top, then who took the goods, the
 * goods themselves as one text, and who entered it. Any of these but the title is left out when
 * there is nothing to show. Presses are left to the list.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Person } from '../../common/controls/Person';
import { goodsText } from '../goodsText';
import type { StockRecord } from '../StockRecord';

/** Goods that came in or left. */
export function StockRecordRow({ item }: { item: StockRecord }) {
  const { title, create_time, apply_staff, op_staff, items = [] } = item;
  // `goodsText` is handed `title` and `specs`, which the record calls `sundry_title` and
  // `sundry_specs`. They come after the spread, so they win over fields of the same name.
  const lines = items.map((one) => ({
    ...one,
    title: one.sundry_title,
    specs: one.sundry_specs,
  }));
  const goods = goodsText(lines);
  return (
    <View style={styles.lines}>
      <View style={styles.top}>
        <Text style={[text.name, styles.title]}>{title}</Text>
        {!!create_time && (
          <Text style={text.caption}>{formatTime(create_time, 'YYYY-MM-DD HH:mm')}</Text>
        )}
      </View>
      {!!apply_staff?.id && <Person of={apply_staff} look={text.body} />}
      {!!goods && <Text style={text.body}>{goods}</Text>}
      {!!op_staff?.name && <Text style={text.small}>操作人: {op_staff.name}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { gap: 6 },
  top: { gap: 12, flexDirection: 'row', alignItems: 'baseline' },
  title: { flex: 1 },
});
