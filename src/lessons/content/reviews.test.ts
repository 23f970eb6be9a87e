import { expect, test } from 'vitest';
import { lessonOn } from '../../../school/sample/stories';
import { choose, picture } from '../../../test/files';
import { app, openPage, school } from '../../../test/openPage';

const UPDATE = 'POST /teacher_reviews/batch_update.json';
const SAY = '学员课堂表现怎么样？有没有进步';

/** Three students of today's art lesson, picked from the list of those who can be reviewed. */
async function openBatch() {
  const lesson = lessonOn(school, 0, '创意美术启蒙A班');
  const students = lesson.students.slice(0, 3).map(({ student }) => student);
  await openPage('review_student_list', { lesson_id: lesson.id });
  await app.tap('批量');
  for (const { name } of students) await app.tap(name);
  await app.tap('批量点评');
  await app.sees(`批量点评：${students.map(({ name }) => name).join('、')}`);
  return students;
}

test('several students get one review, and one of them more', async () => {
  const [first, second, third] = await openBatch();
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['点评内容不能为空']);
  await app.type(SAY, '今天很专心');
  await app.sees('已输入5字');

  const supplement = async (name: string) => {
    await app.tap('单独补充');
    await app.sees('选择单独补充学员');
    await app.tap(name);
    await app.sees(`@${name}`);
  };
  await supplement(first.name);
  await supplement(second.name);
  await app.tap(`删除${first.name}的补充`);
  await app.misses(`@${first.name}`);
  await app.type(`对${second.name}的补充`, '配色大胆');
  await app.tap('提交');
  await app.sees('已点评（4）');

  const said = (student: object) =>
    school.moments.teacher_review.findLast((one) => one.student === student)?.content;
  expect([first, second, third].map(said)).toEqual([
    '今天很专心',
    '今天很专心\n配色大胆',
    '今天很专心',
  ]);
});

test('a review waits for its pictures', async () => {
  await openBatch();
  await app.type(SAY, '今天很专心');
  const letThrough = app.hold('PUT /files');
  await app.tap('图片');
  await app.tap('从相册选择');
  await choose(await picture());
  await app.sees('图片1');
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['媒体文件上传中']);
  expect(app.requests(UPDATE)).toEqual([]);
  await letThrough();
});

test('what the AI has written replaces the text', async () => {
  await openBatch();
  await app.type(SAY, '配色很大胆');
  await app.tap('AI润色');
  await app.tap('确认采用');
  await app.misses('AI润色结果');
  expect(((await app.sees(SAY)) as HTMLTextAreaElement).value).toContain('配色很大胆。');
});
