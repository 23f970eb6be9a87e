import { nextId } from '../lists';
import type { LessonRecord, RollCallEntry, School } from '../School';
import { dayOf, timeOf } from './dates';
import { signed } from './lessons';
import { pinyinOf } from './names';

/**
 * How far the roll call of the sample campus has come today: three lessons are signed, the others
 * still to come. The place for lessons with a story.
 */
export function rollCallOfToday(school: School) {
  const lesson = (name: string) =>
    school.lessons.find((one) => one.start_time > timeOf(0) && one.class.name === name)!;
  const art = lesson('创意美术启蒙A班');
  for (const one of [art, lesson('Python编程进阶2班'), lesson('钢琴一对一')]) {
    one.students = one.students.map((entry) => signed(school, one, entry));
  }
  const writing = { suspended: true, suspended_reason: '老师外出培训' };
  Object.assign(lesson('硬笔书法三年级班'), writing);
  excuse(school, art, 4, '全家去爷爷奶奶家');
  excuse(school, lesson('少儿口才表达班'), 0, '晚上要参加学校的演出');
  pythonLesson(school, lesson('Python编程进阶2班'));
}

/** Half signed, with two requests to decide and three guests. */
function pythonLesson(school: School, lesson: LessonRecord) {
  lesson.topic = '循环结构与海龟画图';
  const place = (name: string) => lesson.students.findIndex(({ student }) => student.name === name);
  Object.assign(lesson.students[place('唐予安')], UNSIGNED, { tag: '旷课' });
  Object.assign(lesson.students[place('顾一宁')], { reviewed: true });
  excuse(school, lesson, place('李若曦'), '学校有活动');
  askLeave(school, lesson, place('陈思远'), '有点发烧，想在家休息');
  askLeave(school, lesson, place('陆星野'), '要去看牙');

  const card = (name: string) => school.cards.find(({ student }) => student.name === name)!;
  const join = (name: string, entry: Partial<RollCallEntry>) =>
    lesson.students.push({ student: card(name).student, card: card(name), ...entry });
  join('何沐阳', {});
  join('林语桐', { have_temp_class: true, signed: true, opsign_user: lesson.teachers[0] });
  const student = school.students.find(({ new_status }) => new_status === 'suspect')!;
  Object.assign(student, { name: '孟知行', pinyin_name: pinyinOf('孟知行'), avatar_uri: '' });
  lesson.students.push({ student, have_trial_lesson: true });

  const left = { 陈思远: 18, 李若曦: 6, 陆星野: 2, 唐予安: 24, 顾一宁: 41, 何沐阳: 32, 林语桐: 9 };
  for (const [name, remain_count] of Object.entries(left)) {
    const expire_date = name === '陆星野' ? dayOf(19) : undefined;
    Object.assign(card(name), { remain_count, expire_date });
  }
}

const UNSIGNED = { signed: false, opsign_user: undefined, used_count: undefined };

/** A parent asks; nobody has answered yet. */
function askLeave(school: School, lesson: LessonRecord, place: number, ask_for_reason: string) {
  const { org_id } = lesson;
  const entry = Object.assign(lesson.students[place], UNSIGNED);
  const request = {
    id: nextId(school.leaveRequests),
    org_id,
    student: entry.student,
    lesson,
    ask_for_reason,
    result: 'waiting' as const,
    create_time: timeOf(0, '07:40'),
  };
  school.leaveRequests.push(request);
  return { entry, request };
}

/** A parent has asked, and the teacher has agreed. */
function excuse(school: School, lesson: LessonRecord, place: number, reason: string) {
  const { entry, request } = askLeave(school, lesson, place, reason);
  entry.tag = '请假';
  const op_user = lesson.teachers[0];
  Object.assign(request, { result: 'agreed', reply_time: timeOf(0, '08:05'), op_user });
}
