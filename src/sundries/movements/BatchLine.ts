import { sumBy } from 'es-toolkit';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import type { SundryInstancePick } from '../choose/SundryInstancePick';

/** Goods of a form, with what was typed of them. */
export interface BatchLine extends SundryInstancePick {
  count?: string;
  /** Of all of them, in yuan. */
  price?: string;
}

/** In fen. */
export const totalOf = (lines: BatchLine[]) =>
  sumBy(lines, ({ price }) => new QXPriceYuanDecimal(price).toFenNumber());

export const sentLine = ({ sundry_instance_id, count }: BatchLine) => ({
  sundry_instance_id,
  count: Number(count),
});

/** What is still missing, line by line. */
export function objectionTo(lines: BatchLine[], isPurchase: boolean) {
  for (const { sundry_title, specs = [], count, price } of lines) {
    const name = [sundry_title, specs.join(' ')].filter(Boolean).join(' ');
    if (!count) return `请输入数量(${name})`;
    if (!Number(count)) return `数量不能为0 （${name})`;
    if (isPurchase && !price) return `请输入价格(${name})`;
  }
  return lines.length ? '' : '请选择杂费项目';
}
