/*
 * Plays a teacher who marks, changes, deletes and returns homework through the app's own pages,
 * and checks both what the pages show and what the school's records hold. Most steps find their
 * target by its visible Chinese text, so a changed label breaks the tests here too. Records are
 * also altered directly, to set up a scoring rule or a colleague's work.
 */
import { BackHandler } from 'rn-host';
import { expect, test } from 'vitest';
import type { HomeworkRecord } from '../../../school/homework/Homework';
import { app, openPage, school } from '../../../test/openPage';

/** One that still waits to be marked, of the assignment that gives stars. */
const waiting = () =>
  school.homeworks.find(
    ({ occurrence, correction, returned }) =>
      occurrence.assignment.scoring && !correction && !returned,
  )!;
const openHomework = ({ id }: HomeworkRecord) => openPage('homework_detail', { homework_id: id });

/** Draws a line across what is being marked. */
async function draw() {
  // Waits for the board to be there, since its position and size are needed for the points below.
  const board = await app.sees('画板');
  const { left, top, width, height } = board.getBoundingClientRect();
  // A point at the same share of width and height: on a board 300 wide that starts at 10, a share
  // of 0.2 lies at 70 across. The events bubble because React listens at the root, not on the
  // board.
  const at = (share: number) => ({
    clientX: left + width * share,
    clientY: top + height * share,
    pointerId: 1,
    bubbles: true,
  });
  board.setPointerCapture = () => {}; // a pointer that isn't there can't be held
  board.hasPointerCapture = () => true;
  board.dispatchEvent(new PointerEvent('pointerdown', at(0.2)));
  board.dispatchEvent(new PointerEvent('pointermove', at(0.8)));
}

test('a homework is marked with stars, words and a drawing, and its page tells so', async () => {
  const homework = waiting();
  await openHomework(homework);
  await app.tap('批改作业');
  await app.tap('标注');
  await draw();
  await app.tap('完成');
  await app.sees('提交批改');
  await app.tap('4星');
  await app.type('写下几个关键词，AI 可帮你润色', '月亮真亮');
  // Each try taps again until a correction has arrived, so a tap that has no effect yet does no
  // harm. The match looks at the named fields and leaves the attachments to the lines below.
  await expect
    .poll(async () => {
      await app.tap('提交');
      return homework.correction;
    })
    .toMatchObject({ content: '月亮真亮', display_value: '4', score_type: 'star', full_score: 5 });
  // The drawing is followed from the correction to the stored file by its key, which shows that
  // the picture was really uploaded.
  const [drawing] = homework.correction!.attachments;
  expect(school.files.get(drawing.file_key!)?.type).toBe('image/jpeg');
  await app.sees('月亮真亮');
  expect(app.count('批改作业')).toBe(0);
});

test('a correction is changed and taken back', async () => {
  const homework = school.homeworks.find((one) => one.correction)!;
  await openHomework(homework);
  await app.tap('批复操作');
  await app.tap('编辑');
  // Clearing the words must be refused, and the toast is awaited before new ones are typed.
  await app.type('写下几个关键词，AI 可帮你润色', '');
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['批改内容不能为空']);
  await app.type('写下几个关键词，AI 可帮你润色', '改一改');
  await app.tap('提交');
  await app.sees('改一改');
  // Only the words were edited, so the stars given before have to survive.
  expect(homework.correction?.display_value).toBe('4');
  await app.tap('批复操作');
  await app.tap('删除');
  // Once the correction is deleted the homework can be marked again.
  await app.sees('批改作业');
});

test('what goes back comes in again, with the reason over it', async () => {
  const homework = waiting();
  await openHomework(homework);
  await app.tap('退回修改');
  // Sent with nothing typed, to see the refusal first.
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['请输入退回修改理由']);
  await app.type('输入退回理由', '再画一颗星');
  // Going back with a reason typed asks before dropping it. Cancelling keeps the text, as the next
  // submit goes through without typing it again.
  await app.back();
  await app.sees('确定放弃已填写的内容？');
  await app.tap('取消');
  await app.tap('提交');
  await app.sees('已退回');
  expect(app.count('批改作业')).toBe(0);

  // The student hands in again while the teacher's page stays open, so the page must find out by
  // itself.
  await app.asOther('重新提交', { to: homework.student.name });
  // The page looks again every ten seconds.
  await expect.poll(() => app.count('批改作业'), { timeout: 20_000 }).toBe(1);
  // The old reason stays visible next to the new chance to mark.
  await app.sees('再画一颗星');
});

test('points never exceed the total that was chosen last', async () => {
  const homework = waiting();
  // Changed before the page opens, so that the page loads the points rule.
  homework.occurrence.assignment.scoring = { score_type: 'score', full_score: 100 };
  await openHomework(homework);
  await app.tap('批改作业');
  await app.tap('不标注');
  // 80 fits the total of 100 at this moment. It becomes too much when the total drops to 50 below,
  // and the check on submitting has to use the new total.
  await app.type('输入分数', '80');
  await app.type('写下几个关键词，AI 可帮你润色', '好');
  await app.tap('修改总分');
  await app.tap('50');
  await app.tap('确定');
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['评分超过总分50']);
  // The trailing dot is what a half-typed decimal leaves behind; it must be stored as '45'.
  await app.type('输入分数', '45.');
  await app.tap('提交');
  await expect
    .poll(() => homework.correction)
    .toMatchObject({ display_value: '45', full_score: 50 });
});

test('what a colleague has written meanwhile is replaced only if the teacher wants so', async () => {
  const homework = waiting();
  await openHomework(homework);
  await app.tap('批改作业');
  await app.tap('不标注');
  await app.type('写下几个关键词，AI 可帮你润色', '很好');
  const by = school.staff.find(({ name }) => name === '宋雨薇')!;
  const theirs = { id: homework.id, by, time: 0, content: '星星再亮一点', attachments: [] };
  // Put straight into the record after the form was opened, so the form can't have known of it.
  homework.correction = theirs;
  await app.tap('提交');
  await app.sees('宋雨薇已批改此作业，是否覆盖？');
  await app.tap('取消');
  // Compares identity, not content: the colleague's very object must still be there after the
  // cancel.
  expect(homework.correction).toBe(theirs);
  await app.tap('提交');
  await app.tap('确定');
  await expect.poll(() => homework.correction?.content).toBe('很好');
});

test('a correction whose reply got lost is sent again without a question', async () => {
  const homework = waiting();
  await openHomework(homework);
  await app.tap('批改作业');
  await app.tap('不标注');
  await app.type('写下几个关键词，AI 可帮你润色', '很好');
  app.lose('POST /assignments/homework/correction/v2/update.json');
  await app.tap('提交');
  await expect.poll(() => app.toasts).toHaveLength(1);
  // Nothing here confirms an overwrite, unlike in the test above, so a question at this point
  // would keep the marked page from showing.
  await app.tap('提交');
  await app.sees('批复');
});

test('back while a correction is being sent asks nothing', async () => {
  const homework = waiting();
  await openHomework(homework);
  await app.tap('批改作业');
  await app.tap('不标注');
  await app.type('写下几个关键词，AI 可帮你润色', '很好');
  // Holds back the reply to the reload, which leaves the submit unfinished while back is pressed.
  // It is let through afterwards so that the page can settle.
  const letThrough = app.hold('GET /assignments/homework/detail');
  await app.tap('提交');
  BackHandler.press();
  await letThrough();
  await app.sees('批复');
  await app.misses('确定放弃已填写的内容？');
});
