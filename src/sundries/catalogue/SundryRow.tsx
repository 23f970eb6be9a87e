/*
 * Draws one sundry in two or three lines: the name with its category and stock, a note beside the
 * price, and a second note if one is left over. Everything comes from the item; nothing is kept
 * here.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { PriceText } from '../PriceText';
import type { Sundry } from '../Sundry';

/** Goods in a list. A long name gives way to the category and the stock. */
export function SundryRow({ item }: { item: Sundry }) {
  // Goods that count stock but bring no number show 0, and from 0 down the stock is red.
  const { title, unit = '', note, stock, stock_count = 0 } = item;
  const { sundry_category, sundry_attributes = [] } = item;
  const attributes = sundry_attributes.map((one) => one.title).join('、');
  // Dropping what is empty moves the rest up. With attributes and a note, the note gets the third
  // line; without attributes it stands beside the price and there is no third line.
  const [first, second] = [attributes && `属性：${attributes}`, note].filter(Boolean);
  return (
    <View>
      <View style={styles.line}>
        <View style={styles.name}>
          <Text style={[text.name, styles.title]} numberOfLines={1}>
            {title}
          </Text>
          {sundry_category && (
            <Text style={styles.category} numberOfLines={1}>{`/${sundry_category.name}`}</Text>
          )}
        </View>
        {stock && (
          <Text style={[styles.stock, stock_count <= 0 && styles.none]}>
            库存
            <Text style={[text.amount, styles.count, stock_count <= 0 && styles.none]}>
              {stock_count}
            </Text>
            {unit}
          </Text>
        )}
      </View>
      <View style={styles.line}>
        <Text style={styles.note} numberOfLines={1}>
          {first}
        </Text>
        <PriceText {...item} />
      </View>
      {!!second && (
        <Text style={styles.note} numberOfLines={1}>
          {second}
        </Text>
      )}
    </View>
  );
}

/**
 * The count needs `none` itself, because `count` sets a colour that would win over the red of the
 * text around it.
 */
const styles = StyleSheet.create({
  line: { gap: 12, flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between' },
  name: { flex: 1, gap: 4, flexDirection: 'row', alignItems: 'baseline' },
  title: { flexShrink: 1 },
  category: { ...text.body, maxWidth: '60%', color: color.ink2 },
  stock: { ...text.small, lineHeight: 24 },
  count: { color: color.ink2 },
  none: { color: color.red },
  note: { ...text.small, flexShrink: 1, lineHeight: 20 },
});
