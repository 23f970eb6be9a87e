import type { ReadOnly } from '../app/api';
import type { AttachmentItem } from '../common/attachments/AttachmentItem';

/** What students can redeem points for. */
export interface PointsMallGoods {
  reward_point_goods_id: number;
  name: string;
  main_image?: AttachmentItem[];
  /** The points for one piece. */
  redeem_expend: number;
  /** On the shelf, or not. */
  status: 'active' | 'closed';
  description?: string;
  detail_images?: AttachmentItem[];
}

/** The state in which goods can be handed out, or taken back. */
export const WAITING = '待发放';

export interface PointsMallRedeemRecord extends ReadOnly {
  redeem_record_id: number;
  student_name: string;
  goods_name: string;
  redeem_goods_count: number;
  point_amount: number;
  /** Who has seen to it last. */
  op_user?: { name: string };
  date: number;
  /** In the server's words. */
  status: string;
}
