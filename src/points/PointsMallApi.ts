/*
 * Sends the points mall's requests: keeping the goods, redeeming them for a student, and handing
 * out or taking back what was redeemed. Reads go through `get` and changes through `post`, the
 * latter with `LOADING` throughout. The two paged lists leave `loading` to their caller, while the
 * detail and the search fall back to `LOADING`. Goods are named by `reward_point_goods_id` and
 * redemptions by `redeem_record_id`, which are not interchangeable.
 */
import { get, LOADING, type Loading, type Paging, post, type ReadOnly } from '../app/api';
import type { AttachmentParam } from '../common/attachments/getParamsAttachments';
import type { PointsMallGoods, PointsMallRedeemRecord } from './PointsMall';

export interface PointsMall extends ReadOnly {
  reward_point_available?: boolean;
  point_name?: string;
  /**
   * May be missing from a reply, so a reader needs a default for it.
   */
  goods_list?: PointsMallGoods[];
  /** The class assistant shows the mall. */
  display_status?: boolean;
}
export const getRewardPointsGoodsList = (
  params: Paging & { search_key: string },
  loading?: Loading,
) => get<PointsMall>('/reward_points/mall/get_goods_list', params, loading);
export const changeDisplayStatusRewardPoints = (params: { display_status: boolean }) =>
  post('/reward_points/mall/change_display_status.json', params, LOADING);

/**
 * The detail reply lists these in `menu`, next to the goods they apply to.
 */
export type GoodsOperation = 'edit' | 'active' | 'closed' | 'delete' | 'preview';
export const getRewardPointsMallGoodsDetail = (
  params: { reward_point_goods_id: number },
  loading: Loading = LOADING,
) =>
  get<{ goods?: PointsMallGoods; menu?: GoodsOperation[] }>(
    '/reward_points/mall/get_goods_detail',
    params,
    loading,
  );
/**
 * Goods are read with `active` or `closed`, but changed with a boolean: `true` stands for the
 * shelf, so callers have to translate.
 */
export const changeRewardPointsMallGoodsStatus = (params: {
  reward_point_goods_id: number;
  /** Whether it is to be on the shelf. */
  status: boolean;
}) => post('/reward_points/mall/change_goods_status.json', params, LOADING);
export const deleteRewardPointsMallGoods = (params: { reward_point_goods_id: number }) =>
  post('/reward_points/mall/delete_goods.json', params, LOADING);
/** Where parents see it in their mini program. */
export const getRewardPointsMallGoodsPreviewUri = (params: { goods_id: number }) =>
  get<{ mini_program_user_name?: string; uri?: string }>(
    '/reward_points/mall/get_goods_preview_uri',
    params,
    LOADING,
  );

/** The whole form: what it doesn't name is none. */
export interface SentGoods {
  /**
   * Storage references as requests want them, not the attachment items that replies carry.
   */
  main_image: AttachmentParam[];
  name: string;
  redeem_expend: number;
  description?: string;
  detail_images?: AttachmentParam[];
}
export const createRewardPointsMallGoods = (params: SentGoods) =>
  post('/reward_points/mall/create_goods.json', params, LOADING);
/**
 * Takes the same whole form as creating does, plus the id. Leaving out `description` here
 * therefore means having none, not keeping the old one.
 */
export const editRewardPointsMallGoods = (params: SentGoods & { reward_point_goods_id: number }) =>
  post('/reward_points/mall/edit_goods.json', params, LOADING);

/** What is on the shelf, as one student can have it. */
export interface RedeemableGoods extends PointsMallGoods {
  /** The student has enough points for one piece. */
  redeem_available: boolean;
}
export const getOrgRewardPointsMallSearchGoods = (
  params: { student_id: number; search_key?: string },
  loading: Loading = LOADING,
) =>
  get<{ point_name?: string; goods_list?: RedeemableGoods[] }>(
    '/reward_points/mall/search_goods',
    params,
    loading,
  );
/**
 * Names pieces and no points: for 3 pieces at 20 points it sends `goods_count` 3, and the sum of
 * 60 is not part of the request.
 */
export const rewardPointsMallRedeemGoods = (params: {
  student_id: number;
  reward_point_goods_id: number;
  goods_count: number;
}) => post('/reward_points/mall/redeem_goods.json', params, LOADING);

export const getRewardPointsMallRedeemRecord = (params: Paging, loading?: Loading) =>
  get<{ redeem_record_list: PointsMallRedeemRecord[] }>(
    '/reward_points/mall/get_redeem_record',
    params,
    loading,
  );
/**
 * What both answers below bring back: the new state and who saw to it, enough to bring a shown
 * record up to date without fetching the list.
 */
type Handled = Pick<PointsMallRedeemRecord, 'status' | 'op_user'>;
export const confirmRedeemRewardPoints = (params: { redeem_record_id: number }) =>
  post<Handled>('/reward_points/mall/confirm_redeem.json', params, LOADING);
export const cancelRedeemRewardPoints = (params: { redeem_record_id: number }) =>
  post<Handled>('/reward_points/mall/cancel_redeem.json', params, LOADING);
