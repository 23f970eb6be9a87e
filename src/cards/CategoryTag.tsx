/*
 * Shows a card's category as a grey tag, or nothing when `getCategoryTextAndColors` has no text
 * for it, so callers needn't check first.
 */
import type { CardCategory } from '../common/CardCategory';
import { getCategoryTextAndColors } from '../common/CommonUtils/getCategoryTextAndColors';
import { Tag } from '../common/controls/Tag';

/** What a card counts by: "按课时". */
export function CategoryTag({ category }: { category?: CardCategory }) {
  const { categoryText } = getCategoryTextAndColors(category);
  return !!categoryText && <Tag title={categoryText} tone="grey" />;
}
