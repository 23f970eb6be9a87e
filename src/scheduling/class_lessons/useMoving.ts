import { uniqBy } from 'es-toolkit/array';
import { limitAsync } from 'es-toolkit/promise';
import { LOADING } from '../../app/api';
import { getClassLessonsByMonth } from '../../classes/ClassLessonApi';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { useJoining } from '../../lessons/conflicts/useJoining';
import type { Lesson } from '../../lessons/Lesson';
import { requestLessonCheckConflict } from '../../lessons/LessonApi/scheduling';
import type { LessonConflict } from '../../lessons/LessonConflict';
import { isSigned } from './ClassLessonRow';

type TimeOf = (lesson: Lesson) => { start_ts: number; end_ts: number };

export const daysLater = (time: number, days: number) => dayjs.unix(time).add(days, 'day').unix();

/** "HH:mm" on the day of a moment. */
export const timeOn = (moment: number, clock: string) =>
  dayjs(`${formatTime(moment, 'YYYY-MM-DD')}T${clock}`).unix();

/** The lessons of a class that are still to come. */
export async function comingOf(class_id: number) {
  const lessons: Lesson[] = [];
  let next_cursor: string | undefined;
  do {
    const paging = { cpp: 100, ...(next_cursor && { next_cursor }) };
    const month = dayjs().format('YYYY-MM');
    const reply = await getClassLessonsByMonth({ class_id, month, ...paging }, LOADING);
    lessons.push(...(reply.periods ?? []).flatMap(({ list = [] }) => list));
    next_cursor = reply.next_cursor;
  } while (next_cursor);
  return lessons.filter((one) => one.start_time > dayjs().unix() && !isSigned(one));
}

const lessonOf = (clash: LessonConflict) => ('lesson' in clash ? clash.lesson : undefined);

/** The same people or room are busy with the same class: once is enough among many lessons. */
const kindOf = (clash: LessonConflict) =>
  JSON.stringify({ ...clash, lesson: lessonOf(clash)?.class.id });

/** A class can have hundreds of lessons to come: they don't all ask at once. */
const checkConflict = limitAsync(requestLessonCheckConflict, 6);

/** What lessons would clash with at other times, but for those that go along. */
async function clashesOf(
  lessons: Lesson[],
  timeOf: TimeOf,
  goesAlong: (lesson: Lesson) => boolean,
) {
  const replies = await Promise.all(
    lessons.map((one) => checkConflict({ lesson_id: one.id, ...timeOf(one) })),
  );
  return replies
    .flatMap(({ conflicts = [] }) => conflicts)
    .filter((clash) => {
      const lesson = lessonOf(clash);
      return !lesson || !goesAlong(lesson);
    });
}

/** Whether lessons may go to other times: nothing is in their way, or the user has seen what is. */
export function useMoving() {
  const { accepts } = useJoining();
  return {
    async acceptSome(lessons: Lesson[], timeOf: TimeOf) {
      const ids = lessons.map(({ id }) => id);
      return accepts({ conflicts: await clashesOf(lessons, timeOf, ({ id }) => ids.includes(id)) });
    },
    /** `lessons`: all of the class that are still to come. */
    async acceptAll(class_id: number, lessons: Lesson[], timeOf: TimeOf) {
      const clashes = await clashesOf(lessons, timeOf, (one) => one.class.id === class_id);
      return accepts({ conflicts: uniqBy(clashes, kindOf) });
    },
  };
}
