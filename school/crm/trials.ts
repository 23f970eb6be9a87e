/*
 * Arranges and cancels trial lessons, either as a guest in an existing lesson or in a lesson made
 * for one student alone. Each way of adding one ends in `bring`, which invites the student and
 * notes it on the lead that is being followed. Checks come before changes, since records are
 * altered in place and nothing here undoes them. The batch route also sees to it that the student
 * has a followed lead before any lesson is added, so that `bring` finds one to write to.
 */
import { uniq } from 'es-toolkit';
import type { Leads } from '../../src/crm/Leads';
import type * as Api from '../../src/lessons/LessonApi/trials';
import { actOf } from '../books/act';
import { now, spokenTime } from '../common/clock';
import { colleagueIn } from '../common/family';
import { checkTheirs, find, orgOf, wholeOf } from '../common/find';
import { nextId } from '../common/lists';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import { removeGuest } from '../lessons/lessonsRoster';
import { memberRow } from '../org/staffChoices';
import type { ClassRecord, LessonRecord, School, Staff, StudentRecord } from '../School';
import { lessonsAt } from '../timetable/clashes';
import { chosenIn } from '../timetable/find';
import { invite } from '../timetable/guests';
import { entryOf, placeOf } from '../timetable/lessons';
import { addLesson } from '../timetable/plan';
import type { Span } from '../timetable/Timetable';
import { checkSpan, overlap } from '../timetable/times';
import { tell } from './leadActivities';
import { addLead } from './leadForm';
import { followedLead, type LeadRecord, leadToFollow } from './leads';

/** The student comes to try a lesson. Their lead tells of it. */
function bring(school: School, caller: Caller, lesson: LessonRecord, student: StudentRecord) {
  invite(lesson, [{ student, have_trial_lesson: true }]);
  // A student may have no followed lead; the invitation stands then, and no activity is written.
  const lead = followedLead(school, student);
  const act = actOf(caller.staff);
  // The class is kept with the activity because `trialRecord` looks for it there to name who
  // arranged the trial.
  if (lead) tell(school, { lead, title: '安排了试听', class: lesson.class, ...act });
}

/** Nobody tries two lessons at once: the same was sent twice. */
function checkFree(school: School, student: StudentRecord, wishes: Span[]) {
  // Only trials count as booked: an ordinary lesson of the student at the same time doesn't stand
  // in the way.
  const booked = lessonsAt(school, wishes).filter(
    (one) => placeOf(one, student)?.have_trial_lesson,
  );
  // Each wish is held against the booked trials and the wishes before it. The third of three, at
  // place 2, is compared with places 0 and 1, so every pair is checked once and no wish meets
  // itself.
  const [twice] = wishes.filter((wish, place) =>
    [...booked, ...wishes.slice(0, place)].some((other) => overlap(wish, other)),
  );
  if (!twice) return;
  const time = spokenTime(twice.start_time);
  throw new Refusal(`${student.name}在${time}已安排试听`);
}

/** Nobody waits any more for whoever was given up. */
export function cancelTrials(school: School, lead: LeadRecord, staff: Staff) {
  // Lessons that have ended keep their entries, and so do trials already signed, as these tell
  // what happened.
  for (const lesson of school.lessons.filter((one) => one.end_time > now())) {
    const entry = placeOf(lesson, lead.student);
    const isWaiting = entry?.have_trial_lesson && !entry.signed;
    if (isWaiting) removeGuest(school, lesson, entry, staff, '取消试听');
  }
}

/** A lesson for one student alone, before they are in any class. */
function tryAlone(school: School, caller: Caller, student: StudentRecord, wish: Api.OwnTrial) {
  // Without a `dest_org_id` the lesson is held in the caller's own org. What remains in `chosen`
  // is handed to `chosenIn`, whose result goes into both the class and the lesson.
  const { start_time, end_time, dest_org_id = caller.org.id, ...chosen } = wish;
  const { id: org_id } = orgOf(school, caller, dest_org_id);
  const teaching = chosenIn(school, caller, chosen);
  // The class has no members: the student comes as a guest through `bring`, not by belonging to
  // the class.
  const of: ClassRecord = {
    id: nextId(school, 'classes'),
    org_id,
    name: `${student.name}的试听课`,
    type: '1v1',
    members: [],
    ...teaching,
  };
  const lesson = addLesson(school, { type: 'trial', class: of, start_time, end_time, ...teaching });
  bring(school, caller, lesson, student);
}

/** Whoever tries lessons is followed from then on; who was given up comes back from the pool. */
function followAgain(
  school: School,
  { org, staff }: Caller,
  student: StudentRecord,
  more: Pick<LeadRecord, 'salesman' | 'intention'>,
) {
  // The last lead of the student is taken up again instead of adding a second one.
  const known = school.leads.findLast((one) => one.student === student);
  const { time } = actOf();
  // `Object.assign` copies undefined values too. That is how `ended` is cleared, and it also means
  // that a missing intention wipes the one known before.
  const fresh = { ...more, assigned_time: time, since: time, ended: undefined };
  if (known) Object.assign(known, fresh);
  else addLead(school, org, student, { ...more, creator: staff });
}

export const trialRoutes: Routes = {
  'POST /trial_lessons/v2/add_follow.json': answer<typeof Api.addFollowTrialLessonsV2>(
    (school, { lesson_id, leads_id }, caller) => {
      const lesson = find(school, wholeOf(caller), 'lessons', lesson_id);
      const { student } = leadToFollow(school, caller, leads_id);
      bring(school, caller, lesson, student);
    },
  ),
  'GET /lessons/trial/create_config': answer<typeof Api.requestTrialCreateConfig>(
    (school, { dest_org_id }, caller) => {
      // The rooms are those of the org where the lesson would be, which is the caller's own unless
      // another is asked for.
      const { id } = orgOf(school, caller, dest_org_id ?? caller.org.id);
      const rooms = school.classrooms.filter(({ org_id }) => org_id === id);
      // One person may have a staff record in several orgs; with more than one, the form offers to
      // switch between them.
      const places = school.staff.filter(({ user_id }) => user_id === caller.person.id);
      // `every` is true for an empty list, so the length is asked first: an org without rooms gets
      // 'classroom', as does one where only some rooms are courts.
      return {
        view_configs: { show_switch_org: places.length > 1 },
        area_type: rooms.length && rooms.every(({ court }) => court) ? 'court' : 'classroom',
      };
    },
  ),
  'POST /trial_lessons/add.json': answer<typeof Api.addTrialLessons>(
    (school, { leads_id, ...wish }, caller) => {
      const { student } = leadToFollow(school, caller, leads_id);
      // Has to come before `tryAlone`, whose new lesson would itself count as booked.
      checkFree(school, student, [wish]);
      tryAlone(school, caller, student, wish);
    },
  ),
  'POST /trial_lessons/remove_for_sign.json': answer<typeof Api.requestDeleteTrial>(
    (school, { lesson_id, student_id }, caller) => {
      const lesson = find(school, wholeOf(caller), 'lessons', lesson_id);
      const entry = entryOf(lesson, student_id);
      checkTheirs(caller.org, { lesson, student: entry.student });
      // Entries of ordinary students are refused here, so this route can't take them out of a
      // lesson. A signed trial has to be unsigned first.
      if (!entry.have_trial_lesson) throw new Refusal('此学员不是来试听的');
      if (entry.signed) throw new Refusal('此学员已签到，请先撤销签到');
      removeGuest(school, lesson, entry, caller.staff, '取消试听');
    },
  ),

  'GET /student/related_leads': answer<typeof Api.getStudentRelatedLeads>(
    (school, { student_id }, { org }) => {
      const student = find(school, org, 'students', student_id);
      const lead = school.leads.findLast((one) => one.student === student);
      const follower = school.staff.find((one) => one === lead?.salesman); // unless they have left
      const leads: Pick<Leads, 'status' | 'salesman' | 'intention'> | undefined = lead && {
        status: lead.ended?.as ?? 'following',
        salesman: follower && memberRow(follower),
        intention: lead.intention,
      };
      // Without a lead the status is undefined, so the block shows then as well as for a lead that
      // has ended.
      return {
        student: namedOf(student),
        leads,
        show_create_leads_block: leads?.status !== 'following',
      };
    },
  ),
  'POST /trial_lessons/batch_add.json': answer<typeof Api.batchAddTrialLessons>(
    (school, { student_id, salesman_id, intention, add_follow, add_1v1 = [] }, caller) => {
      const student = find(school, caller.org, 'students', student_id);
      // A lesson id sent twice counts once; otherwise the student would be invited to the same
      // lesson twice.
      const lessons = uniq(add_follow?.lesson_ids ?? []).map((id) =>
        find(school, wholeOf(caller), 'lessons', id),
      );
      if (!lessons.length && !add_1v1.length) throw new Refusal('请设置试听课节');
      // All of it or nothing
      const known = lessons.find((one) => placeOf(one, student));
      if (known) throw new Refusal(`${student.name}已在「${known.class.name}」的这节课中`);
      // Looks at spans and orgs of all wishes now, because `tryAlone` would reach a bad second
      // wish after the first had been added.
      for (const { dest_org_id = caller.org.id, ...span } of add_1v1) {
        checkSpan(span);
        orgOf(school, caller, dest_org_id);
      }
      checkFree(school, student, add_1v1);

      // A lead that is already followed keeps its salesman and intention, whatever was sent.
      // Otherwise this has to come before `bring`, which writes its activity only to a followed
      // lead.
      if (!followedLead(school, student)) {
        const salesman = colleagueIn(school, caller.org, salesman_id);
        followAgain(school, caller, student, { salesman, intention: intention || undefined });
      }
      for (const lesson of lessons) bring(school, caller, lesson, student);
      for (const wish of add_1v1) tryAlone(school, caller, student, wish);
    },
  ),
};
