/*
 * Draws one payment of the list as an avatar with three lines beside it: what it was for, the
 * account with the amount, and the time with the reconciliation mark. Details that a payment lacks
 * are left out one by one, while the three lines themselves stay. The avatar is there without a
 * student too, just with no picture address.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Avatar } from '../../common/controls/Avatar';
import { Tag } from '../../common/controls/Tag';
import { type FinancePayment, isByHand } from '../FinancePayment';
import { FlowAmount } from './FlowAmount';
import { ReconciliationMark } from './ReconciliationMark';

/** A row of the flow of money. */
export function PaymentRow({ item }: { item: FinancePayment }) {
  const { subject, financial_account, account_desc, finish_time } = item;
  return (
    <View style={styles.row}>
      <Avatar size={30} uri={item.student?.avatar_uri} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={styles.subject} numberOfLines={1}>
            {subject}
          </Text>
          {!!financial_account?.name && (
            <Text style={styles.category} numberOfLines={1}>
              -{financial_account.name}
            </Text>
          )}
          {isByHand(item) && (
            <View style={styles.tag}>
              <Tag title="手动记账" tone="grey" />
            </View>
          )}
        </View>
        <View style={[styles.line, styles.apart]}>
          <Text style={styles.account} numberOfLines={1}>
            {account_desc}
          </Text>
          <FlowAmount amount={item.amount} />
        </View>
        <View style={[styles.line, styles.apart]}>
          <Text style={text.caption}>
            {!!finish_time && formatTime(finish_time, 'MM-DD HH:mm')}
          </Text>
          <ReconciliationMark {...item.payment_reconciliation} />
        </View>
      </View>
    </View>
  );
}

/**
 * A long subject shrinks and the category takes at most half of the line, so neither pushes the
 * other out. The account fills what the amount leaves free. In the last line the text for the time
 * stays even when it is empty: space-between needs it to hold the mark at the right edge.
 */
const styles = StyleSheet.create({
  row: { gap: 10, flexDirection: 'row' },
  texts: { flex: 1, gap: 1 },
  line: { flexDirection: 'row', alignItems: 'center' },
  apart: { gap: 12, justifyContent: 'space-between' },
  subject: { ...text.tabName, flexShrink: 1 },
  category: { ...text.tab, maxWidth: '50%' },
  tag: { marginLeft: 8 },
  account: { ...text.small, flex: 1, color: color.ink2 },
});
