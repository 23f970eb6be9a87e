import { isClosed } from '../books/cards';
import { nextId } from '../common/lists';
import type { LessonRecord, School } from '../School';
import { invite } from '../timetable/guests';
import { join } from '../timetable/members';
import { planLessons } from '../timetable/plan';
import { pauseOf } from '../timetable/roll';
import { drop } from '../timetable/settle';
import { dayOf, spanOf, timeOf } from './dates';
import {
  addLesson,
  bookBy,
  cardOf,
  excuse,
  joinClass,
  lessonOn,
  makeUp,
  studentNamed,
  suspectOf,
} from './stories';

/**
 * A full day with lessons of every sort.
 *
 * - booked lessons in each state: 篮球对抗赛 open, 亲子瑜伽课 not open yet, 晨间瑜伽课 closed,
 *   午间拉伸课 cancelled
 * - one-to-one lessons: 钢琴一对一(启蒙) on leave, 声乐一对一(少儿) to be made up,
 *   软笔书法一对一 suspended, 素描一对一 to come
 * - lessons that stand alone: a trial, a temporary lesson, a make-up
 * - 软笔书法启蒙班: suspended without a reason; Python编程入门1班: two on leave
 * - 小主持人班: students who were removed, are elsewhere for once, or join later
 * - 校园合唱团 has 36 students, 新学期公开课 200; it takes every kind of card
 */
export function lessonsOfTomorrow(school: School) {
  const lesson = (name: string) => lessonOn(school, 1, name);
  bookBy(school, lesson('亲子瑜伽课'), { start_before: '2h', lock_before: '0m' });
  bookBy(school, lesson('晨间瑜伽课'), { lock_before: '1d@0:00' });
  bookBy(school, lesson('午间拉伸课'), { lock_before: '1d@0:00' });

  const [piano, song] = [lesson('钢琴一对一(启蒙)'), lesson('声乐一对一(少儿)')];
  excuse(school, piano, piano.students[0], '要回老家');
  song.students[0].tag = '请假';
  makeUp(school, song.students[0].student, song, addLesson(school, song, 'makeup', 3, LATE));
  lesson('软笔书法一对一').suspended = true;
  lesson('软笔书法启蒙班').suspended = true;
  const python = lesson('Python编程入门1班');
  for (const entry of python.students.slice(2, 4)) excuse(school, python, entry, '参加学校运动会');

  const sketch = lesson('素描一对一');
  const again = addLesson(school, sketch, 'temp', 1, ['17:00', '17:45']);
  again.students = sketch.students.map((entry) => ({ ...entry }));
  const student = suspectOf(school);
  const trial = addLesson(school, python, 'trial', 1, ['17:30', '18:15']);
  const name = `${student.name}的试听课`;
  trial.class = { ...sketch.class, name, course: undefined, members: [] };
  join(school, trial.class, [{ student }], timeOf(0), { time: timeOf(0) });
  invite(trial, [{ student, have_trial_lesson: true }], timeOf(0));

  const hosts = lesson('小主持人班');
  const time = timeOf(-1, '18:10');
  const desc = `${hosts.teachers[0].name}于${dayOf(-1)} 18:10移除`;
  const [ill, away] = hosts.students.slice(-2).map((entry) => drop(school, hosts, entry));
  hosts.removed = [
    { ...ill, time, desc, note: '手臂受伤，休息两周' },
    { ...away, time, desc },
  ];
  joinClass(school, hosts.class, [studentNamed(school, '沈知夏')], 9);
  openLecture(school, lesson('校园合唱团'));
}

const LATE: [string, string] = ['19:00', '19:45'];

/** For everybody, with any card. */
function openLecture(school: School, choir: LessonRecord) {
  const support_card_categories = { class_hour: { count: 0.5 }, fee: { count: 40 }, duration: {} };
  const of = {
    ...choir.class,
    id: nextId(school, 'classes'),
    name: '新学期公开课',
    members: [],
    support_card_categories,
  };
  school.classes.push(of);
  planLessons(school, of, [spanOf(1, '19:00', '20:30')]);
  const pupils = school.students.filter(
    (one) =>
      one.org_id === choir.org_id &&
      one.new_status === 'in_progress' &&
      !pauseOf(school, one) &&
      !isClosed(cardOf(school, one)),
  );
  joinClass(school, of, pupils.slice(0, 200), -7);
}
