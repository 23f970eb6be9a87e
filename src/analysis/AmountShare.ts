import type { CardCategory } from '../common/CardCategory';
import { QXRandomColor } from '../common/ColorUtils';

/** A part of a total: fen where money is shown, else a count. */
export interface AmountShare {
  name?: string;
  /** Names the share when it has no name of its own. */
  financial_account?: { name?: string };
  amount?: number;
  /** In place of an amount. */
  value?: number;
  /** How many orders or payments lie behind it. */
  count?: number;
  card_type?: CardCategory;
  /** In place of the palette's. */
  color?: string;
}

/** What shares with a `value` come to. */
export const totalOf = (shares: AmountShare[]) =>
  shares.reduce((sum, { value = 0 }) => sum + value, 0);

export interface Slice extends Pick<AmountShare, 'count' | 'card_type'> {
  name: string;
  value: number;
  color: string;
}

const PALETTE = ['#0984F9', '#01D57D', '#6EDEEE', '#F79631', '#FAC958'];
const CARD_COLORS: Partial<Record<string, string>> = {
  class_hour: '#FD7E34',
  duration: '#03B924',
  fee: '#ECC804',
};

interface Options {
  /** Five at least. */
  colors?: string[];
  isNotShowZero?: boolean;
}

/** Shares as they are drawn. Those past the palette's end get a colour of its family at random. */
export function slicesOf(
  shares: AmountShare[],
  { colors = PALETTE, isNotShowZero }: Options = {},
): Slice[] {
  return shares
    .map((share) => ({ ...share, value: Math.abs(share.amount || share.value || 0) }))
    .filter(({ value }) => value || !isNotShowZero)
    .map(({ name, financial_account, value, count, card_type, color }, place) => ({
      name: name || financial_account?.name || '',
      value,
      count,
      card_type,
      color:
        color ?? CARD_COLORS[card_type ?? ''] ?? colors[place] ?? QXRandomColor(colors[place % 5]),
    }));
}
