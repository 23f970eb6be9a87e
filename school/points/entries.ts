/*
 * Derives from a point entry what lists and totals say of it: a text, a refer type, the ids it
 * points to and the total it belongs to. The entry's `type` and the sign of its `point` decide
 * together, and nothing is stored.
 */
import type { RewardPointRecord } from '../../src/points/RewardPointRecord';
import type { PointEntry } from '../books/Books';
import { subjectOf } from '../books/order';
import { heldBy } from '../common/find';
import type { Org, School } from '../School';

export const studentsIn = (school: School, org: Org) => school.students.filter(heldBy(school, org));

/** What is said of an entry. */
export function describe(entry: PointEntry) {
  const { point, note = '' } = entry;
  // A negative number undoes a sign but is the normal direction for a redemption: -60 reads 兑换商品,
  // and +60 reads 撤销兑换.
  const isBack = point < 0;
  switch (entry.type) {
    case 'sign':
      return isBack ? `取消签到：${entry.lesson.class.name}` : `${entry.lesson.class.name}签到`;
    case 'homework':
      return `提交作业：${entry.homework.title}`;
    case 'student_order':
      return `${isBack ? '扣回报名积分：' : '报名'}${subjectOf(entry.order)}`;
    case 'convert_student_order':
      return `${isBack ? '抵扣学费' : '退回抵扣'}：${subjectOf(entry.order)}`;
    case 'redeem':
      return `${isBack ? '兑换商品' : '撤销兑换'}：${note}`;
    case 'bind_wechat':
      return '绑定微信赠送';
    case 'share_moments':
      return '分享朋友圈';
    case 'clear':
      return `积分清零：${note}`;
    default:
      return note;
  }
}

export function referTypeOf({ type, point }: PointEntry): RewardPointRecord['refer_type'] {
  const isBack = point < 0;
  switch (type) {
    case 'sign':
      return isBack ? 'cancel_sign' : 'sign';
    case 'student_order':
      return isBack ? 'cancel_student_order' : 'student_order';
    case 'convert_student_order':
      return isBack ? 'convert_student_order' : 'cancel_convert_student_order';
    // Points given or taken by hand have no type: 5 is 'add' and -3 is 'reduce'.
    case undefined:
      return isBack ? 'reduce' : 'add';
    // These keep one name in both directions, so a cancelled redemption is still 'redeem'.
    default:
      return type;
  }
}

export function extraOf(entry: PointEntry): RewardPointRecord['extra'] {
  if (entry.type === 'sign') return { lesson_id: entry.lesson.id, student_id: entry.student.id };
  if (entry.type === 'homework') return { homework_id: entry.homework.id };
  // Covers both kinds of order entries by their field; the remaining types get undefined.
  if ('order' in entry) return { student_order_id: entry.order.id };
}

/**
 * Which total an entry counts for. What students have is `offer` less the other two, so what was spent and
 * came back makes `wiped` less.
 */
export function kindOf({ type, point }: PointEntry) {
  // Spending 240 and 360 and getting 240 back leaves 360 here. A negative 'clear' entry counts
  // among the deductions.
  if (type === 'redeem' || type === 'convert_student_order') return 'wiped';
  return point < 0 ? 'deductions' : 'offer';
}
