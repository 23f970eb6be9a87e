/*
 * Drives the tag editor and the tag list as a user would, then checks either the body of the save
 * request or the tags the school holds afterwards. The cases cover cleaning of typed tags, changes
 * made on the tag list while editing, and changes by someone else before saving.
 */
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { app, openPage, school } from '../../../test/openPage';

const SAVE = 'POST /students/tags.json';

async function edit(...tags: string[]) {
  // The school and the page must start from the same tags, or saving would take the difference for
  // a colleague's change.
  school.students[0].tags = tags;
  await openPage('add_edit_tags', { student_id: 1001, student_tags: tags });
}

test('a new tag loses its spaces, and counts when it is saved', async () => {
  await edit('老生');
  await app.sees('修改标签');
  await app.tap('考级');
  await app.type('新增标签', ' 钢琴 五级 ');
  await userEvent.keyboard('{Enter}');
  await app.sees('钢琴五级');
  // No Enter follows this one, so it is saved only because saving takes what is still typed.
  await app.type('新增标签', '走读');
  await app.tap('保存');
  await app.windowClosed();
  const tags = ['老生', '考级', '钢琴五级', '走读'];
  expect(app.requests(SAVE)).toEqual([{ student_id: 1001, tags }]);
  expect(school.students[0].tags).toEqual(tags);
});

test('what is renamed or deleted meanwhile does not come back with the chosen tags', async () => {
  await edit('考级', '比赛', '老生');
  await app.tap('管理标签');
  await app.tap('考级');
  await app.tap('编辑');
  await app.type('输入新标签名', '老生');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['操作成功']);
  await app.misses('考级');
  await app.tap('比赛');
  await app.tap('删除标签');
  await app.tap('删除');
  await expect.poll(() => app.toasts).toHaveLength(2);
  await app.back();
  await app.tap('保存');
  await app.windowClosed();
  expect(app.requests(SAVE)).toEqual([{ student_id: 1001, tags: ['老生'] }]);
});

test('a tag that a colleague gives or takes away meanwhile stays so', async () => {
  await edit('考级', '老生');
  await app.type('新增标签', '周末班');
  // Changes the server's copy behind the open page: 考级 is gone and 过敏 is new.
  school.students[0].tags = ['老生', '过敏'];
  await app.tap('保存');
  await app.windowClosed();
  expect(school.students[0].tags).toEqual(['老生', '过敏', '周末班']);
});
