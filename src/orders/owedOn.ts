import type { OrderHeader } from './StudentOrder';

type Sums = Partial<Pick<OrderHeader, 'amount' | 'move_from_amount' | 'paid_amount'>>;

/** What is still to be paid for an order, in fen. What came off other cards counts like money. */
export const owedOn = ({ amount = 0, move_from_amount = 0, paid_amount = 0 }: Sums) =>
  amount - move_from_amount - paid_amount;
