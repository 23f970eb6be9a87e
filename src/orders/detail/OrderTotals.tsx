/*
 * Sums up an order in lines of text: points spent, the total, the people who share in the profit,
 * and what is due either way after a transfer. Amounts stay in fen until yuanOf turns them into
 * text. Each optional part drops out when its data is missing, while the total is shown in any
 * case.
 */
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { choose } from '../../common/choose';
import { Avatar } from '../../common/controls/Avatar';
import { MaybeButton } from '../../common/controls/MaybeButton';
import { NameLine } from '../../common/controls/NameLine';
import { Tag } from '../../common/controls/Tag';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import type { StudentOrder } from '../StudentOrder';
import { there } from '../there';

/** What an order costs in all, and who has a part in it. */
export function OrderTotals({ detail }: { detail: StudentOrder }) {
  const { order, all_profit_sharing: sharing = [], move_out_from_info } = detail;
  // If this is there, one line follows the total: a refund amount other than zero gives 应退, and a
  // zero or missing one gives 应补.
  const from = there(move_out_from_info);
  const points = pointsText(detail);
  return (
    <View style={styles.totals}>
      {!!points && (
        <Text style={text.body}>
          <Text style={styles.label}>{detail.point_name}：</Text>
          <Text>{points}</Text>
        </Text>
      )}
      <Sum label="合计" fen={order.amount} />
      {sharing.length > 0 && <Text style={styles.label}>分销人：</Text>}
      {sharing.map((share, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two may share a name
        <Distributor key={place} share={share} />
      ))}
      {from &&
        (from.should_refund_amount ? (
          <Sum label="应退" fen={from.should_refund_amount} />
        ) : (
          <Sum label="应补" fen={from.should_supplemented_amount} />
        ))}
    </View>
  );
}

/**
 * Gives the text for points, or a falsy value when there is nothing to tell. The caller tests it
 * with !! because a bare 0 from here would otherwise be rendered outside a Text, which React
 * Native rejects.
 */
function pointsText({ order, point_name = '' }: StudentOrder) {
  // Spent points are recorded as a negative number, hence the sign change: a point of -2000 with
  // 2000 fen saved reads 2000积分抵扣20.00元. Without a record, or with points gained, only the amount
  // saved can show.
  const spent = -(order.reward_point_record?.point ?? 0);
  const saved = order.point_reward_amount;
  if (spent > 0) return `${spent}${point_name}抵扣${yuanOf(saved)}元`;
  return saved && `抵扣${yuanOf(saved)}元`;
}

const Sum = ({ label, fen }: { label: string; fen?: number }) => (
  <View style={styles.sum}>
    <Text style={styles.label}>{label}：</Text>
    <Text style={text.lessonTime}>{yuanOf(fen)}</Text>
    <Text style={styles.label}>{LocalizedString('元')}</Text>
  </View>
);

/**
 * The list is optional on the order, so NonNullable has to strip undefined before its element type
 * can be taken.
 */
type Share = NonNullable<StudentOrder['all_profit_sharing']>[number];

/**
 * The keys are the statuses of a share. The first two look the same to the reader, as no money has
 * arrived in either case.
 */
const STATES = {
  no_start: { title: '暂未到账', tone: 'grey' },
  in_progress: { title: '暂未到账', tone: 'grey' },
  succeeded: { title: '已到账', tone: 'blue' },
  failed: { title: '分账失败', tone: 'red' },
} as const;

/** Somebody who has brought the buyer. Why they got nothing can be read. */
function Distributor({ share: { store_user, amount, status, fail_reason } }: { share: Share }) {
  // A share without a status gets no tag at all.
  const state = status && STATES[status];
  // Holds text only for a failed share that came with a reason; otherwise the tag gets no press
  // handler.
  const title = status === 'failed' && fail_reason;
  return (
    <View style={styles.distributor}>
      <Avatar size={24} uri={store_user?.avatar_uri} />
      <View style={styles.name}>
        <NameLine name={store_user?.name} look={text.body}>
          <Text style={text.body}>{`佣金¥ ${yuanOf(amount)}`}</Text>
        </NameLine>
      </View>
      {state && (
        <MaybeButton hitSlop={12} onPress={title ? () => choose([], { title }) : undefined}>
          <Tag {...state} />
        </MaybeButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  totals: { gap: 8 },
  label: { ...text.body, color: color.ink2 },
  sum: { gap: 4, flexDirection: 'row', alignItems: 'baseline' },
  distributor: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1 },
});
