/*
 * Checks the lesson page while signs, reloads and answers about cards overlap. Tests hold a reply,
 * act on the page, then release the reply and compare what the rows say. The rule behind most of
 * them is that a late answer must not undo what a sign has already changed. Others cover the order
 * of rows, how much is redrawn, the reload each minute and the narrowest screen.
 */
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { openLesson, pickFor } from '../../../test/openLesson';
import { app } from '../../../test/openPage';
import { LessonDetailStudentCell } from './student/LessonDetailStudentCell';

// The real cell still draws; the spy only records its calls, from which the tests tell which rows
// were drawn.
vi.mock('./student/LessonDetailStudentCell', { spy: true });

const SPEECH = '少儿口才表达班';
/** Has 200 students, and takes place tomorrow. */
const LECTURE = '新学期公开课';
const DETAIL = 'GET /lesson/v2';
const CARDS = 'GET /students/lessons/card_remain_info';

test('who is signed in moves down to those who have come', async () => {
  await openLesson(SPEECH);
  await app.scrollTo('温晨曦');
  await pickFor('温晨曦', '签到');
  await app.sees('共16名，签到1名（1人归许安然）');
  await app.sees('剩余1课时');
  const last = await app.scrollTo('余梓萱');
  // FOLLOWING means that 温晨曦 now stands after 余梓萱 in the document. It is polled because a signed
  // row keeps its place for a while.
  await expect // once nobody taps any more
    .poll(async () => last.compareDocumentPosition(await app.sees('温晨曦')))
    .toBe(Node.DOCUMENT_POSITION_FOLLOWING);
});

test('a sign draws only the row that it changes', async () => {
  await openLesson(LECTURE, 1);
  // The answer about the cards redraws rows as well, so it has to be in before the calls are
  // cleared.
  await app.sees('剩余');
  const { mock, mockClear } = vi.mocked(LessonDetailStudentCell);
  const drawn = () => [...new Set(mock.calls.map(([{ item }]) => item.name))];
  // Just the first six names are compared; rows further down may be drawn for reasons of the
  // list's own.
  const inSight = drawn().slice(0, 6);
  const third = inSight[2];
  mockClear();
  await pickFor(third, '签到');
  await app.sees('共200名，签到1名');
  expect(drawn().filter((name) => inSight.includes(name))).toEqual([third]);
});

test('a reload that was sent before a sign leaves the student signed', async () => {
  await openLesson(SPEECH);
  await app.tap('批量签到');
  // Set while the batch page covers the lesson, so the reload on coming back is the one that
  // waits.
  const letThrough = app.hold(DETAIL);
  await app.back();
  await pickFor('秦浩然', '签到');
  await app.sees('签到1名');
  // This reply was asked for before the sign and knows nothing of it; the count must stay at 1.
  await letThrough();
  await app.sees('签到1名');
  expect(app.requests(DETAIL)).toHaveLength(2);
});

test('a lesson that could not be loaded can be tried again', async () => {
  app.fail(DETAIL);
  await openLesson(SPEECH);
  await app.sees('服务器开小差了(500)');
  await app.tap('重试');
  await app.sees('共16名，签到0名');
});

test('the lesson is fetched anew each minute, as long as nothing covers it', async () => {
  // Only the timeouts are faked, and they also move with real time, so the polling in the tests
  // still works between the jumps.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
  const minute = () => vi.advanceTimersByTimeAsync(60_000);
  await openLesson(SPEECH);
  await app.sees('共16名');
  // A failed reload must stay quiet: the students remain, no toast appears, and the next minute
  // asks again.
  app.fail(DETAIL);
  await minute();
  await expect.poll(() => app.requests(DETAIL)).toHaveLength(2);
  await app.sees('共16名');
  await minute();
  await expect.poll(() => app.requests(DETAIL)).toHaveLength(3);
  expect(app.toasts).toEqual([]);

  await app.tap('批量签到');
  await app.sees('全选');
  // The batch page covers the lesson for this minute, so the number of requests stays at 3.
  await minute();
  expect(app.requests(DETAIL)).toHaveLength(3);
  vi.useRealTimers();
});

/**
 * One list of ids for each request: "4,7" becomes ['4', '7'].
 */
const studentsAskedFor = () =>
  app.requests(CARDS).map(({ student_ids }) => String(student_ids).split(','));

test('a failed question about the cards goes out again with the next one', async () => {
  app.fail(CARDS);
  const { students } = await openLesson(LECTURE, 1);
  await expect.poll(studentsAskedFor).toHaveLength(1);
  const [failed] = studentsAskedFor();
  // Scrolling to the last student of the failed request brings new rows into sight, which causes
  // the next question.
  const last = students.find(({ student }) => String(student.id) === failed.at(-1));
  await app.scrollTo(last!.student.name);
  await app.sees('剩余');
  // The last three failed ids must be in the second request; earlier ones needn't be.
  expect(studentsAskedFor()[1]).toEqual(expect.arrayContaining(failed.slice(-3))); // older ones may give way
});

test('a sign tells what is left on a card, not an answer that was asked for before', async () => {
  const letThrough = app.hold(CARDS);
  await openLesson(SPEECH);
  await expect.poll(studentsAskedFor).toHaveLength(1);
  await pickFor('温晨曦', '签到');
  await app.sees('签到1名');
  // The row's whole text after the sign, with what is left on the card, to be compared once the
  // held answer is in.
  const left = (await app.scrollTo('温晨曦')).closest('[role=button]')!.textContent;
  await letThrough();
  // Other rows now show their cards, which proves that the old answer has arrived.
  await app.sees('剩余20课时');
  expect((await app.scrollTo('温晨曦')).closest('[role=button]')!.textContent).toBe(left);
});

test('a late answer doesn’t replace what a sign has changed, even after a reload', async () => {
  const letThrough = app.hold(CARDS);
  await openLesson(SPEECH);
  await expect.poll(studentsAskedFor).toHaveLength(1);
  await pickFor('温晨曦', '签到');
  await app.sees('签到1名');
  await app.tap('批量签到');
  // A second hold for the question after the reload, so the two answers can be released one after
  // the other.
  const letNew = app.hold(CARDS);
  await app.back();
  await expect.poll(() => app.requests(DETAIL)).toHaveLength(2);
  // Looks the row up anew each time, since a reload may replace its element.
  const row = async () => (await app.scrollTo('温晨曦')).closest('[role=button]')!.textContent;
  const left = await row();
  await expect.poll(studentsAskedFor).toHaveLength(2);
  await letThrough();
  expect(await row()).toBe(left);
  await letNew();
  expect(await row()).toBe(left);
});

test('a student whose card nobody knows is asked for once', async () => {
  // The reply names no cards at all, so asking again would bring nothing new.
  app.answer(CARDS, () => ({}));
  await openLesson(SPEECH);
  await expect.poll(studentsAskedFor).not.toEqual([]);
  await app.tap('批量签到');
  await app.back();
  await expect.poll(() => app.requests(DETAIL)).toHaveLength(2);
  // Leaves half a second for a repeated question to go out; without the wait its absence would
  // prove nothing.
  await new Promise((asked) => setTimeout(asked, 500));
  const students = studentsAskedFor().flat();
  expect(students).toEqual([...new Set(students)]);
});

test("the narrowest phone shows all of the buttons, and a student's marks beside the tick", async () => {
  // Kept so that the old size can be restored for the tests that follow.
  const { width, height } = { width: innerWidth, height: innerHeight };
  await page.viewport(320, height);
  await openLesson('创意美术启蒙A班');
  for (const title of ['+课堂互动', '批量签到']) {
    // Text wider than its box would be cut off, and then scrollWidth exceeds clientWidth.
    const { scrollWidth, clientWidth } = await app.sees(title);
    expect(scrollWidth).toBeLessThanOrEqual(clientWidth);
  }
  const mark = await app.scrollTo('跟进+2');
  const by = [...mark.closest('[role=button]')!.querySelectorAll('*')].find(
    ({ textContent }) => textContent === '(宋雨薇)',
  )!;
  // The mark has to end more than 20 pixels before the name in brackets begins.
  expect(mark.getBoundingClientRect().right).toBeLessThan(by.getBoundingClientRect().left - 20);
  await page.viewport(width, height);
});
