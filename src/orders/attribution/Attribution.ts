import type { PriceDecimal } from '../../common/DecimalUtils/PriceDecimal';

/** How an order is split among those who sold it. */
export type Split = 'average' | 'custom';

/** Somebody who sold an order, with their part of it. */
export interface Achievement {
  /** The user's id. */
  id: number;
  name?: string;
  mobile?: string;
  /** With at most two decimals. */
  percent: string;
  type?: Split;
}

/** Somebody who gets a fixed sum for an order. */
export interface Commission {
  user_id: number;
  user_name?: string;
  amount?: PriceDecimal;
}

/** What requests send of them. */
export interface SentAchievement {
  owner: { user_id: number; percent: string }[];
}
export interface SentCommission {
  user_id: number;
  /** Fen. */
  amount: number;
}

export const sentAchievement = (achievements: Achievement[]): SentAchievement => ({
  owner: achievements.flatMap(({ id, percent }) => (percent ? { user_id: id, percent } : [])),
});
export const sentCommissions = (commissions: Commission[]): SentCommission[] =>
  commissions.flatMap(({ user_id, amount }) =>
    amount?.isNotNull ? { user_id, amount: amount.toFenNumber() } : [],
  );

/** The same percentage for each of so many; the last one gets what is left to 100. */
export function equalParts(count: number) {
  const part = Math.round(10_000 / count);
  return Array.from({ length: count }, (_, place) =>
    place < count - 1 ? `${part / 100}` : `${(10_000 - part * (count - 1)) / 100}`,
  );
}

/** Whether an order's parts are equal, as they are until somebody types others. */
export function isAverage(achievements: Achievement[]) {
  const [first] = achievements;
  if (first?.type) return first.type === 'average';
  const parts = equalParts(achievements.length);
  return achievements.every(({ percent }, place) => Number(percent) === Number(parts[place]));
}
