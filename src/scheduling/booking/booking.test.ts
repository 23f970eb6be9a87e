/*
 * Walks through the booking rules as a user would, for the org's group classes, its one-to-one
 * classes and a single class. Each test taps and types on the opened page, waits for what the
 * screen shows, and finally compares the recorded requests with an exact list. That list proves
 * two things at once: each change sends only its own fields, and no tap sends more than it should.
 */
import { expect, test } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';
import type { RuleChange } from './AppointmentRules';

/**
 * These keys name the request to look up or to make fail.
 */
const GROUP = 'POST /orgs/appointment_setting/group/update.json';
const ONE = 'POST /orgs/appointment_setting/1v1/update.json';
const CLASS = 'POST /classes/v2/change_appointment_setting.json';

test('classes in groups: each change is saved at once, and shows what the school made of it', async () => {
  await openPage('appointment_setting', { class_type: 'group' });
  await app.sees('提前7天20:00');
  await app.tap('约课开始时间');
  await app.tap('3天前');
  await app.tap('21点');
  await app.tap('确定');
  await app.sees('提前3天21:00');

  await app.tap('最少上课人数');
  // Confirming an empty field sends min_count 0, which is the request that fails here.
  await app.type('请输入最少上课人数', '');
  app.fail(GROUP);
  await app.tap('确定');
  await expect.poll(() => app.toasts).toHaveLength(1);
  // Typing again without reopening the dialog works only because a failed save leaves it open.
  await app.type('请输入最少上课人数', '5');
  await app.tap('确定');
  await app.misses('请输入最少上课人数');
  await app.sees('5');
  await app.tap('锁定时,人数少则自动取消');
  await app.misses('最少上课人数');

  await app.tap('预约次数限制');
  await app.tap('每天');
  // The failed request counts too: the start time, the count twice, the switch and the daily limit
  // make five. Waiting for them makes sure that the limit was sent before its count is changed.
  await expect.poll(() => app.requests(GROUP)).toHaveLength(5);
  await app.tap('限制次数');
  await app.tap('4次');
  await app.tap('确定');
  await app.sees('4次');
  await app.tap('预约次数限制');
  await app.tap('不限');
  await app.misses('4次');

  // The first daily limit goes out with a 2 that nobody picked here: it is the count carried over
  // from the limit before.
  expect(app.requests(GROUP)).toEqual<RuleChange[]>([
    { start_before: '3d@21:00' },
    { min_count: 0 },
    { min_count: 5 },
    { auto_cancel: false },
    { student_appointment_count_rule: 'day', student_appointment_count: 2 },
    { student_appointment_count_rule: 'day', student_appointment_count: 4 },
    { student_appointment_count_rule: '', student_appointment_count: 0 },
  ]);
});

test('one-to-one classes: times are those of the timetable, or any', async () => {
  await openPage('appointment_setting', { class_type: '1v1' });
  await app.sees('使用班级默认教室');
  await app.tap('机构时间表');
  await app.tap('18:30-19:15');
  await app.sees('是否删除当前时间段？');
  await app.tap('删除');
  await app.misses('18:30-19:15');
  await app.back();
  // The row counts one slot fewer after coming back, so the page shows the deletion made on the
  // other one.
  await app.sees('4个');

  await app.tap('时间段分配策略');
  await app.tap('灵活安排');
  await app.misses('机构时间表');
  await app.tap('缓冲间隙');
  await app.tap('25分钟');
  await app.tap('确定');
  await app.sees('25分钟');
  await app.tap('课节默认时长');
  await app.tap('90分钟');
  await app.tap('确定');
  await app.sees('90分钟');
  // Deleting the slot isn't in this list, since it doesn't go through the update of the rules.
  expect(app.requests(ONE)).toEqual<RuleChange[]>([
    { time_partition_strategy: 'auto' },
    { buffer_duration: 25 },
    { lesson_duration: 90 },
  ]);
});

test('a class goes by its org’s rules until it gets its own', async () => {
  const { id: class_id } = school.classes.find(
    ({ org_id, type }) => org_id === 3 && type === 'group',
  )!;
  await openPage('appointment_setting', { class_id, class_type: 'group' });
  await app.sees('班级约课设置');
  // The org's rules are in force already, so this tap must send nothing; the list below begins
  // with 'custom'.
  await app.tap('机构默认设置');
  expect(app.count('约课开始时间')).toBe(0);
  await app.tap('自定义设置');
  await app.sees('提前7天20:00');
  await app.tap('锁定时,人数少则自动取消');
  await app.misses('最少上课人数');
  // The switch for the waiting list is on the org's page only, even when the class has its own
  // rules.
  expect(app.count('预约满后可候补')).toBe(0);
  expect(app.requests(CLASS)).toEqual([
    { class_id, appointment_strategy: 'custom' },
    { class_id, auto_cancel: false },
  ]);
  await app.tap('机构默认设置');
  await app.misses('约课开始时间');
});
