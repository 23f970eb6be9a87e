/*
 * Lays out the form for one purchase. It holds no state itself: values come from `usePurchase`,
 * and the rows answer through its `type`, `setSpec` and `change` or open one of its pickers. Three
 * things decide which rows appear: the category of the card, whether the spec is custom, and
 * whether the purchase is for an order. After a change the hook's new item comes back down, and
 * the texts and rows are worked out from it again.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { CARD_COUNTS } from '../../common/CardCategory';
import { MOST_YUAN } from '../../common/CommonUtils/numberInput';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Rows } from '../../common/controls/Rows';
import { NumberRow } from '../../common/form/NumberRow';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { getaAllocateClassesName, getRenderText } from '../OrderSpecUtils/texts';
import { DateSpan } from './DateSpan';
import { PurchaseHead } from './PurchaseHead';
import { ResultLine } from './ResultLine';
import { FixedRow, SpecNumberRow } from './SpecNumberRow';
import { StoredValueRow } from './StoredValueRow';
import { type Purchase, usePurchase } from './usePurchase';

interface Props extends Purchase {
  /** A request for payment knows neither days nor classes, nor what the sale has won. */
  isForOrder: boolean;
}

/**
 * `isForOrder` is taken out here and the rest goes to the hook unchanged, so the flag affects only
 * what is shown and can be tapped.
 */
export function PurchaseForm({ isForOrder, ...purchase }: Props) {
  // `type` takes the key of a field and returns the handler for its text, which is why rows get
  // `type('price')` and not `type` itself. What is left in `ask` are the pickers and `confirm`.
  // `price` is in fen, so 12345 is shown as ¥123.45.
  const { item, price, change, setSpec, type, ...ask } = usePurchase(purchase);
  const { card_type, spec, discount, show_add_free } = item;
  const { category } = card_type;
  // Quantity, price and validity belong to a spec from the list and are locked unless it is
  // custom. Discount, leave count and classes can still be changed on either kind.
  const isFixed = !spec.is_custom;
  // Derived on each render from the spec and the discount, never stored, so labels and sums can't
  // fall behind what was typed. `buyInput_key` also names the field that the quantity row writes
  // to, as that depends on the category.
  const texts = getRenderText(category, spec, discount);
  // 0 and an absent number both mean no end: 90 reads 90天, 0 reads 不限.
  const validity = spec.expire_days ? `${spec.expire_days}天` : '不限';

  // For `duration` the days bought are themselves the validity, so the dates stand under the
  // quantity and the validity row is left out. Other categories show dates only once there is an
  // end. `fee` has its price and gift in one row, with no discount. Used lessons are asked for
  // only with class hours, an original type of `reg` and an order. The `!!` before `expire_days`
  // matters: a bare 0 would be rendered as a child, and React Native does not allow text outside a
  // `Text`.
  return (
    <>
      <Scroll>
        <PurchaseHead
          item={item}
          onSpec={ask.pickSpec}
          onAchievementType={
            isForOrder ? (achievement_type) => change({ achievement_type }) : undefined
          }
        />
        {category === 'fee' ? (
          <Rows>
            <StoredValueRow
              price={texts.buyInput_value}
              gift={texts.freeInput_value}
              isFixed={isFixed}
              mayGive={show_add_free}
              onChange={(key, typed) => type(key)(typed)}
            />
            <ResultLine caption={texts.totalText} value={`¥${price / 100}`} />
          </Rows>
        ) : (
          <Rows>
            <SpecNumberRow
              isFixed={isFixed}
              label={texts.buyTitleText}
              placeholder={texts.buyInput_placeholder}
              unit={texts.buyUnitText}
              places={CARD_COUNTS[category].places}
              max={CARD_COUNTS[category].max}
              value={texts.buyInput_value}
              onChange={type(texts.buyInput_key)}
            />
            <PickedRow
              label={
                texts.freeInput_value
                  ? `赠送${texts.freeInput_value}${texts.buyUnitText}`
                  : '添加赠送'
              }
              onPress={ask.pickGift}
            >
              <Text style={styles.total}>{texts.totalText}</Text>
            </PickedRow>
            {category === 'duration' && isForOrder && (
              <View style={styles.dates}>
                <DateSpan category={category} spec={spec} onChange={setSpec} />
              </View>
            )}
          </Rows>
        )}

        {category !== 'duration' && (
          <Rows>
            {isFixed ? (
              <FixedRow label="有效期">
                <Text style={styles.fixed}>{validity}</Text>
              </FixedRow>
            ) : (
              <PickedRow label="有效期" value={validity} onPress={ask.pickValidity} />
            )}
            {!!spec.expire_days && isForOrder && (
              <View style={styles.underValidity}>
                <DateSpan category={category} spec={spec} onChange={setSpec} />
              </View>
            )}
          </Rows>
        )}

        {category !== 'fee' && (
          <Rows>
            <SpecNumberRow
              isFixed={isFixed}
              label="总价"
              placeholder="输入价格"
              unit="元"
              places={2}
              max={MOST_YUAN}
              value={texts.priceInput_Value ?? ''}
              onChange={type('price')}
            />
            <PickedRow
              label="优惠"
              value={discount ? texts.discountText : ''}
              placeholder={texts.discountText}
              onPress={ask.pickDiscount}
            />
            <ResultLine
              caption={`${texts.discountPriceText ? `已优惠¥${texts.discountPriceText} ` : ''}小计:`}
              value={texts.subTotalPriceText ?? ''}
            />
          </Rows>
        )}

        <Rows>
          {category !== 'duration' && (
            <NumberRow
              label="可请假次数"
              placeholder="(选填)"
              unit="次"
              max={99}
              value={spec.free_ask_for_leave_count?.inputText ?? ''}
              onChange={type('free_ask_for_leave_count')}
            />
          )}
          {category === 'class_hour' && item.origin_achievement_type === 'reg' && isForOrder && (
            <NumberRow
              label="已耗数量"
              note="录入系统前已消耗的课时数"
              placeholder="填写数量(选填)"
              unit="课时"
              places={2}
              max={CARD_COUNTS.class_hour.max}
              value={spec.used_lesson_count?.inputText ?? ''}
              onChange={type('used_lesson_count')}
            />
          )}
          {isForOrder && (
            <PickedRow
              label="分班"
              value={getaAllocateClassesName(item.selectClasses)}
              placeholder="选择班级"
              onPress={ask.pickClasses}
            />
          )}
        </Rows>
      </Scroll>
      <BottomBar>
        <Button title="确定" onPress={ask.confirm} />
      </BottomBar>
    </>
  );
}

/**
 * `dates` brings its own space above, because `DateSpan` pads only its sides and its bottom.
 */
const styles = StyleSheet.create({
  total: { ...text.row, color: color.ink2 },
  fixed: { ...text.row, color: color.hint },
  dates: { paddingTop: 16 },
  /** Over the line that a row draws under itself: the dates belong to it. */
  underValidity: { marginTop: -1, backgroundColor: color.card },
});
