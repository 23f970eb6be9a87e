/*
 * Checks how reviews for several students are written, supplemented and merged with what others
 * did meanwhile. Most tests start from openBatch, which leaves the form open for three students;
 * they then change the school's records or hold, fail or replace replies before handing in. What
 * counts in the end is which reviews the school has stored for those students, or which students
 * the list still offers. The held replies must be released at the point shown, because the state
 * before and after that moment is what is compared.
 */
import { expect, test } from 'vitest';
import { lessonOn } from '../../../school/sample/stories';
import { choose, picture } from '../../../test/files';
import { app, openPage, school } from '../../../test/openPage';

const UPDATE = 'POST /teacher_reviews/batch_update.json';
const SAY = '学员课堂表现怎么样？有没有进步';

/** Three students of today's art lesson, picked from the list of those who can be reviewed. */
async function openBatch() {
  const lesson = lessonOn(school, 0, '创意美术启蒙A班');
  // The class's first three, in its own order. They are tapped in this order too, which the title
  // of the form repeats.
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
  // Every character counts as one, so 今天很专心 gives 5.
  await app.sees('已输入5字');

  // Adds a field for one student, marked with @ and the name; the text is typed separately.
  const supplement = async (name: string) => {
    await app.tap('单独补充');
    await app.sees('选择单独补充学员');
    await app.tap(name);
    await app.sees(`@${name}`);
  };
  await supplement(first.name);
  await supplement(second.name);
  // Removing the first supplement leaves the second one in place, so the text below must land with
  // the second student alone.
  await app.tap(`删除${first.name}的补充`);
  await app.misses(`@${first.name}`);
  await app.type(`对${second.name}的补充`, '配色大胆');
  await app.tap('提交');
  // One review stood there at the start, and three were added.
  await app.sees('已点评（4）');

  // Takes the newest review of a student, since the sample may hold older ones from other lessons.
  // Students are compared as objects, not by id.
  const said = (student: object) =>
    school.moments.teacher_review.findLast((one) => one.student === student)?.content;
  // A supplement follows the common text on a new line; the others get the common text unchanged.
  expect([first, second, third].map(said)).toEqual([
    '今天很专心',
    '今天很专心\n配色大胆',
    '今天很专心',
  ]);
});

test("a colleague's review that came in meanwhile stays, and the others get theirs", async () => {
  const [first, second, third] = await openBatch();
  const [sample] = school.moments.teacher_review;
  const lesson = lessonOn(school, 0, '创意美术启蒙A班');
  // Added after the form was opened, so the form can't know of it until it hands in.
  const theirs = { ...sample, id: 1, lesson, student: second, content: '色彩感很好' };
  school.moments.teacher_review.push(theirs);
  await app.type(SAY, '今天很专心');
  await app.tap('提交');
  // The app names the student who was passed over; the other two are stored once this is
  // confirmed.
  await app.sees(`${second.name}已有点评`);
  await app.tap('确定');
  // One from the start, one from the colleague and two new ones make 4.
  await app.sees('已点评（4）');
  // Collects every review of the student for this lesson, not just the newest, so a second one
  // beside the colleague's would fail the comparison.
  const said = (student: object) =>
    school.moments.teacher_review
      .filter((one) => one.lesson === lesson && one.student === student)
      .map(({ content }) => content);
  expect([first, second, third].map(said)).toEqual([
    ['今天很专心'],
    ['色彩感很好'],
    ['今天很专心'],
  ]);
});

test('what was written for each of them meanwhile stays', async () => {
  const students = await openBatch();
  const lesson = lessonOn(school, 0, '创意美术启蒙A班');
  const [sample] = school.moments.teacher_review;
  const by = school.staff.find(({ org_id, user_id }) => org_id === 3 && user_id === 1);
  // Copies of the sample for all three, with the index as id: 0, 1 and 2. None of the batch is
  // left to be written.
  const own = students.map((student, id) => ({ ...sample, id, lesson, student, by }));
  school.moments.teacher_review.push(...own);
  await app.type(SAY, '今天很专心');
  await app.tap('提交');
  await expect.poll(() => app.toasts.join()).toContain('已有点评');
  // The stored objects themselves are read again, so an overwritten text would show here.
  expect(own.map(({ content }) => content)).toEqual(students.map(() => sample.content));
});

test('reviews that arrived, though their reply got lost, can still be changed', async () => {
  const students = await openBatch();
  await app.type(SAY, '今天很专心');
  // The school carries out the request but the app gets no reply, so the form stays open with its
  // text although the reviews exist.
  app.lose(UPDATE);
  await app.tap('提交');
  await expect.poll(() => app.toasts).toHaveLength(1);
  // The second attempt meets reviews that the first one created. It has to change them: neither
  // refuse them as already there nor add more.
  await app.type(SAY, '今天很专心，配色大胆');
  await app.tap('提交');
  await app.sees('已点评（4）');
  const lesson = lessonOn(school, 0, '创意美术启蒙A班');
  // Exactly three texts may come out, one for each student; duplicates would make the list longer.
  const said = school.moments.teacher_review
    .filter((one) => one.lesson === lesson && students.includes(one.student))
    .map(({ content }) => content);
  expect(said).toEqual(students.map(() => '今天很专心，配色大胆'));
});

test('a review waits for its pictures', async () => {
  await openBatch();
  await app.type(SAY, '今天很专心');
  // Keeps the upload from finishing, so that handing in happens while the picture is still on its
  // way.
  const letThrough = app.hold('PUT /files');
  await app.tap('图片');
  await app.tap('从相册选择');
  await choose(await picture());
  await app.sees('图片1');
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['媒体文件上传中']);
  // The toast alone isn't enough: no review may have left without its picture.
  expect(app.requests(UPDATE)).toEqual([]);
  // Lets the upload finish before the test ends.
  await letThrough();
});

test('what the AI has written replaces the text', async () => {
  await openBatch();
  await app.type(SAY, '配色很大胆');
  await app.tap('AI润色');
  await app.tap('确认采用');
  // The result has to close before the field is read. The full stop after the typed words is what
  // tells the new text from the old.
  await app.misses('AI润色结果');
  expect(((await app.sees(SAY)) as HTMLTextAreaElement).value).toContain('配色很大胆。');
});

test('once everybody is reviewed there is nobody left to choose', async () => {
  const LIST = 'GET /teacher_reviews/student_list';
  const student = { id: 1, name: '甲' };
  const lists = { student_list: [student], review_list: [{ student, create_time: 1 }] };
  // The same object is returned for every request, so changing its lists below changes the next
  // reply.
  app.answer(LIST, () => lists);
  await openPage('review_student_list', { lesson_id: 1 });
  await app.tap('批量');
  await app.tap('甲');
  await app.tap('批量点评');
  await app.sees(SAY);
  lists.student_list = [];
  // With the reply held, the page comes back showing its old list, and batch mode can be entered
  // although nobody is left.
  const letThrough = app.hold(LIST);
  await app.back();
  await app.tap('批量');
  await app.sees('批量点评');
  await letThrough();
  await app.sees('已点评（1）');
  // The fresh list is empty, so batch mode has to end by itself and its button must go.
  expect(app.count('批量点评')).toBe(0);
});

test('who has been reviewed by somebody else meanwhile is not reviewed twice', async () => {
  const LIST = 'GET /teacher_reviews/student_list';
  const [first, second] = [
    { id: 1, name: '甲' },
    { id: 2, name: '乙' },
  ];
  const lists = { student_list: [first, second] };
  app.answer(LIST, () => lists);
  await openPage('review_student_list', { lesson_id: 1 });
  await app.tap('批量');
  await app.tap('甲');
  await app.tap('批量点评');
  await app.sees(SAY);
  // 甲 disappears from the next reply, yet can still be chosen until that reply arrives.
  lists.student_list = [second];
  const letThrough = app.hold(LIST);
  await app.back();
  await app.tap('批量');
  await app.tap('甲');
  await app.tap('乙');
  await app.sees('已选2名');
  await letThrough();
  // The fresh list also corrects the choice: 甲 is dropped and 2 becomes 1, so the form opens for 乙
  // alone.
  await app.sees('已选1名');
  await app.tap('批量点评');
  await app.sees('批量点评：乙');
});

test('a lesson lists reviews and works only, which may share an id', async () => {
  const student = { id: 1, name: '甲' };
  // Every item gets id 1, so rows keyed by id alone would clash.
  const item = (type: string, content: string) => ({ id: 1, type, content, student });
  const teacher_reviews = [
    item('teacher_review', '很专心'),
    item('student_activity', '请假两周'),
    item('student_works', '城堡'),
  ];
  app.answer('GET /teacher_reviews/list', () => ({ teacher_reviews }));
  await openPage('teacher_review_and_student_work', { lesson_id: 1, type: 'teacher_review' });
  await app.sees('很专心');
  await app.sees('城堡');
  expect(app.count('请假两周')).toBe(0);
});
