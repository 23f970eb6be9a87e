/*
 * Checks who gets a message after a deed of the staff. Each case builds a fresh `scene`, posts one
 * request and compares the messages added since with a list of patterns, where an empty list means
 * that nobody is told. The scene returns ready request bodies, and a row of the table picks one,
 * adds to it, or first changes the records so that the deed becomes a correction.
 */
import { expect, test } from 'vitest';
import { askSchool } from '../test/askSchool';
import { openCard } from './books/fill';
import { lessonOn } from './sample/stories';
import { entryOf } from './timetable/lessons';

/** Two students of one class, and what there is of the first one. */
function scene() {
  const ask = askSchool();
  ask.logIn(1, 3);
  const school = ask.records;
  const lesson = lessonOn(school, 0, '创意美术启蒙A班');
  const next = school.lessons.findLast((one) => one.class === lesson.class)!;
  // Leaves two entries, so that calling off this lesson concerns just 甲 and 乙.
  next.students.splice(2);
  const [student, other] = next.students.map((entry) => entry.student);
  // The mobiles matter as much as the names: `tellParents` sends nothing for a student without
  // one.
  Object.assign(student, { name: '甲', default_mobile: '13700000001' });
  Object.assign(other, { name: '乙', default_mobile: '13700000002' });
  // Signing in or tagging must be a first change here, not a repeat of what the sample holds.
  Object.assign(entryOf(lesson, student.id), { signed: undefined, tag: undefined });
  const [note] = school.moments.student_activity;
  Object.assign(note, { student, save_to_moment: undefined });
  const homework = school.homeworks.find(({ correction }) => !correction)!;
  homework.student = student;
  const card = openCard(school, 3, student, school.cardTypes.find((one) => one.org_id === 3)!);
  return {
    ...ask,
    homework,
    note: { student_activity_id: note.id, content: '妈妈担心学费' },
    place: { lesson_id: lesson.id, student_id: student.id },
    mark: { homework_id: homework.id, content: '很好' },
    back: { homework_id: homework.id, reason: '少一页' },
    gift: { student_card_id: card.id, free_count: 2 },
    off: { lesson_id: next.id, suspended: true, suspended_reason: '台风' },
  };
}
type Scene = ReturnType<typeof scene>;

const NOTE = '/students/activity/update.json';
const MARK = '/assignments/homework/correction/v2/update.json';
const GIFT = '/order_rights/free.json';
const OFF = '/lesson/update_suspend.json';

test.each<[deed: string, path: string, params: (of: Scene) => object, heard: RegExp[]]>([
  ['an internal note is edited', NOTE, ({ note }) => note, []],
  [
    'a note goes into the growth record',
    NOTE,
    ({ note }) => ({ ...note, save_to_moment: true }),
    [/^甲.*成长记录/],
  ],
  ['one comes', '/sign/create', ({ place }) => ({ ...place, confirm_sign: 1 }), [/^甲.*已签到/]],
  [
    'one is missing',
    '/signs/v2/tag.json',
    ({ place }) => ({ ...place, tag: '旷课', consume: 0 }),
    [/^甲.*未到课/],
  ],
  ['homework is marked', MARK, ({ mark }) => mark, [/^甲.*批改了作业/]],
  [
    'a mark is corrected',
    MARK,
    ({ homework, mark }) => {
      // Runs before the request is sent, so the homework already has a mark and the post only
      // corrects it.
      homework.correction = { id: homework.id, time: 0, content: '好', attachments: [] };
      return mark;
    },
    [],
  ],
  ['homework is returned', '/homework/return.json', ({ back }) => back, [/^甲.*少一页/]],
  [
    'the reason is corrected',
    '/homework/return/change_reason.json',
    ({ homework, back }) => {
      // Already returned with another reason, so nobody is to be told again.
      homework.returned = { time: 0, reason: '少两页' };
      return back;
    },
    [],
  ],
  ['a card gets a gift', GIFT, ({ gift }) => gift, []],
  ['parents are to know of a gift', GIFT, ({ gift }) => ({ ...gift, notify: true }), [/^甲.*获赠/]],
  ['a lesson is off', OFF, ({ off }) => off, []],
  [
    'parents are to know what is off',
    OFF,
    ({ off }) => ({ ...off, notify: true }),
    [/^甲.*台风/, /^乙.*台风/],
  ],
])('%s: exactly these hear of it', async (_, path, params, heard) => {
  const of = scene();
  const { messages } = of.records;
  // Taken before the post, because the sample may hold messages of its own.
  const { length } = messages;
  expect(await of.post(path, params(of))).toMatchObject({ status: 200 });
  const told = messages.slice(length).map(({ to, text }) => `${to}: ${text}`);
  // Compares length and order too: one message too many fails, and 甲 must come before 乙.
  expect(told).toEqual(heard.map((text) => expect.stringMatching(text)));
});
