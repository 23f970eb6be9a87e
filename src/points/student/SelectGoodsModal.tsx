/*
 * Lets somebody pick goods from a searchable bottom sheet and hands the pick to whoever opened it.
 * The sheet begins with the given `goods_list` and asks the server through `search` for a keyword.
 * It closes with one of two shapes: a tap on a redeemable row gives the goods with the name of the
 * points, a tap on the info button gives just an id. The opener tells them apart by whether there
 * is a `goods` key.
 */
import Info from 'lucide-react-native/icons/info';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { color, icon, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Row } from '../../common/controls/Row';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { GoodsPicture } from '../mall/GoodsPicture';
import { getOrgRewardPointsMallSearchGoods, type RedeemableGoods } from '../PointsMallApi';

export interface ChosenGoods {
  goods: RedeemableGoods;
  point_name: string;
}

/** Somebody wants to see more of some goods before. */
interface Asked {
  /**
   * Spelled as the detail page's parameter, so that the opener can pass the whole answer on to it.
   */
  reward_point_goods_id: number;
}

interface Props extends Closable<ChosenGoods | Asked> {
  student_id: number;
  goods_list: RedeemableGoods[];
  point_name: string;
}

/** What a student can redeem points for. */
export function SelectGoodsModal({ student_id, goods_list, point_name, close }: Props) {
  // Searches for this student; a reply without a list counts as no hits.
  const search = async (search_key: string) =>
    (await getOrgRewardPointsMallSearchGoods({ student_id, search_key }, false)).goods_list ?? [];
  // Goods that can't be redeemed bring a toast and leave the sheet open, so goods that are handed
  // back had `redeem_available` set when tapped.
  const choose = (goods: RedeemableGoods) =>
    goods.redeem_available ? close({ goods, point_name }) : toast(`${point_name}不足`);

  return (
    <CommonBottomSheet
      title="选择兑换商品"
      searchPlacehold="请输入关键字搜索"
      searchRefresh={search}
      dataSource={goods_list}
      renderItem={(goods) => {
        const { reward_point_goods_id, name, redeem_expend, redeem_available } = goods;
        // This is `false` for redeemable goods, which a React Native style array skips.
        const pale = !redeem_available && styles.pale;
        return (
          <Row
            key={reward_point_goods_id}
            height={72}
            role="group" // it holds a button
            left={<GoodsPicture goods={goods} isPale={!redeem_available} />}
            onPress={() => choose(goods)}
          >
            <View style={styles.texts}>
              <Text style={[text.name, pale]} numberOfLines={1}>
                {name}
              </Text>
              <Text style={[text.small, pale]}>
                <Text style={[text.amount, pale]}>{redeem_expend}</Text> {point_name}
                {!redeem_available && <Text style={styles.short}>{` ${point_name}不足`}</Text>}
              </Text>
            </View>
            <IconButton
              icon={Info}
              look={icon.small}
              label={`查看${name}`}
              onPress={() => close({ reward_point_goods_id })}
            />
          </Row>
        );
      }}
    />
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1 },
  pale: { color: color.mute },
  short: { color: color.red },
});
