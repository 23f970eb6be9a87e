import { sumBy } from 'es-toolkit';
import { Refusal } from '../common/routes';
import type { School, StudentRecord } from '../School';
import type { PointEntry } from './Books';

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
