import { settings } from '../../src/settings';
import { left, purchasesOf } from '../books/card';
import { adjust } from '../books/handling';
import type { CardRecord, LessonRecord, RollCallEntry, School } from '../School';
import { invite } from '../timetable/guests';
import { mark } from '../timetable/signsBooks';
import { FIRST_DAY, leave } from './cards';
import { dayOf, timeOf } from './dates';
import { faceOf } from './faces';
import { SIGNATURE } from './files';
import { during, signed } from './lessons';
import { speechLesson } from './speechLesson';
import {
  askLeave,
  bookBy,
  cardOf,
  closeBefore,
  excuse,
  joinClass,
  lessonOn,
  makeUp,
  rename,
  studentNamed,
  suspectOf,
} from './stories';

/**
 * How far the roll call of the sample campus has come today: three lessons are signed, the others
 * still to come.
 *
 * - 创意美术启蒙A班: signs with notes, photos and signatures; scores, an online meeting
 * - Python编程进阶2班: half signed, two requests for leave, guests, students who join later
 * - 篮球体能提高班: booked, on a court; one card is terminated
 * - 少儿口才表达班: a student of every kind (speechLesson.ts)
 * - 中国舞考级四级班: cards for a time, the first two ended and about to end; leave costs nothing
 * - 围棋入门班: cards with yuan, the first with too few
 * - 街舞体验班: no students, teacher or room yet
 * - 篮球夜场, 夜间拉伸课: bookings cancelled, and closed
 */
export function rollCallOfToday(school: School) {
  const lesson = (name: string) => lessonOn(school, 0, name);
  const art = lesson('创意美术启蒙A班');
  for (const one of [art, lesson('Python编程进阶2班'), lesson('钢琴一对一')]) {
    one.students = one.students.map((entry) => signed(school, one, entry));
  }
  artLesson(school, art);
  pythonLesson(school, lesson('Python编程进阶2班'));
  speechLesson(school, lesson('少儿口才表达班'));

  studentNamed(school, '沈知夏').avatar_uri = faceOf('女', 3);
  studentNamed(school, '宋清越').avatar_uri = faceOf('女', 1);
  const writing = { suspended: true, suspended_reason: '老师外出培训' };
  Object.assign(lesson('硬笔书法三年级班'), writing);
  Object.assign(lesson('街舞体验班'), { teachers: [], classroom: undefined });
  bookBy(school, lesson('篮球夜场'), { lock_before: '1d@0:00' });
  bookBy(school, lesson('夜间拉伸课'), { lock_before: '1d@0:00', auto_cancel: false });

  const card = (name: string, place: number) => lesson(name).students[place].card!;
  closeBefore(school, lesson('篮球体能提高班'), card('篮球体能提高班', 5));
  endOn(card('中国舞考级四级班', 0), -3);
  endOn(card('中国舞考级四级班', 1), 6);
  leave(school, card('围棋入门班', 0), 30);
}

/** Makes a card for a time end some days from now. None of its days is used yet. */
function endOn(card: CardRecord, day: number) {
  const [first] = purchasesOf(card);
  adjust(first, day - FIRST_DAY + 1 - left(card), { time: first.time });
}

function artLesson(school: School, lesson: LessonRecord) {
  const { students } = lesson;
  excuse(school, lesson, students[4], '全家去爷爷奶奶家');
  const marks: Partial<RollCallEntry>[] = [
    { sign_note: '提前20分钟离开' },
    { sign_note: '颜料过敏，请用水彩笔', sign_note_emphasize: true },
    { photo_image_uri: faceOf('女', 2), handwrite_image_uri: settings.fileHost + SIGNATURE },
  ];
  for (const [place, mark] of marks.entries()) Object.assign(students[place], mark);

  lesson.topic = '画一座彩色城堡';
  lesson.meeting_link = '会议主题：创意美术启蒙A班\nhttps://meeting.example/320415';
}

/** What is left on their cards. 陆星野 has a letter for a face. */
const IN_PYTHON: Record<string, [remain_count: number, avatar_uri: string]> = {
  陈思远: [18, faceOf('男', 0)],
  李若曦: [6, faceOf('女', 14)],
  陆星野: [2, 'mlocal_image=陆'],
  唐予安: [24, faceOf('男', 6)],
  顾一宁: [41, faceOf('女', 17)],
  何沐阳: [32, faceOf('女', 8)],
  林语桐: [9, faceOf('女', 15)],
};

function pythonLesson(school: School, lesson: LessonRecord) {
  lesson.topic = '循环结构与海龟画图';
  const entry = (name: string) => lesson.students.find(({ student }) => student.name === name)!;
  excuse(school, lesson, entry('李若曦'), '学校有活动');
  askLeave(school, lesson, entry('陈思远'), '有点发烧，想在家休息');
  askLeave(school, lesson, entry('陆星野'), '要去看牙');
  mark(school, lesson, entry('唐予安'), '旷课', 0, during(lesson));

  // Came to make up a lesson of last week, and now makes up for this one too.
  const moyang = studentNamed(school, '何沐阳');
  const missed = lessonOn(school, -3, 'Scratch创意编程2班');
  const arranged = timeOf(-4, '16:00');
  const moyangsCard = cardOf(school, moyang);
  const absent = {
    student: moyang,
    card: moyangsCard,
    have_temp_class: true,
    tag: '旷课' as const,
  };
  invite(missed, [absent], arranged);
  makeUp(school, moyang, missed, lesson);
  makeUp(school, moyang, lesson, lessonOn(school, 1, 'Python编程入门1班'));
  const yutong = studentNamed(school, '林语桐');
  const student = Object.assign(rename(suspectOf(school), '孟知行'), { avatar_uri: '' });
  const guest = { student: yutong, card: cardOf(school, yutong), have_temp_class: true };
  const [entry0] = invite(lesson, [guest, { student, have_trial_lesson: true }], arranged);
  signed(school, lesson, entry0);

  for (const [name, [remain_count, avatar_uri]] of Object.entries(IN_PYTHON)) {
    const student = Object.assign(studentNamed(school, name), { avatar_uri });
    leave(school, cardOf(school, student), remain_count, name === '陆星野' ? dayOf(19) : undefined);
  }
  const [one, other] = lessonOn(school, 1, '软笔书法启蒙班').students;
  joinClass(school, lesson.class, [one.student, other.student], 3);
}
