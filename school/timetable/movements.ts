import { uniqBy } from 'es-toolkit';
import { isClosed, isUsedUp } from '../books/cards';
import { heldBy } from '../common/find';
import { isSeen } from '../common/parts';
import type { CardRecord, MakeupRecord, Org, School } from '../School';
import { typeOf } from './figures';
import { placeOf } from './lessons';
import { backAt, isBack, isOngoing } from './roll';
import { usedCount } from './signsBooks';

/*
 * What has happened to an org's students, each kind by one function that its list, its counts, its
 * analysis and its spreadsheet share. The `time` is when it was recorded.
 */

/** Students who came into a class, left it, or changed it. A change counts where they left. */
export function stepsIn(school: School, org: Org, type: 'add' | 'quit' | 'move-out') {
  const isHeld = heldBy(school, org);
  return school.moves.filter((move) => typeOf(move) === type && isHeld(move));
}

export const pausesIn = ({ pauses }: School, org: Org) =>
  pauses.filter((one) => one.campus_id === org.id && isSeen(org, one));

/** Students who came back from a pause, asked for or not. */
export const resumesIn = (school: School, org: Org) =>
  pausesIn(school, org)
    .filter(isBack)
    .map((pause) => ({ pause, time: backAt(pause) }));

/** Missed lessons that are made up, or are to be. */
export const makeupsIn = (school: School, org: Org) =>
  school.makeups.filter(
    ({ lesson, student }) =>
      lesson.org_id === org.id && placeOf(lesson, student) && isSeen(org, student),
  );

export const isMadeUp = ({ lesson, student }: MakeupRecord) => !!placeOf(lesson, student)?.signed;

/** What make-ups took off cards. Whoever makes up two lessons in one pays once. */
export const makeupUses = (makeups: MakeupRecord[]) =>
  uniqBy(makeups.filter(isMadeUp), ({ lesson, student }) => `${lesson.id} ${student.id}`).map(
    ({ lesson, student }) => {
      const entry = placeOf(lesson, student);
      return { category: entry?.card?.card_type.category, count: usedCount(lesson, entry) };
    },
  );

/** What former students have left on a card is nobody's task. */
export const isInUse = (card: CardRecord) =>
  !isClosed(card) && card.student.new_status !== 'history' && !card.student.erased;

/** The cards that pay for no class, now or later, and aren't there to book lessons with. */
export function waitingCards(school: School, org: Org) {
  const members = school.moves.map(({ member }) => member);
  const booked = school.lessons.flatMap((one) =>
    one.bookable ? one.students.filter((entry) => entry.appointment_student) : [],
  );
  const placed = [...members.filter((one) => isOngoing(one)), ...booked];
  const used = new Set(placed.map(({ card }) => card));
  return school.cards
    .filter(heldBy(school, org))
    .filter((card) => isInUse(card) && !isUsedUp(card) && !used.has(card));
}
