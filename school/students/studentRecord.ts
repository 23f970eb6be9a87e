/*
 * Answers requests about a single student: the page with everything on it, the form, finishing and
 * deleting. Most routes go through `studentOf` first, which finds the student and applies the rule
 * for leads before anything is read or written. What a form holds is written by `fillIn` or
 * `addStudent`, and `valuesOf` turns it back into values. Finishing keeps the record as 'history',
 * while deleting takes it out of the school.
 */
import { pick } from 'es-toolkit';
import type * as SignApi from '../../src/attendance/SignApi';
import { joined } from '../../src/students/findBy';
import type * as BindingApi from '../../src/students/StudentApi/binding';
import type * as Api from '../../src/students/StudentApi/record';
import { actOf } from '../books/act';
import { isClosed, openCards } from '../books/cards';
import { balanceOf } from '../books/money';
import { pointNameIn, pointRulesOf } from '../books/pointRules';
import { pointsOf } from '../books/points';
import { boundCards } from '../cards/boundCards';
import { arranging } from '../common/family';
import { arrangesAt, find, wholeOf } from '../common/find';
import { answer, type Caller, checkRight, offeredBy, Refusal, type Routes } from '../common/routes';
import { studentRow } from '../common/studentRow';
import { checkLeadOf, followedLead, leadRow } from '../crm/leads';
import { friendsOf } from '../crm/wechatFriends';
import { deleteStudent } from '../org/deletedStudents';
import type { Org, School, StudentRecord } from '../School';
import { teaches } from '../timetable/figures';
import { leaveAll } from '../timetable/leaving';
import { isOngoing, membershipsOf, pauseOf } from '../timetable/roll';
import { addStudent, fillIn, infoOf, valuesOf } from './studentForm';

/** Somebody whose own page the caller may open, wherever they work or only `within` an org. */
export function studentOf(
  school: School,
  caller: Caller,
  id: number,
  within: Org | Caller = caller,
) {
  const student = find(school, within, 'students', id);
  // The result isn't used, so this can hold a caller back only by throwing. It has to stay ahead
  // of the return.
  checkLeadOf(school, caller, student);
  return student;
}

/**
 * Entries hang on lessons and not on students, so this walks through all lessons of the school. An
 * entry belongs to the student if it holds the same object.
 */
const entriesOf = ({ lessons }: School, student: StudentRecord) =>
  lessons.flatMap((one) => one.students.filter((entry) => entry.student === student));

/** When the photo came that a student is recognised by. */
export const faceOf = ({ face_photo, face_time }: StudentRecord) =>
  face_photo ? { update_time: face_time } : undefined;

/** Whoever makes a former student of somebody takes them out of all classes: teachers only out of their own. */
function mayFinish(school: School, caller: Caller, student: StudentRecord) {
  const places = membershipsOf(school, student).filter((one) => isOngoing(one));
  // `every` is true for an empty list. Without the check of the length, any teacher could finish a
  // student who has no ongoing class. One class of somebody else is enough to make this false, and
  // then only `arrangesAt` can allow it.
  const isOwn = places.length > 0 && places.every((one) => teaches(one.class, caller.staff));
  return isOwn || arrangesAt(school, caller, student);
}

/** What all staff may know of the talks with a student. */
const TOLD = ['intention', 'salesman', 'have_trial_lesson', 'have_paid_order'] as const;

export const studentRecordRoutes: Routes = {
  'GET /students/detail': answer<typeof Api.getStudentDetail>((school, { student_id }, caller) => {
    const student = studentOf(school, caller, student_id);
    const pause = pauseOf(school, student);
    const lead = followedLead(school, student);
    const isFormer = student.new_status === 'history';
    // A caller may open students of another org than the one they are working in. Deleting depends
    // on what the caller arranges for the student; wallet, orders, moving and merging also need
    // the student to be of the present org.
    const isHere = student.org_id === caller.org.id;
    const mayErase = arrangesAt(school, caller, student);
    const sells = isHere && mayErase;
    // Open cards are listed together with memberships that have no card, so classes without one
    // aren't lost. Closed cards appear only as a number. For a former student both `to_history`
    // and `to_pause` are false, whatever the caller may do.
    return {
      student: {
        ...studentRow(school, caller.org, student),
        total_reward_point: pointsOf(school, student),
      },
      student_cards: boundCards(
        school,
        caller.org,
        openCards(school, student),
        membershipsOf(school, student).filter((one) => !one.card),
      ),
      view_config: {
        edit_student: true,
        to_history: !isFormer && mayFinish(school, caller, student),
        to_pause: !isFormer && !pause,
        show_migrate: sells,
        merge_to: sells,
        personal_bind_qrcode: isHere,
        delete_student: mayErase,
      },
      student_info_dict: valuesOf(school, caller.org, student),
      student_pause: pause && {
        id: pause.id,
        pause_time: pause.time,
        reason: pause.note,
        op_user: pause.by && { name: pause.by.name },
      },
      reward_point_available: !pointRulesOf(school, student.org_id).closed,
      point_name: pointNameIn(school, student.org_id),
      student_wallet: sells
        ? { id: student.id, balance_amount: balanceOf(school, student) }
        : undefined,
      followed_leads: lead && [pick(leadRow(school, lead), TOLD)],
      closed_card_count: school.cards.filter((one) => one.student === student && isClosed(one))
        .length,
      show_student_order: sells,
      wechat_subscribers: student.bind_wechat ? [{}] : [],
      face_info: faceOf(student) ?? {}, // leads to where a face is registered
      wechat_work_contacts: friendsOf(school, student),
    };
  }),
  'GET /students/profile/:student_id': answer<typeof Api.getStudentsProfile>(
    (school, { student_id }, caller) => {
      const student = studentOf(school, caller, student_id);
      // The first number stands for the parent. `??` replaces only a missing relation: an empty
      // one stays empty, and the nickname is then just the student's name.
      const [parent] = student.mobiles ?? [];
      return {
        student: studentRow(school, caller.org, student),
        student_info_dict: valuesOf(school, caller.org, student),
        student_info_list: infoOf(school, caller.org, student),
        relationships: {
          wechat_subscribers: student.bind_wechat
            ? [
                {
                  nickname: `${student.name}${parent?.relation ?? '家长'}`,
                  bind_student_agent_id: student.id,
                },
              ]
            : [],
          wechat_work_contacts: friendsOf(school, student),
        },
        face_info: faceOf(student),
        view_config: { show_edit: true, have_face_recognition: true },
      };
    },
  ),

  'GET /students/mobiles_for_teacher': answer<typeof SignApi.getStudentsMobilesForTeacher>(
    (school, { student_id }, caller) => ({
      mobiles: find(school, caller, 'students', student_id).mobiles,
    }),
  ),

  'POST /student/create.json': answer<typeof Api.requestCreateStudentData>(
    (school, { id, ...form }, caller) => {
      const { org } = caller;
      // With an id, this fills in somebody who is already recorded, under the same checks as any
      // other edit. Without one, a new student is made.
      const known = id ? studentOf(school, caller, id) : undefined;
      if (known) fillIn(school, org, known, form);
      // The status in the form counts only for a new student. `fillIn` sets it aside, so somebody
      // known keeps theirs, and a new student without one starts as 'in_progress'.
      const student = known ?? addStudent(school, org, form.status ?? 'in_progress', form);
      // Where the org is narrowed to a list of student ids, the new one is added so that the list
      // covers it too. Without such a list nothing happens. A refusal in `addStudent` throws
      // before this line, so no id is left without a student.
      if (!known) org.part?.scope?.student_ids.push(student.id);
      return { student: studentRow(school, wholeOf(org), student) };
    },
  ),
  'POST /student/update.json': answer<typeof Api.requestUpdateStudentData>(
    (school, { id, ...form }, caller) =>
      fillIn(school, caller.org, studentOf(school, caller, id), form),
  ),
  'POST /student/create/check_conflict.json': answer<typeof Api.requestCheckConflictByName>(
    (school, { name, student_id }, { org }) => {
      // Only the caller's org is searched. Both names go through `joined`, so spellings that it
      // makes equal count as the same name.
      const named = school.students.filter(
        (one) => one.org_id === org.id && joined(one.name) === joined(name),
      );
      // A new student has no id to send, so nobody matches and all who share the name are
      // returned. If the student being edited is among them, the answer is empty, however many
      // others there are.
      const isKept = named.some((one) => one.id === student_id); // two may share it already
      return { students: isKept ? [] : named.map((one) => studentRow(school, org, one)) };
    },
  ),
  'POST /student/check_conflict/by_mobiles.json': answer<typeof Api.requestCheckConflictByMobiles>(
    (school, { mobiles, exclude_student_id }, { org }) => ({
      students: school.students
        .filter((one) => one.org_id === org.id && one.id !== exclude_student_id)
        .filter((one) => one.mobiles?.some(({ mobile }) => mobiles.includes(mobile)))
        .map((one) => ({
          student: { name: one.name },
          follower_name: (followedLead(school, one)?.salesman ?? one.server)?.name,
        })),
    }),
  ),

  'GET /students/delete_info': answer<typeof Api.requestStudentDeleteInfo>(
    (school, { student_id }, caller) => {
      const student = studentOf(school, caller, student_id);
      const entries = entriesOf(school, student);
      // Leave and absence are told by the tag of an entry, attendance by `signed`. These are
      // counted apart, so an entry with neither adds to none of the three numbers.
      const tagged = (tag: string) => entries.filter((one) => one.tag === tag).length;
      return {
        student_order_count: school.orders.filter((one) => one.student === student).length,
        sign_count: entries.filter(({ signed }) => signed).length,
        ask_for_leave_count: tagged('请假'),
        absent_count: tagged('旷课'),
      };
    },
  ),
  ...offeredBy('GET /students/detail', arranging, {
    'POST /students/delete.json': answer<typeof Api.requestDeleteStudent>(
      (school, { student_id }, caller) => {
        const student = studentOf(school, caller, student_id);
        // The act names the staff member who deletes.
        deleteStudent(school, student, actOf(caller.staff));
      },
    ),
  }),
  'POST /students/terminal.json': answer<typeof Api.requestTerminalStudent>(
    (school, { student_id }, caller) => {
      const student = studentOf(school, caller, student_id);
      // Both checks come before `leaveAll`, because that already changes the timetable. A refusal
      // therefore leaves classes and status as they were.
      checkRight(mayFinish(school, caller, student));
      // A second finish would replace the act of the first one.
      if (student.new_status === 'history') throw new Refusal(`${student.name}已结业`);
      // One act is made and used twice, for leaving the classes and in the student's own record,
      // so both tell of the same event.
      const gone = actOf(caller.staff);
      leaveAll(school, student, gone);
      Object.assign(student, { new_status: 'history', gone });
    },
  ),
  'POST /students/alias/edit.json': answer<typeof Api.editAlias>(
    (school, { student_id, aliases }, caller) => {
      studentOf(school, caller, student_id).aliases = aliases;
    },
  ),
  'POST /student/set_default_mobile': answer<typeof Api.setDefaultMobile>(
    (school, { student_id, default_mobile }, caller) => {
      const student = studentOf(school, caller, student_id);
      // The default has to be one of the student's own numbers, a rule that `fillIn` keeps as well
      // when the list changes. A student without numbers ends up here too, since `undefined` is
      // negated to true.
      if (!student.mobiles?.some(({ mobile }) => mobile === default_mobile)) {
        throw new Refusal('学员没有此手机号');
      }
      student.default_mobile = default_mobile;
    },
  ),
  'POST /students/wechat_bind/delete.json': answer<typeof BindingApi.wechatBindDelete>(
    (school, { student_id }, caller) => {
      // The binding is no more than this flag. The subscribers on the student's page and profile
      // are made from it, so they are empty from now on.
      studentOf(school, caller, student_id).bind_wechat = false;
    },
  ),
};
