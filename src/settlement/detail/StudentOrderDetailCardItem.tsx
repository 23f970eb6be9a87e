/*
 * Shows one purchased card with its facts, discount, subtotal and contract. Whether `order` is
 * given decides the form: without it the tags, the class chip and the contract row fall away, and
 * the discount is only shown. The component keeps no state; a press goes to one of the callbacks
 * in `order`, and the new values come back through `entry`.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { CategoryTag } from '../../cards/CategoryTag';
import { AboveRows } from '../../common/controls/AboveRows';
import { ActionChip } from '../../common/controls/ActionChip';
import { Rows } from '../../common/controls/Rows';
import { AchievementTypeChip } from '../../orders/AchievementTypeChip';
import { discounted } from '../../orders/Discount';
import { PurchaseFacts } from '../../orders/PurchaseFacts';
import { type AchievementType, discountIn, type OrderCardEntry } from '../../orders/StudentOrder';
import { Subtotal } from '../../orders/Subtotal';
import { type ChangeDiscount, DiscountLine } from './DiscountLine';
import { ItemContractRow } from './ItemContractRow';
import { itemFacts } from './itemFacts';

interface Props {
  entry: OrderCardEntry;
  /** A request for payment shows what is bought in a plainer form, and changes nothing. */
  order?: {
    /**
     * Hides the achievement chip and the class chip; category, discount and contract stay as they
     * are.
     */
    is_history_order?: boolean;
    /**
     * Matters only while there is no contract, since an existing one gets its row regardless.
     */
    can_generate_contract?: boolean;
    /** Left out for whoever only looks. */
    changeAchievementType?: (type: AchievementType) => void;
    /**
     * Reached only if the entry's `can_change_discount` is set, and not for a choice equal to the
     * present discount.
     */
    changeDiscount: ChangeDiscount;
    /**
     * Called from the chip before and after a class is allocated; only its title and look differ.
     */
    toAllocateClass: () => void;
    /**
     * Gets no id when a contract is to be started.
     */
    openContract: (contract_id?: number) => void;
  };
}

/** Something that was bought for a card. */
export function StudentOrderDetailCardItem({ entry, order }: Props) {
  const { item, can_change_discount, can_allocation, already_allocation, contract } = entry;
  // A missing `origin_amount` counts as 0, so the subtotal has a number to work with.
  const { title, type, achievement_type, origin_amount = 0 } = item;
  const isHistory = order?.is_history_order;
  // Undefined without an order as well as for someone who only looks; either way the chip gets no
  // handler. Choosing the type already set is not passed on.
  const changeType = order?.changeAchievementType;
  const isFee = type === 'fee'; // stored value is worth what is paid for it
  // Stored value is kept free of a discount here, and its discount line is left out below.
  const discount = isFee ? undefined : discountIn(item);
  // Discount line and subtotal are fed from the same `discount` and origin, so they agree.
  const prices = { origin: origin_amount, discount, amount: discounted(origin_amount, discount) };
  return (
    <Rows>
      <AboveRows>
        <Text style={text.name}>{title}</Text>
        {order && (
          <View style={styles.kinds}>
            <CategoryTag category={type} />
            {!isHistory && (
              <AchievementTypeChip
                type={achievement_type}
                onChange={changeType && ((next) => next !== achievement_type && changeType(next))}
              />
            )}
            <View style={styles.space} />
            {!isHistory && (can_allocation || already_allocation) && (
              <ActionChip
                quiet={already_allocation}
                title={already_allocation ? '已分班' : '去分班'}
                onPress={order.toAllocateClass}
              />
            )}
          </View>
        )}
        <PurchaseFacts lines={itemFacts(item, !!order)} />
        {!isFee && (
          <DiscountLine
            price={origin_amount}
            discount={discount}
            canChange={can_change_discount}
            onChange={order?.changeDiscount}
          />
        )}
        <Subtotal exact prices={prices} />
      </AboveRows>
      {order && (contract?.contract_id || order.can_generate_contract) && (
        <ItemContractRow contract={contract} onPress={order.openContract} />
      )}
    </Rows>
  );
}

/**
 * The empty `space` view pushes the class chip to the far end of its row.
 */
const styles = StyleSheet.create({
  kinds: { height: 44, gap: 8, flexDirection: 'row', alignItems: 'center' },
  space: { flex: 1 },
});
