import { uniq, uniqBy } from 'es-toolkit';
import type { LessonConflict } from '../../src/lessons/LessonConflict';
import { campusFrom } from '../common/family';
import { lessonRow } from '../lessons/lessonRows';
import type { ClassRecord, LessonRecord, School, StudentRecord, Teaching } from '../School';
import { takesPlace, teaches } from './figures';
import { placeOf } from './lessons';
import { covers } from './roll';
import { lessonsOf } from './settle';
import type { Span } from './Timetable';
import { overlap } from './times';

/** What takes place at any of these times, but for some lessons: those that are about to change. */
export const lessonsAt = (school: School, times: Span[], except: LessonRecord[] = []) =>
  school.lessons.filter(
    (one) =>
      times.some((span) => overlap(one, span)) && !except.includes(one) && takesPlace(school, one),
  );

interface Wanted extends Partial<Teaching> {
  /** Its members come as well. */
  class?: ClassRecord;
  students?: StudentRecord[];
  /** The students are about to be in these, too. */
  joining?: ClassRecord[];
}

/** A class that has a lesson then: whoever and whatever belongs to it is there. */
const ITSELF: LessonConflict = { type: 'lesson' };

const namesOf = (all: { name: string }[]) => all.map(({ name }) => ({ name }));

/**
 * Whatever stands in the way of some lessons, as the confirmation sheets tell it. Of lessons that
 * repeat, the first one is told; of lessons outside `org`, their campus as well.
 */
export function clashesAt(
  school: School,
  times: Span[],
  { class: of, teachers = [], assistants = [], classroom, students = [], joining = [] }: Wanted,
  except?: LessonRecord[],
  org?: { id: number },
) {
  const clashes = lessonsAt(school, times, except).flatMap((other) => {
    if (other.type === 'normal' && other.class === of) return [{ clash: ITSELF, other }];
    const members = of?.members.filter((one) => covers(one, other)) ?? [];
    const wanted = uniq([...students, ...members.map(({ student }) => student)]);
    const busy = {
      teachers: namesOf([...teachers, ...assistants].filter((one) => teaches(other, one))),
      classrooms: namesOf(classroom && classroom === other.classroom ? [classroom] : []),
      students: wanted
        .filter((one) => joining.includes(other.class) || placeOf(other, one))
        .map(({ id, name }) => ({ id, name })),
    };
    const found: LessonConflict[] = [];
    if (busy.teachers.length) found.push({ type: 'teacher', teachers: busy.teachers });
    if (busy.classrooms.length) found.push({ type: 'classroom', classrooms: busy.classrooms });
    if (busy.students.length) found.push({ type: 'student', students: busy.students });
    return found.map((clash) => ({ clash, other }));
  });
  const told = uniqBy(clashes, ({ clash, other: { id, rule } }) =>
    JSON.stringify([clash, rule ? rule.id : id]),
  );
  return told.map(({ clash, other }) => {
    const lesson = lessonRow(school, other);
    const { course_name } = lesson.class;
    return {
      ...clash,
      lesson: { ...lesson, course_name, org_name: org && campusFrom(school, org, other) },
    };
  });
}

/** What keeps students from the lessons of classes that they are about to join. */
export function clashesOfJoining(
  school: School,
  classes: ClassRecord[],
  students: StudentRecord[],
  from: number,
  left?: ClassRecord,
) {
  const gone = left ? lessonsOf(school, left) : [];
  return classes.flatMap((of) => {
    const own = lessonsOf(school, of);
    const due = own.filter((one) => one.end_time > from);
    return clashesAt(school, due, { students, joining: classes }, [...own, ...gone], {
      id: of.org_id,
    });
  });
}
