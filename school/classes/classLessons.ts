/*
 * Serves the lessons of one class month by month, page after page, and keeps the times at which
 * the numbering of its lessons starts again. Months are handled as year-month texts and compared
 * as such. Reading changes nothing on the class; adding or deleting a reset time replaces the list
 * on the class record and then calls settle, which has to come after the change to work with the
 * new times.
 */
import { sortBy } from 'es-toolkit';
import type * as Api from '../../src/classes/ClassLessonApi';
import type { Lesson } from '../../src/lessons/Lesson';
import { today } from '../common/clock';
import { arranged, readByTeachers } from '../common/family';
import { nextId } from '../common/lists';
import { answer, Refusal, type Routes } from '../common/routes';
import { areaOf, lessonRow } from '../lessons/lessonRows';
import type { LessonRecord, Org, School } from '../School';
import { classOf } from '../timetable/find';
import { dayOf } from '../timetable/lessons';
import { lessonsOf, settle } from '../timetable/settle';

/**
 * The first seven characters are year and month. With zero-padded months, comparing these texts
 * gives the order in time.
 */
const monthOf = (lesson: LessonRecord) => dayOf(lesson).slice(0, 7);

/** One-to-one lessons tell how it went with their student. */
function classLessonRow(school: School, lesson: LessonRecord): Lesson {
  const { tag, makeup, ...row } = lessonRow(school, lesson);
  // Other class types get an empty list here, so only is undefined and sign with it, as for a
  // one-to-one lesson without students.
  const [only] = lesson.class.type === '1v1' ? lesson.students : [];
  return { ...row, sign: only && { signed: !!only.signed, tag, makeup } };
}

/** This month, or the last one with lessons if none are to come. */
function usualMonth(lessons: LessonRecord[]) {
  // The final entry is taken for the latest lesson, so the list has to come in order of time. In
  // May, a class whose last lesson was in March opens on March; one with lessons up to July opens
  // on May.
  const [month, last] = [today().slice(0, 7), lessons.at(-1)];
  return last && monthOf(last) < month ? monthOf(last) : month;
}

/** The class that keeps a day on which its lessons are numbered anew. */
function classOfReset({ classes }: School, org: Org, reset_time_id: number) {
  // The request names only the reset time, so its class has to be searched for. The org_id test
  // limits this to classes that belong to the caller's own org.
  const found = classes.find(
    (one) =>
      one.org_id === org.id && one.lesson_reset_times?.some(({ id }) => id === reset_time_id),
  );
  if (!found) throw new Refusal('序号重排时间不存在或已删除', 404);
  return found;
}

export const classLessonRoutes: Routes = {
  ...readByTeachers({
    'GET /lessons_by_class/by_month': answer<typeof Api.getClassLessonsByMonth>(
      (school, { class_id, cpp, next_cursor, month: wanted }, { org }) => {
        const of = classOf(school, org, class_id);
        const lessons = lessonsOf(school, of);
        const from = wanted ?? usualMonth(lessons);
        // The month is a starting point, not a filter: later months follow in the same list.
        const due = lessons.filter((one) => monthOf(one) >= from);
        // The cursor is the id of the last lesson already sent, and the page begins right after
        // it. If that id is no longer found, -1 + 1 makes the page begin at 0.
        const begin = next_cursor ? 1 + due.findIndex(({ id }) => id === Number(next_cursor)) : 0;
        const list = due.slice(begin, begin + cpp);
        const months = Map.groupBy(list, monthOf);
        // A month asked for by name gets a period even when it has no lessons, but on the first
        // page only. It is added at the end of the map, which is why the periods are sorted
        // afterwards.
        if (wanted && !next_cursor && !months.has(wanted)) months.set(wanted, []);
        // total_count covers the whole month even if the page cuts it short. With 45 lessons due
        // and cpp 20, pages begin at 0, 20 and 40; the third sends no next_cursor, since 60 is not
        // below 45.
        return {
          periods: sortBy([...months], [([month]) => month]).map(([month, rows]) => ({
            period_str: month,
            month,
            total_count: lessons.filter((one) => monthOf(one) === month).length,
            list: rows.map((one) => classLessonRow(school, one)),
          })),
          next_cursor: begin + cpp < due.length ? String(list.at(-1)?.id) : undefined,
          view_config: { area_type: areaOf(of) },
        };
      },
    ),
  }),

  ...arranged({
    'GET /classes/lesson_reset_times': answer<typeof Api.getClasseLessonResetTimes>(
      (school, { class_id }, { org }) => ({
        lesson_reset_times: classOf(school, org, class_id).lesson_reset_times,
      }),
    ),
    'POST /classes/lesson_reset_times/add.json': answer<typeof Api.requestAddClasseLessonResetTime>(
      (school, { class_id, reset_time }, { org }) => {
        const of = classOf(school, org, class_id);
        const { lesson_reset_times: times = [] } = of;
        // Keeps the reset times of a class distinct; the refusal comes before an id is drawn or
        // anything is written.
        if (times.some((one) => one.reset_time === reset_time)) {
          throw new Refusal('已存在相同的时间，不能重复添加');
        }
        const added = [...times, { id: nextId(school, 'classes'), reset_time }];
        // Kept in ascending order at every insertion, so deleting can just filter and the order
        // still holds.
        of.lesson_reset_times = sortBy(added, [(one) => one.reset_time]);
        settle(school, of);
      },
    ),
    'POST /classes/lesson_reset_times/delete.json': answer<
      typeof Api.requestDeleteClasseLessonResetTime
    >((school, { reset_time_id }, { org }) => {
      const of = classOfReset(school, org, reset_time_id);
      of.lesson_reset_times = of.lesson_reset_times?.filter(({ id }) => id !== reset_time_id);
      settle(school, of);
    }),
  }),
};
