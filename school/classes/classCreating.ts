/*
 * Creates group and one-to-one classes, copies existing ones, and supplies the settings that their
 * forms start from. The card categories an org sells shape those settings and decide whether
 * groups take cards for a time. The routes gather a fresh record, which add turns into a class;
 * where students come along, addWith joins them and removes the class again if that fails. A copy
 * can also close the class it was made from, as its last step.
 */
import { uniq } from 'es-toolkit';
import type * as Api from '../../src/classes/ClassCreateApi';
import type { CardCategory } from '../../src/common/CardCategory';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { sold } from '../cards/cardTypes';
import { now } from '../common/clock';
import { arranged, familyOf } from '../common/family';
import { find } from '../common/find';
import { nextId } from '../common/lists';
import { answer, type Caller, Refusal } from '../common/routes';
import { copyRules } from '../org/orgRules';
import { coursesOf } from '../resources/resources';
import type { ClassRecord, Org, School, Teaching } from '../School';
import { allocatesRooms, copyBookingRules } from '../scheduling/bookingRules';
import { changeTeaching, changeTeachingFrom } from '../timetable/change';
import { closeClass } from '../timetable/closing';
import { chosenIn, classOf } from '../timetable/find';
import { join } from '../timetable/members';
import { membersOf } from '../timetable/roll';
import { openLessons } from '../timetable/settle';

/** The kinds of card that an org sells. Before the first one, classes count class hours. */
export function categoriesOf(school: School, org: Org): CardCategory[] {
  // Several types of one category count once: two for class hours and one for a time give two
  // categories.
  const categories = uniq(sold(school, org).map(({ category }) => category));
  return categories.length ? categories : ['class_hour'];
}

/** Groups take cards for a time wherever they are sold. */
const forGroups = (school: School, org: Org) =>
  categoriesOf(school, org).includes('duration') ? { duration: {} } : {};

export const courseOf = (school: School, org: Org, course_id?: number) =>
  coursesOf(school, org).find(({ id }) => id === course_id);

/** Lets the groups that are there already take cards for a time, once the org or one below it sells some. */
export function letGroupsTakePeriods(school: School, org: Org) {
  // Each org is judged by what it sells itself, so one in the family without cards for a time
  // keeps its groups as they are.
  const sellers = familyOf(school, org).filter((one) => 'duration' in forGroups(school, one));
  const ids = sellers.map(({ id }) => id);
  // A function and not a fixed value, since each class or lesson keeps its own categories. The
  // empty entry is spread first, so existing settings for 'duration' win over it.
  const withPeriods = ({ support_card_categories }: Teaching) => ({
    support_card_categories: { duration: {}, ...support_card_categories },
  });
  for (const of of school.classes) {
    if (!ids.includes(of.org_id) || of.type !== 'group') continue;
    // The default and the lessons from now on are changed separately; with the first alone,
    // lessons already planned would not take the cards.
    changeTeaching([of], withPeriods);
    changeTeachingFrom(school, of, now(), withPeriods);
  }
}

/** Asks before a class is closed that has lessons to come. */
export function askToClose(school: School, of: ClassRecord, confirm_closed?: true) {
  // Nothing returned means that closing can go on, either because no lesson is coming or because
  // the user has confirmed.
  const coming = openLessons(school, of, now());
  if (!coming.length || confirm_closed) return;
  return { need_more_info: `还有${coming.length}节课未上，完结后将被取消，是否确认完结？` };
}

type Fresh = Omit<ClassRecord, 'id' | 'members' | 'created'>;

/**
 * A name of blanks alone is refused before the class gets an id or enters the list.
 */
function add(school: School, fresh: Fresh, created: Act) {
  if (!fresh.name.trim()) throw new Refusal('请输入班级名');
  const of: ClassRecord = { ...fresh, created, id: nextId(school, 'classes'), members: [] };
  school.classes.push(of);
  return of;
}

/** Adds a class with its first students. If they can't be in it, there is no class. */
function addWith(
  school: School,
  fresh: Fresh,
  entries: Parameters<typeof join>[2],
  from: number,
  act: Act,
) {
  // The class is added first because join needs it to exist.
  const of = add(school, fresh, act);
  try {
    join(school, of, entries, from, act);
  } catch (error) {
    // Takes off the class that was just added, which must still be the last one: nothing between
    // add and here may add another. The error goes on to the caller.
    school.classes.pop();
    throw error;
  }
  return of;
}

function configOf(school: School, org: Org) {
  // Only the org's own rooms count. A single ordinary room among courts makes it 'classroom', and
  // so does having no rooms, which every() alone would take for all courts.
  const rooms = school.classrooms.filter(({ org_id }) => org_id === org.id);
  return {
    support_card_categories: categoriesOf(school, org),
    default_card_category: 'class_hour',
    area_type: rooms.length && rooms.every(({ court }) => court) ? 'court' : 'classroom',
    appointment_system: true,
  } as const;
}

/** The rooms that bookings may use. */
export const roomsIn = (school: School, caller: Caller, ids: number[] = []) =>
  ids.map((id) => find(school, caller, 'classrooms', id));

export const classCreatingRoutes = arranged({
  'GET /classes/group/create_config': answer<typeof Api.getGroupClassCreateConfig>(
    (school, _params, { org }) => ({ ...configOf(school, org), show_teacher_assistant: true }),
  ),
  'GET /classes/1v1/create_config': answer<typeof Api.get1v1ClassCreateConfig>(
    (school, _params, { org }) => ({
      ...configOf(school, org),
      show_distributable_court: allocatesRooms(school, org),
    }),
  ),
  'POST /classes/group/add.json': answer<typeof Api.requestCreateGroupClass>(
    (school, { name, course_id, max_student_count, note, ...sent }, caller) => {
      const { org, staff } = caller;
      // Categories that were sent win over the defaults for groups. Bookings are on only if the
      // strategy sent is 'org_default'.
      const fresh = {
        org_id: org.id,
        type: 'group',
        name,
        note,
        max_student_count,
        course: courseOf(school, org, course_id),
        ...chosenIn(school, caller, sent),
        appointment_enable: sent.appointment_strategy === 'org_default',
        support_card_categories: { ...forGroups(school, org), ...sent.support_card_categories },
      } as const;
      const { id } = add(school, fresh, actOf(staff));
      return { class: { id } };
    },
  ),
  'POST /classes/1v1/add.json': answer<typeof Api.requestCreate1v1Class>(
    (school, { student_id, student_card_id, course_id, note, ...sent }, caller) => {
      const { org, staff } = caller;
      const student = find(school, caller, 'students', student_id);
      const card = student_card_id ? find(school, caller, 'cards', student_card_id) : undefined;
      const course = courseOf(school, org, course_id);
      // The class is named after the student and the course, so it can't do without one.
      if (!course) throw new Refusal('请选择课程');
      if (!card && !org.no_card_before_class) throw new Refusal(`请选择${student.name}的课卡`);
      const fresh = {
        org_id: org.id,
        type: '1v1',
        name: `${student.name}${course.name}一对一`,
        note,
        course,
        ...chosenIn(school, caller, sent),
        distributable_courts: roomsIn(school, caller, sent.distributable_court_ids),
        appointment_enable: sent.appointment_strategy === 'org_default',
        support_card_categories: sent.support_card_categories,
      } as const;
      // One act serves for the creation and the joining, so the student's place begins at the
      // moment the class is created.
      const act = actOf(staff);
      const { id } = addWith(school, fresh, [{ student, card }], act.time, act);
      return { class: { id } };
    },
  ),
  'POST /classes/copy.json': answer<typeof Api.requestCopyClass>(
    (school, { class_id, name, note, student_ids, student_join_time, ...sent }, caller) => {
      const of = classOf(school, caller.org, class_id);
      // A class that is already closed is not closed again, and then no question is asked either.
      const closes = sent.closed_after_copy && !of.closed;
      const question = closes && askToClose(school, of, sent.confirm_closed);
      // Returned before anything is created, so asking leaves no copy behind.
      if (question) return question;
      const { org_id, type, course, max_student_count, appointment_enable, scoring } = of;
      // The list of card types and the categories are copied, not shared; otherwise a later change
      // to one class could show in the other.
      const fresh = {
        ...{ org_id, type, course, max_student_count, appointment_enable, scoring },
        name,
        note,
        ...chosenIn(school, caller, sent),
        usable_card_types: of.usable_card_types && [...of.usable_card_types],
        support_card_categories: structuredClone(of.support_card_categories),
      };
      // Members serve as entries for join, so each student brings the card that pays now. Ids of
      // students who aren't in the class are ignored.
      const entries = membersOf(of).filter(({ student }) => student_ids.includes(student.id));
      const act = actOf(caller.staff);
      const copy = addWith(school, fresh, entries, student_join_time, act);
      copyRules(school, of, copy);
      copyBookingRules(school, of, copy);
      // Closing comes last: if the students can't join the copy, the error ends the request and
      // the old class stays open.
      if (closes) closeClass(school, of, act);
      return { class_id: copy.id };
    },
  ),
});
