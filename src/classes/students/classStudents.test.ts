/*
 * Drives the pages for the members of a class against a sample school: a test opens a page by
 * name, taps what is visible and then checks toasts, requests or the school itself. Tests change
 * `school` directly to bring about a state, sometimes while a page is open, so the order of steps
 * matters. `app.answer` and `app.fail` set the reply of one route for cases that are easier to
 * state than to bring about. Where memberships or cards were changed through a page,
 * `expectTimetable` checks the school at the end.
 */
import { expect, test, vi } from 'vitest';
import { studentNamed } from '../../../school/sample/stories';
import { join, leave } from '../../../school/timetable/members';
import { membersOf } from '../../../school/timetable/roll';
import { expectTimetable } from '../../../test/expectTimetable';
import { app, openPage, school, standIn } from '../../../test/openPage';
import { CalendarSelectModule } from '../../app/NativeUtils/modules';

const STUDENTS = 'GET /classes/students';
const CHECK = 'POST /classes/add_students/check_lesson_conflict.json';
const ADD = 'POST /classes/add_students.json';

/**
 * The `!` only satisfies the type checker: a name missing from org 3 gives undefined and fails at
 * its first use.
 */
const classNamed = (name: string) =>
  school.classes.find((one) => one.org_id === 3 && one.name === name)!;
/**
 * A function, so the class is looked up when a test runs and not when the module loads.
 */
const python = () => classNamed('Python编程进阶2班');
/**
 * Compares by identity, so the card must hold the very object that `studentNamed` returns.
 */
const cardOf = (name: string) =>
  school.cards.find(({ student }) => student === studentNamed(school, name))!;

/** Stands in for a page, and tells what it was opened with. */
async function catchPage(name: string) {
  const opened: object[] = [];
  // The array is returned while still empty and filled when the page opens, which is why the test
  // polls it after the tap.
  await standIn(name, (params: object) => void opened.push(params), name);
  return opened;
}

test('only those still in the class change it together', async () => {
  const opened = await catchPage('transfer_class');
  const of = python();
  await openPage('class_student_list', { class_id: of.id });
  await app.sees('班级学员（共11名）');
  await app.tap('批量');
  // Nobody is ticked yet, so the button has to answer with a toast and no choice of actions.
  await app.tap('批量操作');
  expect(app.toasts).toEqual(['请选择要操作的学员']);
  for (const name of ['唐予安', '陈思远', '李若曦']) await app.tap(name);
  await app.sees('已选3名');

  // One of the three ticked members leaves behind the back of the open page. The leaving is dated
  // a second ago, so it counts as done and not as planned.
  const [gone] = membersOf(of).filter(({ student }) => student.name === '陈思远');
  leave(school, [gone], Date.now() / 1000 - 1, { time: Date.now() / 1000 });
  await app.tap('取消');
  await app.tap('分班/转班/退班记录');
  await app.sees('陈思远 退班');
  await app.back();
  await app.sees('班级学员（共10名）');
  await app.tap('历史学员（1名）');
  await app.sees('历史学员（共1名）');
  // The row of a former member says "退班" without the "将于" that goes with a planned exit.
  expect([app.count('退班'), app.count('将于')]).toEqual([1, 0]);
  await app.back();
  await app.tap('批量');
  // The ticks have survived both the cancel button and the reload, less the one who left: 3 - 1 =
  // 2.
  await app.sees('已选2名');
  await app.tap('批量操作');
  await app.tap('批量转班');
  await expect.poll(() => opened[0]).toBeTruthy();
  // The ids are taken from the school, and `arrayContaining` leaves their order open.
  const rest = membersOf(of).filter(({ student }) => ['唐予安', '李若曦'].includes(student.name));
  expect(opened[0]).toMatchObject({
    is_batch: true,
    class_id: of.id,
    student_ids: expect.arrayContaining(rest.map(({ student }) => student.id)),
    stream_ids: expect.arrayContaining(rest.map(({ id }) => id)),
  });
});

test('a list tells who left, who is to come and who still has to pay', async () => {
  const student = { id: 5, name: '林小满' };
  // A time without a zone is parsed as local, so this is midnight on the machine that runs the
  // test.
  const at = Date.parse('2027-03-01T00:00') / 1000;
  // Has a terminated card and a remainder at once, to show which of the two texts is drawn.
  const base = { id: 6, name: '周子墨', card_terminated: true, remain_desc: '剩余3课时' };
  app.answer(STUDENTS, () => ({
    list: [
      { stream_id: 1, student: base, exit_action: { action_type: 'move-out', action_time: at } },
      { stream_id: 2, student: { id: 7, name: '何沐阳', deleted: true } },
      { stream_id: 4 }, // without the student, the others stand
    ],
    future_students: [{ stream_id: 3, student, action_type: 'add', action_time: at }],
    wait_pay_students: [{ student, card_type: { name: '书法课卡' }, student_order_id: 9 }],
  }));
  await openPage('class_student_list', { class_id: python().id, closed: true });
  await app.sees('课卡已终止');
  await app.sees('将于2027-03-01转班');
  await app.sees('将于2027-03-01加入');
  await app.sees('林小满（书法课卡）');
  // The class is opened as closed, so the batch button is missing. The single "名）" is that of the
  // title, as the reply has no `history_count` to draw a link from.
  expect([app.count('批量'), app.count('名）')]).toEqual([0, 1]); // nobody has left
  await app.tap('何沐阳');
  // The button for adding is still there on a closed class and replies with the second toast.
  await app.tap('添加学员');
  expect(app.toasts).toEqual(['已从机构删除', '班级已完结，不可操作']);
});

test('students join a class with the card that pays, once what clashes has been seen', async () => {
  const of = classNamed('少儿口才表达班');
  const student = studentNamed(school, '白初晴');
  const own = cardOf('白初晴');
  // Limited to a course that the class does not teach, so tapping this card must give a toast and
  // leave the modal open for the next tap.
  const other = { ...own.card_type, id: 999, name: '国画课卡', limited_course_ids: [999] };
  school.cards.push({ ...own, id: 999, card_type: other });
  // A fixed conflict makes sure that the question with "仍然提交" comes up before anyone is added.
  app.answer(CHECK, () => ({
    conflicts: [{ type: 'lesson', lesson: { class: { name: '素描班' } } }],
  }));

  await openPage('select_student_join_class', { class_id: of.id });
  await app.tap('白初晴');
  await app.tap('国画课卡');
  expect(app.toasts).toEqual(['「国画课卡」的可学课程不含「口才」']);
  await app.tap(own.card_type.name);
  await app.tap('已选择1个');
  await app.sees(`关联课卡：${own.card_type.name}`);
  await app.tap('确 定');
  await app.tap('仍然提交');
  await app.windowClosed();
  // The newcomer is last on the roll and is tied to the card that was picked second, not to the
  // refused one.
  expect(membersOf(of).at(-1)).toMatchObject({ student: { id: student.id }, card: { id: own.id } });
  expectTimetable(school);
});

test('who was chosen before cards were asked for is named, not left out', async () => {
  const org = school.orgs.find(({ id }) => id === 3)!;
  // No card is asked for at first, so the tap picks 白初晴 with an empty answer.
  org.no_card_before_class = true;
  await openPage('select_student_join_class', { class_id: python().id });
  await app.tap('白初晴');
  await app.sees('已选择1个');
  // The rule changes after the pick, and the page learns of it only when a filter makes the list
  // load again.
  org.no_card_before_class = false;
  await app.tap('筛选');
  await app.tap('未绑定');
  await app.tap('确定');
  // One request comes from opening the page and one from the filter. The wait for 白可欣 to vanish
  // then makes sure that the second reply has reached the page before it is confirmed.
  await expect.poll(() => app.requests('GET /students/v2/ids_in_org')).toHaveLength(2);
  await app.misses('白可欣');
  await app.tap('确 定');
  await expect.poll(() => app.toasts).toEqual(['白初晴还没有选择课卡']);
  // The missing card has to stop `join` before the request that adds students.
  expect(app.requests(ADD)).toEqual([]);
});

test('the student of a class to come is handed back with a card', async () => {
  const didSelectStudent = vi.fn();
  await openPage('select_student_join_class', { is_create_1v1: true, didSelectStudent });
  // A reply without `student_cards` is read as an empty list, so the tap ends in a toast and the
  // page stays open for a second try.
  app.answer('GET /student_cards/by_student', () => ({}));
  await app.tap('白初晴');
  await expect.poll(() => app.toasts).toEqual(['没有可关联的课卡']);
  app.answer('GET /student_cards/by_student', () => ({
    student_cards: [{ id: 8, card_type: { name: '钢琴课卡' } }],
  }));
  await app.tap('白初晴');
  await app.tap('钢琴课卡');
  await app.windowClosed();
  expect(didSelectStudent).toHaveBeenCalledWith(
    expect.objectContaining({ name: '白初晴' }),
    expect.objectContaining({ id: 8 }),
  );
});

test('a membership without a card gets one that pays for the class', async () => {
  const [member] = membersOf(python());
  const { card } = member;
  // Takes the card off the membership but leaves it in the school, so it can be offered again
  // beside the one for yoga, which does not fit.
  member.card = undefined;
  const yoga = school.cardTypes.find(({ name }) => name === '瑜伽年卡')!;
  school.cards.push({ ...card!, id: 998, card_type: yoga });
  await openPage('select_student_card_and_bind', { stream_id: member.id });
  await app.sees('以下课卡的可学课程不含当前班级，无法关联');
  await app.tap('瑜伽年卡');
  // The faded card can still be tapped and tells the reason from the reply, not the general text.
  expect(app.toasts).toEqual([expect.stringContaining('不支持')]);
  await app.tap(card!.card_type.name);
  await app.windowClosed();
  // `toBe` asks for the same object, so a copy of the card would not pass.
  expect(member.card).toBe(card);
  expectTimetable(school);
});

test('the days of the attendance change with its numbers', async () => {
  const day = (text: string) => Date.parse(`${text}T00:00`) / 1000;
  const range = { start_time: day('2026-11-01'), end_time: day('2026-11-30'), select_time: 0 };
  // Replaces the native calendar with one that answers at once with the range above.
  vi.spyOn(CalendarSelectModule, 'show').mockImplementation((_, _options, answer) => answer(range));
  const STATICS = 'GET /classes/sign_statics';
  await openPage('class_sign_statics', { class_id: python().id });
  await app.sees('陈思远');
  // The first choice of days fails and must give a toast; the second one shows that the page can
  // still load.
  app.fail(STATICS, '网络繁忙');
  await app.tap('选择时段');
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  app.answer(STATICS, () => ({
    rows: [
      {},
      { student: { id: 1, name: '唐予安' }, sign_count: 7, lesson_count: 25, attendance: 0.28 },
    ],
  }));
  await app.tap('选择时段');
  await app.sees('2026-11-01-2026-11-30');
  await app.sees('28%');
  // The range goes out as plain days, though the calendar gave seconds. Only the last request is
  // checked, as earlier ones were sent too.
  expect(app.requests(STATICS).at(-1)).toMatchObject({
    start_date: '2026-11-01',
    end_date: '2026-11-30',
  });
});

test('the page of a class without students leads to those who are to join it', async () => {
  const of = classNamed('街舞体验班');
  await openPage('class_detail', { class_id: of.id });
  await app.sees('添加学员');
  // With nobody in the class or on the way, the entry to its students is absent.
  expect(app.count('学员管理')).toBe(0);
  const time = Date.now() / 1000;
  // The joining lies 86,400 seconds, one day, ahead: the class still has no present member, but
  // the entry must appear for the one to come. The page is opened again to load this.
  join(school, of, [{ student: studentNamed(school, '陈思远') }], time + 86_400, { time });
  await openPage('class_detail', { class_id: of.id });
  await app.tap('学员管理');
  await app.sees('未来加入的学员：');
  await app.sees('陈思远');
});
