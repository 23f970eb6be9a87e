import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { isEqual } from 'es-toolkit';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ApiError } from '../../app/api';
import { color, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import { ask, tell } from '../../common/ask';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { removeLocalAttachments } from '../../common/attachments/removeLocalAttachments';
import { requestPermissionAlert } from '../../common/CommonUtils/requestPermissionAlert';
import { ActionChip } from '../../common/controls/ActionChip';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Figure } from '../../common/controls/Figure';
import { moneyOf, yuanOf } from '../../common/DecimalUtils/yuanOf';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';
import type { StudentOrder } from '../../orders/StudentOrder';
import {
  getOrgPaySetting,
  getStudentOrderDetailV3,
  studentOrderPOSPay,
  studentOrderSelfPay,
} from '../../orders/StudentOrderApi';
import { useSelectSelfPayAccount } from '../accounts/SelectSelfPayAccount';
import { useRemotePay } from '../remote/useRemotePay';
import { collected, isCancelled, isPaid, sumsOf } from './collected';
import { type OwnPayment, OwnWay } from './OwnWay';
import { PayWays } from './PayWays';
import { useChoice } from './useChoice';
import { type Checkout, useOrderPaid } from './useOrderPaid';
import { useOwnPayment } from './useOwnPayment';
import { WalletCell } from './WalletCell';
import { CONFIRM, WAYS, type WayKey } from './ways';

const POLL = 2000;
const NOTHING = { due: 0, paid: 0, balance: 0 };

/** Collects an order: all of it or a part, from the wallet, and in whatever way the org has open. */
export default function SelectPaymentMethod(checkout: Checkout) {
  const { student_order_id, from } = checkout;
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();
  const selectAccount = useSelectSelfPayAccount();
  const payRemotely = useRemotePay();
  const leavePaid = useOrderPaid(checkout);

  /** While the page itself takes money, it hears of that from the reply. */
  const [isPaying, setIsPaying] = useState(false);
  const load = useLoad(
    async (loading) => {
      const [detail, setting] = await Promise.all([
        getStudentOrderDetailV3({ student_order_id }, loading),
        getOrgPaySetting({ student_order_id }, loading),
      ]);
      return { detail, setting, sums: sumsOf(detail, setting) };
    },
    { every: isPaying ? undefined : POLL },
  );
  const { detail, setting = {}, sums = NOTHING } = load.data ?? {};
  const { due, balance } = sums;

  const end =
    !detail || isPaying ? '' : isPaid(detail) ? '订单已支付' : isCancelled(detail) && '订单已取消';
  const { part, typed, way, choose } = useChoice(sums, !isPaying && !end);
  const [partText, setPartText] = useState('');
  const { own, ...ownPayment } = useOwnPayment();

  const sum = collected(due, { part, balance, typed });
  const { amount, arrears, from_wallet, rest } = sum;
  const usesWallet = typed !== undefined;

  const leave = useStable(() => (detail && isPaid(detail) ? leavePaid() : goBack()));
  useFocusEffect(
    useCallback(() => {
      if (end) tell(end).then(leave);
    }, [end, leave]),
  );

  /**
   * Sends what takes money, and resolves with whether that has led away from here. After a failure the
   * order is looked at: the money may be there all the same. `isDone` tells what else can be seen there.
   */
  const take = useSubmit(
    async (pay: () => Promise<boolean>, isDone?: (detail: StudentOrder) => boolean) => {
      setIsPaying(true);
      try {
        if (await pay()) return;
      } catch (error) {
        const fresh = await load.reload();
        if (!(error instanceof ApiError)) throw error;
        if (fresh && isDone?.(fresh.detail)) return leavePaid();
      }
      setIsPaying(false);
    },
  );

  const money = { student_order_id, ...(from_wallet && { will_use_wallet_amount: from_wallet }) };

  /** Records what needs nobody else: the own way, the wallet alone, or nothing yet. */
  async function record(payment: Partial<OwnPayment>, pay_amount: number, wallet = from_wallet) {
    const { method, day } = payment;
    const attachments = getParamsAttachments(own.attachments ?? []);
    if (!attachments) return false;
    const reply = await studentOrderSelfPay({
      student_order_id,
      ...(wallet && { will_use_wallet_amount: wallet }),
      pay_amount,
      ...(method && { method }),
      ...(day && { pay_ts: ownPayment.timeOf(day) }),
      ...(own.note && { note: own.note }),
      ...(attachments.length && { attachments }),
    });
    removeLocalAttachments(own.attachments);
    leavePaid(reply.payment?.client_sn);
    return true;
  }

  const collect: Record<WayKey, () => unknown> = {
    self: () => take(() => record(own, rest)),
    async scan() {
      const why = 'Tovrel需要访问您的相机,用于扫码二维码';
      if (!(await requestPermissionAlert(['android.permission.CAMERA'], 'camera', why))) return;
      openCode('scan_qr_code_to_collect_money');
    },
    qrcode: () => openCode('show_qr_code_to_collect_money'),
    remote: () =>
      take(async () => {
        const isShared = await payRemotely({ ...money, amount: rest });
        if (isShared) goBack();
        return isShared;
      }),
    pos: () =>
      take(async () => {
        const { payment } = await studentOrderPOSPay({ ...money, pay_amount: rest });
        const { id: payment_id, client_sn } = payment ?? {};
        if (payment_id && client_sn) {
          jumpPage(navigation, 'pos_to_collect_money', {
            student_order_id,
            from,
            payment_id,
            client_sn,
          });
        } else toast('同步到POS机失败，请重试');
        return false;
      }),
  };
  const openCode = (page: 'scan_qr_code_to_collect_money' | 'show_qr_code_to_collect_money') =>
    jumpPage(navigation, page, {
      student_order_id,
      from,
      due,
      pay_amount: rest,
      will_use_wallet_amount: from_wallet,
    });

  /** Takes nothing before the order has been seen as it is now. */
  const submit = useSubmit(async () => {
    if (rest && !way) return toast('请选择收款方式');
    const fresh = await load.latest();
    if (!fresh || !isEqual(fresh.sums, sums)) return;
    await (rest && way ? collect[way]() : take(() => record({}, 0)));
  });

  async function payLater() {
    const agreed = await ask('确定本次不支付金额，先交付订单后付费？');
    if (agreed)
      take(
        () => record({}, 0, 0),
        (order) => !order.attend_class_before_order,
      );
  }

  async function changePart() {
    const answer = await openModal(CommonAlertInput, {
      title: '输入本次收款金额',
      note: `(最大金额：${yuanOf(due)})`,
      text: part ? partText : '',
      keyboardType: 'decimal-pad',
      dot_num: 2,
      max: due / 100,
      isEnableEmpty: true,
    });
    if (!answer) return;
    const fen = Math.round(Number(answer) * 100);
    setPartText(fen ? answer : '');
    if (!fen) return toast('部分收款金额不能为0');
    choose({
      part: fen,
      ...(usesWallet && { typed: `${Math.min(balance, fen) / 100}` }),
      ...(balance >= fen && { way: undefined }),
    });
  }

  function changeWallet(next?: string) {
    const { rest } = collected(due, { part, balance, typed: next });
    choose({ typed: next, ...(!rest && { way: undefined }) });
  }

  async function chooseWay(key: WayKey) {
    if (key !== 'self') {
      ownPayment.change({ day: undefined });
      return choose({ way: key });
    }
    const account = await selectAccount(setting.self_accounts);
    if (!account) return;
    ownPayment.change({ method: account.name });
    choose({ way: 'self' });
  }

  return (
    <Page>
      <Loaded {...load}>
        {({ detail }) => (
          <>
            <Scroll>
              <View style={styles.due}>
                {!!amount && (
                  <View style={styles.amounts}>
                    <Figure value={moneyOf(amount)} />
                    {!!arrears && <Text style={styles.arrears}>欠费{moneyOf(arrears)}</Text>}
                  </View>
                )}
                <View style={styles.chips}>
                  {detail.can_partial_receivables && !!due && (
                    <ActionChip
                      quiet
                      title={arrears ? '修改金额' : '部分收款'}
                      onPress={changePart}
                    />
                  )}
                  {detail.attend_class_before_order && (
                    <ActionChip quiet title="先上课后付款" onPress={payLater} />
                  )}
                </View>
              </View>
              {setting.show_student_wallet && !!amount && (
                <WalletCell
                  balance={balance}
                  most={sum.most}
                  typed={typed}
                  onChange={changeWallet}
                />
              )}
              {!!rest && (
                <PayWays
                  setting={setting}
                  chosen={way}
                  onChoose={chooseWay}
                  rest={usesWallet ? rest : undefined}
                  own={
                    <OwnWay
                      payment={own}
                      onAccount={() => chooseWay('self')}
                      onDay={setting.change_pay_date ? ownPayment.pickDay : undefined}
                      onNote={ownPayment.writeNote}
                    />
                  }
                />
              )}
            </Scroll>
            {!!amount && (
              <BottomBar>
                <Button
                  title={rest && way ? WAYS[way].confirm_text : CONFIRM}
                  figure={usesWallet && rest ? moneyOf(rest) : ''}
                  onPress={submit}
                />
              </BottomBar>
            )}
          </>
        )}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  due: { paddingHorizontal: space.text, paddingBottom: 20, gap: 12 },
  amounts: { columnGap: 12, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  arrears: { ...text.bodyName, color: color.absent },
  chips: { gap: 8, flexDirection: 'row', flexWrap: 'wrap' },
});
