import { round } from 'es-toolkit/math';

/** What a card sells for. Prices are yuan. */
interface PriceSpec {
  class_hour?: number;
  days?: number;
  price?: number;
  /** What the buyer of a stored-value card can spend. */
  yuan?: number;
  /** A gift of class hours or days. */
  free_count?: number;
  expire_days?: number;
}

const part = (before: string, value: number | null | undefined, after: string) =>
  value == null ? '' : `${before}${round(value, 2)}${after}`;

/** A price spec in words, such as "20课时送2课时（有效期365天）". Equal specs read alike. */
export function getSpecDesc(spec: PriceSpec, category: string) {
  const { class_hour, days, price = 0, yuan = price, free_count } = spec;
  const validity = part('（有效期', spec.expire_days, '天）');
  switch (category) {
    case 'class_hour':
      return part('', class_hour, '课时') + part('送', free_count, '课时') + validity;
    case 'duration':
      return part('', days, '天') + part('送', free_count, '天') + validity;
    case 'fee': {
      const gift = round(yuan - price, 2);
      return part('储值', price, '元') + part('送', gift || null, '元') + validity;
    }
    default:
      return '';
  }
}
