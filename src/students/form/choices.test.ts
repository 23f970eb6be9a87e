/*
 * Drives the choice pages, the choice modal and the alias page by taps, then checks what each
 * hands back or stores.
 */
import { expect, test, vi } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';
import { tryModal } from '../../../test/tryModal';
import { CommonChoiceModal } from './CommonChoiceModal';

test('each page of the record form hands its choice back', async () => {
  const select = vi.fn();
  await openPage('sel_student_grade', { sel_grade: '一年级', selectGrade: select });
  await app.sees('学年级未开启自动升级，如需配置请联系工作人员');
  await app.tap('二年级');
  await app.windowClosed();
  await openPage('sel_student_mobiles_relation', {
    sel_relation: '母亲',
    selectedRelation: select,
  });
  await app.tap('母亲'); // it is already
  await app.tap('父亲');
  await app.windowClosed();
  // Taken from the school's own staff, so the name to tap and the id and mobile expected below
  // belong together.
  const manager = school.staff.find((one) => one.org_id === 3 && one.roles.includes('教务'))!;
  await openPage('sel_student_manager', { selectServer: select });
  await app.tap(manager.name);
  await app.windowClosed();
  // One mock serves the three pages, so this list also proves that each called it once and in
  // turn. The tap on 母亲, chosen already, adds no call.
  expect(select.mock.calls).toEqual([
    ['二年级'],
    ['父亲'],
    [expect.objectContaining({ id: manager.id, mobile: manager.mobile })],
  ]);
});

test('a choice can be taken back, and several come in the order of the options', async () => {
  const options = ['绘画', '音乐', '运动'].map((value, id) => ({ id, value }));
  const several = await tryModal(CommonChoiceModal, { title: '特长', options, multiple: true });
  for (const name of ['运动', '绘画', '确定']) await app.tap(name);
  // 运动 was tapped before 绘画, yet the first option comes first.
  await expect.poll(() => several).toEqual([[options[0], options[2]]]);
  const one = await tryModal(CommonChoiceModal, { title: '特长', options, chosen: [options[0]] });
  for (const name of ['音乐', '运动', '确定']) await app.tap(name);
  // Without multiple, each tap replaces the choice, so neither the preset 绘画 nor 音乐 is left.
  await expect.poll(() => one).toEqual([[options[2]]]);
});

test('aliases are saved as they are shown, and never before they are there', async () => {
  const [student] = school.students;
  student.aliases = ['小远', '思思'];
  // The first load has to fail, to show that 确定 is absent while there is no list to save.
  app.fail('GET /students/profile/1001', '网络繁忙');
  await openPage('edit_student_alias', { student_id: 1001 });
  await app.sees('重试');
  expect(app.count('确定')).toBe(0);
  await app.tap('重试');
  await app.tap('删除小远');
  await app.tap('添加别名');
  await app.type('别名2', '阿远');
  student.aliases = ['小远', '思思', '远远']; // by a colleague
  await app.tap('确定');
  await app.windowClosed();
  // 小远 stays deleted and 阿远 is added, while 远远, stored after the page had loaded, survives the
  // save.
  expect(student.aliases).toEqual(['思思', '阿远', '远远']);
});
