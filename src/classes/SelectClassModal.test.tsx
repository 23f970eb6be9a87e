/*
 * Drives the two class pickers, for one class and for several, against a made-up server.
 * `haveClasses` sets up its paged list and its search, `tryModal` opens a picker and gathers what
 * it resolves with in `answers`, and the recorded requests show what was asked. Covered are paging
 * after a failure, hidden classes, late search replies, and what becomes of the records that were
 * handed in.
 */
import { expect, test } from 'vitest';
import { app } from '../../test/openPage';
import { tryModal } from '../../test/tryModal';
import type { Paging } from '../app/api';
import { SelectClassesModal } from './SelectClassesModal';
import { SelectClassModal } from './SelectClassModal';

const LIST = 'GET /classes/list';
const SEARCH = 'GET /classes/search/open';
const SEARCH_FIELD = '搜索班级';

const named = (id: number, name = `第${id}班`) => ({ id, name });

/**
 * Pages count from 0 and ids match the numbers in the names. A search finds one class, with id 1
 * and the searched text in its name, so a result shows which request it belongs to.
 */
function haveClasses(count: number) {
  const classes = Array.from({ length: count }, (_, id) => named(id));
  app.answer(LIST, ({ pn, cpp }: Paging) => ({ classes: classes.slice(pn * cpp, (pn + 1) * cpp) }));
  app.answer(SEARCH, ({ kw }: { kw: string }) => ({ classes: [named(1, `找到${kw}`)] }));
}
const pages = () => app.requests(LIST).map(({ pn }) => pn);

test('a page that failed can be tried again, and the list goes on', async () => {
  haveClasses(45);
  const answers = await tryModal(SelectClassModal, {});
  await app.sees('第0班');
  // The first page is there by now, so it is a later one that fails and brings up '重试'.
  app.setOffline();
  await app.scrollTo('重试');
  app.setOffline(false);
  (await app.sees('重试')).click(); // a finger that moves the list would do, too
  await app.scrollTo('第44班');
  // The failed page may be asked for more than once, so repeats are removed before the order of
  // the pages is checked.
  expect([...new Set(pages())]).toEqual([0, 1, 2]);
  await app.tap('第44班');
  await expect.poll(() => answers).toMatchObject([{ id: 44 }]);
});

test('hidden classes are not offered, not even where they fill a page', async () => {
  haveClasses(22);
  // Ids 0 to 20 are hidden and 第21班 alone is left. It is found only if the list goes on loading
  // after a page that had nothing to show.
  await tryModal(SelectClassModal, { hidden_ids: Array.from({ length: 21 }, (_, id) => id) });
  await app.sees('第21班');
  expect(app.count('班')).toBe(2); // with the title
  // The search answers with class 1, which is hidden, so the result has to be empty.
  await app.type(SEARCH_FIELD, '一');
  await app.sees('暂无数据');
});

test('only the reply to the present text is shown', async () => {
  haveClasses(3);
  const answers = await tryModal(SelectClassModal, {});
  // The reply to "abc" is held back until the one to "abcd" is on the screen. Let through
  // afterwards, it must neither replace that result nor add to it.
  const letThrough = app.hold(SEARCH);
  await app.type(SEARCH_FIELD, 'abc');
  await expect.poll(() => app.requests(SEARCH)).toEqual([{ kw: 'abc' }]);

  await app.type(SEARCH_FIELD, 'abcd');
  await app.sees('找到abcd');
  await letThrough();
  expect(app.count('找到')).toBe(1);
  expect(app.requests(SEARCH)).toHaveLength(2);

  await app.tap('取消');
  await app.sees('第2班');
  await app.type(SEARCH_FIELD, 'x');
  await app.tap('找到x');
  await expect.poll(() => answers).toMatchObject([{ name: '找到x' }]);
  await app.tap('打开');
  await app.sees('第2班'); // it begins anew
  // The third search was the one for "x": opening the picker again sent none.
  expect(app.requests(SEARCH)).toHaveLength(3);
});

test('several classes are chosen, taken back and confirmed', async () => {
  haveClasses(5);
  const answers = await tryModal(SelectClassesModal, { chosen: [named(1), named(2)] });
  await app.sees('确定(2)');
  // Class 4 is ticked and unticked, 3 is added and 1 taken back, so 2 and 3 remain. The given
  // record returns as it was, while the new one has gained a `class_id`.
  await app.tap('第4班');
  await app.tap('第3班');
  await app.tap('第4班');
  await app.tap('第1班');
  await app.tap('确定(2)');
  await expect.poll(() => answers).toEqual([[named(2), { ...named(3), class_id: 3 }]]);
});

test('records that point to a class stay as they are', async () => {
  haveClasses(5);
  // This record has the id of class 3 but no `class_id`. Matching by `class_id` must not take it
  // for that class, and it has to come back untouched.
  const lesson = { id: 3 };
  const targets = [lesson, { class_id: 1, name: '第1班' }, { class_id: 2, name: '第2班' }];
  const answers = await tryModal(SelectClassesModal, { chosen: targets, match_class_id: true });
  await app.tap('第1班');
  await app.tap('确定(2)');
  await expect.poll(() => answers).toEqual([[lesson, targets[2]]]);
});
