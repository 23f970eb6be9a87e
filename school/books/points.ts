import { sumBy } from 'es-toolkit';
import { Refusal } from '../common/routes';
import type { School, StudentRecord } from '../School';
import type { Act, OrderRecord, PointEntry } from './Books';

export const pointsOf = ({ points }: School, student: StudentRecord) =>
  sumBy(
    points.filter((one) => one.student === student),
    ({ point }) => point,
  );

/** Gives a student points; less than nothing spends them. */
export function addPoints(school: School, entry: PointEntry) {
  if (pointsOf(school, entry.student) + entry.point < 0) throw new Refusal('积分不足');
  school.points.push(entry);
}

/** So many points pay a yuan; fewer pay nothing. */
export const POINTS_PER_YUAN = 100;

/** How a student's points can pay a price: as much of it as they are good for. */
export function offsetFor(total: number, price: number) {
  if (total < POINTS_PER_YUAN || price <= 0) return;
  const amount = Math.min(price, Math.floor((total * 100) / POINTS_PER_YUAN));
  return { points: Math.ceil((amount * POINTS_PER_YUAN) / 100), amount };
}

/** Takes the points that pay a part of an order from its student. Less than nothing gives them back. */
export function spendPoints(school: School, order: OrderRecord, points = 0, act: Act) {
  const { student } = order;
  if (!points) return;
  if (!student) throw new Refusal('请先关联学员');
  addPoints(school, { ...act, student, order, point: -points });
}
