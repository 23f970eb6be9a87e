/*
 * Turns the user's choice into a payment. `submit` loads the order once more, stops if its sums
 * have moved, and then runs the entry of `collect` for the chosen way, or records the wallet alone
 * when nothing is left for a way. What takes money or sends a request to pay from here goes
 * through `take`, which pauses the polling and looks at the order after a failure. The two code
 * pages are merely opened and get the sums handed on.
 */
import { useNavigation } from '@react-navigation/native';
import { isEqual } from 'es-toolkit';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { ask } from '../../common/ask';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { removeLocalAttachments } from '../../common/attachments/removeLocalAttachments';
import { requestPermissionAlert } from '../../common/CommonUtils/requestPermissionAlert';
import { useSubmit } from '../../common/form/useSubmit';
import { studentOrderPOSPay, studentOrderSelfPay } from '../../orders/StudentOrderApi';
import { useRemotePay } from '../remote/useRemotePay';
import type { collected } from './collected';
import type { OwnPayment } from './OwnWay';
import type { Checkout } from './useOrderPaid';
import type { useOrderToPay } from './useOrderToPay';
import type { useOwnPayment } from './useOwnPayment';
import type { WayKey } from './ways';

interface Collecting {
  order: ReturnType<typeof useOrderToPay>;
  sum: ReturnType<typeof collected>;
  way?: WayKey;
  ownPayment: ReturnType<typeof useOwnPayment>;
}

/** Takes what the user has chosen, in the way that they have chosen. */
export function useCollect({ student_order_id, from }: Checkout, collecting: Collecting) {
  const { order, sum, way, ownPayment } = collecting;
  const { load, sums, take, leavePaid } = order;
  const { from_wallet, rest } = sum;
  const { own } = ownPayment;
  const navigation = useNavigation();
  const goBack = useGoBack();
  const payRemotely = useRemotePay();

  // A wallet share of 0 is left out of the request altogether.
  const money = { student_order_id, ...(from_wallet && { will_use_wallet_amount: from_wallet }) };

  /** Records what needs nobody else: the own way, the wallet alone, or nothing yet. */
  async function record(payment: Partial<OwnPayment>, pay_amount: number, wallet = from_wallet) {
    const { method, day } = payment;
    const attachments = getParamsAttachments(own.attachments ?? []);
    // False tells `take` that nothing was sent, so the page stays and polling resumes.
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
    // Done only after the reply, so a failed request still has its files for another try.
    removeLocalAttachments(own.attachments);
    // Leaving comes before the true that keeps `take` in its paying state; otherwise polling would
    // resume and could announce the paid order over the next page.
    leavePaid(reply.payment?.client_sn);
    return true;
  }

  const collect: Record<WayKey, () => unknown> = {
    self: () => take(() => record(own, rest)),
    async scan() {
      const why = 'Tovrel需要访问您的相机,用于扫码二维码';
      // Without the camera the scanning page isn't opened, and the choice stays.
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
        // The terminal has yet to take the money, so false lets the checkout go on polling beneath
        // the page just opened.
        return false;
      }),
  };
  const openCode = (page: 'scan_qr_code_to_collect_money' | 'show_qr_code_to_collect_money') =>
    jumpPage(navigation, page, {
      student_order_id,
      from,
      due: sums.due,
      pay_amount: rest,
      will_use_wallet_amount: from_wallet,
    });

  /** Takes nothing before the order has been seen as it is now. */
  const submit = useSubmit(async () => {
    // A way is needed only for what the wallet doesn't cover.
    if (rest && !way) return toast('请选择收款方式');
    const fresh = await load.latest();
    // If 2246.85 was shown but 1246.85 is due by now, the user agreed to something else and
    // nothing is taken.
    if (!fresh || !isEqual(fresh.sums, sums)) return;
    await (rest && way ? collect[way]() : take(() => record({}, 0)));
  });

  async function payLater() {
    const agreed = await ask('确定本次不支付金额，先交付订单后付费？');
    // The explicit 0 for the wallet overrides the default, so a wallet share chosen earlier isn't
    // spent. If the request fails, the second function decides from the reloaded order whether to
    // leave anyway.
    if (agreed)
      take(
        () => record({}, 0, 0),
        (order) => !order.attend_class_before_order,
      );
  }

  return { submit, payLater };
}
