import { compact } from 'es-toolkit';
import type { Sundry, SundryAttributeValue } from '../Sundry';
import { pickOf, type SundryInstancePick } from './SundryInstancePick';

/** What can be ticked: goods, those in one colour, or those in one colour and size. */
export interface GoodsNode {
  /** No other node has it. */
  id: string;
  title: string;
  category?: string;
  /** Where the stock is counted. */
  stock?: { count: number; unit?: string };
  /** What a tick chooses. What has `under` chooses all that stand there. */
  pick?: SundryInstancePick;
  under?: GoodsNode[];
}

export const picksOf = ({ pick, under = [] }: GoodsNode): SundryInstancePick[] =>
  pick ? [pick] : under.flatMap(picksOf);

/** Goods as one row, whatever they come in. */
export const wholeGoods = (sundry: Sundry): GoodsNode => ({
  id: `${sundry.id}`,
  title: sundry.title,
  category: sundry.sundry_category?.name,
  stock: sundry.stock ? { count: sundry.stock_count ?? 0, unit: sundry.unit } : undefined,
  pick: pickOf(sundry),
});

/** Goods down to what their stock is counted of. */
export function goodsByKind(sundry: Sundry): GoodsNode {
  const { id, title, unit, stock, sundry_instances_map: map = {} } = sundry;
  const [first, second] = sundry.sundry_attributes ?? [];
  if (!first) return wholeGoods(sundry);

  function kindOf(...values: SundryAttributeValue[]): GoodsNode | undefined {
    const ids = values.map((value) => value.id);
    const found = [ids, ids.toReversed()]
      .map((key) => map[key.join('_')])
      .find((one) => one?.sundry_instance_id);
    if (!found?.sundry_instance_id) return;
    return {
      id: [id, ...ids].join('_'),
      title: values[values.length - 1].title,
      stock: stock ? { count: found.stock_count ?? 0, unit } : undefined,
      pick: {
        sundry_instance_id: found.sundry_instance_id,
        sundry_id: id,
        sundry_title: title,
        specs: values.map((value) => value.title),
      },
    };
  }
  const inner = second?.sundry_attribute_values ?? [];
  const under = (first.sundry_attribute_values ?? []).map((value) =>
    inner.length
      ? {
          id: `${id}_${value.id}`,
          title: value.title,
          under: compact(inner.map((one) => kindOf(value, one))),
        }
      : kindOf(value),
  );
  return { id: `${id}`, title, category: sundry.sundry_category?.name, under: compact(under) };
}
