import type { CardCategory } from '../common/CardCategory';

/** A card that the school sells. */
export interface CardType {
  id: number;
  name: string;
  category: CardCategory;
  deleted?: boolean;
}
