import { partition } from 'es-toolkit';
import type { CardRecord } from '../School';
import type { CardEntry, Payment, Reason } from './Books';
import { amountOf } from './sums';

/** Payments as lists show them: what was taken back has never been. */
export function standing(payments: Payment[]) {
  const undone = new Map<Payment, number>();
  for (const { undoes, amount } of payments) {
    if (undoes) undone.set(undoes, (undone.get(undoes) ?? 0) + amount);
  }
  return payments
    .filter(({ undoes }) => !undoes)
    .map((one) => ({ ...one, amount: one.amount + (undone.get(one) ?? 0) }))
    .filter(({ amount }) => amount);
}

/** Money that came to the school or left it, from one moment up to another. */
export const flows = (payments: Payment[], from = 0, to = Infinity) =>
  standing(payments.filter(({ way, time }) => way !== 'wallet' && time >= from && time < to));

export function flowOf(payments: Payment[], from?: number, to?: number) {
  const [ins, outs] = partition(flows(payments, from, to), ({ amount }) => amount > 0);
  return { income: amountOf(ins), expense: amountOf(outs) };
}

/** How tuition is earned. What signs had earned before the school kept these books is among them. */
const EARNED = {
  sign: ['sign', 'used_before'],
  simple_consume: ['simple_consume'],
  amortization: ['amortization'],
  expire: ['expire'],
  service_charge: ['service_charge'],
  terminated: ['terminated'],
} satisfies Record<string, Reason['type'][]>;
const TYPES = new Set<Reason['type']>(Object.values(EARNED).flat());

/** The entries that earned tuition, from one moment up to another: as much as they are below zero. */
export const earnings = (cards: CardRecord[], from = 0, to = Infinity) =>
  cards.flatMap(({ entries }) =>
    entries.filter(({ type, time }) => time >= from && time < to && TYPES.has(type)),
  );

/** The tuition earned by some entries, by way. */
export function earnedBy(entries: CardEntry[]) {
  const ways = Object.entries(EARNED) as [keyof typeof EARNED, Reason['type'][]][];
  const sums = ways.map(([way, types]) => [
    way,
    0 - amountOf(entries.filter(({ type }) => types.includes(type))),
  ]);
  return Object.fromEntries(sums) as Record<keyof typeof EARNED, number>;
}

export const earnedOf = (cards: CardRecord[], from?: number, to?: number) =>
  earnedBy(earnings(cards, from, to));
