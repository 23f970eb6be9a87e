/*
 * Alters lessons already on the timetable: deletes, delays, moves and suspends them, or changes
 * their classroom, teachers, card use and meeting link. The handlers turn ids into lesson records
 * with the caller's organisation, then hand those records to the timetable's functions, which work
 * on the shared school. Requests with a range go through lessonToChange and mostly on to change;
 * batch requests build their list with lessonsIn. Where a handler checks several lessons, it
 * checks them all before the first is written.
 */
import { difference } from 'es-toolkit';
import type * as Api from '../../src/lessons/LessonApi/changing';
import type { ChosenTeachers, Range } from '../../src/lessons/LessonApi/changing';
import { checkDays } from '../books/periods';
import { now } from '../common/clock';
import { arranging } from '../common/family';
import { idsOf } from '../common/lists';
import { answer, type Caller, offeredBy, Refusal } from '../common/routes';
import type { LessonRecord, Org, School, Teaching } from '../School';
import { changeTeaching, changeTeachingFrom, moveLessons, suspend } from '../timetable/change';
import { delayLessons } from '../timetable/delay';
import { chosenIn, classOf } from '../timetable/find';
import { dayOf, lessonOf, lessonToChange } from '../timetable/lessons';
import { checkCards, deleteLessons } from '../timetable/plan';
import { deleteAll, deleteWithLater } from '../timetable/rules';
import { openLessons } from '../timetable/settle';
import { spanOn } from '../timetable/times';
import { checkTexts, spoken, textOfLesson } from './lessonNotices';

/** Changes a lesson, signed or not, and if told so the later ones of its class that aren't. */
function change(
  school: School,
  lesson: LessonRecord,
  range: Range,
  teaching: Parameters<typeof changeTeaching>[1],
) {
  // Both calls get the same teaching. It is either fixed values or a function that works out the
  // new values from a lesson's own, so it must hold for later lessons too and not just for the
  // named one.
  changeTeaching([lesson], teaching);
  if (range === 'after') changeTeachingFrom(school, lesson.class, lesson.start_time, teaching);
}

/**
 * Keeps the order of the ids, and an empty list gives an empty list. The whole list is built
 * before it is handed on, so a lookup that throws stops the request before any lesson is touched.
 */
const lessonsIn = (school: School, org: Org, ids: number[]) =>
  ids.map((id) => lessonOf(school, org, id));

/**
 * Passes the main teachers to chosenIn under its own key, teacher_ids, and returns just the two
 * lists. Anything else chosenIn gives back, such as a classroom, stays out, so a change of
 * teachers can't overwrite it.
 */
const teachersIn = (
  school: School,
  caller: Caller,
  { main_teacher_ids, assistant_ids }: ChosenTeachers,
) => {
  const chosen = chosenIn(school, caller, { teacher_ids: main_teacher_ids, assistant_ids });
  return { teachers: chosen.teachers, assistants: chosen.assistants };
};

/**
 * Serves both suspending and resuming, for one lesson or many. The reason and the texts are
 * checked before the first write, so a throw there leaves the lessons as they were; the texts go
 * out last, when the change stands.
 */
function changeSuspension(
  school: School,
  org: Org,
  lessons: LessonRecord[],
  {
    suspended,
    notify,
    ...reasons
  }: Omit<Parameters<typeof Api.requestUpdateSuspend>[0], 'lesson_id'>,
) {
  // Just the reason that fits the direction counts. A request to resume that carries only
  // suspended_reason is refused.
  const reason = suspended ? reasons.suspended_reason : reasons.cancel_suspended_reason;
  if (!reason) throw new Refusal('请输入原因');
  if (notify) checkTexts(school, org, lessons);
  // No reason passed to suspend means that the suspension is lifted.
  suspend(lessons, suspended ? reason : undefined);
  // Suspending again wipes the reason of an earlier resumption, so a lesson never shows why it
  // resumed while it is suspended.
  for (const lesson of lessons) lesson.resumed_reason = suspended ? undefined : reason;
  if (!notify) return;
  // The part that is the same for every lesson; spoken(lesson) goes before it. Suspended for 台风 it
  // reads 已停课，原因：台风.
  const news = `${suspended ? '已停课' : '恢复上课'}，原因：${reason}`;
  for (const lesson of lessons) textOfLesson(school, lesson, spoken(lesson) + news);
}

export const lessonChangingRoutes = offeredBy('GET /lesson/v2', arranging, {
  'POST /lesson/delete.json': answer<typeof Api.requestDeleteLesson>(
    (school, { lesson_id, change_lesson }, caller) => {
      const lesson = lessonToChange(school, caller.org, lesson_id, change_lesson);
      // The two paths differ in reach: with 'after' the rule-aware deletion takes the lesson and
      // later ones, with any other value the list holds this one lesson.
      if (change_lesson === 'after') deleteWithLater(school, lesson);
      else deleteLessons(school, [lesson]);
    },
  ),
  'POST /lessons/batch_delete.json': answer<typeof Api.requestBatchDeleteLesson>(
    (school, chosen, { org }) => {
      // The mere presence of class_id decides. If a request had both keys, the whole class would
      // be deleted and lesson_ids ignored.
      if ('class_id' in chosen) deleteAll(school, classOf(school, org, chosen.class_id));
      else deleteLessons(school, lessonsIn(school, org, chosen.lesson_ids));
    },
  ),
  'POST /lesson/date/batch': answer<typeof Api.requestBatchDelayLessonDate>(
    (school, { delay_days, ...chosen }, { org }) => {
      checkDays(delay_days);
      // A class is delayed from this moment on, since openLessons starts at now(). Lessons chosen
      // by id are passed on without a look at their time. Their ids go through idsOf first, unlike
      // those for deletion, which are used as they arrive.
      const lessons =
        'class_id' in chosen
          ? openLessons(school, classOf(school, org, chosen.class_id), now())
          : lessonsIn(school, org, idsOf(chosen.lesson_ids));
      delayLessons(school, lessons, delay_days);
    },
  ),
  'POST /lesson/time/batch': answer<typeof Api.requestBatchChangeLessonTime>(
    (school, { lesson_ids, start_time, end_time }, { org }) =>
      moveLessons(school, lessonsIn(school, org, idsOf(lesson_ids)), (one) =>
        spanOn(dayOf(one), start_time, end_time),
      ),
  ),
  'POST /lesson/classroom/batch_change.json': answer<typeof Api.requestBatchChangeLessonClasroom>(
    (school, { lesson_ids, classroom_id }, caller) => {
      const { classroom } = chosenIn(school, caller, { classroom_id });
      changeTeaching(lessonsIn(school, caller.org, lesson_ids), { classroom });
    },
  ),

  'POST /lesson/classroom/change.json': answer<typeof Api.requestUpdateLessonClassroom>(
    (school, { lesson_id, change_lesson, classroom_id }, caller) => {
      // Looked up before the lesson is changed, and only the classroom is taken from the result,
      // so teachers and assistants stay as they are.
      const { classroom } = chosenIn(school, caller, { classroom_id });
      const lesson = lessonToChange(school, caller.org, lesson_id, change_lesson);
      change(school, lesson, change_lesson, { classroom });
    },
  ),
  'POST /lesson/teachers/update.json': answer<typeof Api.requestUpdateLessonTeachers>(
    (school, { lesson_id, change_lesson, ...chosen }, caller) => {
      // Here change_lesson is a plain yes or no, not a range as in the neighbouring requests, so
      // it is translated for lessonToChange and change.
      const range = change_lesson ? 'after' : 'current';
      const lesson = lessonToChange(school, caller.org, lesson_id, range);
      change(school, lesson, range, teachersIn(school, caller, chosen));
    },
  ),
  'POST /lesson/teachers/batch_update.json': answer<typeof Api.requestBatchChangeLessonTeacher>(
    (school, { lesson_ids, ...chosen }, caller) => {
      // Looked up once for all lessons; the function below then combines the result with what each
      // lesson has.
      const { teachers, assistants } = teachersIn(school, caller, chosen);
      // Nobody does both: whoever is chosen for the one gives up the other, unless no teacher were left.
      changeTeaching(lessonsIn(school, caller.org, lesson_ids), (one) => {
        // Say a lesson has teachers A and B, and A is chosen as assistant: others is B, so B
        // teaches and A helps. If A were the only teacher, others would be empty, A would go on
        // teaching and drop out of the assistants below. The records are compared by identity, not
        // by id.
        const others = difference(one.teachers, assistants);
        const kept = others.length ? others : one.teachers;
        // A role whose ids weren't sent keeps the lesson's own people, so the test is on the
        // request and not on the list looked up.
        const main = chosen.main_teacher_ids ? teachers : kept;
        const helping = chosen.assistant_ids ? assistants : one.assistants;
        // The main teachers win any overlap: with C chosen to teach a lesson that C and D assist,
        // D alone is left as assistant.
        return { teachers: main, assistants: difference(helping, main) };
      });
    },
  ),

  'POST /lesson/sign_use_count': answer<typeof Api.requestUpdateLessonConsume>(
    (school, { lesson_id, change_lesson, category_type, sign_use_count: count }, caller) => {
      const lesson = lessonToChange(school, caller.org, lesson_id, change_lesson);
      // The key is the category's own value, so just one category is set. With a count of 2 it
      // holds { count: 2 }, replacing the whole earlier entry of that category.
      const changed = { [category_type]: { count } };
      // A function, because each later lesson must keep its own other categories. A fixed object
      // made from the first lesson would spread that lesson's categories to all the rest.
      change(school, lesson, change_lesson, (one: Teaching) => ({
        support_card_categories: { ...one.support_card_categories, ...changed },
      }));
    },
  ),
  'POST /lesson/sign_use_count/update.json': answer<typeof Api.requestUpdateMultiLessonConsume>(
    (school, { lesson_id, change_lesson, support_card_categories }, caller) => {
      const lesson = lessonToChange(school, caller.org, lesson_id, change_lesson);
      const { class: of, start_time } = lesson;
      // The later lessons are gathered from this one's start, as change will do, so that the check
      // covers them before anything is written.
      const later = change_lesson === 'after' ? openLessons(school, of, start_time) : [];
      // Each lesson is checked against its own students. The loop ends before change begins, so a
      // throw at the third lesson doesn't leave the first two altered.
      for (const one of [lesson, ...later]) checkCards(one, one.students, support_card_categories);
      change(school, lesson, change_lesson, { support_card_categories });
    },
  ),
  'POST /lesson/sign_use_count/batch.json': answer<typeof Api.requestBatchChangeLessonConsume>(
    (school, { lesson_ids, support_card_categories }, { org }) => {
      const lessons = lessonsIn(school, org, lesson_ids);
      // A separate loop for the same reason: no lesson is changed until the whole selection has
      // passed.
      for (const one of lessons) checkCards(one, one.students, support_card_categories);
      changeTeaching(lessons, { support_card_categories });
    },
  ),

  'POST /lesson/update_suspend.json': answer<typeof Api.requestUpdateSuspend>(
    (school, { lesson_id, ...suspension }, caller) =>
      changeSuspension(school, caller.org, [lessonOf(school, caller.org, lesson_id)], suspension),
  ),
  'POST /lesson/batch_suspend/by_choice.json': answer<typeof Api.requestBatchLessonSuspend>(
    (school, { lesson_ids, ...suspension }, { org }) =>
      changeSuspension(school, org, lessonsIn(school, org, lesson_ids), suspension),
  ),

  'POST /lesson/meeting/update.json': answer<typeof Api.requestUpdateMeeting>(
    (school, { lesson_id, meeting_link }, caller) => {
      // Written straight to the lesson, without a range, so later lessons keep their links. With
      // an empty link the lesson's detail reply has no meeting description.
      lessonOf(school, caller.org, lesson_id).meeting_link = meeting_link;
    },
  ),
});
