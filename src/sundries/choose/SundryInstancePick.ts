import type { Sundry } from '../Sundry';

/** Goods in one colour and size that were ticked. Whatever else its owner notes on it stays there. */
export interface SundryInstancePick {
  sundry_instance_id: number;
  sundry_id: number;
  sundry_title: string;
  /** The names of its values. Goods without attributes have none. */
  specs?: string[];
}

/** Goods as a whole. */
export const pickOf = ({ id, title, default_sundry_instance }: Sundry): SundryInstancePick => ({
  sundry_instance_id: default_sundry_instance?.id ?? 0,
  sundry_id: id,
  sundry_title: title,
});
