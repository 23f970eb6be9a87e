/*
 * Turns what scheduling forms send into spans of time or repeating patterns, then either checks
 * them against the timetable or plans, moves and deletes lessons with them. Texts and day lists
 * become spans in unix seconds first, and a form that repeats becomes a `Pattern`. The checks and
 * the writing routes share these conversions, so that a form is checked for the same times that it
 * would later plan. When something existing is changed, its own lessons are passed along as
 * exceptions, so that they don't clash with themselves.
 */
import { omit } from 'es-toolkit';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import type * as Api from '../../src/lessons/LessonApi/scheduling';
import type {
  LessonRecurrence,
  NewLessons,
  Repeat,
  WantedTime,
} from '../../src/lessons/LessonApi/scheduling';
import { checkDays } from '../books/periods';
import { now, spokenTime } from '../common/clock';
import { arranged, teachersIn } from '../common/family';
import { orgOf } from '../common/find';
import { idsOf, namesOf } from '../common/lists';
import { isTheirs } from '../common/parts';
import { answer, type Caller, type Routes } from '../common/routes';
import { checkTexts, spoken, textOfLesson } from '../lessons/lessonNotices';
import { areaOf, teachersOf } from '../lessons/lessonRows';
import type { School } from '../School';
import { moveLessons } from '../timetable/change';
import { clashesAt, lessonsAt } from '../timetable/clashes';
import { teaches } from '../timetable/figures';
import { chosenIn, classOf, memberOf, ruleOf } from '../timetable/find';
import { invite } from '../timetable/guests';
import { dayOf, lessonOf, lessonToChange } from '../timetable/lessons';
import { addLesson, checkOpen, planLessons } from '../timetable/plan';
import {
  addRule,
  changeRule,
  deleteRule,
  firstIn,
  movedBy,
  moveWithLater,
  ownLessons,
  prepareChange,
} from '../timetable/rules';
import type { Pattern, RuleRecord, Span } from '../timetable/Timetable';
import { isEndless, onDayOf, spanOn, timesOf } from '../timetable/times';

const seconds = (text: string) => dayjs(text).unix();

/** How a form says that lessons repeat. One that doesn't any more takes place once. */
function patternOf(first: Span, { interval = 1, byweekday, until, ...limits }: Repeat): Pattern {
  // An interval left out counts as 1, each day without a count. An interval of 0 is how a form
  // says "no longer": it gets a `repeat_count` of 1, unless the form sends one.
  const { repeat_count = interval ? undefined : 1, avoid_holidays } = limits;
  // The form counts in days, the pattern in weeks or days: 14 becomes WEEKLY with interval 2, 7
  // WEEKLY with 1, and 2 DAILY with 2. Weekdays are passed on only for weekly patterns.
  return {
    ...first,
    ...(interval >= 7
      ? { freq: 'WEEKLY', interval: interval === 14 ? 2 : 1, byweekday }
      : { freq: 'DAILY', interval: interval === 2 ? 2 : 1 }),
    repeat_count,
    until: until ? seconds(until) : undefined,
    avoid_holidays,
  };
}

/**
 * Puts the same clock times on each chosen day. No days give an empty list.
 */
function onDates({ arrange_date = [], start_time_str = '', end_time_str = '' }: WantedTime) {
  // The length is checked before the list is walked, so that a form with thousands of days is
  // refused without a span made for each.
  checkDays(arrange_date.length);
  return arrange_date.map((time) =>
    spanOn(dayOf({ start_time: time }), start_time_str, end_time_str),
  );
}

/**
 * For forms whose two texts hold both day and time, unlike those with a list of days, which
 * `onDates` reads.
 */
const firstOf = ({ start_time = '', end_time = '' }: NewLessons): Span => ({
  start_time: seconds(start_time),
  end_time: seconds(end_time),
});

/**
 * A rule as the client sees it, used for the list and for the question whether later lessons
 * should move too.
 */
function ruleRow(school: School, rule: RuleRecord): LessonRecurrence {
  // The names taken out here, apart from `one`, are not used: listing them keeps them out of the
  // answer. A new internal field of a rule has to be added here, or it will be sent.
  const { class: _, planned_until, left_out, set_aside, deleted, assistants, ...one } = rule;
  // The times come from `firstIn` and not from the rule's own start. `wishFor` compares with the
  // same value, so the two must stay in step.
  const { start_time, end_time } = firstIn(school, rule);
  return {
    ...omit(one, ['start_time', 'end_time']),
    dtstart: start_time,
    lesson_et: end_time,
    teachers: teachersOf(school, rule),
    teacher_name: namesOf(rule.teachers),
  };
}

/** What a form makes of a rule. The first day that it has shown, sent back as it was, changes nothing. */
function wishFor(school: School, rule: RuleRecord, first: Span, form: Repeat) {
  // A form holds the first day that `ruleRow` gave it, which can differ from the day the rule
  // starts on. If it comes back unchanged, the pattern is built on the rule's own day with the
  // form's hours; a different day is taken as a wish for a new start.
  const isShown = dayOf(first) === dayOf(firstIn(school, rule));
  return patternOf(isShown ? onDayOf(rule, first) : first, form);
}

/** From when on the later lessons change: not before the first day that was chosen. */
const laterThan = (wish: Span) =>
  Math.max(now(), dayjs.unix(wish.start_time).startOf('day').unix());

/** When it is to be, and the lessons that change with it. */
function wantedTimes(school: School, { org }: Caller, wanted: WantedTime) {
  // Lessons can be named in three ways: one id, a list of ids or a text of ids. A single
  // `lesson_id` wins over the others.
  const { lesson_id, lesson_ids = [], start_time, end_time, lesson_recurrence_id } = wanted;
  const ids = typeof lesson_ids === 'string' ? idsOf(lesson_ids) : lesson_ids;
  const lessons = (lesson_id ? [lesson_id] : ids).map((id) => lessonOf(school, org, id));
  const rule = lesson_recurrence_id ? ruleOf(school, org, lesson_recurrence_id) : undefined;
  // A list of one or none, so that it can be spread below. Both texts are needed for a time.
  const first =
    start_time && end_time
      ? [{ start_time: seconds(start_time), end_time: seconds(end_time) }]
      : [];
  const own = rule ? ownLessons(school, rule) : [];
  // Lessons that are over can't clash any more, but they stay in `own` and so among the
  // exceptions.
  const coming = own.filter(({ end_time }) => end_time > now());
  // Without a new time the rule itself is handed over as the target, so the lessons are looked at
  // where they are now, including one that was moved away from the pattern.
  const moved = rule ? coming.map(movedBy(rule, first[0] ?? rule, coming)) : [];
  // The chosen lessons count twice: their present times are searched, and they are themselves left
  // out of what is found.
  return {
    times: [...lessons, ...first, ...onDates(wanted), ...moved],
    except: [...lessons, ...own],
  };
}

/** The campus where it is to be, and what takes place then. */
function around(school: School, caller: Caller, wanted: WantedTime) {
  // The place decides which teachers and classrooms are listed. It isn't passed to `lessonsAt`,
  // which gets just the times and the exceptions.
  const { id: place } = orgOf(school, caller, wanted.dest_org_id ?? caller.org.id);
  const { times, except } = wantedTimes(school, caller, wanted);
  return { place, changed: except, lessons: lessonsAt(school, times, except) };
}

/**
 * Lists the teachers of the place, busy ones too, each with a mark, so that the client can show
 * who is taken.
 */
function teachersAt(school: School, caller: Caller, wanted: WantedTime) {
  const { place, lessons } = around(school, caller, wanted);
  return teachersIn(school, place).map((one) => ({
    ...one,
    conflict: lessons.some((lesson) => teaches(lesson, one)),
  }));
}

export const schedulingRoutes: Routes = {
  'POST /lesson/pre_add.json': answer<typeof Api.requestPreAddLesson>(
    (school, { start_ts, ...repeat }) => {
      const { interval = 1, byweekday, repeat_count } = repeat;
      // A weekly form whose weekdays are not ticked yet gets an empty answer instead of a refusal.
      if (interval >= 7 && !byweekday?.length) return {};
      // The preview is about days, so a span of one second will do; the form sends no end.
      const first = { start_time: start_ts, end_time: start_ts + 1 };
      const times = timesOf(school, patternOf(first, repeat));
      const last = times.at(-1);
      // With a count the open question is when it ends, otherwise how many lessons it makes. Three
      // weekly lessons, the first tomorrow, end on day 15. A count that yields no lesson at all
      // falls through to a `lesson_count` of 0.
      return repeat_count && last
        ? { last_lesson_time: dayOf(last) }
        : { lesson_count: times.length };
    },
  ),
  'POST /lessons/v3/check_conflict.json': answer<typeof Api.requestLessonCheckConflict>(
    (school, form, caller) => {
      const { org } = caller;
      // Two forms share this path. One with `lesson_id` moves a single lesson, which keeps its
      // teachers, room and students and gets only a new time.
      if ('lesson_id' in form) {
        const { lesson_id, start_ts, end_ts } = form;
        const lesson = lessonOf(school, org, lesson_id);
        const span = { start_time: start_ts, end_time: end_ts };
        const students = lesson.students.map(({ student }) => student);
        // Only a normal lesson stands for its whole class; any other is checked by its students
        // alone.
        const of = lesson.type === 'normal' ? lesson.class : undefined;
        const wanted = { ...lesson, students, class: of };
        return { conflicts: clashesAt(school, [span], wanted, [lesson], org) };
      }
      const { class_id, start_ts = 0, end_ts = 0, lesson_recurrence_id } = form;
      const of = classOf(school, org, class_id);
      const first = { start_time: start_ts, end_time: end_ts };
      const wanted = { ...chosenIn(school, caller, form), class: of };
      if (lesson_recurrence_id) {
        const rule = ruleOf(school, org, lesson_recurrence_id);
        // Read once, so that the start of the change and the filter below go by the same moment.
        const time = now();
        const wish = wishFor(school, rule, first, form);
        // A rule that has begun changes from now on or from the wished day, whichever is later.
        // One that hasn't begun changes as a whole, which 0 stands for.
        const from = firstIn(school, rule).start_time < time ? laterThan(wish) : 0;
        const { own, kept, added } = prepareChange(school, rule, wish, from);
        // Lessons that the rule keeps are shifted to the new time, while added ones already have
        // theirs. Both kinds have to be checked.
        const changed = [...kept.map(movedBy(rule, first, kept)), ...added];
        const coming = changed.filter(({ end_time }) => end_time > time);
        return { conflicts: clashesAt(school, coming, wanted, own, org) };
      }
      // Chosen days come first, then a repeating pattern, then the single span. Nothing is planned
      // yet, so there are no lessons to except.
      const times = form.arrange_date
        ? onDates(form)
        : form.interval
          ? timesOf(school, patternOf(first, form))
          : [first];
      return { conflicts: clashesAt(school, times, wanted, undefined, org) };
    },
  ),
  ...arranged({
    'GET /lessons/normal/create_config': answer<typeof Api.lessonDefaultSetting>(
      (school, { class_id }, { org }) => {
        const of = classOf(school, org, class_id);
        // A class without categories gives an empty object here, so the counts in the answer are
        // undefined.
        const { class_hour, fee } = of.support_card_categories ?? {};
        return {
          class_hour_sign_use_count: class_hour?.count,
          fee_sign_use_count: fee?.count,
          sign_use_count: class_hour?.count,
          area_type: areaOf(of),
          show_teacher_assistant: true,
          teachers: teachersOf(school, of),
          classroom: of.classroom,
        };
      },
    ),
    'POST /lesson/add.json': answer<typeof Api.requestAddLesson>((school, form, caller) => {
      const of = classOf(school, caller.org, form.class_id);
      // The form changes what lessons take off cards, not which cards they take.
      const support_card_categories = {
        ...of.support_card_categories,
        ...form.support_card_categories,
      };
      const teaching = { ...chosenIn(school, caller, form), support_card_categories };
      // An interval makes a rule that its lessons belong to. Without one, or with 0, the lessons
      // stand alone, on the chosen days or at the one time.
      if (form.interval) addRule(school, of, { ...patternOf(firstOf(form), form), ...teaching });
      else planLessons(school, of, form.arrange_date ? onDates(form) : [firstOf(form)], teaching);
    }),
    'GET /lesson/recurrences': answer<typeof Api.getLessonRecurrences>(
      (school, { class_id }, { org }) => {
        const of = classOf(school, org, class_id);
        // An endless rule is never over. One that ends is over when all its lessons are, and so is
        // one with no lessons left, as `every` is true for an empty list.
        const isOver = (rule: RuleRecord) =>
          !isEndless(rule) && ownLessons(school, rule).every(({ end_time }) => end_time < now());
        const rules = school.rules.filter((one) => one.class === of && !isOver(one));
        return { lesson_recurrence: rules.map((rule) => ruleRow(school, rule)) };
      },
    ),
    'POST /lesson/recurrences/edit.json': answer<typeof Api.requestEditLessonRecurrences>(
      (school, form, caller) => {
        const rule = ruleOf(school, caller.org, form.lesson_recurrence_id);
        // Merged by category: one that the form doesn't send keeps the rule's value, so an empty
        // object changes nothing.
        const support_card_categories = {
          ...rule.support_card_categories,
          ...form.support_card_categories,
        };
        const wish = {
          ...wishFor(school, rule, firstOf(form), form),
          ...chosenIn(school, caller, form),
          support_card_categories,
        };
        // With `after` the change starts now or on the wished first day, whichever is later;
        // otherwise 0 takes in the whole rule.
        changeRule(school, rule, wish, form.change_range === 'after' ? laterThan(wish) : 0);
      },
    ),

    'POST /lesson/recurrences/delete.json': answer<typeof Api.requestDeleteLessonRecurrences>(
      (school, { lesson_recurrence_id }, { org }) =>
        deleteRule(school, ruleOf(school, org, lesson_recurrence_id), now()),
    ),

    'POST /lessons/add_temp.json': answer<typeof Api.addTempLesson>((school, form, caller) => {
      const { stream_id, start_time, end_time, sign_use_count: count } = form;
      // `stream_id` is the id of a membership, which leads to the class, the student and the card
      // that pays.
      const { class: of, student, card } = memberOf(school, caller.org, stream_id);
      checkOpen(of);
      // Undefined for a member without a card; then the lesson gets no categories either. A
      // `duration` card is entered without a count.
      const category = card?.card_type.category;
      const lesson = addLesson(school, {
        type: 'temp',
        class: of,
        start_time,
        end_time,
        ...chosenIn(school, caller, form),
        support_card_categories: category && {
          [category]: category === 'duration' ? {} : { count },
        },
      });
      // The lesson belongs to the class, but this one student is all that is invited to it.
      invite(lesson, [{ student, card }]);
    }),

    'POST /lesson/time/change.json': answer<typeof Api.requestChangeLessonTime>(
      (school, { lesson_id, start_time, end_time, notify, change_lesson }, caller) => {
        const lesson = lessonToChange(school, caller.org, lesson_id, change_lesson);
        const { rule } = lesson;
        // The client is asked only if the lesson repeats, no choice was sent and the rule is the
        // caller's to change. The question goes out before anything has moved, and the client
        // sends the request again with its answer.
        const asks = rule && !change_lesson && isTheirs(caller.org, rule);
        if (asks) return { need_more_info: ruleRow(school, rule) };
        const span = firstOf({ start_time, end_time } as NewLessons);
        // Comes before the move, so that a refusal here leaves the lesson where it was.
        if (notify) checkTexts(school, caller.org, [lesson]);
        // Has to be put together before the move, while the lesson still holds the time it is
        // moved from.
        let news = `${spoken(lesson)}改到${spokenTime(span.start_time)}`;
        // With `after`, the condition of the second branch does the moving itself. What it returns
        // only decides whether the message also tells the new hours of the later lessons.
        if (change_lesson !== 'after') moveLessons(school, [lesson], () => span);
        else if (moveWithLater(school, lesson, span).length) {
          // The last five characters are the clock time: a text that ends in "16:00" gives 16:00.
          // The texts must therefore end in hours and minutes.
          const [start, end] = [start_time, end_time].map((time) => time.slice(-5));
          news += `，后续重复课节改为${start}-${end}`;
        }
        if (notify) textOfLesson(school, lesson, news);
        return {};
      },
    ),
  }),

  'POST /lesson/teachers/check_conflict.json': answer<typeof Api.requestTeachersCheckConflict>(
    (school, wanted, caller) => ({ teachers: teachersAt(school, caller, wanted) }),
  ),
  'POST /lesson/search_teachers/check_conflict.json': answer<
    typeof Api.searchTeachersCheckConflict
  >((school, { kw, ...wanted }, caller) => ({
    kw,
    teachers: teachersAt(school, caller, wanted).filter(
      ({ name, mobile }) => name.includes(kw) || mobile.includes(kw),
    ),
  })),
  'POST /lesson/classrooms/check_conflict.json': answer<typeof Api.requestClassroomsCheckConflict>(
    (school, wanted, caller) => {
      // Rooms are compared with those of the lessons as objects, not by id, so lessons must hold
      // the very records that `school.classrooms` does.
      const { place, changed, lessons } = around(school, caller, wanted);
      return {
        classrooms: school.classrooms
          .filter(({ org_id }) => org_id === place)
          .map((one) => ({ ...one, conflict: lessons.some(({ classroom }) => classroom === one) })),
        view_config: { area_type: areaOf(changed[0]) },
      };
    },
  ),
};
