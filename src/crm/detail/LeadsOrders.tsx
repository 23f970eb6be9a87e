/*
 * Draws the orders from a lead's present talks as a titled section of a longer page. Each row is a
 * button that opens the page of that order, and the link at the right of the title gets the count
 * of orders from earlier talks. Nothing is loaded or kept here: all of it comes from the `detail`
 * that the caller hands in.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, fontMediumBold, layout, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import { drawEach } from '../../common/list/drawEach';
import type { OrderStatus } from '../../orders/StudentOrder';
import type { LeadsDetailInfo, LeadsOrder } from '../LeadsDetailInfo';
import { EarlierLink } from './EarlierLink';
import { Section } from './Section';

/**
 * A status may lack an entry here, and Order then draws its row without words for the state. Where
 * there is one, the pair gives words and ink together: `in_arrear` reads 尾款待支付 in red, `refund`
 * reads 退款成功 in the muted colour.
 */
const STATES: Partial<Record<OrderStatus, [words: string, ink: string]>> = {
  success: ['报课成功', color.blue],
  app_unpaid: ['待收款', color.mute],
  mini_unpaid: ['待支付', color.mute],
  cancel: ['已取消', color.mute],
  refund: ['退款成功', color.mute],
  in_refund: ['退款中', color.mute],
  in_arrear: ['尾款待支付', color.red],
};

/** What a lead has ordered since the talks began. */
export function LeadsOrders({ detail }: { detail: LeadsDetailInfo }) {
  const navigation = useNavigation();
  return (
    <Section
      title="报课"
      right={
        <EarlierLink
          leads_id={detail.leads.id}
          type="student_orders"
          count={detail.history_pipeline_student_orders_count}
        />
      }
    >
      {drawEach(detail.current_pipeline_student_orders ?? [], (one) => (
        <CustomButton
          style={styles.order}
          onPress={() =>
            jumpPage(navigation, 'student_order_detail', { student_order_id: one.order.id })
          }
        >
          <Order {...one} />
          <View style={styles.hairline} />
        </CustomButton>
      ))}
    </Section>
  );
}

/**
 * Without a `top_status`, or with one that STATES doesn't know, `words` and `ink` are both
 * undefined, and the right side shows just the amount. Cards are named before sundry items, and
 * either list may be missing. A `create_time` of 0 counts as none.
 */
function Order({ top_status, order, card_items = [], sundry_items }: LeadsOrder) {
  const [words, ink] = (top_status && STATES[top_status]) ?? [];
  return (
    <>
      <View style={styles.texts}>
        {drawEach([...card_items, ...(sundry_items?.items ?? [])], ({ title }) => (
          <Text style={text.tab}>{title}</Text>
        ))}
        {!!order.create_time && (
          <Text style={styles.time}>{formatTime(order.create_time, 'YYYY年MM月DD日 HH:mm')}</Text>
        )}
      </View>
      <View style={styles.right}>
        <Text style={[text.body, fontMediumBold(), { color: ink }]}>{words}</Text>
        <Text style={text.amount}>{moneyOf(order.amount)}</Text>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  order: { padding: space.inside, paddingVertical: 16, gap: 12, flexDirection: 'row' },
  texts: { flex: 1 },
  time: { ...text.caption, marginTop: 10, color: color.ink2 },
  right: { alignItems: 'flex-end', justifyContent: 'space-between' },
  hairline: { ...layout.underRow, left: space.inside, right: space.inside },
});
