/*
 * Trades points for goods and follows each trade until it is handed out or called off. redeem
 * books the points off and puts a redemption without ended on school.redemptions; endRedemption
 * later sets ended, once, and gives the points back if the trade is called off. The routes are
 * thin wrappers around these two, and the record list reads the same array. Name and points are
 * kept on the redemption itself, so later changes to the goods alter neither what is shown nor
 * what is returned.
 */
import { WAITING } from '../../src/points/PointsMall';
import type * as Api from '../../src/points/PointsMallApi';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { addPoints, returnPoints } from '../books/points';
import { arranged } from '../common/family';
import { find, heldBy } from '../common/find';
import { nextId, page } from '../common/lists';
import { isTheirs } from '../common/parts';
import { answer, Refusal, type Routes } from '../common/routes';
import type { School, Staff, StudentRecord } from '../School';
import type { PointGoods } from './mall';
import { checkOpen } from './records';

/**
 * This merges the field into the type alone. The array has to exist before redeem pushes to it.
 */
declare module '../School' {
  interface School {
    /** What students got for their points, the oldest first. */
    redemptions: Redemption[];
  }
}

/**
 * The Act part tells who spent the points and when; ended carries an Act of its own. As long as
 * ended is undefined, the redemption is waiting.
 */
export interface Redemption extends Act {
  id: number;
  student: StudentRecord;
  /** As it was called then. */
  name: string;
  count: number;
  /**
   * The price of all pieces together, 180 for 3 at 60, and exactly what a cancellation gives back.
   */
  points: number;
  /** How it ended, and by whom. */
  ended?: Act & { status: '已领取' | '已撤销' };
}

const MOST = 9999;

/** Goods for points. They wait to be handed out. */
export function redeem(
  school: School,
  student: StudentRecord,
  goods: PointGoods,
  count: number,
  act: Act,
) {
  // All the checks come before the first change, so a refusal leaves the books and the list as
  // they were.
  checkOpen(school, student);
  if (goods.org_id !== student.org_id) throw new Refusal('学员所在校区没有此商品');
  if (goods.status !== 'active') throw new Refusal('商品已下架');
  // Number.isInteger also turns away NaN, 1.5 and numbers sent as strings, which the comparisons
  // alone would partly let through.
  if (!(Number.isInteger(count) && count >= 1 && count <= MOST))
    throw new Refusal('商品数量不正确');
  const { name, redeem_expend } = goods;
  const points = redeem_expend * count;
  // Booked before the redemption is pushed, so that none is left behind if this throws. The note
  // stands after the spread, so the name of the goods replaces any note of the act.
  addPoints(school, { ...act, type: 'redeem', student, point: -points, note: name });
  const id = nextId(school, 'redemptions');
  const redemption: Redemption = { ...act, id, student, name, count, points };
  school.redemptions.push(redemption);
  return redemption;
}

/** The student has got the goods, or gets the points back. */
export function endRedemption(
  school: School,
  redemption: Redemption,
  status: '已领取' | '已撤销',
  act: Act,
) {
  // time is that of the redemption, not of its ending. returnPoints gets it beside the new entry,
  // which carries the time of the act.
  const { ended, student, points: point, name: note, time } = redemption;
  // Without this a second cancellation would return the points again, or goods already handed out
  // could still be cancelled.
  if (ended) throw new Refusal(`此兑换${ended.status}`);
  const entry = { ...act, type: 'redeem' as const, student, point, note };
  // Handing out moves no points, as they were taken by redeem. ended is set only afterwards, so
  // the redemption still waits if the return throws.
  if (status === '已撤销') returnPoints(school, entry, time);
  redemption.ended = { ...act, status };
}

const handledOf = ({ by, ended }: Redemption) => {
  // Whoever ended it is shown before whoever made it. If the ending names nobody, the maker stays.
  const staff: Staff | undefined = ended?.by ?? by;
  return { status: ended?.status ?? WAITING, op_user: staff && { name: staff.name } };
};

/**
 * Both endings take the same id and answer with the same row, so they differ in the status alone.
 */
const ending = (status: '已领取' | '已撤销') =>
  answer<typeof Api.confirmRedeemRewardPoints>((school, { redeem_record_id }, caller) => {
    const redemption = find(school, caller, 'redemptions', redeem_record_id);
    endRedemption(school, redemption, status, actOf(caller.staff));
    return handledOf(redemption);
  });

export const redemptionRoutes: Routes = {
  'POST /reward_points/mall/redeem_goods.json': answer<typeof Api.rewardPointsMallRedeemGoods>(
    (school, { student_id, reward_point_goods_id, goods_count }, caller) => {
      const student = find(school, caller, 'students', student_id);
      const goods = find(school, caller, 'pointGoods', reward_point_goods_id);
      redeem(school, student, goods, goods_count, actOf(caller.staff));
    },
  ),
  ...arranged({
    'GET /reward_points/mall/get_redeem_record': answer<typeof Api.getRewardPointsMallRedeemRecord>(
      (school, paging, { org }) => {
        // filter returns a new array, so the reverse below does not turn school.redemptions
        // around.
        const own = school.redemptions.filter(heldBy(school, org));
        return {
          redeem_record_list: page(own.reverse(), paging).map((one) => ({
            redeem_record_id: one.id,
            student_name: one.student.name,
            goods_name: one.name,
            redeem_goods_count: one.count,
            point_amount: one.points,
            date: one.time,
            ...handledOf(one),
            read_only: !isTheirs(org, one),
          })),
        };
      },
    ),
    'POST /reward_points/mall/confirm_redeem.json': ending('已领取'),
    'POST /reward_points/mall/cancel_redeem.json': ending('已撤销'),
  }),
};
