/*
 * Drives the forms for group, copied and one-to-one classes by taps and typing, then looks into
 * the sample school for what was founded. Failed requests and refused checks come along the way,
 * to show that a form can be submitted again.
 */
import { expect, test } from 'vitest';
import { studentNamed } from '../../../school/sample/stories';
import { membersOf } from '../../../school/timetable/roll';
import { expectTimetable } from '../../../test/expectTimetable';
import { app, openPage, school } from '../../../test/openPage';

/**
 * The exclamation mark only quiets TypeScript: a name that is not there gives undefined, on which
 * the copy test relies.
 */
const classNamed = (name: string) =>
  school.classes.find((one) => one.org_id === 3 && one.name === name)!;

test('a class for a group is founded, and its form is gone', async () => {
  // Set before the page opens, since the config is requested as it loads.
  app.fail('GET /classes/group/create_config', '网络繁忙');
  await openPage('create_group_class');
  await app.sees('获取班级配置失败,请重新获取(0)');
  // Takes the toasts out as it reads them, so the lists compared below start from empty.
  await expect.poll(() => app.toasts.splice(0)).toEqual(['网络繁忙']);
  await app.tap('重试');
  await app.tap('提交');
  expect(app.toasts).toEqual(['请输入班级名']);
  await app.type('请输入班级名', '周末创客班');
  await app.type('留空为不限', '100');
  await app.tap('提交');
  expect(app.toasts).toEqual(['请输入班级名', '[最大容量]请输入1-99区间的数字']);
  await app.type('留空为不限', '12');
  app.fail('POST /classes/group/add.json', '网络繁忙');
  await app.tap('提交');
  await expect.poll(() => app.toasts.at(-1)).toBe('网络繁忙');
  await app.tap('提交');
  await app.sees('容量12人');
  expect(classNamed('周末创客班')).toMatchObject({
    type: 'group',
    max_student_count: 12,
    support_card_categories: { class_hour: { count: 1 } },
  });
  // The form was replaced by the class page, so one step back is enough to close the window.
  await app.back();
  await app.windowClosed();
});

test('a copied class takes its students along, less those left out, and closes the old one', async () => {
  const old = classNamed('Python编程进阶2班');
  // The names are read before the copy is made, as the old class is closed along with it.
  const students = membersOf(old).map(({ student }) => student.name);
  await openPage('change_class_setting', { class_id: old.id });
  await app.tap('复制班级');
  await app.type('请输入班级名', 'Python编程高级班');
  await app.tap('复制学员');
  await app.tap('陈思远');
  await app.tap(`确定(${students.length - 1})`);
  await app.sees(`${students.length - 1}名`);
  await app.tap('复制后，原班级自动完结');
  await app.tap('提交');
  await app.tap('取消');
  // Refusing the question must leave no copy behind; the same form is then sent again.
  expect(classNamed('Python编程高级班')).toBeUndefined();
  await app.tap('提交');
  await app.sees('节课未上');
  await app.tap('确定');
  await app.sees('添加课节');
  const copied = membersOf(classNamed('Python编程高级班')).map(({ student }) => student.name);
  expect(copied).toEqual(students.filter((name) => name !== '陈思远'));
  expect(old.closed).toBeTruthy();
  expectTimetable(school);
});

test('a one-to-one class is paid by the card that was chosen with its student', async () => {
  const card = school.cards.find(({ student }) => student === studentNamed(school, '白初晴'))!;
  await openPage('create_1v1_class');
  await app.tap('提交');
  expect(app.toasts).toEqual(['请选择学员']);
  await app.tap('选择学员');
  await app.tap('白初晴');
  await app.tap(card.card_type.name);
  await app.tap('选择授课课程');
  await app.tap('少儿编程');
  await app.sees('默认每节消耗课时');
  await app.tap('提交');
  await app.sees('添加课节');
  const founded = classNamed('白初晴少儿编程一对一');
  expect(founded.support_card_categories?.class_hour).toEqual({ count: 1 });
  // Asks for the very card object of the school, not one that looks alike.
  expect(membersOf(founded)[0].card).toBe(card);
});
