/*
 * Lists redemptions page by page and lets a waiting one be confirmed or withdrawn. The rows don't
 * get their action as a prop: the page puts one function into a context, and a row calls it with
 * its id, the question to ask and the request to send. The answer is then written into that one
 * row, which loses its buttons once its status is no longer WAITING.
 */
import { createContext, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useStable } from '../../app/useStable';
import { ask } from '../../common/ask';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { ActionChip } from '../../common/controls/ActionChip';
import { Facts } from '../../common/controls/Facts';
import { useSubmit } from '../../common/form/useSubmit';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { type PointsMallRedeemRecord, WAITING } from '../PointsMall';
import {
  cancelRedeemRewardPoints,
  confirmRedeemRewardPoints,
  getRewardPointsMallRedeemRecord,
} from '../PointsMallApi';

/** What students got for their points: handed out here, or taken back. */
export default function RewardPointRedeemRecord() {
  const list = usePagedList({
    load: getRewardPointsMallRedeemRecord,
    // An answer without redeem_record_list counts as a page with no rows.
    rows: ({ redeem_record_list = [] }) => redeem_record_list,
    id: ({ redeem_record_id }: PointsMallRedeemRecord) => redeem_record_id,
    size: 10,
  });

  // Both buttons end up here and differ only in question and request. A "no" returns before
  // anything is sent, and a request that throws leaves the row as it was.
  const end = useSubmit<Parameters<End>>(async (redeem_record_id, question, send) => {
    if (!(await ask(question))) return;
    const { status, op_user } = await send({ redeem_record_id });
    // Takes over the status and the operator from the server's answer and keeps the other fields,
    // so the list needs no reload.
    list.change(redeem_record_id, (row) => ({ ...row, status, op_user }));
  });

  // React renders every reader of a context again when its value changes identity. With a new
  // function on each render, all the rows would follow each render of the page.
  return (
    <Page>
      <EndRedemption value={useStable(end)}>
        <PagedList {...list} apart row={Redemption} empty="暂无数据" />
      </EndRedemption>
    </Page>
  );
}

/**
 * `send` is typed after the confirming request, so the cancelling one has to take and return what
 * fits that type.
 */
type End = (
  redeem_record_id: number,
  question: string,
  send: typeof confirmRedeemRewardPoints,
) => void;
/** What the buttons of a row do: it keeps its identity. */
const EndRedemption = createContext<End>(() => {});

function Redemption({ item }: { item: PointsMallRedeemRecord }) {
  // op_user and date may be missing; the facts then get undefined or false instead of a text.
  const { redeem_record_id: id, student_name, status, op_user, date } = item;
  const end = use(EndRedemption);
  // Decides the colour of the status as well as the buttons, which a read_only record doesn't get
  // even while it waits.
  const isWaiting = status === WAITING;
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <Text style={[text.name, styles.name]} numberOfLines={1}>
          {student_name}
        </Text>
        <Text style={[text.state, isWaiting ? styles.waiting : styles.ended]}>{status}</Text>
      </View>
      <Facts
        facts={{
          '兑换商品：': item.goods_name,
          '兑换数量：': item.redeem_goods_count,
          '消耗积分：': item.point_amount,
          '操作人：': op_user?.name,
          '兑换时间：': !!date && formatTime(date, 'YYYY-MM-DD HH:mm:ss'),
        }}
      />
      {isWaiting && !item.read_only && (
        <View style={styles.buttons}>
          <ActionChip
            quiet
            title="撤销领取"
            onPress={() => end(id, '确定撤销学员的商品兑换吗？', cancelRedeemRewardPoints)}
          />
          <ActionChip
            title="确定领取"
            onPress={() => end(id, '确定学员的商品已领取吗？', confirmRedeemRewardPoints)}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, gap: 12 },
  line: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1 },
  waiting: { color: color.blue },
  ended: { color: color.mute },
  buttons: { gap: 8, flexDirection: 'row', justifyContent: 'flex-end' },
});
