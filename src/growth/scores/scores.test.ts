/*
 * Walks through the pages of scores as a user would, against a simulated school whose records are
 * then compared. The tests cover a lesson's scores, the categories, the scores of one student and
 * the curve drawn from them.
 */
import { expect, test } from 'vitest';
import { askSchool } from '../../../test/askSchool';
import { app, openPage, school } from '../../../test/openPage';

// The record is taken before the page opens, so the last line can tell that this very object has
// left the school's list.
test('the scores of a lesson are corrected and deleted on their page', async () => {
  const [transcript] = school.transcripts;
  const { id: transcript_id, scores } = transcript;
  await openPage('transcripts_detail', { transcript_id });
  await app.sees('色彩小测');
  await app.tap('更多');
  await app.tap('编辑');
  await app.type(scores[0].student.name, '61');
  await app.tap('提交');
  await app.sees('61');
  await app.tap('更多');
  await app.tap('删除');
  await app.windowClosed();
  expect(school.transcripts).not.toContain(transcript);
});

// The first name has 17 characters, one more than allowed, and must bring the toast alone. No full
// mark is chosen for the second, so the 100 in the record is the default.
test('categories are kept with their usual full mark; scores keep the name of one that is gone', async () => {
  await openPage('score_category');
  await app.tap('新增成绩考核');
  await app.type('输入名称', '一二三四五六七八九十一二三四五六七');
  await app.tap('提交');
  expect(app.toasts).toEqual(['考核名称最大16个字符']);
  await app.type('输入名称', '写生');
  await app.tap('提交');
  await app.sees('总分10');
  const added = school.scoreCategories.at(-1);
  expect(added).toMatchObject({ title: '写生', total_score: 100 });

  // The record held from above is looked at again after renaming and deleting: it takes the new
  // title and is marked as deleted.
  await app.tap('写生');
  await app.tap('编辑');
  await app.type('输入名称', '户外写生');
  await app.tap('提交');
  await app.tap('户外写生');
  await app.tap('删除');
  await app.misses('户外写生');
  expect(added).toMatchObject({ title: '户外写生', deleted: true });
});

/** With tests of the last months. */
const painter = () => school.transcripts.at(-1)!.scores[0].student;

// Each refusal adds one toast, in order: no name, no score, then 120 against the starting full
// mark of 100. A category out of 10 lowers the limit, so 18.5 is refused as well, while 0 must
// pass as a real score.
test('a single score is written and corrected, never above the full mark', async () => {
  const { id: student_id, name: student_name } = painter();
  await openPage('student_transcript_list', { student_id, student_name });
  await app.tap('添加成绩');
  await app.tap('提交');
  await app.type('输入名称', '速写');
  await app.tap('提交');
  await app.type('输入分数', '120');
  await expect.poll(() => app.toasts).toEqual(['请输入成绩名称', '请输入成绩', '最大输入100']);
  await app.type('成绩', '18.5');
  await app.tap('选择成绩考核');
  await app.tap('课堂表现'); // out of 10
  await app.tap('提交');
  await expect.poll(() => app.toasts.at(-1)).toBe('成绩超过总分10');
  await app.type('成绩', '0');
  await app.tap('提交');

  // Opening the new entry by its name proves that the score of 0 was saved.
  await app.tap('速写');
  await app.tap('更多');
  await app.tap('编辑');
  await app.type('成绩', '8.5');
  await app.tap('提交');
  await app.sees('8.5');
  await app.back();
  await app.sees('课堂表现 · ');
  expect(school.transcripts.at(-1)).toMatchObject({
    scores: [{ student: { id: student_id }, score: 8.5 }],
    total_score: 10,
    org_id: 3,
  });
});

// The page is used just to learn which category id it asks for; the dates are then tried on the
// school directly.
test('a curve keeps to what is chosen, and counts the last day', async () => {
  const { id: student_id, name: student_name } = painter();
  await openPage('student_transcript_list', { student_id, student_name });
  await app.tap('曲线');
  await app.tap('期中测评');
  await app.sees('日期筛选');
  const [{ score_category_id }] = app.requests('GET /scores/student/curve') as never[];

  // Scores without a lesson, newest first, assuming that the school lists them by time.
  const [last, before] = school.transcripts
    .filter(({ lesson }) => !lesson)
    .map(({ time }) => time)
    .reverse();
  const ask = askSchool(school);
  ask.logIn(1, 3);
  const start_ts = before + 1;
  // The start lies one second after the score before, so only the last one fits. The end is 18
  // hours before that score's minute, yet the score must be found: the end stands for its whole
  // day.
  const end_ts = last - (last % 60) - 18 * 3600; // the first second of its day
  const params = { student_id, score_category_id, start_ts, end_ts };
  const { points } = await ask.get('/scores/student/curve', params);
  expect(points).toMatchObject([{ index: 7, score: 92, percentage: 92 }]);
});
