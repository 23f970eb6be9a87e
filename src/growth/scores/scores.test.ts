import { expect, test } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';

test('the scores of a lesson are corrected and deleted on their page', async () => {
  const [{ id: transcript_id, scores }] = school.transcripts;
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
  expect(school.transcripts).toEqual([]);
});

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

  await app.tap('写生');
  await app.tap('编辑');
  await app.type('输入名称', '户外写生');
  await app.tap('提交');
  await app.tap('户外写生');
  await app.tap('删除');
  await app.misses('户外写生');
  expect(added).toMatchObject({ title: '户外写生', deleted: true });
});
