/*
 * Taps through the leave pages as a user would and checks the screen, the requests sent and what
 * became of the sample school's data. Requests are looked up by student name, both to open a
 * detail page and to read its result. Failures are set up by endpoint just before the tap that is
 * to meet them.
 */
import { expect, test } from 'vitest';
import { lessonOn } from '../../../school/sample/stories';
import { expectBalance } from '../../../test/expectBalance';
import { openLesson } from '../../../test/openLesson';
import { app, openPage, school } from '../../../test/openPage';

const DECIDE = 'POST /v2/ask_for_leave_result/result.json';
const DETAIL = 'GET /ask_for_leave/detail';
const PYTHON = 'Python编程进阶2班';

/**
 * Searches anew at each call, so an expectation after a tap reads the present result.
 */
const requestOf = (name: string) => school.leaveRequests.find((one) => one.student.name === name)!;
const openRequest = async (name: string) => {
  await openPage('ask_for_leave_detail', { ask_for_leave_id: requestOf(name).id });
  await app.sees('同意');
};

test('an agreed leave is marked on the roll call, and charged if that is wanted', async () => {
  await openLesson(PYTHON);
  await app.tap('去处理');
  await app.sees('已处理');
  await app.tap('陆星野');
  await app.tap('同意');
  await app.tap('取消'); // the question whether it costs a class hour
  await app.misses('标记');
  // Backing out of the class-hour question must leave the request undecided, though 同意 was tapped.
  expect(requestOf('陆星野').result).toBe('waiting');
  await app.back();

  await app.tap('陈思远');
  await app.tap('同意');
  await app.tap('本次是否扣课时(1课时)');
  await app.tap('完成');
  await app.sees('请假已同意');
  await app.misses('拒绝');
  const { students } = lessonOn(school, 0, PYTHON);
  const entry = students.find(({ student }) => student.name === '陈思远');
  expect(entry?.tag).toBe('请假');
  expect(app.requests(DECIDE).at(-1)).toMatchObject({ consume: 1 });
  expectBalance(school);
  await app.back();
  await expect.poll(() => app.count('待处理')).toBe(2); // the section and 陆星野
});

test('a reason for refusing outlives a failure', async () => {
  await openRequest('陆星野');
  await app.tap('拒绝');
  await app.type('输入拒绝原因', '今天有测评');
  // Hits one request only: the second 确定 gets through, without the reason being typed again.
  app.fail(DECIDE, '网络繁忙');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  await app.tap('确定');
  await app.sees('请假已拒绝 | 今天有测评');
});

test('once it is decided nobody can decide again, even if the rest does not come', async () => {
  await openRequest('陆星野');
  await app.tap('拒绝');
  // Set after the page has loaded, so that it meets the loading that follows the decision; 重试 then
  // brings the rest.
  app.fail(DETAIL);
  await app.tap('确定');
  await app.sees('请假已拒绝');
  await app.misses('同意');
  await app.tap('重试');
  await app.sees('处理人');
});
