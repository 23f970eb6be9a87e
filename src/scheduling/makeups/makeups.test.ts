/*
 * Tests the make-ups from the page down to the request, against a sample school. Two tests arrange
 * make-ups, one in a new lesson and one in an existing lesson, and another follows the list's
 * filters into its requests and its export. The grouping helpers of Miss are tested directly,
 * without a page. Taps depend on their order, since each one works on the screen that the last one
 * left.
 */
import { expect, test, vi } from 'vitest';
import { timeOf } from '../../../school/sample/dates';
import { lessonOn } from '../../../school/sample/stories';
import { expectTimetable } from '../../../test/expectTimetable';
import { app, openPage, school } from '../../../test/openPage';
import { SelectDateModule } from '../../app/NativeUtils/modules';
import { dayjs } from '../../common/CommonUtils/dayjs';
import type { NoSignLesson } from '../../lessons/LessonApi/makeups';
import { inClasses, studentsOf } from './Miss';

const LIST = 'GET /students/makeups/by_month';
const ADD = 'POST /makeups/add.json';

test('missed lessons get a lesson of their own, and stand among the make-ups', async () => {
  const { id, teachers } = lessonOn(school, 0, 'Python编程进阶2班');
  // Names are looked up within one org, and the non-null assertion makes a missing sample student
  // fail at once.
  const idOf = (name: string) =>
    school.students.find((one) => one.org_id === 3 && one.name === name)!.id;
  await openPage('makeup');
  await app.tap('新增补课安排');
  // Nothing is chosen yet, so confirming only brings up the toast and the page stays.
  await app.tap('去安排时间');
  await expect.poll(() => app.toasts).toEqual(['请选择要补课的学员']);
  await app.tap('唐予安-Python编程进阶2班');
  await app.tap('李若曦-Python编程进阶2班');
  await app.tap('江语桐-Python编程入门1班');
  // Tapping the count opens the sheet of chosen misses. The one removed there, by its date, is
  // 江语桐's, as the request below names only the other two.
  await app.tap('已选择3个');
  await app.tap(`移除${dayjs().add(1, 'day').format('YYYY年MM月DD日(周dd)')}`);
  await app.sees('已选择2个');
  await app.tap('去安排时间');
  await app.tap('单独补课');

  // A start time can't be chosen before the date, so this tap must end in a toast and use up no
  // picker answer.
  await app.tap('开始时间');
  await expect.poll(() => app.toasts.at(-1)).toBe('请选择补课日期');
  // The mocked picker hands these out one per call, so they must stand in the order in which the
  // rows are tapped: date, start, end.
  const answers = [timeOf(2), timeOf(2, '06:10'), timeOf(2, '07:00')];
  vi.spyOn(SelectDateModule, 'show').mockImplementation((_, answer) => answer(answers.shift()!));
  for (const row of ['日期', '开始时间', '结束时间']) await app.tap(row);
  await app.sees('07:00');
  await app.tap('授课老师');
  await app.tap(teachers[0].name);
  await app.tap('确定');
  // The first submission fails on purpose; the second tap shows that the form has kept its values.
  app.fail(ADD, '网络繁忙');
  await app.tap('提交');
  await expect.poll(() => app.toasts.at(-1)).toBe('网络繁忙');
  await app.tap('提交');

  await app.sees('补课管理'); // the form has nothing to go back to
  await app.sees(`${dayjs().add(2, 'day').format('MM月DD日')} 06:10 - 07:00`);
  // The students are expected by ascending id, whatever order they were tapped in, because
  // studentsOf sorts them. Both missed the same lesson, so both carry the same single lesson id.
  expect(app.requests(ADD).at(-1)).toEqual({
    students: [idOf('唐予安'), idOf('李若曦')]
      .sort((one, other) => one - other)
      .map((student_id) => ({ student_id, lesson_ids: [id] })),
    notify: false,
    start_time: timeOf(2, '06:10'),
    end_time: timeOf(2, '07:00'),
    teacher_ids: [teachers[0].id],
  });
  expectTimetable(school);
});

// Given a lesson_id, the page joins the students to that lesson directly and asks for no time or
// teacher.
test('students join a lesson for those that they missed', async () => {
  const lesson = lessonOn(school, 3, '围棋提高班');
  await openPage('select_wait_makeup_lesson_student', { lesson_id: lesson.id });
  await app.sees('选择补课中学员');
  await app.tap('所有旷课/请假');
  await app.sees('取消'); // the rows have their tags, too
  await app.tap('旷课');
  await app.misses('李若曦-Python编程进阶2班'); // on leave
  await app.tap('唐予安-Python编程进阶2班');
  await app.tap('完成');
  await app.windowClosed();
  // The school's own lesson is checked here, which shows that the join took effect and wasn't
  // merely requested.
  expect(lesson.students.map(({ student }) => student.name)).toContain('唐予安');
});

test('one student makes up lessons of two classes', () => {
  const miss = (id: number, student: number, of: number) =>
    ({ id, student: { id: student }, class: { id: of } }) as NoSignLesson;
  // The arguments are lesson, student and class. Student 9 missed lessons 1 and 4 in class 1 and
  // lesson 3 in class 2, which makes one entry when grouped by student but two when grouped by
  // class.
  const misses = [miss(1, 9, 1), miss(2, 8, 1), miss(3, 9, 2), miss(4, 9, 1)];
  expect(studentsOf(misses)).toEqual([
    { student_id: 8, lesson_ids: [2] },
    { student_id: 9, lesson_ids: [1, 3, 4] },
  ]);
  expect(inClasses(misses).map((own) => own.map(({ id }) => id))).toEqual([[1, 4], [2], [3]]);
});

test('the filters of the make-ups last, but for those that are reset', async () => {
  const [teacher] = lessonOn(school, 0, 'Python编程进阶2班').teachers;
  await openPage('makeup');
  await app.tap('未签到');
  await expect.poll(() => app.requests(LIST).at(-1)).toMatchObject({ sign_status: 'not_sign' });
  await app.tap('筛选');
  await app.tap('跟班补课');
  await app.tap('选择老师');
  await app.tap(teacher.name);
  await app.tap('确定');
  // The chip's status has to survive the choices made in the panel, so the three filters are
  // expected together.
  const all = { sign_status: 'not_sign', makeup_type: 'follow', teacher_id: teacher.id };
  await expect.poll(() => app.requests(LIST).at(-1)).toMatchObject(all);
  await app.misses('单独补课');

  await app.tap('筛选');
  await app.tap('重置');
  await app.tap('确定');
  // An exact match is needed here: it proves that the reset filters are left out of the request,
  // which toMatchObject would let pass.
  await expect.poll(() => app.requests(LIST).at(-1)).toEqual({ cpp: 20, sign_status: 'not_sign' });

  // The picker answers with a time of day 0, while the export is expected to start at the
  // beginning of that month and to keep the chip's filter.
  vi.spyOn(SelectDateModule, 'show').mockImplementation((_, answer) => answer(timeOf(0)));
  await app.tap('导出明细');
  await expect
    .poll(() => app.requests('GET /students/makeups/export'))
    .toEqual([{ start_ts: dayjs().startOf('month').unix(), sign_status: 'not_sign' }]);
});
