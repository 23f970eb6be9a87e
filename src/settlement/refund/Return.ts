import type { RefundMethod } from '../../orders/StudentOrderApi';
import type { PaymentToReturn, SentRefund } from '../../orders/StudentOrderApi/cancelling';

/** A payment with the way that it goes back. */
export interface Return extends PaymentToReturn {
  /** None if the school offers none. */
  chosen?: RefundMethod;
}

export const returnOf = (payment: PaymentToReturn): Return => ({
  ...payment,
  chosen: payment.refund_method_box?.[0],
});

/** Recorded by hand: it can be struck from the books instead of being paid back. */
export const isOwn = ({ payment }: Return) => payment.way === 'self';

export function sentRefund({ payment, chosen }: Return): SentRefund {
  const { id, amount, way, save_payment = false } = payment;
  if (!chosen) return { id, amount };
  const { method: _, ...back } = chosen;
  return { id, amount, way, save_payment, ...back };
}
