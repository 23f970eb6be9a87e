/*
 * Gives older leads of a sample school a trial lesson each and enrols those whose talks finished.
 * Leads who already have a trial entry in some lesson are passed over. `invite` puts the chosen
 * ones into group lessons as guests, then `enrol` sells the won ones a card through `placeOrder`
 * and `pay`. Lessons, leads, accounts and card types are read from the school, so they have to be
 * there before.
 */
import { pay, placeOrder } from '../books/enrol';
import type { Org, RollCallEntry, School } from '../School';
import { dayOf, timeOf } from '../sample/dates';
import { signed } from '../sample/lessons';
import { invite } from '../timetable/guests';
import { type LeadRecord, leadsOf } from './leads';

/** Most came to try a lesson, and one has enrolled. */
const OUTCOMES = [undefined, undefined, '旷课', undefined, '请假'] as const;

const isTrial = ({ have_trial_lesson }: RollCallEntry) => have_trial_lesson;

/** What has become of trial lessons in the last weeks. */
export function sampleTrials(school: School, org: Org) {
  const guests = school.lessons.flatMap(({ students }) => students.filter(isTrial));
  const known = new Set(guests.map(({ student }) => student));
  const leads = leadsOf(school, org).filter(
    ({ student, create_time }) => create_time < timeOf(-10) && !known.has(student),
  );
  const won = leads.filter(({ ended }) => ended?.as === 'finished');
  const others = leads.filter(({ ended }) => !ended);
  // Won leads take the first places: place 0 looks from day -8 and has no tag, place 2 looks from
  // day -10 and gets '旷课'. Five leads at most get a trial.
  for (const [place, lead] of [...won, ...others].slice(0, OUTCOMES.length).entries()) {
    tryLesson(school, lead, -8 - place, OUTCOMES[place]);
  }
  for (const lead of won) enrol(school, lead);
}

function tryLesson(
  school: School,
  { org_id, student }: LeadRecord,
  day: number,
  tag?: '旷课' | '请假',
) {
  const from = timeOf(day);
  const lesson = school.lessons.find(
    (one) =>
      one.org_id === org_id &&
      one.start_time > from &&
      one.class.type === 'group' &&
      !one.suspended &&
      !one.bookable,
  );
  if (!lesson) return;
  const trial = { student, have_trial_lesson: true, tag };
  const [entry] = invite(lesson, [trial], timeOf(day - 3));
  // A tag says that the student was absent or on leave, so an entry is signed only without one.
  if (!tag) signed(school, lesson, entry);
}

/** On the day on which the talks ended. */
function enrol(school: School, { org_id, student, salesman: by, ended }: LeadRecord) {
  const card_type = school.cardTypes.find(
    (one) => one.org_id === org_id && one.name === '创意美术课卡',
  );
  const [account] = school.accounts.filter((one) => one.org_id === org_id);
  if (!card_type || !ended) return;
  const amount = 696_000;
  const card = { card_type, count: 48, free_count: 2, origin_amount: amount };
  const wish = { cards: [{ ...card, expire_date: dayOf(360), achievement_type: 'reg' as const }] };
  // Order and payment share one act, so both bear the time at which the lead ended and its
  // salesman.
  const act = { time: ended.time, by };
  pay(school, placeOrder(school, org_id, student, wish, act), { account, amount }, act);
}
