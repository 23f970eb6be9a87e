/*
 * Shows who is in a class, who was and who will be, and takes students out of classes or moves
 * them between them. The handlers that change something first turn ids into records through
 * memberToChange and classOf, which also settle whether the caller may do it, and only then call
 * the timetable's functions. A change may be dated ahead, so a membership with `left` set can
 * still be running: hasLeft and joinsLater decide, not the presence of the field. Times are in
 * seconds, and "now" stands in where a request names none.
 */
import { uniqBy } from 'es-toolkit';
import type * as Api from '../../src/classes/MembershipApi';
import type { ClassMove, JoinTime, RoomyClass } from '../../src/classes/MembershipApi';
import { actOf } from '../books/act';
import { isClosed } from '../books/cards';
import { dayAt, now, timeText } from '../common/clock';
import { arranges, campusFrom } from '../common/family';
import { heldBy, wholeOf } from '../common/find';
import { idsOf, page } from '../common/lists';
import { isSeen, isTheirs } from '../common/parts';
import { answer, type Caller, checkRight, offer, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import { tellParents } from '../phone';
import type { ClassRecord, Org, School } from '../School';
import { clashesOfJoining } from '../timetable/clashes';
import { askIfCrowded, looksAfter, placesTaken, roomIn, typeOf } from '../timetable/figures';
import { classOf, memberOf, moveOf, studentToMove } from '../timetable/find';
import { canJoin, changeClass, leave } from '../timetable/members';
import { hasLeft, joinsLater, membersOf } from '../timetable/roll';
import { lessonsOf } from '../timetable/settle';
import { cardState } from '../timetable/signsBooks';
import type { ClassMember, Move } from '../timetable/Timetable';
import { classRow } from './classes';

/** Who has left, and isn't back. */
function formerOf({ members }: ClassRecord) {
  // A student who left and came back has two memberships here. One that has not ended is enough to
  // keep the student out of the former ones.
  const still = members.filter((one) => !hasLeft(one)).map(({ student }) => student);
  const left = members.filter(({ student }) => !still.includes(student));
  // uniqBy keeps the first it meets, so the list is reversed to keep the latest membership: of two
  // that a student has ended, the one further back in members is dropped. The last added also come
  // first.
  return uniqBy(left.toReversed(), ({ student }) => student);
}

const TITLES = { add: '加入班级', 'move-in': '转入', 'move-out': '转出', quit: '退班' };

/** Staff take those out of a class whom they look after there, and whomever they have put into another one. */
export const mayTakeOut =
  ({ org, staff }: Caller) =>
  (member: ClassMember) =>
    (looksAfter(staff)(member.class) && isTheirs(org, member)) || member.joined.by === staff;

/** A change of classes takes a student out of one of them, whichever way it is corrected. */
export const mayCorrect =
  (caller: Caller) =>
  ({ member, other = member }: Move) =>
    [member, other].every(mayTakeOut(caller));

/** Somebody's way into a class or out of it, for whoever may correct it. */
export function moveToChange(school: School, caller: Caller, id: number) {
  // The move is looked up within the caller's campus before the right is checked. For a transfer
  // the right must hold for both memberships, as correcting it touches both.
  const move = moveOf(school, caller.org, id);
  checkRight(mayCorrect(caller)(move));
  return move;
}

/**
 * Quitting, transferring and searching for a transfer all get their memberships here, so a class
 * is offered only for students whom the caller may take out.
 */
export function memberToChange(school: School, caller: Caller, id: number) {
  const member = memberOf(school, caller.org, id);
  checkRight(mayTakeOut(caller)(member));
  return member;
}

function classStudentRow(school: School, caller: Caller, member: ClassMember): Api.ClassStudentRow {
  const { id, student, card, joined, left, class: of } = member;
  // Somebody the caller may not see is still listed by name, but without stream_id there is
  // nothing to act on.
  if (!isSeen(caller.org, member)) return { student: namedOf(student) };
  // A leave dated ahead is not over: with left.from tomorrow, desc still gives the day of joining
  // and exit_action announces the leave. Once that moment has passed, desc tells of the leave and
  // exit_action is gone.
  const isOver = left && hasLeft(member);
  return {
    stream_id: id,
    desc: isOver ? dayAt(left.from) + TITLES[typeOf(left)] : `${dayAt(joined.from)}加入`,
    exit_action:
      left && !isOver ? { action_type: typeOf(left), action_time: left.from } : undefined,
    student: {
      ...namedOf(student),
      ...cardState(school, member),
      card_terminated: !!card && isClosed(card),
      org_name: campusFrom(school, { id: of.org_id }, student),
    },
    read_only: !mayTakeOut(caller)(member),
  };
}

export function moveRow(move: Move): ClassMove {
  const { member, other, from, time, by, note } = move;
  const type = typeOf(move);
  // `other` is the membership at the far end of a transfer: the class come from for a move-in, the
  // class gone to otherwise. Plain joining or quitting has none, and the title then ends after the
  // step.
  const side =
    other && (type === 'move-in' ? `（由${other.class.name}）` : `（到${other.class.name}）`);
  return {
    title: `${member.student.name} ${TITLES[type]}${side ?? ''}`,
    type,
    action_time: from,
    note,
    op_user: by && { name: by.name },
    create_time: time,
  };
}

/** The classes that students could join from a moment on. */
export const openTo = (
  school: School,
  org: Org,
  students: Parameters<typeof canJoin>[1],
  from = now(),
  kw = '',
) =>
  school.classes
    .filter(heldBy(school, wholeOf(org)))
    .filter((of) => of.name.includes(kw) && canJoin(of, students, from));

/**
 * student_count must follow the spread, as it replaces the count of present members with the
 * places taken from that moment on. Those who are to join later count too, so this figure and
 * remain_student_count agree.
 */
export const roomyRow = (of: ClassRecord, from = now()): RoomyClass => ({
  ...classRow(of),
  student_count: placesTaken(of, from),
  remain_student_count: roomIn(of, from),
});

/** Where these students could go on. */
function classesFor(school: School, caller: Caller, stream_ids: string, kw = '') {
  // Every id is checked before the search starts, so one that the caller may not move ends the
  // request.
  const members = idsOf(stream_ids).map((id) => memberToChange(school, caller, id));
  return openTo(school, caller.org, members, undefined, kw);
}

/**
 * `step` finishes the sentence that parents read, so it has to be a phrase that fits behind the
 * class name.
 */
function tellOfLeaving(school: School, members: ClassMember[], from: number, step: string) {
  for (const { student, class: of } of members) {
    tellParents(school, student, `${student.name}自${timeText(from)}起由「${of.name}」${step}。`);
  }
}

const PAST = 4;
const COMING = 20;

/** Now, or with one of the lessons around. */
function joinTimes(school: School, of: ClassRecord) {
  const lessons = lessonsOf(school, of);
  // The number of lessons that have ended is also the index of the first that has not, which holds
  // as long as the lessons are in order of time.
  const next = lessons.filter((one) => one.end_time <= now()).length;
  // With 10 lessons of which 6 have ended, next is 6 and the slice starts at 2: four past lessons,
  // then the four to come. Math.max keeps a young class from a negative start, which slice would
  // count from the end.
  const near = lessons.slice(Math.max(0, next - PAST), next + COMING);
  const times: JoinTime[] = near.map(({ lesson_no, start_time }) => ({
    desc: `第${lesson_no}节 ${timeText(start_time)}`,
    join_timestamp: start_time,
  }));
  // The slice holds at most PAST ended lessons, so "now" goes right behind them: at 4 when 6 have
  // ended, at 2 when 2 have. The same number tells the page which entry to preselect.
  const place = Math.min(next, PAST);
  times.splice(place, 0, { desc: '现在', join_timestamp: now() });
  return { time_list: times, default_index: place };
}

/** Who joins once their order is paid. Not everybody may open that. */
const waitingToPay = ({ orders }: School, { org, staff }: Caller, of: ClassRecord) =>
  orders.flatMap((order) => {
    const { id, student, cards, delivered, cancelled } = order;
    // An order is listed once, by its first item that names this class, even if several do.
    const item = cards.find(({ classes }) => classes?.includes(of));
    if (!item || !student || delivered || cancelled) return [];
    const { name } = item.card_type;
    // The name shows to everybody who sees the class, while the order's id goes only to staff who
    // arrange things and may see that order.
    const student_order_id = arranges(staff) && isSeen(org, order) ? id : undefined;
    return { student: namedOf(student), card_type: { name }, student_order_id };
  });

export const membershipRoutes: Routes = {
  'GET /classes/students': answer<typeof Api.getClasseStudents>((school, { class_id }, caller) => {
    const of = classOf(school, caller.org, class_id);
    return {
      list: membersOf(of).map((member) => classStudentRow(school, caller, member)),
      future_students: of.members
        .filter((one) => joinsLater(one))
        .map((member) => ({
          stream_id: isSeen(caller.org, member) ? member.id : undefined,
          student: namedOf(member.student),
          student_card: member.card && { card_type: { name: member.card.card_type.name } },
          action_type: typeOf(member.joined),
          action_time: member.joined.from,
        })),
      wait_pay_students: waitingToPay(school, caller, of),
      history_count: formerOf(of).length,
    };
  }),
  'GET /classes/history_students': answer<typeof Api.getClasseHistoryStudents>(
    (school, { class_id }, caller) => ({
      list: formerOf(classOf(school, caller.org, class_id)).map((member) =>
        classStudentRow(school, caller, member),
      ),
    }),
  ),
  'GET /streams/analysis': answer<typeof Api.getClassStudentsActionList>(
    (school, { class_ids, ...paging }, { org }) => {
      const classes = idsOf(class_ids).map((id) => classOf(school, org, id));
      // filter returns a new array, so reversing it leaves the school's own list in its order. The
      // move recorded last comes first.
      const moves = school.moves.filter(({ member }) => classes.includes(member.class)).reverse();
      return { list: page(moves, paging).map((move) => ({ action: moveRow(move) })) };
    },
  ),

  'GET /classes/join_time_list': offer<typeof Api.requestClassesJoinTimeList>(
    (school, { class_id }, { org }) => joinTimes(school, classOf(school, wholeOf(org), class_id)),
  ),
  'GET /classes/type_group_for_transfer': offer<typeof Api.streamsClassListForTransfer>(
    (school, { stream_ids, cursor = 0, cpp = 20 }, caller) => {
      // The cursor is a plain offset. With 25 classes and cpp 20 the answers hold 20, then 5, then
      // none, and next_cursor keeps growing by 20.
      const classes = classesFor(school, caller, stream_ids).slice(cursor, cursor + cpp);
      return { classes: classes.map((of) => roomyRow(of)), next_cursor: cursor + cpp };
    },
  ),
  'GET /classes/search_for_transfer': offer<typeof Api.classesSearchForTransfer>(
    (school, { stream_ids, kw }, caller) => ({
      classes: classesFor(school, caller, stream_ids, kw).map((of) => roomyRow(of)),
    }),
  ),
  'POST /classes/add_students/check_lesson_conflict.json': answer<
    typeof Api.classesAddStudentsCheckLessonConflict
  >((school, { class_id, student_ids, join_timestamp = now(), exclude_class_id }, caller) => {
    // Looks as widely as openTo does, so a class that was offered there is also found here.
    const of = classOf(school, wholeOf(caller.org), class_id);
    const students = student_ids.map((id) => studentToMove(school, caller, id));
    const left = exclude_class_id
      ? classOf(school, wholeOf(caller.org), exclude_class_id)
      : undefined;
    return { conflicts: clashesOfJoining(school, [of], students, join_timestamp, left) };
  }),
  'POST /streams/student_quit.json': answer<typeof Api.streamsStudentQuit>(
    (school, { stream_ids, join_timestamp = now(), note, notify }, caller) => {
      // All memberships are found and checked before the first change, so one refused id leaves
      // nobody half taken out.
      const members = stream_ids.map((id) => memberToChange(school, caller, id));
      leave(school, members, join_timestamp, actOf(caller.staff, note));
      // Parents are told once the leave is recorded, so a failure above sends no message.
      if (notify) tellOfLeaving(school, members, join_timestamp, '退班');
    },
  ),
  'POST /streams/student_transfer.json': answer<typeof Api.streamsStudentTransfer>(
    (
      school,
      { stream_ids, to_class_id, join_timestamp = now(), confirm_add, note, notify },
      caller,
    ) => {
      const members = stream_ids.map((id) => memberToChange(school, caller, id));
      const to = classOf(school, wholeOf(caller.org), to_class_id);
      // Asks with the number of students who would come. While the reply holds a question nothing
      // is changed and nobody is told; the page sends the request again with confirm_add.
      const reply = askIfCrowded(to, members.length, join_timestamp, confirm_add);
      if (!reply.need_more_info) {
        changeClass(school, members, to, join_timestamp, actOf(caller.staff, note));
        if (notify) tellOfLeaving(school, members, join_timestamp, `转到「${to.name}」`);
      }
      return reply;
    },
  ),
};
