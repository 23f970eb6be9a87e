/*
 * Arranges make-ups for missed lessons: lists the misses, brings their students to an existing
 * lesson or creates a new one for them. Both ways of adding pass through `missesOf`, which turns
 * ids into records and refuses what is already arranged, and then `makeUp`, which joins the
 * students and writes one record to `school.makeups` for each miss. One lesson can therefore make
 * up for several misses of the same student.
 */
import type * as Api from '../src/lessons/LessonApi/makeups';
import type { MakeupStudent } from '../src/lessons/LessonApi/makeups';
import { entryOf, lessonOf, makeupOf, placeOf } from './lessons';
import { join, now } from './lessonsAdding';
import { idsOf, page } from './lists';
import { answer, Refusal, type Routes } from './routes';
import type { LessonRecord, Org, School, Staff } from './School';

/** Each missed lesson with the student who missed it. */
const missesOf = (school: School, org: Org, students: MakeupStudent[]) =>
  students.flatMap(({ student_id, lesson_ids }) =>
    lesson_ids.map((id) => {
      const missed = lessonOf(school, org, id);
      const { student, card } = entryOf(missed, student_id);
      // Thrown while the misses are still being gathered, so one that is already arranged stops
      // the whole request before anything is written.
      if (makeupOf(school, missed, student)) throw new Refusal(`${student.name}已安排补课`);
      return { missed, student, card };
    }),
  );

/** Students come to a lesson to make up for others. */
function makeUp(
  school: School,
  lesson: LessonRecord,
  misses: ReturnType<typeof missesOf>,
  isConfirmed: boolean,
) {
  // Keyed by the student record, because `join` should get each student once: three misses of two
  // students give two guests, but three records below. For a student with several misses the card
  // of the last one counts.
  const guests = new Map(misses.map(({ student, card }) => [student, { student, card }]));
  const reply = join(lesson, [...guests.values()], isConfirmed);
  // When `join` comes back with a question it has added nobody, so no make-up may be recorded
  // either.
  if (!reply.need_more_info) {
    for (const { missed, student } of misses) {
      school.makeups.push({ student, missed, lesson, arrange_time: now() });
    }
  }
  return reply;
}

export const lessonMakeupRoutes: Routes = {
  'GET /makeups/no_sign_lessons': answer<typeof Api.getMakeupsNoSignLessons>(
    (school, { lesson_id, tag, student_ids, class_ids, ...paging }, { org }) => {
      const lesson = lesson_id && lessonOf(school, org, lesson_id);
      const [students, classes] = [idsOf(student_ids), idsOf(class_ids)];
      // An empty list of ids means no restriction, not that nothing matches.
      const isAsked = (ids: number[], id: number) => !ids.length || ids.includes(id);
      const misses = school.lessons
        .filter((one) => one.org_id === org.id && isAsked(classes, one.class.id))
        .flatMap((missed) => missed.students.map((entry) => ({ missed, entry })))
        .filter(
          ({ missed, entry: { student, ...entry } }) =>
            entry.tag &&
            (!tag || entry.tag === tag) &&
            isAsked(students, student.id) &&
            !makeupOf(school, missed, student) &&
            !(lesson && placeOf(lesson, student)),
        );
      // Lessons are kept in order of their start, so reversing puts the latest first, and it must
      // happen before the page is cut. `misses` is a new array, so `school.lessons` keeps its
      // order.
      return {
        no_sign_lessons: page(misses.reverse(), paging).map(({ missed, entry }) => ({
          id: missed.id,
          student: { id: entry.student.id, name: entry.student.name },
          class: { id: missed.class.id, name: missed.class.name, type: missed.class.type },
          start_time: missed.start_time,
          end_time: missed.end_time,
          tag: entry.tag ?? '',
          used_count: entry.used_count,
        })),
      };
    },
  ),
  'POST /makeups/v2/add_follow.json': answer<typeof Api.requestAddMakeup>(
    (school, { lesson_id, students, confirm_add }, { org }) =>
      makeUp(
        school,
        lessonOf(school, org, lesson_id),
        missesOf(school, org, students),
        confirm_add,
      ),
  ),

  'GET /lessons/makeup/create_config': answer<typeof Api.requestMakeupCreateConfig>(() => ({
    show_teacher_assistant: true,
    area_type: 'classroom',
  })),
  'POST /makeups/add.json': answer<typeof Api.requestAddMakeups>(
    (school, { students, start_time, end_time, ...chosen }, { org }) => {
      const misses = missesOf(school, org, students);
      if (!misses.length) throw new Refusal('请选择要补课的学员');
      // Written as a negation so that a missing time is refused as well: a comparison with
      // undefined is false.
      if (!(end_time > start_time)) throw new Refusal('下课时间要晚于上课时间');
      // The new lesson takes its class and accepted cards from the first miss, which the check for
      // an empty list above guarantees to exist.
      const { class: of, support_card_categories } = misses[0].missed;
      const staff = ({ id }: Staff, ids: number[] = []) => ids.includes(id);
      const own = school.staff.filter(({ org_id }) => org_id === org.id);
      const lesson: LessonRecord = {
        id: Math.max(...school.lessons.map(({ id }) => id)) + 1,
        org_id: org.id,
        type: 'makeup',
        class: of,
        start_time,
        end_time,
        support_card_categories,
        classroom: school.classrooms.find(
          ({ id, org_id }) => id === chosen.classroom_id && org_id === org.id,
        ),
        teachers: own.filter((one) => staff(one, chosen.teacher_ids)),
        assistants: own.filter((one) => staff(one, chosen.assistant_ids)),
        students: [],
        removed: [],
      };
      // Passing true skips the question of size, so the reply can be dropped. The students join
      // before the lesson is listed, so a refusal leaves no empty lesson behind.
      makeUp(school, lesson, misses, true);
      school.lessons.push(lesson);
      // The list of misses above relies on this order to show the latest first.
      school.lessons.sort((one, other) => one.start_time - other.start_time);
    },
  ),
};
