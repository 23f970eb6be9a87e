import type { CardCategory } from '../common/CardCategory';

/** A card that the school sells. */
export interface CardType {
  id: number;
  name: string;
  category: CardCategory;
  deleted?: boolean;
  /** Other campuses sell it, too. */
  shared?: boolean;
  /** Nobody is reminded to renew it. */
  ignore_renew_notify?: boolean;
  /** Where and for what it counts, and its prices, as the server words them. */
  avl_orgs_name?: string;
  avl_courses_name?: string;
  avl_learning_stations_name?: string;
  specs_name?: string;
  note?: string;
  specs?: CardTypeSpec[];
}

/** What a card type sells for. Money is yuan, as it is in no other record. */
export interface CardTypeSpec {
  id: number;
  /** Tells prices apart that read alike. */
  name?: string;
  /** The same in words as `getSpecDesc` gives. */
  desc: string;
  class_hour?: number;
  days?: number;
  /** A gift of class hours or days. */
  free_count?: number;
  price: number;
  /** What the buyer of a stored-value card can spend: the price and a gift. */
  yuan?: number;
  expire_days?: number;
  free_ask_for_leave_count?: number;
  /** Parents may choose it when they renew by themselves. */
  visible?: boolean;
}
