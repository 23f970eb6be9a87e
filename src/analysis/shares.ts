import type { AmountShare } from './AmountShare';
import type { IncomeWays } from './IncomeApi';

/** How tuition was earned. Deductions without a lesson are only told where there were some. */
export const incomeShares = (ways: IncomeWays): AmountShare[] => [
  { name: '签到课消', value: ways.sign },
  { name: '时段卡结转', value: ways.amortization },
  { name: '过期消耗金额', value: ways.expire },
  { name: '退转手续费', value: ways.service_charge },
  { name: '终止冻结', value: ways.terminated },
  ...(ways.simple_consume ? [{ name: '自由扣课', value: ways.simple_consume }] : []),
];
