import { now } from '../common/clock';
import type { Staff } from '../School';
import type { Act } from './Books';

/** Somebody does something now. */
export const actOf = (by?: Staff, note?: string): Act => ({
  time: now(),
  by,
  note,
});
