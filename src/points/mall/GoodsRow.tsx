/*
 * Draws goods as a row with picture, name and price, the latter followed by the org's word for
 * points. That word comes from the `PointName` context, because a row is given nothing but its
 * `item`.
 */
import { createContext, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { PointsMallGoods } from '../PointsMall';
import { GoodsPicture } from './GoodsPicture';

/** What the org calls its points: the rows of a list don't say. */
export const PointName = createContext('');

export function GoodsRow({ item }: { item: PointsMallGoods }) {
  // Without a provider above, this is the empty default, and the price stands without a word.
  const pointName = use(PointName);
  // Closed goods stay in the row's full layout, but paler and muted, with a label at the right.
  const isOff = item.status === 'closed';
  return (
    <View style={styles.row}>
      <GoodsPicture goods={item} isPale={isOff} />
      <View style={styles.texts}>
        <Text style={[text.name, isOff && styles.off]} numberOfLines={1}>
          {item.name}
        </Text>
        <Text style={[text.small, isOff && styles.off]}>
          <Text style={[text.amount, isOff && styles.off]}>{item.redeem_expend}</Text> {pointName}
        </Text>
      </View>
      {isOff && <Text style={styles.state}>已下架</Text>}
    </View>
  );
}

/**
 * `off` comes last in the style lists, so its colour wins over that of the text style before it.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 1, flexShrink: 1, gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
  off: { color: color.mute },
  state: { ...text.small, lineHeight: 24, alignSelf: 'flex-start', color: color.mute },
});
