import { get, LOADING } from '../../app/api';
import type { CardType } from '../../cards/CardType';
import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import type { AchievementType, OrderHeader, StudentOrderItem } from '../StudentOrder';

/** An order as its form begins when it is to be changed. */
export interface OrderToChange {
  order: Pick<
    OrderHeader,
    'id' | 'note' | 'achievement' | 'point_reward_amount' | 'reward_point_record'
  > & {
    /** What has been collected. */
    paid_amount?: number;
    attachments?: AttachmentItem[];
    commissions?: { amount: number; user_id: number; name: string }[];
  };
  /** Gifts can be added. */
  show_add_free?: boolean;
  card_items: {
    card_type: CardType;
    item_specs_desc?: string;
    can_change_discount?: boolean;
    item_achieve?: AchievementType;
    item: StudentOrderItem & {
      /** The card that it renews. */
      student_card_id?: number;
      card_type_spec_id?: number;
      /** Unix seconds. */
      start_date_ts?: number;
      expire_date_ts?: number;
      /** The card type that it replaces. */
      origin_card_type_id?: number;
    };
  }[];
  sundry_items?: {
    items: {
      sundry_id: number;
      sundry_instance_id: number;
      title: string;
      count: number;
      unit: string;
      /** Of all of them, in fen. */
      origin_amount: number;
      sundry_specs?: string;
    }[];
    origin_total_amount: number;
    discount_type?: 'cut' | 'percent';
    discount_value?: number;
  };
}
export const requestChangeStudentOrderData = (params: { student_order_id: number }) =>
  get<OrderToChange>('/student_orders/info_to_create', params, LOADING);
