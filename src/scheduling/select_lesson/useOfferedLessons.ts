/*
 * Supplies the lessons of a day, and the timetable for the calendar, from the campus in use.
 * `useLessonDays` keeps the day and the campus, the latter as its `filter`; both requests pass
 * that campus through `wanted`, so they ask under the same conditions.
 */
import { useMemo } from 'react';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { requestLessonsByDay, requestLessonTimetable } from '../../lessons/LessonApi/timetable';
import { useLessonDays } from '../../lessons/roll_call/useLessonDays';
import type { Joiner } from './usePick';

interface OfferingOrg {
  id?: number;
  name?: string;
}

/** The lessons of a day that can be picked, in one's own campus or in one that shares its timetable. */
export function useOfferedLessons(joiner: Joiner, org_id?: number) {
  const { type, origin_lesson_id, students = [] } = joiner;
  // A campus given from outside becomes the starting point, known by id alone: with `org_id` 7 and
  // local id 3 the result is `{ id: 7 }`, without a name.
  const own = useMemo((): OfferingOrg => {
    const { id, name } = getLocalOrg();
    return org_id && org_id !== id ? { id: org_id } : { id, name };
  }, [org_id]);

  // The campus is sent only if it differs from `own`. For make-ups the missed lessons are
  // flattened into one text: `[4, 5]` and `[6]` give '4,5,6'.
  const wanted = ({ id }: OfferingOrg) => ({
    ...(id !== own.id && { [type === 'trial_lesson' ? 'dest_org_id' : 'org_id']: id }),
    ...(type === 'temp_shift_lesson' && { lesson_id: origin_lesson_id }),
    ...(type === 'make_up_lesson' && {
      to_makeup_lesson_ids: students.flatMap(({ lesson_ids }) => lesson_ids).join(),
    }),
  });
  const student_ids = students.map(({ student_id }) => student_id).join();

  const { filter, ...days } = useLessonDays({
    filter: own,
    getLessons: ({ date, filter }) =>
      requestLessonsByDay(
        { date, ...wanted(filter), ...(type === 'make_up_lesson' && { student_ids }) },
        type,
      ),
    getTimetable: (period, org) => requestLessonTimetable({ ...period, ...wanted(org) }, type),
  });
  // `isOther` compares with `own`, so a campus passed in as `org_id` is not another one.
  return { ...days, filter: { ...filter, isOther: filter.id !== own.id } };
}
