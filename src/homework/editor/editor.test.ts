/*
 * Drives the editor's pages by their visible texts and checks what is on screen, which requests
 * went out and what the `school` object holds afterwards. Tests also change `school` directly to
 * set up rare cases, or hold and lose replies to control timing. The order of steps matters, as
 * each tap acts on the page that the step before has opened. Where a result arrives later,
 * `expect.poll` repeats the check until it holds.
 */
import { expect, test } from 'vitest';
import { actOf } from '../../../school/books/act';
import { occurrencesOf } from '../../../school/homework/assignments';
import { lessonOn } from '../../../school/sample/stories';
import { signIn } from '../../../school/timetable/signsBooks';
import { openLesson } from '../../../test/openLesson';
import { app, openPage, school } from '../../../test/openPage';
import { openTab } from '../../../test/openTab';
import { getDraft } from '../../app/NativeUtils/store';
import { dayjs } from '../../common/CommonUtils/dayjs';

const CREATE = 'POST /assignments/v2/create.json';
const UPDATE = 'POST /assignments/v2/update.json';
const ART = '创意美术启蒙A班';
const SPEECH = '少儿口才表达班';

/**
 * The name has to match within one organisation. The `!` checks nothing at run time, so a wrong
 * name shows up at the first use of the result.
 */
const classNamed = (name: string) =>
  school.classes.find((one) => one.name === name && one.org_id === 3)!;
/**
 * A function, because the last assignment has to be looked up again after each submit.
 */
const newest = () => school.assignments.at(-1)!;

test('homework is set for a class and for some students of a lesson, though both have one id', async () => {
  const lesson = lessonOn(school, 0, SPEECH);
  const art = classNamed(ART);
  // With equal ids, any step that compares bare numbers would mix up the class and the lesson.
  art.id = lesson.id;
  await openPage('assignments_new', {});
  await app.tap('新增作业');
  await app.tap('图文作业');
  await app.tap('提交');
  await app.type('输入作业标题', '画一片夜空');
  await app.tap('提交');
  // The first submit had no title and the second had one but no target, so each attempt names the
  // one thing that stops it.
  expect(app.toasts).toEqual(['请输入标题', '请选择学员']);

  await app.tap('选择学员');
  await app.tap('按班级');
  await app.tap(ART);
  await app.tap('确定(1)');
  await app.tap('选择学员');
  await app.tap('按课节');
  await app.sees('已选择0个'); // the class is none of the lessons
  await app.scrollTo(SPEECH);
  await app.tap(SPEECH);
  await app.tap('确 定');

  await app.tap(SPEECH);
  await app.tap('部分学员');
  const [one, other] = lesson.students.map(({ student }) => student);
  for (const { name } of [one, other]) {
    await app.scrollTo(name);
    await app.tap(name);
  }
  await app.tap('确 定');
  // The two picked students belong to the lesson's row; the class with the same id must still show
  // all of its own.
  await app.sees('部分(2名)');
  await app.sees('所有学员');
  await app.tap('提交');
  await expect.poll(() => app.toasts.at(-1)).toBe('提交成功');
  await app.sees('画一片夜空'); // in the list
  // The lesson comes first because `useTargets` puts picked lessons ahead of classes, though the
  // class was chosen earlier. The class has no `student_ids`, as `receiverOf` adds them only for a
  // selection that isn't empty.
  expect(app.requests(CREATE)[0]).toEqual({
    assignment_type: 'normal',
    title: '画一片夜空',
    submit_online: true,
    score_homework: false,
    refer_id_and_student_ids: [
      { lesson_id: lesson.id, student_ids: [one.id, other.id] },
      { class_id: art.id },
    ],
  });
});

test('all students of a lesson are all, whoever else was chosen before', async () => {
  const lesson = lessonOn(school, 0, SPEECH);
  const [first, ...others] = lesson.students.map(({ student }) => student);
  // Someone outside `others`, to stand beside them in the selection in place of `first`.
  const gone = school.students.find((one) => one.org_id === 3 && !others.includes(one))!;
  const given = { id: lesson.id, start_time: lesson.start_time, class: lesson.class };
  // `others` lacks one student of the lesson and `gone` fills the number up: in a lesson of 5,
  // that is 4 plus 1, again 5.
  const target = { ...given, selectedStudents: [...others, { id: gone.id, name: gone.name }] };
  await openPage('add_edit_assignment', { assignment_type: 'normal', lesson: target as never });
  const choose = async () => {
    await app.tap(SPEECH);
    await app.tap('部分学员');
    await app.sees(`已选择${lesson.students.length}个`);
    await app.tap('确 定');
  };
  // Equal numbers must not pass for everyone. In a lesson of 5, four of its students and an
  // outsider still show as 部分(5名).
  if (gone !== first) {
    await choose();
    await app.sees(`部分(${lesson.students.length}名)`);
  }
  await app.tap(SPEECH);
  await app.tap('部分学员');
  await app.scrollTo(first.name);
  await app.tap(first.name);
  await app.tap('确 定');
  // Where `gone` is an outsider, the selection now holds the whole lesson and one more, and the
  // row speaks of all.
  await app.sees('所有学员');
});

test('a check-in task has a day to check in, and what was written is no draft any more', async () => {
  const lesson = await openLesson(ART);
  await app.tap('课堂互动');
  await app.tap('作业/打卡');
  await app.tap('图文打卡');
  await app.sees('星级（五星）'); // the class's rule
  await app.type('输入作业标题', '每日速写');
  await app.type('输入作业内容', '十分钟一张');
  await app.tap('取消');
  await app.tap('保存草稿并退出');
  // Opening the same kind of task from the same lesson brings the draft back. The title isn't
  // typed again, yet it is what gets submitted.
  await app.tap('课堂互动');
  await app.tap('作业/打卡');
  await app.tap('图文打卡');
  // The period that is filled in at first spans seven days with both ends, one occurrence for
  // each.
  await app.sees('含开始和结束日期 ，共7次');
  await app.tap('提交');
  await app.sees('每日速写'); // on the lesson
  expect(occurrencesOf(school, newest())).toHaveLength(7);
  expect(newest()).toMatchObject({ title: '每日速写', scoring: { full_score: 5 } });
  // Submitting has to clear the draft, or the next check-in for this lesson would open with text
  // that was already sent.
  expect(await getDraft('assignment_daka', lesson.id, 0)).toBe('');
});

test('practice is picked through any number of groups, and left in one step', async () => {
  await openPage('assignments_new', {
    from: 'class_detail',
    classes: { class_id: classNamed(ART).id, name: ART },
  });
  await app.tap('新增作业');
  await app.tap('线上练习');
  await app.tap('少儿编程课程包');
  await app.tap('Scratch入门');
  await app.tap('第一课 小猫走迷宫');
  await app.tap('#2');
  await app.tap('确定选择,下一步');
  await app.sees('共2次');
  await app.tap('频次');
  // dayjs counts from Sunday as 0, the app from Monday: Sunday gives (0 + 6) % 7 = 6, Wednesday
  // gives (3 + 6) % 7 = 2.
  const today = (dayjs().day() + 6) % 7;
  // All days are chosen at first, so these six taps leave today alone. The tap after the loop
  // tries to remove that last day and is refused.
  for (const day of [0, 1, 2, 3, 4, 5, 6].filter((one) => one !== today)) {
    await app.tap(`周${'一二三四五六日'[day]}`);
  }
  await app.tap(`周${'一二三四五六日'[today]}`);
  expect(app.toasts).toEqual(['必须选择一天']);
  await app.back();
  // With one weekday left, the first of the two parts falls on today and the second a week later.
  await app.sees(`预计最后一次${dayjs().add(7, 'day').format('MM.DD ddd')}`);
  await app.tap('提交');
  await app.sees('第一课 小猫走迷宫 第1天');
  const [first, second] = occurrencesOf(school, newest());
  // Adding calendar days, not a fixed number of seconds, keeps this true when the clocks change in
  // between.
  expect(second.planned_time).toBe(dayjs.unix(first.planned_time).add(7, 'day').unix());
  // A single step back has to close the window, without passing through the groups that were
  // opened on the way.
  await app.back();
  await app.windowClosed();
});

test('a corrected title leaves the plan of a practice as it is, until other tasks are picked', async () => {
  const stored = school.assignments.find(({ title }) => title === '色彩练习计划')!;
  const days = occurrencesOf(school, stored);
  const { id, title, start_date, byweekday } = stored;
  // The stored plan in the shape the editor takes for editing. It tells how many days there are,
  // which is where the 6 on screen comes from.
  const edit_params = {
    ...{ id, title, start_date, byweekday, total_daka_days: days.length },
    assignment_type: 'practice' as const,
  };
  const open = () => openPage('add_edit_assignment', { assignment_type: 'practice', edit_params });
  await open();
  await app.sees('共6次');
  await app.type('输入作业标题', '冷暖色计划');
  await app.tap('提交');
  await app.windowClosed();
  // The exact match also shows that no start, weekdays or tasks were sent, so a corrected title
  // gives no cause to plan the days again.
  expect(app.requests(UPDATE)).toEqual([{ assignment_id: id, title: '冷暖色计划' }]);
  expect(occurrencesOf(school, stored)).toEqual(days);

  await open();
  await app.tap('练习计划');
  await app.tap('创意美术教案库');
  await app.tap('认识三原色');
  await app.tap('确定选择,下一步');
  await app.sees('共1次');
  await app.tap('提交');
  await app.windowClosed();
  // A single task was picked this time, so the six days give way to one.
  expect(occurrencesOf(school, stored)).toHaveLength(1);
});

test('who picks other tasks for a practice that has begun is asked first', async () => {
  const stored = school.assignments.find(({ title }) => title === '认识三原色')!;
  // Counted beforehand, to show below that cancelling the question removes none of the practice
  // already done.
  const done = school.practices.length;
  const { id, title, start_date } = stored;
  const edit_params = { id, title, start_date, assignment_type: 'practice' as const };
  await openPage('add_edit_assignment', { assignment_type: 'practice', edit_params });
  await app.tap('练习计划');
  await app.tap('创意美术教案库');
  await app.tap('色彩练习计划');
  await app.tap('确定选择,下一步');
  await app.tap('提交');
  await app.sees('确定更换练习计划？');
  await app.tap('取消');
  expect(school.practices).toHaveLength(done);
  expect(app.requests(UPDATE)).toEqual([]);
});

test('students of a lesson to come hear of homework in time', async () => {
  const lesson = lessonOn(school, 1, 'Python编程入门1班');
  const { id, start_time, end_time } = lesson;
  const given = {
    lesson: { id, start_time, end_time, class: { id: lesson.class.id, name: lesson.class.name } },
  };
  await openPage('add_edit_assignment', { assignment_type: 'daka', ...given });
  const day = (more: number) => dayjs().add(more, 'day').format('YYYY-MM-DD ddd');
  // The lesson is tomorrow and the period starts with it: days 1 to 7 from now are seven days.
  await app.sees(day(1));
  await app.sees(day(7));

  await openPage('add_edit_assignment', { assignment_type: 'normal', ...given });
  await app.type('输入作业标题', '绕口令');
  await app.tap('截止时间');
  await app.tap('设置截止时间');
  // Confirming the picker as it stands sets the end of today, which is before tomorrow's lesson is
  // over, so the submit is turned down.
  await app.tap('确定');
  await app.back();
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['截止时间不能早于课节结束时间']);
});

test('homework that is sent quickly is scored as its class wants it', async () => {
  const { id, name } = classNamed(ART);
  // Holding this reply makes sure that the form is sent before the class's rule has arrived.
  const release = app.hold('GET /classes/homework_score_setting');
  const classes = { class_id: id, name };
  await openPage('add_edit_assignment', { assignment_type: 'normal', classes });
  await app.type('输入作业标题', '画一片夜空');
  await app.tap('提交');
  await expect
    .poll(() => newest())
    .toMatchObject({ title: '画一片夜空', scoring: { full_score: 5 } });
  // Let go only after the homework was found with its full score of 5, so submitting can't have
  // depended on this reply.
  release();
});

test('a deadline ends with its day, until another time is chosen', async () => {
  await openPage('add_edit_assignment', { assignment_type: 'normal' });
  await app.tap('截止时间');
  await app.tap('设置截止时间');
  await app.tap('确定');
  await app.sees('截止时间默认23:59');
  await app.back();
  await app.sees(`${dayjs().format('M.DD')} 今天 ${dayjs().format('ddd')} 23:59`);
  await app.tap('截止时间');
  await app.tap('修改时间');
  await app.tap('确定');
  await app.sees('截止时间默认23:59'); // a mere look changes nothing
  await app.back();
  await app.tap('截止时间');
  await app.tap('无截止时间');
  await app.back();
  await app.tap('需要在线提交作业');
  // For ordinary homework, scoring goes with handing in online, so turning the switch off takes
  // its row away too.
  await app.misses('评分设置');
});

test('an earlier homework replaces what stands there, its pictures too', async () => {
  const own = school.assignments.find(({ title }) => title === '给城堡画一片夜空')!;
  // The page lists what the user has set before, so this assignment is first put under the staff
  // member with `user_id` 1.
  own.by = school.staff.find((one) => one.org_id === 3 && one.user_id === 1);
  await openPage('add_edit_assignment', { assignment_type: 'normal' });
  await app.tap('使用以前内容');
  await app.tap('搜索之前作业内容');
  await app.type('搜索之前作业内容', '夜空');
  await app.tap('给城堡画一片夜空');
  await app.tap('确定');
  await app.sees('图片1');
  await app.sees('布置图文作业');
  // The old title is now the value of the title field itself, where it can be edited, and not
  // merely shown on the page.
  expect(await app.sees('输入作业标题')).toHaveProperty('value', own.title);
});

test('homework that is sent again after a lost reply is set once', async () => {
  // The tab is opened first, so that it lies beneath the lesson and the editor for the rest of the
  // test.
  await openTab('data');
  await app.sees('数据');
  const lesson = lessonOn(school, 0, SPEECH);
  const { length } = school.assignments;
  await openPage('lesson_detail', { lesson_id: lesson.id });
  await app.tap('课堂互动');
  await app.tap('作业/打卡');
  await app.tap('图文作业');
  await app.type('输入作业标题', '讲故事');
  await app.type('输入作业内容', '讲一个故事');
  const other = lesson.students.find(({ signed, tag, card }) => !signed && !tag && card)!;
  // Other data of the school changes just before the first attempt, and the repeated submit must
  // still be recognised.
  signIn(school, lesson, other, 1, actOf()); // a colleague, somewhere in the school
  // The school stores the homework but its reply doesn't arrive, so the editor stays open and the
  // same form can be sent again.
  app.lose('POST /assignments/v2/create.json');
  await app.tap('提交');
  await expect.poll(() => app.toasts).toHaveLength(1);
  await new Promise((over) => setTimeout(over, 500)); // the tab below looks again
  await app.tap('提交');
  await expect.poll(() => app.toasts).toContain('提交成功');
  // Two submits, one new assignment: the second attempt is matched with the first and not added to
  // it.
  expect(school.assignments).toHaveLength(length + 1);
});
