import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { CARD_COUNTS } from '../../common/CardCategory';
import { MOST_YUAN } from '../../common/CommonUtils/numberInput';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Rows } from '../../common/controls/Rows';
import { NumberRow } from '../../common/form/NumberRow';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { AddDiscountModal } from '../../settlement/discount/AddDiscountModal';
import { AddClassModal } from '../form/AddClassModal';
import { buyingOf } from '../form/buyingOf';
import { isEqualSpec } from '../OrderSpecUtils/isEqualSpec';
import type { OrderCardItem, OrderItemSpec } from '../OrderSpecUtils/OrderCardItem';
import { pricesOf } from '../OrderSpecUtils/prices';
import { getaAllocateClassesName, getRenderText } from '../OrderSpecUtils/texts';
import { changeExpireDays, initSpec } from '../OrderSpecUtils/validity';
import { isUpgrade, SelCardTypesSpecs } from '../SelCardTypesSpecs';
import { AddExpireDaysModal } from './AddExpireDaysModal';
import { openFreeSheet } from './AddFreeCountModal';
import { DateSpan } from './DateSpan';
import { missingIn } from './missingIn';
import { PurchaseHead } from './PurchaseHead';
import type { PurchaseToEdit } from './PurchaseToEdit';
import { ResultLine } from './ResultLine';
import { FixedRow, SpecNumberRow } from './SpecNumberRow';
import { StoredValueRow } from './StoredValueRow';
import { type TypedKey, typeOver } from './typeOver';

interface Props {
  given: PurchaseToEdit;
  student_id: number;
  /** A request for payment knows neither days nor classes, nor what the sale has won. */
  isForOrder: boolean;
  onFinish: (item: OrderCardItem) => void;
}

const begin = ({ origin_achievement_type = 'reg', ...item }: PurchaseToEdit): OrderCardItem => ({
  achievement_type: origin_achievement_type,
  ...item,
  origin_achievement_type,
  spec: initSpec(item.spec, item.card_type.category),
});

/** What is worth nothing isn't told. */
const counted = <Count extends { toNumber(): number }>(count?: Count) =>
  count?.toNumber() ? count : undefined;

export function PurchaseForm({ given, student_id, isForOrder, onFinish }: Props) {
  const openModal = useModal();
  const [item, setItem] = useState(() => begin(given));
  const { card_type, spec, discount, can_change_discount, show_add_free } = item;
  const { category } = card_type;
  const isFixed = !spec.is_custom;
  const texts = getRenderText(category, spec, discount);
  const price = spec.price?.toFenNumber() ?? 0;
  const validity = spec.expire_days ? `${spec.expire_days}天` : '不限';

  const change = (fresh: Partial<OrderCardItem>) => setItem((old) => ({ ...old, ...fresh }));
  const setSpec = (fresh: OrderItemSpec) => change({ spec: fresh });
  const type = (key: TypedKey) => (typed: string) => setSpec(typeOver(category, spec, key, typed));

  async function pickSpec() {
    const picked = await openModal(SelCardTypesSpecs, { card_type });
    if (!picked || isUpgrade(picked)) return;
    const { can_change_discount, show_add_free, spec: fresh } = picked;
    change({
      can_change_discount,
      show_add_free,
      ...(!isEqualSpec(spec, fresh) && { spec: initSpec(fresh, category), discount: undefined }),
    });
  }
  async function pickGift() {
    if (category === 'fee') return;
    const free_count = await openFreeSheet(openModal, show_add_free, category, spec);
    if (!free_count) return;
    const fresh = { ...spec, free_count: counted(free_count) };
    setSpec(category === 'duration' ? changeExpireDays(category, fresh) : fresh);
  }
  async function pickValidity() {
    const expire_days = await openModal(AddExpireDaysModal, { days: spec.expire_days });
    if (expire_days !== undefined) setSpec(changeExpireDays(category, { ...spec, expire_days }));
  }
  async function pickDiscount() {
    if (!can_change_discount) return toast('您无权修改优惠信息！');
    if (price <= 0) {
      change({ discount: undefined });
      return toast('请设置价格信息');
    }
    const isTooMuch = pricesOf(item).amount < 0;
    if (isTooMuch) change({ discount: undefined });
    const choice = await openModal(AddDiscountModal, {
      price,
      discount: isTooMuch ? undefined : discount,
    });
    if (choice) change({ discount: choice.type ? choice : undefined });
  }
  async function pickClasses() {
    const asked = { ...buyingOf(item, student_id), chosen: item.selectClasses };
    const selectClasses = await openModal(AddClassModal, asked);
    if (selectClasses) change({ selectClasses });
  }

  function confirm() {
    const missing = missingIn(item);
    if (missing) return toast(missing);
    if (pricesOf(item).amount < 0) {
      change({ discount: undefined });
      return toast('设置优惠有误,请重新设置');
    }
    const { free_ask_for_leave_count, used_lesson_count } = spec;
    onFinish({
      ...item,
      spec: {
        ...spec,
        free_ask_for_leave_count: counted(free_ask_for_leave_count),
        used_lesson_count: counted(used_lesson_count),
      },
    });
  }

  return (
    <>
      <Scroll>
        <PurchaseHead
          item={item}
          onSpec={pickSpec}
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
              onPress={pickGift}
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
              <PickedRow label="有效期" value={validity} onPress={pickValidity} />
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
              onPress={pickDiscount}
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
              onPress={pickClasses}
            />
          )}
        </Rows>
      </Scroll>
      <BottomBar>
        <Button title="确定" onPress={confirm} />
      </BottomBar>
    </>
  );
}

const styles = StyleSheet.create({
  total: { ...text.row, color: color.ink2 },
  fixed: { ...text.row, color: color.hint },
  dates: { paddingTop: 16 },
  /** Over the line that a row draws under itself: the dates belong to it. */
  underValidity: { marginTop: -1, backgroundColor: color.card },
});
