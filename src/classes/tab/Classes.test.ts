/*
 * Drives the classes tab through a simulated app: replies are replaced or made to fail, and the
 * tests then check the rows, toasts, requests and windows that follow. They cover remembering a
 * grouping, falling back from one that isn't allowed, and searching open and closed classes.
 */
import { expect, test } from 'vitest';
import { topWindow } from '../../../shell/windows/windows';
import { app, school } from '../../../test/openPage';
import { openTab } from '../../../test/openTab';

const BY_COURSE = 'GET /classes/group';
const BY_TEACHER = 'GET /classes/group/by_teacher';
const SEARCH = 'GET /classes/search/v2';
/**
 * Ends in the org's id, 3, the same org whose classes are counted below.
 */
const KEY = 'tovrel:selected_group_3';

const rowOf = async (title: string) => (await app.sees(title)).closest('[role=button]');
/**
 * Ids and names count from 1, so many(20) ends with 书法20班, the row scrolled to later.
 */
const many = (count: number) =>
  Array.from({ length: count }, (_, id) => ({
    id: id + 1,
    name: `书法${id + 1}班`,
    type: 'group',
  }));

test('classes are grouped as they were last time, and a group leads to its classes', async () => {
  await openTab('classes');
  const count = school.classes.filter(
    (one) => one.org_id === 3 && one.course?.name === '钢琴' && !one.closed,
  ).length;
  expect((await rowOf('钢琴'))?.textContent).toBe(`钢琴${count}个班级`);
  app.fail(BY_TEACHER, '网络繁忙');
  await app.tap('课程');
  await app.tap('按老师分组');
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  await app.sees('钢琴'); // and so does the name of the grouping
  await app.sees('课程');

  // The choice was stored before its load failed, so opening the tab again starts with teachers.
  await openTab('classes');
  await app.sees('老师');
  await app.tap('陈嘉禾');
  await app.sees('钢琴一对一');
  expect(topWindow()?.address).toContain('type=teacher');
});

test('a grouping that is no longer allowed gives way to the first one that is', async () => {
  // The reply to the stored grouping allows only courses, which forces a second load by course.
  app.answer(BY_TEACHER, () => ({
    group_by_params: ['course'],
    teachers: [{ id: 1, name: '周' }],
  }));
  app.answer(BY_COURSE, () => ({ group_by_params: ['course'], show_plus: true }));
  localStorage.setItem(KEY, 'teacher');
  await openTab('classes');
  await app.sees('您还没有创建班级');
  // One allowed grouping needs no button, and the reply has neither a makeup flag nor a closed
  // count.
  expect([app.count('课程'), app.count('补课'), app.count('已完结')]).toEqual([0, 0, 0]);
  // Asking once shows that the fallback doesn't return to the refused grouping.
  expect(app.requests(BY_TEACHER)).toHaveLength(1);
  await app.tap('创建班级');
  await app.tap('课程管理');
  await expect.poll(() => topWindow()?.address).toBe('/course');
});

test('closed matches stand eleventh, and are searched with the text in the box', async () => {
  app.answer(SEARCH, ({ pn, closed }: { pn: number; closed: string }) => ({
    list: closed === '1' ? [{ id: 99, name: '书法旧班', closed: true }] : pn ? [] : many(20),
    find_closed_class_count: 1,
  }));
  await openTab('classes');
  await app.tap('搜索班级');
  await app.type('搜索班级', '书法');
  const found = await rowOf('找到1个已完结班级');
  const rows = [...document.querySelectorAll('[role=dialog] section [role=button]')];
  // Index 10 is the eleventh row, after ten open classes.
  expect(rows.indexOf(found!)).toBe(10);
  await app.scrollTo('书法20班');
  await expect.poll(() => app.requests(SEARCH).at(-1)).toMatchObject({ pn: 1 });

  await app.type('搜索班级', '硬笔');
  await app.sees('找到1个已完结班级');
  app.fail(SEARCH, '网络繁忙');
  await app.tap('找到1个已完结班级');
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  expect(app.count('已完结')).toBe(1); // only the row: open classes are still shown
  await app.tap('找到1个已完结班级');
  await app.sees('书法旧班');
  // The retry keeps the newer keyword and starts from page 0, although page 1 was fetched earlier.
  expect(app.requests(SEARCH).at(-1)).toMatchObject({ kw: '硬笔', closed: '1', pn: 0 });
  await app.tap('已完结');
  await app.sees('书法1班');
});
