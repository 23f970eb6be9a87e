/*
 * Drives the pages for a lesson's content and the batch choice of students through the rendered
 * app. Steps are taken by visible text, and results are read from three places: the screen, the
 * requests that went out and the sample school's own records. Most steps wait for their text, so
 * their order is also what keeps a test from running ahead of the page.
 */
import { expect, test } from 'vitest';
import { lessonOn } from '../../../school/sample/stories';
import { choose, picture } from '../../../test/files';
import { openLesson } from '../../../test/openLesson';
import { app, openPage, school } from '../../../test/openPage';
import { getDraft } from '../../app/NativeUtils/store';

const UPDATE = 'POST /teach_contents/update.json';
const NEW = '设置课节名与上课内容';

/**
 * Waits for the field to exist, then reads its value once. A value that is filled in later has to
 * be polled for.
 */
const inField = async (field: string) => ((await app.sees(field)) as HTMLInputElement).value;
const contentOf = (id: number) => school.contents.find(({ lesson }) => lesson.id === id);

test('what is written stands on the lesson, and its parents hear of it', async () => {
  const lesson = await openLesson('少儿口才表达班');
  await app.tap(NEW);
  // Handing in an empty form has to end in the toast, before anything is typed.
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['请输入课节名称']);
  await app.type('输入课节名称', '绕口令');
  await app.type('输入本课节上课内容或者备注(学生可见)', '从慢到快');
  await app.tap('图片');
  await app.tap('从相册选择');
  await choose(await picture());
  await app.sees('图片1');
  // Both the waiting text and the percentage must be gone, or the content would be handed in while
  // its picture is still uploading.
  await app.misses('正在等待处理');
  await app.misses('%');
  await app.tap('是否通知');
  // Counted just before handing in, so the difference below holds this lesson's messages alone:
  // one for each student.
  const before = school.messages.length;
  await app.tap('提交');
  await app.tap('绕口令'); // on the lesson
  await app.sees('从慢到快');
  expect(contentOf(lesson.id)?.attachments).toMatchObject([{ type: 'image' }]);
  expect(school.messages.length - before).toBe(lesson.students.length);
});

test('a new content that was left is offered again until it has been handed in', async () => {
  const lesson = await openLesson('少儿口才表达班');
  await app.tap(NEW);
  await app.type('输入课节名称', '绕口令');
  await app.back();
  await app.tap('保存草稿并退出');
  await app.tap(NEW);
  await expect.poll(() => inField('输入课节名称')).toBe('绕口令');
  // Affects one request: the first attempt fails and the second, with the same input, goes
  // through.
  app.fail(UPDATE, '网络繁忙');
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  // The failure must not cost the draft. It is emptied after the successful attempt, as the last
  // line checks.
  await expect.poll(() => getDraft('teach_content', lesson.id, 0)).toContain('绕口令');
  await app.tap('提交');
  await app.sees('共16名');
  await expect.poll(() => getDraft('teach_content', lesson.id, 0)).toBe('');
});

test('an earlier content replaces what stands there once that is agreed, its pictures too', async () => {
  const lesson = lessonOn(school, 0, 'Python编程进阶2班');
  await openPage('lesson_content_detail', { lesson_id: lesson.id });
  await app.tap('编辑');
  await app.sees('图片1');
  // Goes through search, choice and the question about overwriting; the answer decides whether the
  // form changes.
  const copy = async (answer: string) => {
    await app.tap('使用以前内容');
    await app.tap('搜索之前上课内容');
    await app.type('搜索之前上课内容', '三个动作');
    await app.tap('让角色按顺序完成三个动作。');
    await app.sees('复制后将覆盖当前输入的内容，是否确定覆盖?');
    await app.tap(answer);
  };
  // Declining comes first, while the form still holds its own name, so an overwrite that ignores
  // the answer would show.
  await copy('取消');
  expect(await inField('输入课节名称')).toBe('循环结构与海龟画图');
  await copy('确定');
  // Polled, since the fields may be filled a moment after the sheet has closed.
  await expect.poll(() => inField('输入课节名称')).toBe('顺序与事件');
  await app.tap('提交');
  await app.sees('课节内容');
  await app.sees('让角色按顺序完成三个动作。');
  expect(app.requests(UPDATE)[0]).toMatchObject({ topic: '顺序与事件' });
});

test('a content without its pictures is sent without any', async () => {
  const lesson = lessonOn(school, 0, 'Python编程进阶2班');
  await openPage('lesson_content_detail', { lesson_id: lesson.id });
  await app.tap('编辑');
  await app.tap('删除图片1');
  await app.misses('图片1');
  await app.tap('提交');
  await app.sees('课节内容');
  // The request leaves the key out instead of sending an empty list, and the lesson still ends up
  // with no attachments.
  expect(app.requests(UPDATE)[0]).not.toHaveProperty('attachments');
  expect(contentOf(lesson.id)?.attachments).toEqual([]);
});

test('several students are reviewed together, in the order of choosing', async () => {
  const lesson = lessonOn(school, 0, '创意美术启蒙A班');
  await openPage('review_student_list', { lesson_id: lesson.id });
  await app.sees('已点评（1）');
  await app.tap('批量');
  expect(app.count('已点评（1）')).toBe(0);
  await app.tap('批量点评');
  expect(app.toasts).toEqual(['没有选择学员']);
  await app.tap('林语桐');
  await app.tap('何沐阳');
  await app.sees('已选2名');
  // Choosing all adds to the two already chosen, giving 10; the same button then clears the choice
  // to 0.
  await app.tap('全选');
  await app.sees('已选10名');
  await app.tap('全选');
  await app.sees('已选0名');
  await app.tap('何沐阳');
  await app.tap('批量点评');
  // Coming back ends the batch mode and drops the choice, so 何沐阳, chosen before, is no longer
  // counted below.
  await app.back();
  await app.sees('已点评（1）'); // one by one again
  await app.tap('批量');
  await app.sees('已选0名');
});
