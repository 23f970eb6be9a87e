import { pickBy, sortBy, union, unionBy } from 'es-toolkit';
import type { requestStudentMerge } from '../../src/students/StudentApi/moving';
import { actOf } from '../books/act';
import type { Act, CardEntry } from '../books/Books';
import { daysGone, purchasesOf, squareUp, strike } from '../books/card';
import { isClosed } from '../books/cards';
import { dayAt } from '../common/clock';
import { arranging } from '../common/family';
import { inherit } from '../common/inherit';
import { answer, offeredBy, Refusal } from '../common/routes';
import type { CardRecord, School, StudentRecord } from '../School';
import { settle } from '../timetable/settle';
import { unite } from '../timetable/unite';
import { studentOf } from './studentRecord';

/** What the one record lacks, the other one may tell. */
function complete(to: StudentRecord, from: StudentRecord) {
  const { id, new_status, gone, since, before, ...known } = from;
  const isActive = [from, to].some((one) => one.new_status === 'in_progress');
  const told = pickBy(to, (value) => value !== undefined && value !== '');
  Object.assign(to, known, told, {
    tags: union(to.tags ?? [], from.tags ?? []),
    aliases: union(to.aliases ?? [], from.aliases ?? []),
    mobiles: unionBy(to.mobiles ?? [], from.mobiles ?? [], ({ mobile }) => mobile),
    more: { ...from.more, ...to.more },
    bind_wechat: to.bind_wechat || from.bind_wechat,
    ...(isActive && { new_status: 'in_progress', gone: undefined }),
  });
}

interface Named {
  student: StudentRecord;
}

/** Two records of a kind that there is only one of, the one that goes and the one that stays. */
type Twins<Row extends Named = Named> = [gone: Row, kept: Row];

/** What both students have. The second one's stays, unless only the first one's is `better`. */
function twinsIn<Row extends Named>(
  rows: Row[],
  [from, to]: StudentRecord[],
  isSame: (one: Row, other: Row) => unknown,
  isBetter: (row: Row) => unknown = () => false,
) {
  return rows.flatMap((one): Twins<Row>[] => {
    const other = rows.find((row) => row.student === to && isSame(one, row));
    if (one.student !== from || !other) return [];
    return isBetter(one) && !isBetter(other) ? [[other, one]] : [[one, other]];
  });
}

/** Whatever a student has, hands in or does only once. */
const twinsOf = ({ leads, homeworks, practices, transcripts }: School, both: StudentRecord[]) => [
  ...twinsIn(leads, both, (one, other) => !one.ended && !other.ended),
  ...twinsIn(
    homeworks,
    both,
    (one, other) => one.occurrence === other.occurrence,
    ({ correction }) => correction,
  ),
  ...twinsIn(
    practices,
    both,
    (one, other) => one.occurrence === other.occurrence && one.task === other.task,
  ),
  ...transcripts.flatMap(({ scores }) => twinsIn(scores, both, () => true)),
];

/** Everything of one type is on one card, and no day is paid twice. */
function joinCards({ cards }: School, both: StudentRecord[], act: Act) {
  const isSame = (one: CardRecord, other: CardRecord) =>
    one.card_type === other.card_type &&
    one.org_id === other.org_id &&
    !isClosed(one) &&
    !isClosed(other);
  const twins = twinsIn(cards, both, isSame);
  for (const [gone, kept] of twins) {
    const paid = new Set(purchasesOf(kept).flatMap(daysGone));
    const isTwice = ({ type, time }: CardEntry) => type === 'amortization' && paid.has(dayAt(time));
    strike(gone, gone.entries.filter(isTwice), act);
    kept.entries = sortBy([...kept.entries, ...gone.entries], ['time']);
  }
  return twins;
}

/** Two records of one student become one: nothing of the first is lost, and nothing is there twice. */
function merge(school: School, from: StudentRecord, to: StudentRecord, act: Act) {
  if (from === to) throw new Refusal('请选择其他学员');
  const classes = unite(school, from, to, act);
  for (const { student_ids } of school.scopes) {
    const place = student_ids.indexOf(from.id);
    if (place >= 0) student_ids.splice(place, 1, ...(student_ids.includes(to.id) ? [] : [to.id]));
  }
  complete(to, from);
  const both = [from, to];
  const cards = joinCards(school, both, act);
  const twins = [...cards, ...twinsOf(school, both)];
  inherit(school, new Map<unknown, object>([[from, to], ...twins]));
  for (const [, card] of cards) squareUp(card, act); // what the one owed, the other may pay
  school.leadActivities.sort((one, other) => one.time - other.time);
  settle(school, ...classes);
}

export const mergingRoutes = offeredBy('GET /students/detail', arranging, {
  'POST /students/merge.json': answer<typeof requestStudentMerge>(
    (school, { from_student_id, to_student_id }, caller) => {
      const [from, to] = [from_student_id, to_student_id].map((id) =>
        studentOf(school, caller, id, caller.org),
      );
      merge(school, from, to, actOf(caller.staff));
    },
  ),
});
