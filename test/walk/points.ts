/*
 * Draws random requests about reward points: the rules, changes by hand, and goods and their
 * redemption. Redeeming needs goods in the mall, and confirming or cancelling needs a redemption;
 * until there are some, pick throws a Refusal.
 */
import type { Actions, Walk } from './walk';

/** Points that come by the rules or by hand, and what students get for them. */
export const actions = ({ school, between, chance, pick, sometimes }: Walk): Actions => ({
  '/org/reward_point/edit.json': () => ({
    cells: {
      [pick(['sign', 'student_order'])]: { opened: chance(0.9), point: between(1, 20) },
    },
  }),
  '/students/reward_point/add_or_reduce.json': () => ({
    student_id: pick(school.students).id,
    point: between(1, 50),
    note: '课堂表现',
    refer_type: pick(['add', 'reduce']),
  }),
  '/reward_point/clearing_org_points.json': () => {
    // Clearing is held back when chance(0.8) holds, so that points can gather between two
    // clearings and be spent.
    sometimes();
    return { note: '学期结束' };
  },
  '/reward_points/mall/create_goods.json': () => {
    // Held back likewise, so new goods appear more slowly than they are asked for.
    sometimes();
    return { main_image: [{ image: 'mug' }], name: '马克杯', redeem_expend: between(1, 30) };
  },
  '/reward_points/mall/redeem_goods.json': () => ({
    student_id: pick(school.students).id,
    reward_point_goods_id: pick(school.pointGoods).id,
    goods_count: between(1, 3),
  }),
  '/reward_points/mall/confirm_redeem.json': () => ({
    redeem_record_id: pick(school.redemptions).id,
  }),
  '/reward_points/mall/cancel_redeem.json': () => ({
    redeem_record_id: pick(school.redemptions).id,
  }),
});
