/*
 * Checks a purchase by its card category and returns the first gap as a message, or an empty
 * string when nothing is missing, so that a caller can test the result for truth.
 */
import type { OrderCardItem } from '../OrderSpecUtils/OrderCardItem';

/** What a purchase still lacks, in words. */
export function missingIn({ card_type, spec }: OrderCardItem) {
  const { class_hour, days, free_count, price } = spec;
  switch (card_type.category) {
    case 'class_hour':
      if (!class_hour?.inputText) return '请输入购买课时数';
      return price?.inputText ? '' : '请输入价钱';
    case 'duration':
      if (!days?.inputText) return '请输入购买天数';
      // Free days count, too: 0 bought with 5 free make 5 and pass, while 0 with none are refused.
      if (!(days.toNumber() + (free_count?.toNumber() ?? 0))) return '购买总天数不能是0';
      return price?.inputText ? '' : '请输入价钱';
    case 'fee':
      return price?.inputText ? '' : '请输入储值金额';
  }
}
