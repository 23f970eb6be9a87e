import type { TagQuestion } from '../src/attendance/SignApi';
import type { SignOutcome, SignTag } from '../src/lessons/LessonStudent';
import { countText, endsBefore, isClosed, lacks, needsRenewal, remainOf, take } from './cards';
import { dayOf, makeupOf, originsOf, placeOf } from './lessons';
import type { LessonRecord, RollCallEntry, School, Staff } from './School';

/** What a lesson takes off the student's card. A missed lesson that was paid isn't paid again. */
export function costOf(school: School, lesson: LessonRecord, { student, card }: RollCallEntry) {
  const origins = originsOf(school, lesson, student).map(({ missed }) => placeOf(missed, student));
  const isPaid = origins.length && origins.every((missed) => missed?.used_count);
  const category = card?.card_type.category;
  if (isPaid || !category || category === 'duration') return 0;
  return lesson.support_card_categories?.[category]?.count ?? 0;
}

/** Takes back what a sign or a tag did, on the card as well. */
export function clear(entry: RollCallEntry) {
  const { card, used_count = 0, free_leave } = entry;
  if (card) take(card, -used_count);
  if (card && free_leave) card.free_leaves = (card.free_leaves ?? 0) + 1;
  Object.assign(entry, {
    signed: false,
    tag: '',
    used_count: 0,
    free_leave: false,
    opsign_user: undefined,
    photo_image_uri: '',
    handwrite_image_uri: '',
  });
}

/** Whatever is taken off the card counts for a member of staff. */
function charge(entry: RollCallEntry, count: number, by: Staff) {
  if (entry.card) take(entry.card, count);
  Object.assign(entry, { used_count: count, opsign_user: by });
}

export function signIn(entry: RollCallEntry, count: number, by: Staff) {
  clear(entry);
  charge(entry, count, by);
  entry.signed = true;
}

const isFree = (tag: SignTag, { card }: RollCallEntry) => tag === '请假' && !!card?.free_leaves;

/** A leave is free for as long as the card has free ones. */
export function mark(entry: RollCallEntry, tag: SignTag, count: number, by: Staff) {
  clear(entry);
  entry.tag = tag;
  if (entry.card && isFree(tag, entry)) {
    entry.card.free_leaves = (entry.card.free_leaves ?? 0) - 1;
    entry.free_leave = true;
  } else if (count) charge(entry, count, by);
}

/** What to ask before a tag that may cost something. */
export function questionOf(entry: RollCallEntry, tag: SignTag, count: number) {
  const { card } = entry;
  if (!card || !count) return;
  const question: TagQuestion = isFree(tag, entry)
    ? {
        accord_explain: `「${card.card_type.name}」还可免费请假${card.free_leaves}次`,
        sign_use_explain: '本次请假不扣课，将使用1次免费请假',
      }
    : {
        accord_explain: `「${card.card_type.name}」${remainOf(card)}`,
        sign_use_count: count,
        default_use: 0,
      };
  return question;
}

export const cardState = ({ card }: RollCallEntry) => ({
  remain_desc: card ? remainOf(card) : '',
  need_renew: !!card && needsRenewal(card),
});

export const outcomeOf = (entry: RollCallEntry): SignOutcome => ({
  opsign_user: entry.opsign_user && { name: entry.opsign_user.name },
  ...cardState(entry),
});

/** Why a student can't be signed in, if so. */
export function obstacle(school: School, lesson: LessonRecord, { student, card }: RollCallEntry) {
  if (lesson.suspended) return '此课节已停课，无法签到';
  if (card && isClosed(card)) return `${student.name}的课卡已终止，无法签到`;
  if (student.pause) return `${student.name}正在休学，无法签到`;
  if (makeupOf(school, lesson, student)) return `${student.name}已安排补课，无法签到`;
}

/** What to confirm before a sign that the card can't pay. */
export function shortage(lesson: LessonRecord, { student, card }: RollCallEntry, count: number) {
  if (!card) return;
  const name = `${student.name}的「${card.card_type.name}」`;
  if (endsBefore(card, dayOf(lesson))) return `${name}已于${card.expire_date}到期`;
  if (count && lacks(card, count)) {
    return `${name}${remainOf(card)}，本次签到需扣${countText(card, count)}`;
  }
}
