/*
 * Drives the pages for student sources, the data export and deleted students through taps and
 * typing, against a simulated `school` that holds the server's side. The tests check both what the
 * user sees and what ends up in `school`, in the requests or in the local store.
 */
import { expect, test } from 'vitest';
import { readStore, readText } from '../../../shell/modules/store';
import { app, openPage, school } from '../../../test/openPage';

/**
 * Reads the source names of org 3 afresh at each call, so a result kept earlier works as a
 * snapshot.
 */
const sources = () => school.sources.filter(({ org_id }) => org_id === 3).map(({ name }) => name);

test('a source is added once, and deleted after a question; those of the system stay', async () => {
  await openPage('student_source_config');
  await app.tap('新增来源');
  await app.tap('确定');
  expect(app.toasts).toEqual(['请输入内容']);
  await app.type('输入新的来源', '地推');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toContain('该来源已存在');
  await app.type('输入新的来源', '校园开放日');
  await app.tap('确定');
  await app.misses('请输入新的来源名称');
  await app.sees('校园开放日');

  // Taken after the addition, so the comparison at the end shows that the deletion removed one
  // name and nothing else.
  const before = sources();
  // This source can't be edited: tapping it must open no action menu, hence no cancel button.
  await app.tap('智能表单');
  await app.misses('取消');
  // The first round declines and the second confirms. The second can tap the source only because
  // declining left it in the list.
  for (const answer of ['取消', '确定']) {
    await app.tap('地推');
    await app.tap('删除');
    await app.sees('确认删除');
    await app.tap(answer);
  }
  await app.misses('地推');
  expect(sources()).toEqual(before.filter((name) => name !== '地推'));
});

const EXPORT = 'POST /statics/all_export/excel.json';

test('all data goes out by e-mail, and the address is kept for its user alone', async () => {
  await openPage('export_org_all_data');
  const sets = ['所有班级签到记录', '报名记录', '所有学员信息', '所有线索'];
  // The sets start ticked, so one tap on each clears them all and the first submit fails on the
  // ticks.
  for (const name of sets) await app.tap(name);
  await app.tap('现在导出');
  // Ticks the student infos again, which lets the next submit get as far as the missing address.
  await app.tap(sets[2]);
  await app.tap('现在导出');
  expect(app.toasts).toEqual(['请选择需要导出的数据', '请输入您的邮箱']);

  await app.type('输入您的邮箱', 'zhou@example.com');
  app.fail(EXPORT, '网络繁忙');
  await app.tap('现在导出');
  await expect.poll(() => app.toasts).toContain('网络繁忙');
  const key = () => readText(`history_Email_addr:${readStore('profile')?.id}:3`);
  // The refused request must not have stored the address; the same read after the successful one
  // finds it.
  expect(key()).toBe('');

  await app.tap('现在导出');
  await app.sees('提交成功，请注意查收邮箱');
  expect(app.requests(EXPORT).at(-1)).toEqual({
    email_addr: 'zhou@example.com',
    all_classsigns: false,
    student_orders: false,
    all_students_infos: true,
    all_leads: false,
  });
  expect(school.messages.at(-1)?.text).toContain('zhou@example.com');
  expect(key()).toBe('zhou@example.com');
  await app.tap('确定');
  await app.windowClosed();
});

test('without the counts the export can still be asked for', async () => {
  app.fail('GET /statics/all/excel');
  await openPage('export_org_all_data');
  await app.sees('所有线索');
  // A row without its count must drop the note, not print the missing number.
  expect(app.count('undefined')).toBe(0);
});

test('a deleted student comes back to the others', async () => {
  const [{ student }, second] = school.deletedStudents;
  await openPage('deleted_student_list');
  await app.sees(student.name);
  await app.tap('恢复');
  await app.sees('确定恢复当前学员');
  await app.tap('确定');
  await app.misses(student.name);
  await app.sees(second.student.name);
  expect(school.students).toContain(student);
  // The restored student has to return to the place that its id gives it, not to the end: the ids
  // must already be in ascending order.
  expect(school.students.map(({ id }) => id)).toEqual(
    school.students.map(({ id }) => id).sort((one, other) => one - other),
  );
});
