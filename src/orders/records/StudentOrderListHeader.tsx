/*
 * Heads each month in a list of orders and, where the list allows it, shows the money that came
 * in. A header is handed just its title, so the list sets its switches through the `OrderMonths`
 * context, and the month's figures are looked up by that same title with `useMonth`. A tap on the
 * sum opens `MonthTotals`, a sheet that gets the month already found and asks for nothing more.
 */
import { createContext, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { type Closable, useModal } from '../../app/useModal';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { MonthHeader } from '../../common/list/MonthHeader';
import { useMonth } from '../../common/list/useMonth';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import type { OrderMonth } from '../StudentOrderApi/lists';
import { Total } from './Total';

interface Months {
  /**
   * Without it no sum is drawn, so `isClickRecordEnable` alone has no effect. A list that provides
   * no context gets plain headers.
   */
  isShowRecord?: boolean;
  /** The sum opens the others. */
  isClickRecordEnable?: boolean;
}

/** What the headers of a list can do. */
export const OrderMonths = createContext<Months>({});

/** Over the orders of a month: what has come in for them. */
export function StudentOrderListHeader({ title }: { title: string }) {
  const { isShowRecord, isClickRecordEnable } = use(OrderMonths);
  // May find nothing for the title; the header then still stands, with an empty month and no sum.
  const month = useMonth<OrderMonth>(title);
  const openModal = useModal();
  return (
    <MonthHeader title={title} month={month?.month ?? ''}>
      {isShowRecord && month && (
        <Total
          caption="实收"
          value={yuanOf(month.total_paid_amount)}
          unit="元"
          onPress={isClickRecordEnable ? () => openModal(MonthTotals, { month }) : undefined}
        />
      )}
    </MonthHeader>
  );
}

function MonthTotals({ month, close }: { month: OrderMonth } & Closable) {
  // Counts that are left out read as 0, or the sentence below would say "undefined".
  const { total_reg = 0, total_renew = 0, total_cross = 0, total_experience_course = 0 } = month;
  return (
    <CommonBottomSheet title={month.month}>
      <View style={styles.totals}>
        <Text style={text.row}>实收金额:{yuanOf(month.total_paid_amount)}</Text>
        <Text style={text.row}>欠费金额:{yuanOf(month.total_arrears_amount)}</Text>
        <Text style={text.row}>退费金额:{yuanOf(month.total_refund_amount)}</Text>
        <Text style={text.row}>
          新签{total_reg}笔，续签{total_renew}笔，扩科{total_cross}笔，体验课
          {total_experience_course}笔
        </Text>
      </View>
      <SheetButton title="知道了" onPress={() => close()} />
    </CommonBottomSheet>
  );
}

const styles = StyleSheet.create({ totals: { gap: 12, paddingHorizontal: space.inside } });
