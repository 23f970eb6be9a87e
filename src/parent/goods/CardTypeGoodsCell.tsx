/*
 * Draws one row of the goods list: cover picture, name, a tag for on or off sale, price range,
 * group price range and the unit the card is sold by. Ordinary and group prices both go through
 * rangeOf, which folds the prices of all specs into one text. The row keeps no state and handles
 * no press of its own.
 */
import { Image, StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { CardCategory } from '../../common/CardCategory';
import { aliyunImageURL } from '../../common/CommonUtils/aliyunImageURL';
import { Tag } from '../../common/controls/Tag';
import type { CardTypeGoods } from './CardTypeGoods';

const SOLD_BY: Record<CardCategory, string> = {
  class_hour: '按课时售卖',
  duration: '按时段售卖',
  fee: '按金额售卖',
};

/** "99-199.5元" */
function rangeOf(prices: (number | undefined)[]) {
  // Only undefined is dropped, so a price of 0 still counts as known.
  const known = prices.filter((price) => price !== undefined);
  if (!known.length) return '';
  // Math.min of nothing is Infinity, hence the return for an empty list above. Prices 199.5,
  // undefined and 99 give "99-199.5元", and 99 alone gives "99元".
  const [low, high] = [Math.min(...known), Math.max(...known)];
  return low === high ? `${low}元` : `${low}-${high}元`;
}

/** What parents see of a card in the mini program, and whether they do. */
export function CardTypeGoodsCell({ item }: { item: CardTypeGoods }) {
  const { name, head_attachment: [cover] = [], specs = [], saleable, card_type } = item;
  // Empty when no spec has a group price, which hides the bracketed text below.
  const together = rangeOf(specs.map((spec) => spec.group_buy_price));
  return (
    <View style={styles.row}>
      <View style={styles.cover}>
        {!!cover?.url && (
          <Image
            key={cover.url}
            source={{ uri: aliyunImageURL(cover.url, WIDTH, HEIGHT), cache: 'force-cache' }}
            style={StyleSheet.absoluteFill}
          />
        )}
      </View>
      <View style={styles.texts}>
        <View style={styles.top}>
          <Text style={[text.name, styles.name]} numberOfLines={2}>
            {name}
          </Text>
          <Tag
            title={LocalizedString(saleable ? '售卖中' : '已下架')}
            tone={saleable ? 'green' : 'grey'}
          />
        </View>
        <Text>
          <Text style={text.amount}>{rangeOf(specs.map(({ price }) => price))}</Text>
          {!!together && <Text style={text.small}>{` [拼团价：${together}]`}</Text>}
        </Text>
        <Text style={styles.by}>{SOLD_BY[card_type.category] ?? ''}</Text>
      </View>
    </View>
  );
}

/**
 * Must stand above the styles, which read both numbers while the module loads. The component reads
 * them only when it renders.
 */
const [WIDTH, HEIGHT] = [90, 68];

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row' },
  cover: {
    width: WIDTH,
    height: HEIGHT,
    overflow: 'hidden',
    borderRadius: radius.picture,
    backgroundColor: color.bg,
  },
  texts: { flex: 1, gap: 4 },
  top: { gap: 8, flexDirection: 'row', alignItems: 'flex-start' },
  name: { flex: 1 },
  by: text.caption,
});
