/*
 * Arranges makeups for missed lessons: lists the absences still open, puts students into an
 * existing lesson or a new one made for them, and cancels a makeup. Both ways of adding go through
 * missesOf, which turns the requested ids into pairs of missed lesson and student and throws at
 * the first that can't be made up. Only then does makeUp write, so one bad pair stops the whole
 * request. The list applies the same conditions as filters, leaving such absences out instead.
 */
import type * as Api from '../../src/lessons/LessonApi/makeups';
import type { MakeupStudent } from '../../src/lessons/LessonApi/makeups';
import { actOf } from '../books/act';
import { spokenTime } from '../common/clock';
import { find, heldBy, wholeOf } from '../common/find';
import { idsOf, page } from '../common/lists';
import { isTheirs } from '../common/parts';
import { answer, Refusal, type Routes } from '../common/routes';
import { tellParents } from '../phone';
import type { Org, School, StudentRecord } from '../School';
import { takesPlace } from '../timetable/figures';
import { chosenIn } from '../timetable/find';
import { cancelMakeup, makeUp } from '../timetable/guests';
import { lessonOf, makeupOf, placeIn, placeOf } from '../timetable/lessons';
import { addLesson } from '../timetable/plan';
import { isAway } from '../timetable/roll';
import { usedCount } from '../timetable/signsBooks';
import type { Span } from '../timetable/Timetable';
import { askIfFull } from './lessonsAdding';

/** Some day: whoever is to come back from a pause can come then. */
const LATER: Span = { start_time: Infinity, end_time: Infinity };

/** Why nobody waits for a student in a lesson, if that is so. */
function goneBy(school: School, student: StudentRecord, lesson = LATER) {
  // Comes first because it holds at any time, whereas a pause depends on the lesson asked about.
  if (student.new_status === 'history') return '已结业';
  // When the list is asked for without a makeup lesson, undefined is passed and LATER steps in.
  // Somebody whose pause has an end then still counts as able to come.
  if (isAway(school, student, lesson)) return '正在休学';
}

/** Each missed lesson with the student who missed it. */
const missesOf = (school: School, org: Org, students: MakeupStudent[], makeup: Span) =>
  students.flatMap(({ student_id, lesson_ids }) =>
    lesson_ids.map((id) => {
      // Looks up the missed lesson, not the makeup, and needs the student to have a place in it.
      const { lesson: missed, entry } = placeIn(school, org, id, student_id);
      const { student } = entry;
      // Judged at the time of the makeup: a pause that covered the missed lesson but is over by
      // then is no hindrance.
      const reason = goneBy(school, student, makeup);
      if (reason) throw new Refusal(`${student.name}${reason}，无法安排补课`);
      // One missed lesson is made up once; an earlier makeup has to be cancelled before another
      // can be arranged.
      if (makeupOf(school, missed, student)) throw new Refusal(`${student.name}已安排补课`);
      if (entry.signed) throw new Refusal(`${student.name}已签到，无需补课`);
      return { missed, student };
    }),
  );

export const lessonMakeupRoutes: Routes = {
  'GET /makeups/no_sign_lessons': answer<typeof Api.getMakeupsNoSignLessons>(
    (school, { lesson_id, tag, student_ids, class_ids, ...paging }, { org }) => {
      // The lesson to fill, if one is given. It is looked for in the whole organisation, while the
      // absences themselves are narrowed by isTheirs below.
      const lesson = lesson_id ? lessonOf(school, wholeOf(org), lesson_id) : undefined;
      const [students, classes] = [idsOf(student_ids), idsOf(class_ids)];
      // An empty list means no restriction: with [] every id passes, with [3] only 3 does.
      const isAsked = (ids: number[], id: number) => !ids.length || ids.includes(id);
      // Gives one row per student and missed lesson, so somebody who missed two lessons appears
      // twice. An entry without a tag isn't an absence here and is dropped. Students already
      // placed in the given lesson are left out too, as they couldn't join it again.
      const misses = school.lessons
        .filter(heldBy(school, wholeOf(org)))
        .filter((one) => isAsked(classes, one.class.id) && takesPlace(school, one))
        .flatMap((missed) => missed.students.map((entry) => ({ missed, entry })))
        .filter(({ missed, entry }) => isTheirs(org, { lesson: missed, student: entry.student }))
        .filter(
          ({ missed, entry: { student, ...entry } }) =>
            entry.tag &&
            (!tag || entry.tag === tag) &&
            isAsked(students, student.id) &&
            !makeupOf(school, missed, student) &&
            !(lesson && placeOf(lesson, student)) &&
            !goneBy(school, student, lesson),
        );
      // Reversed before paging, so the first page holds the last lessons in the school's order.
      // That is done in place, which is harmless because filter made a new array.
      return {
        no_sign_lessons: page(misses.reverse(), paging).map(({ missed, entry }) => ({
          id: missed.id,
          student: { id: entry.student.id, name: entry.student.name },
          class: { id: missed.class.id, name: missed.class.name, type: missed.class.type },
          start_time: missed.start_time,
          end_time: missed.end_time,
          tag: entry.tag ?? '',
          used_count: usedCount(missed, entry),
        })),
      };
    },
  ),
  'POST /makeups/v2/add_follow.json': answer<typeof Api.requestAddMakeup>(
    (school, { lesson_id, students, confirm_add }, caller) => {
      const lesson = find(school, wholeOf(caller), 'lessons', lesson_id);
      const misses = missesOf(school, caller.org, students, lesson);
      // Counts students, not absences: one student with two missed lessons asks for one place.
      const reply = askIfFull(lesson, students.length, confirm_add);
      // If the reply asks for more information, nothing has been written, and the question goes
      // back to the caller.
      if (!reply.need_more_info) makeUp(school, lesson, misses, actOf(caller.staff));
      return reply;
    },
  ),

  'POST /makeups/remove_for_sign': answer<typeof Api.makeupsRemoveForSign>(
    (school, { lesson_id, student_id }, { org }) => {
      // Here lesson_id is the missed lesson. The makeup is found from it and the student.
      const { lesson: missed, entry } = placeIn(school, org, lesson_id, student_id);
      const makeup = makeupOf(school, missed, entry.student);
      if (!makeup) throw new Refusal('此课节没有安排补课');
      cancelMakeup(school, makeup);
    },
  ),

  'GET /lessons/makeup/create_config': answer<typeof Api.requestMakeupCreateConfig>(() => ({
    show_teacher_assistant: true,
    area_type: 'classroom',
  })),
  'POST /makeups/add.json': answer<typeof Api.requestAddMakeups>(
    (school, { students, start_time, end_time, notify, ...chosen }, caller) => {
      // The lesson doesn't exist yet, so the requested times stand in for it when pauses are
      // checked.
      const misses = missesOf(school, caller.org, students, { start_time, end_time });
      // Also catches students sent with no lesson ids. It must come before misses[0] is read,
      // which would fail on an empty list.
      if (!misses.length) throw new Refusal('请选择要补课的学员');
      // The first absence sets the class and the card use of the new lesson, even if the others
      // come from different classes.
      const { class: of, support_card_categories } = misses[0].missed;
      const lesson = addLesson(school, {
        type: 'makeup',
        class: of,
        start_time,
        end_time,
        support_card_categories,
        ...chosenIn(school, caller, chosen),
      });
      // Needs the lesson just added, into which all the absences go together.
      makeUp(school, lesson, misses, actOf(caller.staff));
      // The set holds each student record once, so somebody making up two lessons in this one gets
      // a single message.
      for (const student of notify ? new Set(misses.map((miss) => miss.student)) : []) {
        const time = spokenTime(start_time);
        tellParents(school, student, `${student.name}的补课安排在${time}，请准时参加。`);
      }
    },
  ),
};
