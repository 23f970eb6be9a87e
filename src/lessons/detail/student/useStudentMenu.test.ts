/*
 * Runs the student menu against the sample school, from the tap on a name to the request and the
 * row that comes of it. Covered are signs and leaves that ask back, failures, removal, the
 * steadiness of rows, and the same actions under a search. Tests hold, fail or replace replies to
 * reach cases that depend on timing, and some change the school's data behind the page's back.
 * Where the clock is faked, the real one is put back before the test ends.
 */
import { expect, test, vi } from 'vitest';
import { openLesson, pickFor } from '../../../../test/openLesson';
import { app } from '../../../../test/openPage';

const SPEECH = '少儿口才表达班';
/** Takes every kind of card, tomorrow. */
const LECTURE = '新学期公开课';
const FIELD = '学员首字母搜索';
const SEARCH = 'GET /lessons/search_student';
const SIGN = 'POST /sign/create';
const TAG = 'POST /signs/v2/tag.json';

test('a card that is used up asks before it signs', async () => {
  // Only Date stands still, while timers run on. By the clock both attempts fall on the same
  // instant, and both must be sent all the same.
  vi.useFakeTimers({ toFake: ['Date'] }); // less than two seconds pass
  const lesson = await openLesson(SPEECH);
  await pickFor('乔明轩', '签到');
  await app.sees('学员课卡已用完');
  await app.tap('取消');
  await app.sees('签到0名');
  await pickFor('乔明轩', '签到'); // no doubled tap: the first was given up
  await app.sees('学员课卡已用完');
  await app.tap('取消');
  expect(app.requests(SIGN)).toHaveLength(2);
  vi.useRealTimers();

  await app.scrollTo('余梓萱');
  await pickFor('余梓萱', '签到');
  await app.tap('继续签到');
  await app.sees('签到1名');
  const params = { lesson_id: lesson.id, student_id: expect.any(Number) };
  // The first two requests are the ones given up above. The confirmed sign makes two more: a plain
  // one that brings the question, then the same with confirm_sign.
  expect(app.requests(SIGN).slice(2)).toEqual([params, { ...params, confirm_sign: 1 }]);
});

test('whoever has left the lesson hears of a card that is used up', async () => {
  await openLesson(SPEECH);
  // The reply is held until the page has closed, so the question has no page left to open on and
  // has to become a toast.
  const letThrough = app.hold(SIGN);
  await pickFor('乔明轩', '签到');
  await app.back();
  await app.windowClosed();
  await letThrough();
  await expect.poll(() => app.toasts).toEqual(['乔明轩未签到：学员课卡已用完']);
});

test('the others stay in place when a student moves down after a question', async () => {
  await openLesson(SPEECH);
  await app.scrollTo('乔明轩');
  await app.sees('剩余0.5课时'); // once all say what is left, their rows keep their height
  const neighbour = await app.sees('罗嘉树');
  await pickFor('乔明轩', '签到');
  // Measured while the question is open. The sign sends 乔明轩 to the lower half, but no row may move
  // until the taps have rested for a moment.
  const { top } = neighbour.getBoundingClientRect();
  await app.tap('继续签到');
  await app.sees('签到1名');
  expect(neighbour.getBoundingClientRect().top).toBe(top);
});

test('a leave asks whether it is deducted, each time with the switch off', async () => {
  await openLesson(SPEECH);
  await pickFor('秦浩然', '标记请假');
  await app.sees('本次是否扣课时(1课时)');
  await app.sees('秦浩然'); // in the sheet, as nothing else is in sight
  document.querySelector<HTMLElement>('[role=switch]')!.click();
  await app.tap('完成');
  await app.sees('剩余19课时');
  await pickFor('董亦辰', '标记请假');
  await app.tap('完成');
  await expect.poll(() => app.count('请假')).toBe(3);
  // Each leave is sent twice: without consume, which brings the question, then with the answer.
  // The first was switched on and sends 1; the second was left alone and sends 0, so the switch
  // doesn't remember.
  expect(app.requests(TAG).map(({ consume }) => consume)).toEqual([undefined, 1, undefined, 0]);
});

test('without a kind of card, the question about a leave counts in that of the lesson', async () => {
  // Nine characters 200 times make 1800, enough to push the switch out of the window if the text
  // weren't kept in bounds.
  const explains = '此课节的请假规则。'.repeat(200);
  const question = { sign_use_count: 2, default_use: 0, accord_explain: explains };
  const { students } = await openLesson(SPEECH);
  // Changed in the school's data, so the page is left and opened again to load it. With no kind of
  // card of their own, the student is asked in the usual one of the lesson.
  students.find(({ student }) => student.name === '秦浩然')!.card = undefined;
  await app.back();
  await openLesson(SPEECH);
  app.answer(TAG, () => ({ need_more_info: question }));
  await pickFor('秦浩然', '标记请假');
  const row = await app.sees('本次是否扣课时(2课时)');
  // A long explanation doesn't push it away.
  await expect.poll(() => row.getBoundingClientRect().bottom).toBeLessThan(innerHeight);
});

test('a leave that costs nothing asks nothing', async () => {
  const { students } = await openLesson('中国舞考级四级班');
  await pickFor(students[2].student.name, '标记请假');
  await app.sees('请假');
  // A second request would mean that an answer was sent, and so that a question had been asked.
  expect(app.requests(TAG)).toHaveLength(1);
});

test('the question about a leave counts what the student pays with', async () => {
  const { students } = await openLesson(LECTURE, 1);
  // Somebody who pays from a balance, so the question has to speak of 储值额 and 元 instead of
  // lessons.
  const payer = students.find(({ card }) => card?.card_type.category === 'fee')!;
  await app.tap('搜索');
  await app.type(FIELD, payer.student.name);
  await pickFor(payer.student.name, '标记请假');
  await app.sees('本次是否扣储值额(40元)');
});

test('a sign that fails leaves the student as they were, and names them', async () => {
  await openLesson(SPEECH);
  app.fail(SIGN, '网络繁忙');
  await pickFor('温晨曦', '签到');
  // Reading with splice empties the list, so the counts below start from nothing.
  await expect.poll(() => app.toasts.splice(0)).toEqual(['温晨曦：网络繁忙']);
  // Twice, as a sign that was refused must not keep the next one for the same student from being
  // sent.
  for (const count of [1, 2]) {
    await pickFor('韩思齐', '签到');
    await expect.poll(() => app.toasts).toHaveLength(count);
  }
  expect(app.toasts[1]).toBe('韩思齐正在休学，无法签到');
  await app.sees('签到0名');
});

test('a sign whose reply was lost shows at once', async () => {
  const { students } = await openLesson(SPEECH);
  await app.sees('签到0名');
  app.fail(SIGN, '网络繁忙');
  // The school has the sign although the request fails. No edit follows a failure, so the count
  // can only come from loading the lesson anew.
  students.find(({ student }) => student.name === '温晨曦')!.signed = true;
  await pickFor('温晨曦', '签到');
  await app.sees('签到1名');
});

test('rows keep their places while a class is signed in, one after the other', async () => {
  const names = ['白天佑', '冯依诺', '董亦辰'];
  await openLesson(SPEECH);
  const topOf = async (name: string) => (await app.sees(name)).getBoundingClientRect().top;
  const tops = () => Promise.all(names.map(topOf));
  await app.sees('剩余0.5课时'); // once all say what is left, their rows keep their height
  // With timeouts faked, the moment after which rows settle passes only when the test says so,
  // however long the taps take.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const before = await tops();
  await pickFor('白天佑', '签到');
  await app.sees('签到1名');
  await pickFor('冯依诺', '签到');
  await app.sees('签到2名');
  expect(await tops()).toEqual(before);
  // Just the wait of useSteadyRows. Then the two who are signed in go below, and 董亦辰 moves up.
  await vi.advanceTimersByTimeAsync(2000);
  await expect.poll(() => topOf('董亦辰')).toBeLessThan(before[2]);
  vi.useRealTimers();
});

test('a guest is taken off the roll call, after a question', async () => {
  const lesson = await openLesson(SPEECH);
  await pickFor('白天佑', '删除此临时学员');
  await app.tap('取消');
  await pickFor('白天佑', '删除此临时学员');
  await app.tap('确定');
  await app.sees('共15名');
  await app.misses('白天佑');
  // The school's own list is checked too: the row must be gone there and not just on the page.
  expect(lesson.students).toHaveLength(15);
});

test('a booking is cancelled', async () => {
  const { students } = await openLesson('篮球体能提高班');
  const { name } = students[0].student;
  const count = students.length;
  await pickFor(name, '取消此学员的约课');
  await app.tap('确定');
  await app.misses(name);
  await app.sees(`共${count - 1}名`);
});

test('a search finds who has been added since, and adds nobody to the roll call', async () => {
  // The fake clock runs along with the real one, so short waits such as that of the search still
  // end, and the test can jump ahead by a minute.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
  const lesson = await openLesson(SPEECH);
  await app.sees('共16名');
  const { students } = lesson;
  const guest = students.find(({ student }) => student.name === '白天佑')!;
  // The page is opened anew without the guest and the school gets them back afterwards, so the
  // search finds somebody whom the loaded roll call lacks.
  lesson.students = students.filter((one) => one !== guest);
  await app.back();
  await openLesson(SPEECH);
  await app.sees('共15名');
  lesson.students = students;
  await app.tap('搜索');
  await app.type(FIELD, 'bt');
  await app.sees('白天佑');

  lesson.students = students.slice(0, 10);
  await vi.advanceTimersByTimeAsync(60_000);
  await app.sees('白天佑'); // the lesson is fetched anew under the search
  await app.tap('取消');
  // Ten and not eleven: the student who was found did not slip into the roll call.
  await app.sees('共10名');
  vi.useRealTimers();
});

test('what is done in the search is done on the roll call', async () => {
  await openLesson(SPEECH);
  await app.tap('搜索');
  // Holds the reply for "b" until the one for "bt" is shown. When it comes late, it must not bring
  // 白可欣 back into the results.
  const letThrough = app.hold(SEARCH);
  await app.type(FIELD, 'b');
  await expect.poll(() => app.requests(SEARCH)).toHaveLength(1);
  await app.type(FIELD, 'bt');
  await app.sees('白天佑');
  await letThrough();
  await app.misses('白可欣');
  await pickFor('白天佑', '删除此临时学员');
  await app.tap('确定');
  await app.misses('白天佑');

  await app.type(FIELD, 'w');
  await pickFor('温晨曦', '签到');
  await app.sees('许安然');
  await app.tap('取消');
  // Sixteen less the guest who was taken off, and the sign made in the search is counted.
  await app.sees('共15名，签到1名');
});

test('without a network, the last word after a sign names the student', async () => {
  await openLesson(SPEECH);
  await app.sees('剩余0.5课时');
  app.setOffline();
  await pickFor('秦浩然', '签到');
  await expect.poll(() => app.toasts).not.toHaveLength(0);
  // Gives further toasts time to come up after the first one, since the check is about the last.
  await new Promise((over) => setTimeout(over, 600));
  expect(app.toasts.at(-1)).toContain('秦浩然');
});
