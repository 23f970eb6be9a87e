import type { LessonRecord, RollCallEntry, School } from '../School';
import { dayOf, timeOf } from './dates';
import { pinyinOf } from './names';

/** What is left on the cards of the Python class. */
const LEFT = { 陈思远: 18, 李若曦: 6, 陆星野: 2, 唐予安: 24, 顾一宁: 41, 何沐阳: 32, 林语桐: 9 };

/**
 * How far the roll call of the sample campus has come today: two lessons are over or under way, the
 * others still to come. The place for lessons with a story.
 */
export function rollCallOfToday({ lessons, students, cards }: School) {
  const of = (name: string) =>
    lessons.find((one) => one.start_time > timeOf(0) && one.class.name === name);
  const python = of('Python编程进阶2班');
  const art = of('创意美术启蒙A班');
  const piano = of('钢琴一对一');
  const writing = of('硬笔书法三年级班');
  const speaking = of('少儿口才表达班');
  if (!python || !art || !piano || !writing || !speaking) return; // a school without lessons

  for (const lesson of [python, art, piano]) {
    for (const entry of lesson.students) {
      Object.assign(entry, { signed: true, opsign_user: lesson.teachers[0] });
    }
  }
  const missing = { signed: false, opsign_user: undefined };
  Object.assign(art.students[4], { ...missing, tag: '请假' });
  Object.assign(speaking.students[0], { tag: '请假' });
  Object.assign(writing, { suspended: true, suspended_reason: '老师外出培训' });

  for (const [name, remain_count] of Object.entries(LEFT)) {
    const card = cards.find(({ student }) => student.name === name);
    if (card)
      Object.assign(card, { remain_count, expire_date: remain_count < 3 ? dayOf(19) : undefined });
  }
  python.topic = '循环结构与海龟画图';
  change(python, '陈思远', missing);
  change(python, '陆星野', missing);
  change(python, '李若曦', { ...missing, tag: '请假' });
  change(python, '唐予安', { ...missing, tag: '旷课' });
  change(python, '顾一宁', { reviewed: true });

  const join = (name: string, entry: Partial<RollCallEntry>) => {
    const card = cards.find(({ student }) => student.name === name);
    if (card) python.students.push({ student: card.student, card, ...entry });
  };
  join('何沐阳', { have_makeup_origins: true });
  join('林语桐', { have_temp_class: true, signed: true, opsign_user: python.teachers[0] });
  const guest = students.find(({ new_status }) => new_status === 'suspect');
  if (!guest) return;
  Object.assign(guest, { name: '孟知行', pinyin_name: pinyinOf('孟知行'), avatar_uri: '' });
  python.students.push({ student: guest, have_trial_lesson: true });
}

function change({ students }: LessonRecord, name: string, entry: Partial<RollCallEntry>) {
  const place = students.find(({ student }) => student.name === name);
  if (place) Object.assign(place, entry);
}
