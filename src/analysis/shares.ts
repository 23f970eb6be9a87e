import { localizedNames } from '../app/LocalizationUtils';
import { color } from '../app/look';
import { MARKS, marks } from '../lessons/marks';
import type { AmountShare } from './AmountShare';
import type { Absences } from './AnalysisApi/attendance';
import type { Pending } from './AnalysisApi/cards';
import type { Counted } from './AnalysisApi/crm';
import type { IncomeWays } from './AnalysisApi/income';
import type { OrderedGoods, RegRenew } from './AnalysisApi/orders';

/** How tuition was earned. Deductions without a lesson are only told where there were some. */
export const incomeShares = (ways: IncomeWays): AmountShare[] =>
  localizedNames([
    { name: '签到课消', value: ways.sign },
    { name: '时段卡结转', value: ways.amortization },
    { name: '过期消耗金额', value: ways.expire },
    { name: '退转手续费', value: ways.service_charge },
    { name: '终止冻结', value: ways.terminated },
    ...(ways.simple_consume
      ? [{ name: '自由扣课', value: ways.simple_consume, color: VIOLET }]
      : []),
  ]);
/** The palette ends before the sixth share: the colour at random would look like the first one's. */
const VIOLET = '#A77DFF';

/** Why somebody didn't come. */
export const absenceShares = (counts: Absences): AmountShare[] =>
  localizedNames([
    { name: '未标记', value: counts.not_tag, color: color.arrow },
    ...marks.map((name) => {
      const { key, tone } = MARKS[name];
      return { name, value: counts[key], color: color[tone] };
    }),
  ]);

export const countShares = (counts: Counted[] = []): AmountShare[] =>
  counts.map(({ x = 0, y = '' }) => ({ name: y, value: x }));

/** Tuition that hasn't been earned yet. */
export const pendingShares = (pending: Pending): AmountShare[] =>
  localizedNames(
    CATEGORIES.flatMap(([card_type, name]) => {
      const value = pending[`${card_type}_amount`];
      return value === undefined ? [] : [{ name, value, card_type }];
    }),
  );
const CATEGORIES = [
  ['class_hour', '课时卡'],
  ['duration', '时段卡'],
  ['fee', '储值卡'],
] as const;

/** What orders hold. */
export const goodsShares = (goods: OrderedGoods): AmountShare[] =>
  localizedNames([
    { name: '课卡', value: goods.card_item_amount },
    { name: '杂费', value: goods.sundry_item_amount },
    ...(goods.show_wallet_item_amount
      ? [{ name: '电子钱包', value: goods.wallet_item_amount }]
      : []),
    ...(goods.show_court_order_item_amount
      ? [{ name: '场馆', value: goods.court_order_item_amount }]
      : []),
  ]);

/** What was sold to begin, to go on, to take up more, and to try. */
export const saleShares = (sales: RegRenew): AmountShare[] =>
  localizedNames([
    { name: '新签', value: sales.reg_amount, count: sales.reg_count },
    { name: '续签', value: sales.renew_amount, count: sales.renew_count },
    { name: '扩科', value: sales.cross_amount, count: sales.cross_count },
    {
      name: '体验课',
      value: sales.experience_course_amount,
      count: sales.experience_course_count,
    },
  ]);
