import { readJson } from '../../../src/app/NativeUtils/Json';
import type { Native } from '../../../src/app/NativeUtils/Native';
import { actOnPhone } from '../onDemand';
import type { Api } from '../request';

/**
 * Asks how a payment ends. The school hears of its money from whoever moved it, before the app does.
 * An institution doesn't: nothing has been paid there.
 */
export function payModule(api: Api): Native['payModule'] {
  async function pay(title: string, order: string, callback: (result: string) => void) {
    const { is } = await actOnPhone({
      title,
      facts: { 订单: readJson<{ order_no?: string }>(order)?.order_no ?? order },
    });
    if (is === 'success') {
      const body = JSON.stringify({ order });
      const request = new Request('/phone/pay', { method: 'POST', body });
      const reply = await api(request).catch(() => undefined);
      if (!reply?.ok) return callback('failure');
    }
    callback(is);
  }
  return {
    wxPay: (order, callback) => void pay('微信支付', order, callback),
    aliPay: (pay_sign, callback) => void pay('支付宝', pay_sign, callback),
    applePay: (iap_product_id, order_no, callback) =>
      void pay('App内购买', `${iap_product_id} ${order_no}`, callback),
  };
}
