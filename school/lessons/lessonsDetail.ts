/*
 * Builds the replies that describe one lesson: its detail page, the card state of chosen students,
 * a search of its roll and a plain student list. The handlers find the lesson with the caller's
 * organisation, then join its own data with what the school keeps elsewhere, such as shifts,
 * homework, growth records and requests for leave. The menus in the detail reply follow from the
 * lesson's type and state and from what the staff member may do. Students are shown through
 * rollRow or namedOf, not as raw records.
 */
import type * as Api from '../../src/lessons/LessonApi/detail';
import type { LessonOperation, LessonReply } from '../../src/lessons/LessonApi/detail';
import { findBy, traitsOf } from '../../src/students/findBy';
import { lookAt } from '../classes/classPhotos';
import { arranges } from '../common/family';
import { idsOf } from '../common/lists';
import { isSeen, isTheirs } from '../common/parts';
import { answer, type Caller, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import { momentsIn, transcriptsIn } from '../growth/records';
import { assignmentsIn } from '../homework/assignments';
import type { LessonRecord, Org, School } from '../School';
import { looksAfter } from '../timetable/figures';
import { joinLater, lessonOf, rollOf } from '../timetable/lessons';
import { cardState, obstacle } from '../timetable/signsBooks';
import { leavesIn } from './leaveRequests';
import { areaOf, lessonRow, rollRow, teachersOf } from './lessonRows';

/** Nobody has to search among these. */
const FEW = 8;

/**
 * Lists what may be done to the lesson, in menu order. Trial and makeup lessons lose the card
 * count: a suspended trial lesson gets change_time, cancel_suspend, change_teacher,
 * change_classroom, delete_lesson and meeting, while a normal one has seven entries.
 */
function operations({ suspended, type }: LessonRecord) {
  const keys: LessonOperation[] = [
    'change_time',
    suspended ? 'cancel_suspend' : 'suspend',
    'change_teacher',
    'change_classroom',
    'change_sign_use_count',
    'delete_lesson',
    'meeting',
  ];
  const isFree = type === 'trial' || type === 'makeup';
  return keys.filter((key) => !isFree || key !== 'change_sign_use_count');
}

/** How students can still be added. */
function additions(lesson: LessonRecord): LessonReply['plus_sign_menu'] {
  // The first test wins: a lesson that isn't normal, is suspended or belongs to a one-to-one class
  // takes nobody, bookable or not. Otherwise booking replaces temporary shifts and makeups, and
  // add_temp is there either way.
  const { type, suspended, class: of, bookable } = lesson;
  if (type !== 'normal' || suspended || of.type === '1v1') return [];
  return bookable ? ['add_temp', 'add_appointment'] : ['add_temp', 'add_temp_shift', 'add_makeup'];
}

/** The requests for leave that nobody has answered yet. */
const waitingIn = (school: School, org: Org, lesson: LessonRecord) =>
  leavesIn(school, org, lesson).filter(({ result }) => result === 'waiting');

/**
 * Search is offered from nine students on, as eight still count as few. The shift count is of
 * students who left this lesson for another, not of those who came. Two separate rights shape the
 * reply: arranges opens the top menu, looksAfter makes the content editable, so one staff member
 * may have either without the other.
 */
function lessonReply(school: School, { org, staff }: Caller, lesson: LessonRecord): LessonReply {
  // A suspended lesson also gets an empty interactive menu, though its earlier works, reviews and
  // assignments are still counted and listed.
  const { students, suspended } = lesson;
  // Spread first into the reply, so the teachers and students given after it take the place of any
  // in the row. Its class is copied with read_only added, which leaves the row itself unchanged.
  const row = lessonRow(school, lesson);
  return {
    lesson: {
      ...row,
      class: { ...row.class, read_only: !isTheirs(org, lesson.class) },
      teachers: teachersOf(school, lesson),
      students: students.map((entry) => rollRow(school, org, lesson, entry)),
      will_join_count: joinLater(lesson).length,
      meeting_desc: lesson.meeting_link && '线上会议已设置',
    },
    assignments: assignmentsIn(school, org, lesson),
    transcripts: transcriptsIn(school, org, lesson),
    enable_search: students.length > FEW,
    ask_for_leave: { ask_for_leave_count: waitingIn(school, org, lesson).length },
    temp_shift_student_count: school.shifts.filter(({ from }) => from === lesson).length,
    remove_student_count: lesson.removed.length,
    student_work_count: momentsIn(school, 'student_works', lesson).length,
    teacher_review_count: momentsIn(school, 'teacher_review', lesson).length,
    view_config: {
      area_type: areaOf(lesson),
      can_add_practice: true,
    },
    plus_sign_menu: additions(lesson),
    interactive_menu: suspended
      ? []
      : ['add_teacher_review', 'add_student_works', 'add_assignments', 'add_transcripts'],
    content_read_only: !looksAfter(staff)(lesson),
    menu_view_configs: {
      top_menu: arranges(staff) ? operations(lesson) : [],
      view_class_detail: lesson.type === 'normal' && isSeen(org, lesson.class),
    },
    teacher_assistant: true,
    shareWXMini: {
      title: `${lesson.class.name} 点名`,
      path: `pages/lesson/detail?lesson_id=${lesson.id}`,
      userName: 'gh_tovrel_teacher',
    },
  };
}

export const lessonDetailRoutes: Routes = {
  'GET /lesson/v2': answer<typeof Api.getLessonDetail>((school, { id }, caller) =>
    lessonReply(school, caller, lessonOf(school, caller.org, id)),
  ),
  'GET /students/lessons/card_remain_info': answer<typeof Api.getLessonsCardRemainInfo>(
    (school, { lesson_id, student_ids }, { org }) => {
      // The answer is built from the lesson's students and not from these ids. An id that isn't in
      // the lesson, or whose student the organisation may not see, is left out without an error,
      // and the order is that of the lesson.
      const ids = idsOf(student_ids);
      const lesson = lessonOf(school, org, lesson_id);
      return {
        card_remain_infos: lesson.students
          .filter(({ student }) => ids.includes(student.id) && isSeen(org, { lesson, student }))
          .map((entry) => ({ student_id: entry.student.id, ...cardState(school, entry) })),
      };
    },
  ),
  'GET /lessons/search_student': answer<typeof Api.getSearchLessonStudent>(
    (school, { lesson_id, kw }, { org }) => {
      const lesson = lessonOf(school, org, lesson_id);
      // Matches on the student's traits, then turns just the hits into rows. The keyword goes back
      // with them.
      const found = rollOf(lesson).filter(({ student }) => findBy(kw)(traitsOf(student)));
      return { kw, students: found.map((entry) => rollRow(school, org, lesson, entry)) };
    },
  ),
  'GET /lesson/student_list': answer<typeof Api.lessonStudentList>(
    (school, { lesson_id }, { org, person }) => {
      const lesson = lessonOf(school, org, lesson_id);
      // Called for its effect, since the result isn't used, and before the roll and its photos are
      // read.
      lookAt(person, lesson);
      // Fetched once, outside the loop, as the same requests serve every student.
      const requests = waitingIn(school, org, lesson);
      return {
        list: rollOf(lesson).map((entry) => {
          const { student, signed, tag } = entry;
          const reason = obstacle(school, lesson, entry);
          // Tells only whether there is a photo, not which; a missing or empty one gives false.
          const upload_face = !!student.face_photo;
          // Compares student records by identity. A request that has been answered no longer
          // counts, since waitingIn has dropped it.
          const asks_leave = requests.some((one) => one.student === student);
          return { ...namedOf(student), signed, tag, upload_face, asks_leave, obstacle: reason };
        }),
      };
    },
  ),
};
