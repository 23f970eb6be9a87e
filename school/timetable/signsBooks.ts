import { pick } from 'es-toolkit';
import type { TagQuestion } from '../../src/attendance/SignApi';
import type { SignOutcome, SignTag } from '../../src/lessons/LessonStudent';
import { MARKS } from '../../src/lessons/marks';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { hasDay, isForTime, lastDay, take, undo } from '../books/card';
import { countText, endsBefore, hasMovedOn, isClosed, remainOf, withoutDebt } from '../books/cards';
import { asOf, leftFor } from '../books/days';
import { exceedsLeaves, freeLeaves, takeLeave, undoLeave } from '../books/leaves';
import { reward, takeBackSign } from '../books/points';
import { needsRenewal } from '../books/renewal';
import { countOf } from '../books/sums';
import { Refusal } from '../common/routes';
import { unlink } from '../face/FaceScans';
import type { CardRecord, LessonRecord, Marks, RollCallEntry, School } from '../School';
import { dayOf, makeupOf, originsOf, placeOf } from './lessons';
import { isAway } from './roll';

/** What a lesson took off the student's card. */
export const usedCount = (lesson: LessonRecord, entry?: RollCallEntry) =>
  0 - countOf(entry?.card?.entries.filter(({ cause }) => cause === lesson) ?? []);

/** What a lesson takes off the student's card. A missed lesson that was paid isn't paid again. */
export function costOf(school: School, lesson: LessonRecord, entry: RollCallEntry) {
  const { student, card, set_count } = entry;
  if (set_count !== undefined) return set_count;
  const origins = originsOf(school, lesson, student);
  const isPaid =
    origins.length && origins.every(({ missed }) => usedCount(missed, placeOf(missed, student)));
  const category = card?.card_type.category;
  if (isPaid || !category || category === 'duration') return 0;
  return lesson.support_card_categories?.[category]?.count ?? 0;
}

const UNMARKED = {
  signed: false,
  tag: '',
  opsign_user: undefined,
  photo_image_uri: '',
  handwrite_image_uri: '',
  set_count: undefined,
  before: undefined,
} satisfies Omit<Marks, 'count'>;

export const marksOf = (lesson: LessonRecord, entry: RollCallEntry): Marks => ({
  ...pick(entry, Object.keys(UNMARKED) as (keyof typeof UNMARKED)[]),
  count: usedCount(lesson, entry),
});

/** What a closed card pays stays as it is, but for a sign from before the student changed campus. */
export const isFixed = ({ card, signed }: RollCallEntry) =>
  !!card && isClosed(card) && !(signed && hasMovedOn(card));

/** Takes back what a sign or a tag did, on the card and to the student's points as well. */
export function clear(school: School, lesson: LessonRecord, entry: RollCallEntry, act = actOf()) {
  const { card, student, signed } = entry;
  if (signed) {
    takeBackSign(school, lesson, student, act);
    unlink(school, lesson, student);
  }
  if (card) {
    undo(card, lesson, act);
    undoLeave(card, lesson);
  }
  Object.assign(entry, UNMARKED);
}

/** It counts on the day of the lesson, whenever that is signed or corrected. */
const pay = (card: CardRecord, lesson: LessonRecord, count: number, act: Act) =>
  asOf(card, dayOf(lesson), act, () =>
    take(card, count, { type: 'sign', cause: lesson }, { ...act, time: lesson.start_time }),
  );

/** Whatever is taken off the card counts for a member of staff. */
function charge(lesson: LessonRecord, entry: RollCallEntry, count: number, act: Act) {
  if (entry.card) pay(entry.card, lesson, count, act);
  entry.opsign_user = act.by;
}

export function signIn(
  school: School,
  lesson: LessonRecord,
  entry: RollCallEntry,
  count: number,
  act: Act,
) {
  const before = entry.signed ? entry.before : marksOf(lesson, entry);
  clear(school, lesson, entry, act);
  charge(lesson, entry, count, act);
  Object.assign(entry, { signed: true, before });
  reward(school, entry.student, { type: 'sign', lesson }, act);
}

/**
 * Sets what a lesson takes off the card, signed or not. A sign to come keeps to it, unless it was
 * the price of a mark.
 */
export function recount(lesson: LessonRecord, entry: RollCallEntry, count: number, act: Act) {
  const { card } = entry;
  if (!card) throw new Refusal('此学员没有课卡');
  if (isForTime(card)) throw new Refusal('时段卡不按节扣课');
  withoutDebt(card, () => {
    undo(card, lesson, act);
    pay(card, lesson, count, act);
  });
  entry.opsign_user = entry.signed || count ? act.by : undefined;
  if (!entry.tag) entry.set_count = count;
}

const canBeFree = (tag: SignTag) => !!tag && MARKS[tag].canBeFree;
const isFree = (tag: SignTag, lesson: LessonRecord, { card }: RollCallEntry) =>
  canBeFree(tag) && !!card && freeLeaves(card, lesson) > 0;

/** A leave beyond the free ones, which is charged without a question. */
export const isExtra = (tag: SignTag, lesson: LessonRecord, { card }: RollCallEntry) =>
  canBeFree(tag) && !!card && exceedsLeaves(card, lesson);

/** A leave is free for as long as the card has free ones. */
export function mark(
  school: School,
  lesson: LessonRecord,
  entry: RollCallEntry,
  tag: SignTag,
  count: number,
  act: Act,
) {
  clear(school, lesson, entry, act);
  entry.tag = tag;
  if (entry.card && isFree(tag, lesson, entry)) takeLeave(entry.card, lesson);
  else if (count) charge(lesson, entry, count, act);
}

/** Puts back what stood on a place before it was cleared. Nothing is taken off a card that has closed since. */
export function markAgain(
  school: School,
  lesson: LessonRecord,
  entry: RollCallEntry,
  marks: Marks,
  act: Act,
) {
  const { count, ...known } = marks;
  const price = entry.card && isClosed(entry.card) ? 0 : count;
  if (known.signed) signIn(school, lesson, entry, price, act);
  else if (known.tag) mark(school, lesson, entry, known.tag, price, act);
  else if (price) charge(lesson, entry, price, act);
  Object.assign(entry, known);
}

/** As if the student had never been signed in. */
export function undoSign(school: School, lesson: LessonRecord, entry: RollCallEntry, act: Act) {
  const { before } = entry;
  clear(school, lesson, entry, act);
  if (before) markAgain(school, lesson, entry, before, act);
}

/** What to ask before a tag that may cost something. */
export function questionOf(
  lesson: LessonRecord,
  entry: RollCallEntry,
  tag: SignTag,
  count: number,
) {
  const { card } = entry;
  if (!card || !count) return;
  const question: TagQuestion = isFree(tag, lesson, entry)
    ? {
        accord_explain: `「${card.card_type.name}」还可免费请假${freeLeaves(card, lesson)}次`,
        sign_use_explain: '本次请假不扣课，将使用1次免费请假',
      }
    : {
        accord_explain: `「${card.card_type.name}」${remainOf(card)}`,
        sign_use_count: count,
        default_use: 0,
      };
  return question;
}

export const cardState = (school: School, { card }: Pick<RollCallEntry, 'card'>) => ({
  remain_desc: card ? remainOf(card) : '',
  need_renew: !!card && needsRenewal(school, card),
});

export const outcomeOf = (school: School, entry: RollCallEntry): SignOutcome => ({
  opsign_user: entry.opsign_user && { name: entry.opsign_user.name },
  ...cardState(school, entry),
});

/** What keeps a student from being signed in, if anything. */
export function obstacle(school: School, lesson: LessonRecord, { student, card }: RollCallEntry) {
  if (lesson.suspended) return '课节已停课';
  if (card && isClosed(card)) return '课卡已终止';
  if (isAway(school, student, lesson)) return '正在休学';
  if (makeupOf(school, lesson, student)) return '已安排补课';
}

export function checkSign(school: School, lesson: LessonRecord, entry: RollCallEntry) {
  const reason = obstacle(school, lesson, entry);
  if (!reason) return;
  throw new Refusal(`${lesson.suspended ? '此' : entry.student.name}${reason}，无法签到`);
}

/** Why a student doesn't have to come to a lesson, if so: it costs nothing unless they are signed in. */
export function whyFree(school: School, lesson: LessonRecord, { student }: RollCallEntry) {
  if (lesson.suspended) return '此课节已停课';
  if (isAway(school, student, lesson)) return `${student.name}正在休学`;
}

/** Nobody misses such a lesson. */
export function checkMark(school: School, lesson: LessonRecord, entry: RollCallEntry) {
  const reason = whyFree(school, lesson, entry);
  if (reason) throw new Refusal(`${reason}，无需标记`);
}

/** What to confirm before a sign that the card can't pay. */
export function shortage(lesson: LessonRecord, { student, card }: RollCallEntry, count: number) {
  if (!card) return;
  const name = `${student.name}的「${card.card_type.name}」`;
  const day = dayOf(lesson);
  if (endsBefore(card, day)) return `${name}已于${lastDay(card)}到期`;
  if (isForTime(card)) return hasDay(card, day) ? undefined : `${name}的有效期不含${day}`;
  const more = count - usedCount(lesson, { student, card });
  if (more > 0 && leftFor(card, day) < more) {
    return `${name}${remainOf(card)}，本次签到需扣${countText(card, count)}`;
  }
}
