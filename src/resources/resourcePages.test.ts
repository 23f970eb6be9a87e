/*
 * Drives the pages for courses, classrooms and teaching sites as a user would, by visible text,
 * and checks the outcome. A test opens a page by name, taps and types, then compares the shared
 * school object, the recorded requests or the toasts with what it expects. Where a test needs
 * other data or a failing answer, it arranges that before the page loads it. Changes that arrive
 * after a tap are awaited with sees, misses or expect.poll.
 */
import { expect, test } from 'vitest';
import { app, logIn, openPage, school } from '../../test/openPage';

/**
 * Looks the course up anew at each call, so it finds courses added or replaced since; undefined if
 * org 3 has none of that name.
 */
const courseOf = (name: string) =>
  school.courses.find((one) => one.org_id === 3 && one.name === name);

test('a course is added, changed and deleted; its classes go on without one', async () => {
  await openPage('course');
  await app.tap('新增课程');
  await app.tap('提交');
  expect(app.toasts).toEqual(['请输入课程名称']);
  await app.type('课程名称，如少儿美术、英语', '国际象棋');
  await app.type('输入课程描述', '从零开始');
  await app.tap('提交');
  await app.scrollTo('国际象棋');
  expect(courseOf('国际象棋')).toMatchObject({ note: '从零开始' });

  const piano = courseOf('钢琴')!;
  // Collected before the deletion, while the classes still point to the piano course; afterwards
  // they couldn't be found by it. The array keeps the same class objects, so the poll below sees
  // their course go.
  const classes = school.classes.filter(({ course }) => course === piano);
  // From the text of the name, two parents up is the card, whose first button asks for the
  // deletion.
  const card = (await app.sees('钢琴')).parentElement!.parentElement!;
  card.querySelector<HTMLElement>('[role=button]')!.click();
  await app.sees(`当前课程有${classes.length}个班级`);
  await app.tap('取消');
  // The first dialog has to be gone before the button is clicked again, or the next tap could hit
  // the old one.
  await app.misses('确认删除');
  card.querySelector<HTMLElement>('[role=button]')!.click();
  await app.tap('确认删除');
  await expect.poll(() => classes.some(({ course }) => course)).toBe(false);
  await app.misses('钢琴');
});

test('a course without a description any more has none; a shared one is only looked at', async () => {
  const { id, name, note } = courseOf('声乐')!;
  await openPage('add_edit_course', { course: { id, name, note } });
  await app.sees('编辑课程');
  await app.type('输入课程描述', '');
  await app.tap('提交');
  await app.windowClosed();
  // The emptied description is left out of the request, not sent as an empty string, and the
  // course then has no note.
  expect(app.requests('POST /course/update')).toEqual([{ id, name }]);
  expect(courseOf('声乐')?.note).toBeUndefined();

  // With the courses of org 3 removed, the page has just the shared ones: two labels, and no
  // button to change or delete.
  school.courses = school.courses.filter(({ org_id }) => org_id !== 3);
  await openPage('course');
  await app.sees('亲子体验课');
  expect([app.count('共享'), app.count('修改'), app.count('删除')]).toEqual([2, 0, 0]);
});

test('a classroom is placed at a site, and taken from there', async () => {
  await openPage('classroom');
  await app.tap('203教室');
  await app.tap('编辑');
  await app.tap('教学点');
  await app.tap('B区');
  await app.tap('保存');
  await app.misses('编辑教室');
  const room = school.classrooms.find(({ name }) => name === '203教室')!;
  expect(room.learning_station?.name).toBe('B区');

  await app.tap('203教室');
  await app.tap('编辑');
  await app.tap('教学点');
  await app.tap('清除选择');
  await app.tap('保存');
  await expect.poll(() => room.learning_station).toBeUndefined();
  // Clearing the choice sends no learning_station_id at all, and an update without one takes the
  // room from its site.
  expect(app.requests('POST /classroom/update.json')).toEqual([
    { classroom_id: room.id, name: '203教室', learning_station_id: school.stations[1].id },
    { classroom_id: room.id, name: '203教室' },
  ]);

  await app.tap('203教室');
  expect((await app.sees('删除')).className).toBe('destructive');
  await app.tap('删除');
  await app.misses('203教室');
  expect(room.deleted).toBe(true);
});

test('the form of a classroom needs its settings', async () => {
  app.fail('GET /classroom/fields');
  await openPage('add_edit_classroom', {});
  await app.sees('获取创建教室配置失败,请重新获取(500)');
  expect(app.count('保存')).toBe(0);
  // Empty settings are still an answer: the form opens with its save button, but without the field
  // for a site.
  app.answer('GET /classroom/fields', () => ({}));
  await app.tap('重试');
  await app.sees('保存');
  expect(app.count('教学点')).toBe(0);
});

test('a site keeps its pictures, and its rooms lose it with the site', async () => {
  await openPage('learning_station_list');
  await app.sees('1个教室');
  await app.tap('A区');
  await app.tap('编辑');
  await app.type('输入详细地址', '');
  await app.tap('保存');
  expect(app.toasts).toEqual(['请输入教学点地址']);
  await app.type('输入详细地址', '漕溪北路400号');
  await app.tap('保存');
  await app.sees('地址: 漕溪北路400号');
  const [sent] = app.requests('POST /learning_station/update.json');
  // The pictures weren't touched in the form, yet the update has to carry them along with the new
  // address.
  expect(sent.attachments).toEqual([{ image: 'sample-castle' }]);

  await app.tap('A区');
  await app.tap('删除');
  await app.misses('A区');
  expect(
    school.classrooms.find(({ name }) => name === '302教室')?.learning_station,
  ).toBeUndefined();
});

test('an org without sites says so', async () => {
  school.stations = [];
  logIn(1, 3);
  await openPage('learning_station_list');
  await app.sees('当前暂无教学点');
});
