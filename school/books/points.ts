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

/** Takes the points that pay a part of an order from its student. Less than nothing gives them back. */
export function spendPoints(school: School, order: OrderRecord, points = 0, act: Act) {
  const { student } = order;
  if (!points) return;
  if (!student) throw new Refusal('请先关联学员');
  addPoints(school, { ...act, student, order, point: -points });
}
