import { unbuilt } from '../app/page';

export const pointsPages = {
  reward_point: unbuilt('积分'),
  point_redeem_received: unbuilt('兑换记录'),
  reword_point_grant_integral_settings: unbuilt('自动发放规则'),
  student_reward_point: unbuilt('积分记录'),
  student_add_or_reduce_reward_point: unbuilt('增加/减少积分'),
  'student-redeem-points-for-products': unbuilt('兑换商品'),
  reward_point_goods_detail: unbuilt('商品详情'),
  add_or_edit_reward_point_goods: unbuilt('新增 or 编辑积分商城商品'),
};
