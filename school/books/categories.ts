import type { Enrolment, Payment } from './Books';

/** What money of the school's comes from or goes to. */
export interface FlowCategory {
  id: number;
  name: string;
  /** How staff enter it by hand. The others come about by themselves. */
  type?: 'income' | 'expense';
  /** None of it counts later than on the day on which it came or went. */
  instant?: boolean;
  /** Where it stands until it counts, and from then on. */
  before?: string;
  after?: string;
  /** Not offered any more. */
  deleted?: boolean;
}

const OWN = {
  cards: { id: 1, name: '报课收入' },
  goods: { id: 2, name: '杂费收入' },
  recharge: { id: 3, name: '电子钱包充值' },
  open: { id: 4, name: '预收定金' },
  court: { id: 5, name: '场地租赁' },
  refund: { id: 6, name: '退费' },
  stock: { id: 7, name: '杂费进货' },
  migrate: { id: 8, name: '校区间转账' },
} satisfies Record<string, FlowCategory>;

const later = { before: '待摊费用', after: '管理费用' };

/** What staff choose from. */
export const categories: FlowCategory[] = [
  { id: 101, name: '场地转租', type: 'income', before: '预收账款', after: '其他业务收入' },
  { id: 102, name: '活动收入', type: 'income', instant: true, after: '其他业务收入' },
  { id: 103, name: '政府补贴', type: 'income', instant: true, after: '营业外收入' },
  { id: 201, name: '兼职课酬', type: 'expense', instant: true, after: '主营业务成本' },
  { id: 202, name: '房租物业', type: 'expense', ...later },
  { id: 203, name: '装修维护', type: 'expense', ...later },
  { id: 204, name: '教具耗材', type: 'expense', instant: true, after: '主营业务成本' },
  { id: 205, name: '市场推广', type: 'expense', instant: true, after: '销售费用' },
  { id: 206, name: '地推物料', type: 'expense', instant: true, after: '销售费用', deleted: true },
];

/** What an order was when a payment came: whoever paid first told later what for. */
function paidFor({ order, ...payment }: Payment): Partial<Enrolment> {
  const { time } = payment.undoes ?? payment.replaces ?? payment;
  const isFirst = time <= Math.min(...(order?.payments.map((one) => one.time) ?? []));
  return (isFirst && order?.paid_first) || (order ?? {});
}

export function categoryOf(payment: Payment): FlowCategory {
  const { type, amount, entry, undoes = payment } = payment;
  if (entry) return entry.category;
  if (type === 'stock') return undoes.amount > 0 ? OWN.goods : OWN.stock;
  if (type === 'migrate') return OWN.migrate;
  if (amount < 0) return OWN.refund;
  const { recharge, other, cards = [] } = paidFor(payment);
  if (recharge) return OWN.recharge;
  if (other?.type === 'open' || other?.type === 'court') return OWN[other.type];
  return cards.length || other ? OWN.cards : OWN.goods;
}
