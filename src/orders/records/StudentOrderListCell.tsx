/*
 * Draws one row of an order list: the student's picture on the left, and on the right the summary,
 * with the owner's name worked out by `orderOwner`.
 */
import { StyleSheet, View } from 'react-native';
import { Avatar } from '../../common/controls/Avatar';
import type { OrderRow } from '../StudentOrder';
import { OrderSummary } from './OrderSummary';
import { orderOwner } from './orderLines';

/** An order in every list of orders. */
export const StudentOrderListCell = ({ item }: { item: OrderRow }) => (
  <View style={styles.row}>
    <Avatar size={30} uri={item.order.student?.avatar_uri} />
    <OrderSummary item={item} owner={orderOwner(item)} />
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 10 } });
