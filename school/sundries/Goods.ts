import type { Sundry, SundryAttribute } from '../../src/sundries/Sundry';
import type { SundryInstance } from '../books/Books';
import { isCounted, stockOf, waitingFor } from '../books/goods';
import { countOf } from '../books/sums';
import type { School } from '../School';
import { type CategoryRecord, categoryRow } from './categories';

declare module '../School' {
  interface School {
    /** What each org sells beside its courses. What the books count of them are its instances. */
    goods: GoodsRecord[];
  }
}

export interface GoodsRecord {
  id: number;
  org_id: number;
  title: string;
  unit: string;
  unit_amount: number;
  note?: string;
  category?: CategoryRecord;
  /** Parents can buy it in the small store. */
  on_sale?: boolean;
  attributes: SundryAttribute[];
  /** By the ids of their values: "12_30"; those without attributes have one, under "". */
  instances: Map<string, SundryInstance>;
}

export const instancesOf = ({ instances }: GoodsRecord) => [...instances.values()];

/** Those of one colour, say. */
export const instancesWith = ({ instances }: GoodsRecord, value_id: number) =>
  Array.from(instances).flatMap(([values, instance]) =>
    values.split('_').includes(`${value_id}`) ? instance : [],
  );

/** What is there of some goods, and what of it is sold already. */
export function countsOf(school: School, instances: SundryInstance[]) {
  const sum = (count: (school: School, instance: SundryInstance) => number) =>
    countOf(instances.map((instance) => ({ count: count(school, instance) })));
  return { stock_count: sum(stockOf), wait_received_count: sum(waitingFor) };
}

export function goodsRow(school: School, goods: GoodsRecord): Sundry {
  const { id, title, unit, unit_amount, note, category, attributes, instances } = goods;
  const only = instances.get('');
  return {
    id,
    title,
    unit,
    unit_amount,
    note,
    stock: isCounted(school, instancesOf(goods)),
    ...countsOf(school, instancesOf(goods)),
    sundry_category: category && categoryRow(category),
    sundry_attributes: attributes,
    default_sundry_instance: only && { id: only.id },
    sundry_instances_map: only
      ? undefined
      : Object.fromEntries(
          Array.from(instances, ([values, one]) => [
            values,
            { sundry_instance_id: one.id, stock_count: stockOf(school, one) },
          ]),
        ),
  };
}
