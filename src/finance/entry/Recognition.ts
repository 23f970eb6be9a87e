import { sumBy } from 'es-toolkit';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import type { Day } from '../../common/time/Day';
import type { AccountingType, FlowCategory, PaymentLedger } from '../FinancePayment';

/** Fen that count from a day on. One for all of it needs no amount. */
export interface Batch {
  recg_time: Day;
  amount?: number;
}

/** When money that is entered by hand counts. */
export interface Recognition {
  accounting_type: AccountingType;
  ledgers: Batch[];
}

export const atOnce = (recg_time: Day): Recognition => ({
  accounting_type: 'single',
  ledgers: [{ recg_time }],
});

/** Those of a stored entry. */
export const batchesOf = (ledgers: PaymentLedger[] = []): Batch[] =>
  ledgers.map(({ recg_time, amount }) => ({
    recg_time: formatTime(recg_time, 'YYYY-MM-DD'),
    amount,
  }));

/** As requests carry them. */
export const ledgersOf = ({ accounting_type, ledgers }: Recognition): PaymentLedger[] =>
  ledgers.map(({ recg_time, amount }) => ({
    recg_time: dayjs(recg_time).unix(),
    ...(accounting_type === 'multiple' && { amount }),
  }));

/** What the other batches leave of an amount, in fen. */
export const leftFor = (amount: number, ledgers: Batch[], place = -1) =>
  amount - sumBy(ledgers, (one) => (one === ledgers[place] ? 0 : (one.amount ?? 0)));

/** Whether another batch counts from that day on. */
export const isTaken = (day: Day, ledgers: Batch[], place: number) =>
  ledgers.some((one, at) => at !== place && one.recg_time === day);

/** Once the money came or went on another day. Some things can count later than that. */
export const movedTo = (
  day: Day,
  known: Recognition,
  { isAdvanced, category }: { isAdvanced: boolean; category?: FlowCategory },
) => (isAdvanced && !category?.instant ? known : atOnce(day));

export function explained({
  name = '',
  instant,
  after_financial_account: after,
  before_financial_account: before,
}: FlowCategory) {
  const begin = '根据类别定义，本次记账可单次或分批确认为';
  if (instant) return `${begin}“${after?.name ?? ''}-${name}”科目`;
  return `${begin}“${after?.name ?? ''}”科目，确认前归属“${before?.name ?? ''}”科目`;
}
