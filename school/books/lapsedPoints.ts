import { DAY } from '../../src/common/time/Day';
import type { School, StudentRecord } from '../School';
import { paysClasses } from './cards';
import { cardsOf } from './fill';
import { clearPoints, pointEntriesOf } from './points';

/** When a student's last card has run out or ended; nothing as long as one is left. */
function lapsedAt(school: School, student: StudentRecord) {
  const own = cardsOf(school, student);
  if (own.some((card) => paysClasses(card))) return;
  const times = own.flatMap(({ entries }) => entries.map(({ time }) => time));
  return times.length ? Math.max(...times) : undefined;
}

/** Where the rules say so, whoever hasn't renewed in time loses the points; later ones stay. */
export function clearLapsedPoints(school: School, midnight: number) {
  for (const { org_id, closed, cells } of school.pointRules) {
    const { opened, point: days } = cells.clear_points_no_card;
    if (closed || !opened) continue;
    for (const student of school.students.filter((one) => one.org_id === org_id)) {
      const known = pointEntriesOf(school, student);
      const since = known.length ? lapsedAt(school, student) : undefined;
      if (!since || since + days * DAY > midnight) continue;
      if (known.some(({ type, time }) => type === 'clear' && time > since)) continue;
      clearPoints(school, student, { time: midnight, note: `课卡失效${days}天未续费` });
    }
  }
}
