import type { CardType } from '../../cards/CardType';
import type { PriceDecimal } from '../../common/DecimalUtils/PriceDecimal';
import type { QXIntegerDecimal } from '../../common/DecimalUtils/QXIntegerDecimal';
import type { QXTwoFloatDecimal } from '../../common/DecimalUtils/QXTwoFloatDecimal';
import type { Discount } from '../Discount';
import type { AchievementType } from '../StudentOrder';

type NamedCardType = Pick<CardType, 'id' | 'name' | 'category'>;

/** Something for a card that an order form holds until the order is sent. */
export interface OrderCardItem {
  card_type: NamedCardType;
  spec: OrderItemSpec;
  /** "reg" buys a new card, "renew" more for one that the student has. */
  origin_achievement_type: AchievementType | '';
  /** The school takes none for "reg". */
  achievement_type: AchievementType | '';
  /** The card that is renewed or upgraded; 0 for a new one. */
  student_card_id?: number;
  is_upgrade_card?: boolean;
  /** What an upgrade replaces. */
  will_upgrade_card_type?: NamedCardType;
  discount?: Discount;
  selectClasses?: { id: number; name: string }[];
  can_change_discount?: boolean;
  show_add_free?: boolean;
  /** On its way back to the form it replaces the item that it was. */
  status?: 'update';
}

/** A price with the counts and the money as they are typed. */
export interface OrderItemSpec {
  id?: number;
  name?: string;
  desc?: string;
  /** Count, price and validity are typed; otherwise they stand as the school has set them. */
  is_custom?: boolean;
  class_hour?: QXTwoFloatDecimal;
  days?: QXIntegerDecimal;
  /** A gift of class hours or days. */
  free_count?: QXTwoFloatDecimal | QXIntegerDecimal;
  price?: PriceDecimal;
  /** Stored value: the price and the gift. */
  yuan?: PriceDecimal;
  free_price?: PriceDecimal;
  /** Days; without them it never ends. */
  expire_days?: number;
  free_ask_for_leave_count?: QXIntegerDecimal;
  /** Used before the card was recorded. */
  used_lesson_count?: QXTwoFloatDecimal;
  /** The first and the last day, in milliseconds and as "2024年03月11日". */
  start_ts?: number;
  end_ts?: number;
  start_date_str?: string;
  end_date_str?: string;
}
