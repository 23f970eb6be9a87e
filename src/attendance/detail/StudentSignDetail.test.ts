/*
 * Drives the detail page of a sign, a free deduction or a booking from the user's side, then
 * compares the page, the requests and the school's books. openSign opens a sign and returns
 * functions that read the books afresh, change runs an action from the status dialog, and stands
 * waits for the page's own status word. Tests that move hours or places end with checks that the
 * books still agree. Changes made directly in the books play the part of a colleague whose work
 * the page hasn't seen.
 */
import { BackHandler } from 'rn-host';
import { expect, test } from 'vitest';
import { actOf } from '../../../school/books/act';
import { left } from '../../../school/books/card';
import { give } from '../../../school/books/handling';
import { lessonOn, studentNamed } from '../../../school/sample/stories';
import { entryOf, placeOf } from '../../../school/timetable/lessons';
import { mark, undoSign } from '../../../school/timetable/signsBooks';
import { windowCount } from '../../../shell/windows/windows';
import { expectBalance } from '../../../test/expectBalance';
import { expectTimetable } from '../../../test/expectTimetable';
import { app, logIn, openPage, school } from '../../../test/openPage';

/** Opens a student's sign in a lesson of today. */
async function openSign(student: string, name = '少儿口才表达班', day = 0) {
  // day counts from today: -1 is yesterday and 1 is tomorrow.
  const lesson = lessonOn(school, day, name);
  const student_id = studentNamed(school, student).id;
  await openPage('student_sign_detail', { lesson_id: lesson.id, student_id });
  return {
    lesson,
    student_id,
    // Functions and not values, so each call sees the state after the latest step. left relies on
    // the entry having a card.
    entry: () => entryOf(lesson, student_id),
    left: () => left(entryOf(lesson, student_id).card!),
  };
}

/**
 * The dialog takes a moment to open, so the action is tapped only once a dialog is in the
 * document.
 */
async function change(action: string) {
  await app.tap('修改签到状态');
  await expect.poll(() => document.querySelector('[role=dialog]')).toBeTruthy();
  await app.tap(action);
}

/** Waits for the page's own word: the log has it for how things stood before, a toast for what was done. */
const stands = (word: string) =>
  expect.poll(async () => (await app.sees(word)).textContent).toBe(word);

/**
 * Both checks go over the whole school, so a step that upsets another student's books is noticed
 * as well.
 */
function expectOrder() {
  expectBalance(school);
  expectTimetable(school);
}

test('a sign, its count and its withdrawal show at once, and the card follows', async () => {
  const { left, entry } = await openSign('秦浩然');
  await app.sees('未签到');
  await change('签到');
  await app.sees('已签到');
  await app.sees('1课时');
  expect(left()).toBe(19);

  await app.tap('修改扣课数');
  await app.tap('自定义');
  await app.tap('确定');
  await app.type('输入自定义课时数', '2.5');
  await app.tap('确定');
  await app.sees('2.5课时');
  // The new count replaces the old one: 20 - 2.5 is 17.5, where a second deduction would leave
  // 16.5. The withdrawal below then gives back the whole 2.5.
  expect(left()).toBe(17.5);
  expect(entry().opsign_user?.name).toBe('许安然');

  await change('撤销签到');
  await stands('未签到');
  expect(left()).toBe(20);
  expectOrder();
});

test('a sign that got no reply, and was undone, can be made anew', async () => {
  const { entry } = await openSign('秦浩然');
  // The sign is made in the books, but its reply is lost, so the page can only learn of it by
  // asking again.
  app.lose('POST /sign/create');
  await change('签到');
  await app.sees('已签到'); // the page has looked again
  await change('撤销签到');
  await stands('未签到');
  // This has to count as a new sign and not as a repetition of the first, or the entry would stay
  // unsigned.
  await change('签到');
  await app.sees('已签到');
  await expect.poll(() => entry().signed).toBe(true);
});

test('a sign that a colleague takes back meanwhile costs nothing when its count is changed', async () => {
  const { lesson, left, entry } = await openSign('秦浩然');
  await change('签到');
  await app.sees('已签到');
  await app.tap('修改扣课数');
  await app.sees('自定义');
  // Done in the books while the sheet is open, so the page still believes in the sign when the
  // count is confirmed. The request has to be refused, and the card stays at its full 20.
  undoSign(school, lesson, entry(), actOf());
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['签到状态已变化，请核对后重试']);
  await stands('未签到');
  expect(left()).toBe(20);
});

test('what a lesson is set to cost before the sign is what the sign costs', async () => {
  const { left } = await openSign('秦浩然');
  await app.tap('修改扣课数');
  await app.tap('自定义');
  await app.tap('确定');
  await app.type('输入自定义课时数', '3');
  await app.tap('确定');
  await app.sees('3课时');
  // The three hours are taken before the sign: 20 - 3 = 17. Signing afterwards must not take them
  // a second time.
  expect(left()).toBe(17);
  await change('签到');
  await app.sees('已签到');
  expect(left()).toBe(17);
  expectOrder();
});

test('the wheel begins at what the lesson costs, and an empty arrangement is none', async () => {
  // Arrangements may come as empty objects instead of being left out, and the page must not show
  // them as a trial, a shift or a make-up.
  const empty = {
    temp_student: {},
    temp_shift_student: {},
    makeup_student: {},
    simple_consume: {},
  };
  // Nothing is used yet, but the lesson costs 1.5. Confirming the untouched wheel therefore has to
  // send 1.50, not 0.
  app.answer('GET /sign/v2', () => ({
    ...empty,
    sign: { use_type: 'class_hour', used_count: 0 },
    lesson: { id: 1, sign_use_count: 1.5 },
    view_config: { can_change_sign_use_count_when_not_sign: true },
  }));
  await openSign('秦浩然');
  await app.sees('未签到');
  await app.sees('当前课节安排');
  await app.tap('修改扣课数');
  await app.tap('确定');
  await expect
    .poll(() => app.requests('POST /sign/use_lesson'))
    .toMatchObject([{ used_count: '1.50' }]);
});

test('a used-up card asks first, and signs the same when the teacher insists', async () => {
  const { left } = await openSign('乔明轩');
  await change('自定义扣课数签到...');
  await app.type('扣课数', '2');
  await app.tap('确定');
  await app.sees('学员课卡已用完');
  // While the question is open, nothing has been taken yet.
  expect(left()).toBe(0.5);
  await app.tap('继续签到');
  await app.sees('已签到');
  await app.sees('2课时');
  // Insisting may take the card below zero: 0.5 - 2 = -1.5.
  expect(left()).toBe(-1.5);
  expectOrder();
});

test('a mark may cost a class hour, and gives it back when it goes', async () => {
  const { left } = await openSign('秦浩然');
  await change('标记旷课');
  // Charging for a mark is optional, and this choice makes it cost one hour: 20 goes to 19, and
  // back to 20 when the mark is cancelled.
  await app.tap('本次是否扣课时(1课时)');
  await app.tap('完成');
  await stands('旷课');
  await expect.poll(() => left()).toBe(19);
  await change('取消旷课');
  await stands('无');
  expect(app.toasts).toEqual(['标记旷课成功', '取消旷课成功']);
  expect(left()).toBe(20);
  expectOrder();
});

test('a make-up costs what it is set to, known by the lesson that was missed', async () => {
  const { left } = await openSign('邵初晴');
  const before = left();
  await change('完成补课');
  await app.sees('补课已完成');
  expect(left()).toBe(before - 1);
  await app.tap('修改补课扣课数');
  // The wheel isn't moved, so the count stays at one hour. The request is sent all the same, and
  // the card must not be charged twice.
  await app.tap('确定');
  await expect.poll(() => app.requests('POST /signs/makeup_use_count')).toHaveLength(1);
  // The page was opened from today's lesson, but the request has to name the lesson missed six
  // days ago.
  const missed = lessonOn(school, -6, '小主持人班');
  expect(app.requests('POST /signs/makeup_use_count')).toMatchObject([
    { lesson_id: missed.id, used_count: '1.00' },
  ]);
  expect(left()).toBe(before - 1);
  expectOrder();
});

test('whoever is taken off the roll call leaves both pages, with what was deducted', async () => {
  const { lesson, student_id } = await openSign('秦浩然');
  await app.tap('移除学员');
  // The first attempt gives no reason and is stopped by a toast; only the second removes the
  // student.
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['请输入移除学员原因']);
  await app.type('输入移除原因', '本周去比赛');
  await app.tap('确定');
  await app.windowClosed();
  // The entry leaves the students of the lesson and is kept among the removed, together with the
  // reason.
  expect(lesson.students.some(({ student }) => student.id === student_id)).toBe(false);
  expect(lesson.removed[0].note).toBe('本周去比赛');
  expect(app.toasts).toHaveLength(1); // nothing was asked about a sign that is gone
  expectOrder();
});

test('a step back while something typed is being sent waits for that, and asks nothing', async () => {
  const lesson = lessonOn(school, 0, '少儿口才表达班');
  await openPage('lesson_detail', { lesson_id: lesson.id });
  await app.tap('秦浩然');
  await app.tap('更多...');
  await app.tap('移除学员');
  await app.type('输入移除原因', '本周去比赛');
  // Holds the removal back until letThrough is called, so the back press falls while the request
  // is under way.
  const letThrough = app.hold('POST /lesson/remove_student/from_lesson.json');
  await app.tap('确定');
  BackHandler.press();
  await letThrough();
  await app.misses('修改签到状态');
  await app.sees('少儿口才表达班');
  // No question about discarding the text may appear, and only the window of the lesson is left.
  expect(document.querySelector('[role=dialog]')).toBeNull();
  expect(windowCount()).toBe(1);
});

test('an arrangement is called off, and the student is back where they were', async () => {
  // Day 1 is tomorrow, where this student has been placed by a shift.
  const { lesson, student_id } = await openSign('温俊熙', '小主持人班', 1);
  await app.sees('已调课');
  await app.tap('取消调课安排');
  await app.tap('确定');
  await app.sees('未签到');
  // Calling off the shift removes the arrangement, not the student, who still has an entry in this
  // lesson.
  expect(entryOf(lesson, student_id)).toBeTruthy();
  expect(school.shifts).toEqual([]);
  expectOrder();
});

test('a missed lesson waits for another make-up once the first is called off', async () => {
  await openSign('何沐阳', 'Python编程进阶2班');
  await app.tap('取消补课安排');
  await app.tap('确定');
  await app.misses('取消补课安排');
  // The make-up was planned for this lesson, so the student has to be gone from its list too.
  const tomorrow = lessonOn(school, 1, 'Python编程入门1班');
  expect(tomorrow.students.some(({ student }) => student.name === '何沐阳')).toBe(false);
  expectOrder();
});

test('a signature signs in, and is kept as the proof', async () => {
  const { entry, left } = await openSign('秦浩然');
  await app.tap('其他签到方式');
  await app.tap('手写签到');
  await app.tap('成功');
  await app.sees('已签到');
  await app.sees('凭证');
  // The picture is stored with the entry, and the sign costs the usual hour: 20 - 1 = 19.
  expect(entry().handwrite_image_uri).toBeTruthy();
  expect(left()).toBe(19);
});

test('a make-up to come is told its price from the lesson that was missed', async () => {
  const { lesson } = await openSign('夏千寻', '色彩一对一', -1);
  const { lesson: later, student } = school.makeups.find(({ missed }) => missed === lesson)!;
  // The page shows the missed lesson, but the price is taken from the card at the later one, so
  // that is the balance to watch.
  const { card } = placeOf(later, student)!;
  const before = left(card!);
  await app.tap('修改补课扣课数');
  await app.tap('自定义');
  await app.tap('确定');
  await app.type('输入自定义课时数', '2');
  await app.tap('确定');
  await app.sees('补课扣2课时');
  expect(left(card!)).toBe(before - 2);
  expectOrder();
});

test('a missed lesson that was charged tells what its make-up takes as well', async () => {
  const { lesson, student_id } = await openSign('夏千寻', '色彩一对一', -1);
  const entry = entryOf(lesson, student_id);
  // Adds four hours, just what the mark and the make-up will take together, before the balance is
  // noted.
  give(school, entry.card!, { count: 4 }, actOf());
  const before = left(entry.card!);
  mark(school, lesson, entry, '旷课', 1, actOf(lesson.teachers[0]));
  await app.tap('修改补课扣课数');
  await app.tap('自定义');
  await app.tap('确定');
  await app.type('输入自定义课时数', '3');
  await app.tap('确定');
  // The row names both deductions, 1 for the missed lesson and 3 for its make-up, and the sheet
  // behind it gives their sum of 4.
  await app.tap('1课时，补课扣3课时');
  await app.sees('课消详情');
  await app.sees('消耗4课时');
  expect(left(entry.card!)).toBe(before - 4);
  expectOrder();
});

test('a note is read, and emptied', async () => {
  const { entry } = await openSign('董亦辰');
  await app.tap('备注：今天带新教材');
  await app.type('备注', '');
  await app.tap('确定');
  await app.sees('添加备注');
  // An emptied note is stored as an empty string, and the page offers to add one again.
  expect(entry().sign_note).toBe('');
});

test('a note of a sign shows what a colleague has written, and doesn’t replace it unseen', async () => {
  const { entry } = await openSign('董亦辰');
  await app.sees('备注：今天带新教材');
  // Changed after the page was loaded, so the page still shows the old note. The editor has to
  // fetch the current one when it opens.
  entry().sign_note = '奶奶来接';
  await app.tap('备注：今天带新教材');
  await expect.poll(() => document.querySelector('textarea')?.value).toBe('奶奶来接');

  // Changed once more while the editor is open, which saving has to notice before it overwrites
  // anything.
  entry().sign_note = '爷爷来接';
  await app.type('备注', '妈妈来接');
  await app.tap('确定');
  await app.sees('备注已改为“爷爷来接”，是否覆盖？');
  await app.tap('取消');
  expect(entry().sign_note).toBe('爷爷来接');
  // Saving again brings the question back, since the colleague's note still stands; the second tap
  // agrees to replace it.
  await app.tap('确定');
  await app.tap('确定');
  await app.sees('备注：妈妈来接');
});

test('the hours count for somebody else', async () => {
  const { entry } = await openSign('白依诺', '创意美术启蒙A班');
  await app.tap('课消业绩归属');
  await app.tap('周子航');
  await expect.poll(() => entry().opsign_user?.name).toBe('周子航');
  await app.sees('周子航');
});

test('a number without a relation can be called, too', async () => {
  logIn();
  // With an empty relation, the number itself is all there is to tap.
  studentNamed(school, '秦浩然').mobiles = [{ relation: '', mobile: '13900000001' }];
  await openSign('秦浩然');
  await app.tap('打电话');
  await app.tap('13900000001');
  await app.sees('拨打电话');
});

test('a free deduction is changed and cancelled, and the card gets it back', async () => {
  // Takes the last deduction that belongs to no booking and carries this note. It has no lesson,
  // so the page is opened by data_type and data_id.
  const deduction = school.deductions.findLast(
    ({ booking, note }) => !booking && note === '集训营',
  )!;
  const { card, id } = deduction;
  const before = left(card);
  await openPage('student_sign_detail', { data_type: 'simple_consume', data_id: id });
  await app.sees('14.5课时');
  await app.tap('修改扣课数');
  await app.tap('自定义');
  await app.tap('确定');
  await app.type('输入自定义课时数', '10');
  await app.tap('确定');
  await app.sees('10课时');
  // Going from 14.5 to 10 hours gives 4.5 back.
  expect(left(card)).toBe(before + 4.5);
  // The time is confirmed as it stands, so the same moment is sent and the balance doesn't move.
  await app.tap('扣课时间');
  await app.tap('确定');
  await expect
    .poll(() => app.requests('POST /sign/simple_consume/change_time.json'))
    .toEqual([{ simple_consume_id: id, consume_time: deduction.time }]);
  expect(left(card)).toBe(before + 4.5);
  await app.tap('取消扣课');
  await app.tap('确定');
  await app.windowClosed();
  // The balance was noted with the 14.5 already taken, so cancelling returns all of it: 4.5 from
  // the change and the remaining 10.
  expect(left(card)).toBe(before + 14.5);
  expectBalance(school);
});

test('a booking tells its venue, and gives the money back', async () => {
  const { id, card } = school.deductions.findLast(({ booking }) => booking)!;
  const before = left(card);
  await openPage('student_sign_detail', { data_type: 'booking_consume', data_id: id });
  await app.sees('2号场 19:00-20:00');
  await app.tap('取消预订');
  await app.tap('确定');
  await app.windowClosed();
  // The whole price of the booking, 60, is back on the card.
  expect(left(card)).toBe(before + 60);
  expectBalance(school);
});

test('the new count of a sign is sent though the user goes back at once', async () => {
  await openSign('秦浩然');
  await app.tap('修改扣课数');
  await app.tap('自定义');
  await app.tap('确定');
  await app.type('输入自定义课时数', '3');
  // The page reads the sign again before it sends the new count. Holding that read puts the step
  // back between the user's confirmation and the sending.
  const letThrough = app.hold('GET /sign/v2');
  await app.tap('确定');
  await new Promise((over) => setTimeout(over, 400)); // sooner, it would count as doubled
  BackHandler.press();
  await letThrough();
  // The count goes out once, although the user had already gone back when the read was answered.
  await expect.poll(() => app.requests('POST /sign/use_lesson')).toHaveLength(1);
});
