import { Refusal } from '../common/routes';
import type { StudentRecord } from '../School';
import type { Way } from './Books';

const NAMES: Record<Way['way'], string> = {
  self: '自有方式',
  scan: '扫码收款',
  qrcode: '二维码收款',
  remote: '微信远程收款',
  pos: 'POS机收款',
  wallet: '学员电子钱包',
};

/** Where the money goes that is collected by code, from afar or at the terminal. */
export const CASHIER = 'Tovrel收银账户';

/** How money came or went, as payments show it. */
export const wayTexts = ({ way, account }: Way) => ({
  way,
  method: NAMES[way],
  account_desc: account?.name ?? (way === 'self' || way === 'wallet' ? undefined : CASHIER),
});

const channelOf = ({ way, account }: Way) => (account ? `${way}_${account.id}` : way);

/** A way back, as refund forms offer it. They send back its channel. */
export const methodOf = (back: Way, student?: StudentRecord) => ({
  channel: channelOf(back),
  method: back.account?.name ?? `退回${NAMES[back.way]}`,
  student_wallet_id: back.way === 'wallet' ? student?.id : undefined,
  origin_way: back.way === 'wallet' || back.account ? undefined : back.way,
});

/** The way back that was chosen. */
export function wayBy(ways: Way[], channel?: string) {
  const way = ways.find((one) => channelOf(one) === channel);
  if (!way) throw new Refusal('请选择退款账户');
  return way;
}
