import { groupBy, sortBy } from 'es-toolkit/array';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import type { MakeupStudent, NoSignLesson } from '../../lessons/LessonApi/makeups';

/** A missed lesson, with the student who missed it: one lesson may have been missed by several. */
export const keyOf = ({ id, student }: NoSignLesson) => `${id} ${student.id}`;

/** Whose it was. Most one-to-one classes bear their student's name. */
export const titleOf = ({ student, class: of }: NoSignLesson) =>
  of.type === 'group' || !of.name.includes(student.name) ? `${student.name}-${of.name}` : of.name;

export const dayOf = ({ start_time }: NoSignLesson) =>
  dayjs.unix(start_time).format('YYYY年MM月DD日(周dd)');
export const spanOf = ({ start_time, end_time }: NoSignLesson) =>
  `${formatTime(start_time, 'HH:mm')}-${formatTime(end_time, 'HH:mm')}`;

/** Those of one student in one class, in the order they were chosen. */
export const inClasses = (misses: NoSignLesson[]) =>
  Object.values(groupBy(misses, ({ student, class: of }) => `s${student.id} ${of.id}`));

/** Who makes up what, as it is sent. */
export const studentsOf = (misses: NoSignLesson[]): MakeupStudent[] =>
  sortBy(
    Object.values(groupBy(misses, ({ student }) => student.id)).map((own) => ({
      student_id: own[0].student.id,
      lesson_ids: own.map(({ id }) => id),
    })),
    ['student_id'],
  );
