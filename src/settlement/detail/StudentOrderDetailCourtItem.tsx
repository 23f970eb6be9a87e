/*
 * Shows a booked venue in up to three blocks: the booking with its price, a row leading to the
 * entry records, and the contact details of the guest. The last two appear only if there are
 * entries or a guest with an id. Calling, opening records and changing the discount are left to
 * the caller's callbacks.
 */
import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import { InfoLine } from '../../common/controls/InfoLine';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { discounted } from '../../orders/Discount';
import { type CourtOrderItems, discountIn } from '../../orders/StudentOrder';
import { Subtotal } from '../../orders/Subtotal';
import { type ChangeDiscount, DiscountLine } from './DiscountLine';

interface Props {
  court_order_items: CourtOrderItems;
  /** What the booker wrote. */
  buy_note?: string;
  /**
   * Gets the number as it is shown, and is offered only where there is one.
   */
  didCallingMobile: (mobile: string) => void;
  /**
   * Gets no records, only the press; the caller has to find them.
   */
  didCourtEntryRecord: () => void;
  changeDiscount: ChangeDiscount;
}

/** A venue that was booked, who came, and who to call. */
export function StudentOrderDetailCourtItem({
  court_order_items: court,
  buy_note,
  ...props
}: Props) {
  // A missing total counts as 0. The entry count is tested with `!!` below because a bare 0 would
  // be rendered outside a Text, which React Native does not allow.
  const { origin_total_amount: origin = 0, court_entry_records_count: entries, guest } = court;
  // Feeds both the discount line and the subtotal, which keeps the two in step.
  const discount = discountIn(court);
  // The guest may be missing. Number and note both sit in the contact card, so without a guest id
  // neither is shown.
  const { mobile } = guest ?? {};
  // Follows the name directly: with 男 an unnamed guest reads 匿名(男).
  const sex = guest?.format_sex && `(${guest.format_sex})`;
  return (
    <>
      <Card name={court.venue_name}>
        {court.item_descs?.map((desc) => (
          <Text key={desc} style={text.body}>
            {desc}
          </Text>
        ))}
        <DiscountLine
          price={origin}
          discount={discount}
          canChange={court.can_change_discount}
          onChange={props.changeDiscount}
        />
        <Subtotal exact prices={{ origin, discount, amount: discounted(origin, discount) }} />
      </Card>
      {!!entries && (
        <Rows>
          <ListRow title="入场记录" value={`${entries}条`} onPress={props.didCourtEntryRecord} />
        </Rows>
      )}
      {!!guest?.id && (
        <Card title="联系信息">
          {!!mobile && (
            <InfoLine
              title="手机号: "
              value={
                <Text style={styles.mobile} onPress={() => props.didCallingMobile(mobile)}>
                  {mobile}
                </Text>
              }
            />
          )}
          <InfoLine title="姓名: " value={`${guest.name || '匿名'}${sex ?? ''}`} />
          {!!buy_note && <InfoLine title="备注: " value={buy_note} />}
        </Card>
      )}
    </>
  );
}

/**
 * The number fills the rest of its line and is padded, which makes it easier to hit.
 */
const styles = StyleSheet.create({
  mobile: { ...text.body, flex: 1, paddingVertical: 4, color: color.blue },
});
