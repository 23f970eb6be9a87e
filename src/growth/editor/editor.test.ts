/*
 * Drives the editor for reviews and works through the real pages in a browser and compares the
 * result with the sample school's data. The tests act as a user does, by tapping, typing and
 * pressing back, and then look at toasts, visible texts and school.moments. Several of them hold
 * or lose the reply to a request, to check what the form does when it can't know whether its
 * review arrived.
 */
import { BackHandler } from 'rn-host';
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { lessonOn } from '../../../school/sample/stories';
import { choose, picture } from '../../../test/files';
import { app, logIn, openPage, school } from '../../../test/openPage';

/**
 * A function, so the lesson is looked up at each use and not when the module loads.
 */
const art = () => lessonOn(school, 0, '创意美术启蒙A班');
/**
 * These are functions too: first() is the student at place 0 of the lesson, second() the one at
 * place 1.
 */
const [first, second] = [0, 1].map((place) => () => art().students[place].student);
const PLACEHOLDER = '写下几个关键词，AI 可帮你润色';

const openReview = () =>
  openPage('add_edit_teacher_review_and_student_works', {
    type: 'teacher_review',
    lesson_id: art().id,
    student_id: first().id,
    student_name: first().name,
  });

test('a review that was begun comes back, takes the name where it is wanted, and is sent once', async () => {
  await openReview();
  await app.tap('提交');
  expect(app.toasts).toEqual(['点评内容不能为空']);
  await app.type(PLACEHOLDER, '今天很专注，');
  BackHandler.press();
  await app.tap('保存草稿并退出');
  await app.windowClosed();

  // The same type, lesson and student lead to the same draft.
  await openReview();
  await app.sees('今天很专注，');
  // The field hasn't been entered since the page opened, so the name goes to the end.
  await app.tap('插入名字');
  await app.sees(`今天很专注，${first().name}`);
  await userEvent.click(document.querySelector('textarea')!);
  // Jumps to the start and selects two characters, 今天. The next tap replaces just these with the
  // name, and the name at the end stays.
  await userEvent.keyboard('{Control>}{Home}{/Control}{Shift>}{ArrowRight}{ArrowRight}{/Shift}');
  await app.tap('插入名字');
  await app.sees(`${first().name}很专注，${first().name}`);
  await app.tap('公开到机构主页');
  // Holds the request so that back is pressed while the review is still on its way. The page must
  // then close without offering to keep a draft.
  const letThrough = app.hold('POST /teacher_reviews/update.json');
  await app.tap('提交');
  BackHandler.press();
  await letThrough();
  await app.windowClosed();
  await app.misses('保存草稿并退出');
  expect(school.moments.teacher_review.at(-1)).toMatchObject({
    lesson: art(),
    student: first(),
    content: `${first().name}很专注，${first().name}`,
    visual_range: 'all',
  });

  await openReview();
  await app.tap('公开到机构主页'); // by then a draft would be there
  await app.sees('已输入0字');
});

test('a new review never takes the place of one that its writer has not seen', async () => {
  await openReview();
  await app.type(PLACEHOLDER, '今天很专注');
  // A colleague's review is added after the form was opened, so the form knows nothing of it. This
  // is the first attempt, so no review_id is sent, and the submit must end in a toast with both
  // texts unharmed.
  const [sample] = school.moments.teacher_review;
  const theirs = { ...sample, id: 1, lesson: art(), student: first(), content: '色彩感很好' };
  school.moments.teacher_review.push(theirs);
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual([`${first().name}在此课节中已有点评，请返回查看`]);
  await app.sees('今天很专注');
  expect(theirs.content).toBe('色彩感很好');

  // With a review in place, the menu for this student offers the upload of a work and no second
  // review.
  await openPage('student_sign_detail', { lesson_id: art().id, student_id: first().id });
  await app.tap('添加互动');
  await app.sees('作品上传');
  expect(app.count('课后点评')).toBe(0);
});

test('a review that arrived, though its reply got lost, can still be changed', async () => {
  await openReview();
  await app.type(PLACEHOLDER, '今天很专注');
  // The review is stored but the form sees a failure. On the second submit useReviewId finds a
  // review whose text equals the one tried before and takes its id.
  app.lose('POST /teacher_reviews/update.json');
  await app.tap('提交');
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.type(PLACEHOLDER, '今天很专注，颜色也大胆');
  await app.tap('提交');
  await app.windowClosed();
  // Exactly one review may be left for this student and lesson. A second entry would fail the
  // match, since the arrays must be of equal length.
  const written = school.moments.teacher_review.filter(
    ({ lesson, student }) => lesson === art() && student === first(),
  );
  expect(written).toMatchObject([{ content: '今天很专注，颜色也大胆' }]);
});

test('an earlier review is found and taken over once the user agrees', async () => {
  const [writer] = art().teachers;
  logIn(writer.user_id);
  await openReview();
  await app.tap('使用以前内容');
  await app.tap('搜索之前点评内容');
  await app.type('搜索之前点评内容', '配色很大胆');
  await app.tap('配色很大胆');
  // Agrees to overwriting what is in the form.
  await app.tap('确定');
  await app.sees('已输入4');
  await app.tap('提交');
  await app.windowClosed();
  // The sample at the front is the review that was copied, and the one at the end is the new one.
  // Text and pictures must agree.
  const [sample] = school.moments.teacher_review;
  const { content, attachments } = school.moments.teacher_review.at(-1)!;
  expect(content).toBe(sample.content);
  expect(attachments.map(({ url }) => url)).toEqual(sample.attachments.map(({ url }) => url));
});

test("a work's pictures stay with whom it was begun for", async () => {
  const open = (...students: ReturnType<typeof first>[]) =>
    openPage('add_edit_teacher_review_and_student_works', { lesson_id: art().id, students });
  await open(first());
  await app.tap('提交');
  expect(app.toasts).toEqual(['请选择视频或图片进行上传']);
  await app.type(PLACEHOLDER, '彩色的鱼');
  BackHandler.press();
  await app.tap('保存草稿并退出');
  await app.windowClosed();

  // Another student means another draft key, so the text kept for the first one must not show up.
  await open(second());
  await app.sees('已输入0字');
  await app.tap('图片');
  await app.tap('从相册选择');
  await choose(await picture());
  await app.tap('所属学员');
  await app.tap(first().name);
  await app.tap('确定');
  await app.sees(`${second().name},${first().name}`);
  await app.sees('图片1');
  // Waits until the picture is neither queued nor showing a percentage before submitting.
  await app.misses('正在等待处理');
  await app.misses('%');
  await app.tap('提交');
  await app.windowClosed();
  // One submit creates a work for each owner, in the order they were picked.
  const works = school.moments.student_works.slice(-2);
  expect(works.map(({ student }) => student)).toEqual([second(), first()]);
});

test('a text that was emptied after a lost reply is gone', async () => {
  // The picture is needed: without an attachment, a review with an empty text would be refused by
  // the form.
  const attachments = [{ type: 'image', file_key: 'sample-star', url: '/api/files/sample-star' }];
  const [one] = school.moments.teacher_review;
  Object.assign(one, { content: '', attachments });
  const ids = { lesson_id: one.lesson!.id, student_id: one.student.id };
  await openPage('teacher_review_and_student_works_detail', { type: one.type, ...ids });
  await app.tap('更多');
  await app.sees('取消');
  await app.tap('编辑');
  const field = '写下几个关键词，AI 可帮你润色';
  await app.type(field, '这是给别的孩子的');
  app.lose('POST /teacher_reviews/update.json');
  await app.tap('提交');
  await expect.poll(() => one.content).toBe('这是给别的孩子的');
  await expect.poll(() => app.toasts).toHaveLength(1);
  // The first change is stored by now, though the form believes it failed. Emptying the field must
  // remove that text and not leave it standing.
  await app.type(field, '');
  await app.tap('提交');
  await app.misses(field);
  // A missing text and an empty one both count as gone.
  expect(one.content ?? '').toBe('');
});
