import type { Staff } from '../School';
import type { Act } from './Books';

/** Somebody does something now. */
export const actOf = (by?: Staff, note?: string): Act => ({
  time: Math.floor(Date.now() / 1000),
  by,
  note,
});
