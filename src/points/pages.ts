/*
 * Maps the names by which jumpPage opens the points pages to a title, a loader and, for some, the
 * name of an id parameter. The loaders are dynamic imports, so a page's module is loaded when it
 * is asked for. Renaming a key breaks the calls that use it.
 */
import { page } from '../app/page';

export const pointsPages = {
  reward_point: page('积分', () => import('./home/RewardPointTab')),
  point_redeem_received: page('兑换记录', () => import('./mall/RewardPointRedeemRecord')),
  reword_point_grant_integral_settings: page(
    '自动发放规则',
    () => import('./rules/RewardPointGrantSettings'),
  ),
  student_reward_point: page(
    '积分记录',
    () => import('./student/StudentRewardPoint'),
    'student_id',
  ),
  student_add_or_reduce_reward_point: page(
    '',
    () => import('./student/StudentAddOrReduceRewardPoint'),
    'student_id',
  ),
  'student-redeem-points-for-products': page(
    '兑换商品',
    () => import('./student/StudentRedeemPointsForProducts'),
    'student_id',
  ),
  reward_point_goods_detail: page(
    '商品详情',
    () => import('./mall/RewardPointGoodsDetail'),
    'reward_point_goods_id',
  ),
  add_or_edit_reward_point_goods: page('', () => import('./mall/AddOrEditRewardPointGoods')),
};
