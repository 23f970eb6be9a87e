/*
 * Drives the pages for mass messages through the app's own screens against a simulated school,
 * then checks both what the user sees and what the school holds. The cases follow a message
 * through its life: created, refused, sent again to those who haven't confirmed, corrected,
 * deleted, or rescheduled. Several change the school's data behind an open page, to show that the
 * pages act on the current state and not on what they loaded first.
 */
import { BackHandler } from 'rn-host';
import { expect, test } from 'vitest';
import type { NoticeRecord } from '../../../school/parent/notices';
import { app, openPage, school } from '../../../test/openPage';

const CREATE = 'POST /org/wechat_mass/create.json';
/**
 * A function, not a constant: the tests add notices as they run, so the last one has to be looked
 * up at the moment of the check.
 */
const newest = () => school.notices.at(-1)!;
/**
 * The double negation lets a student without any bind_wechat value count as unbound.
 */
const boundIn = (isBound: boolean) =>
  school.students.find(
    (one) => one.org_id === 3 && one.new_status === 'in_progress' && !!one.bind_wechat === isBound,
  )!;

test('students who can be reached are written to, and what was picked for classes is kept', async () => {
  const [bound, unbound] = [boundIn(true), boundIn(false)];
  await openPage('wechat_notify_list');
  await app.tap('新建群发');
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['请输入内容']);
  await app.type('输入群发内容', '明天记得带画笔');
  await app.tap('提交');
  await expect.poll(() => app.toasts.at(-1)).toBe('请选择学员');

  await app.tap('班级');
  await app.tap('选择班级');
  const [of] = school.classes.filter((one) => one.org_id === 3 && one.type === 'group');
  await app.scrollTo(of.name);
  await app.tap(of.name);
  await app.tap('确定');
  await app.sees('1个班级');
  // From here the range is students, while the class picked before stays in the form; it is seen
  // again further down.
  await app.tap('学员');
  await app.tap('选择学员');
  await app.scrollTo(unbound.name);
  await app.tap(unbound.name);
  // The unbound student is refused with a toast, so the count below is 1 and not 2.
  await expect.poll(() => app.toasts.at(-1)).toBe('当前学员未绑定微信,不可选中');
  await app.tap('搜索学员');
  await app.type('搜索学员', bound.name);
  await app.tap(bound.name);
  await app.tap('关闭');
  await app.tap('确 定');
  await app.sees('1名学员');
  await app.tap('班级');
  await app.sees('1个班级');
  await app.tap('学员');
  await app.tap('提交');

  await app.sees('群发记录');
  await app.sees('明天记得带画笔');
  expect(newest().sent?.map(({ student }) => student)).toEqual([bound]);
  // The request carries the active range alone: the class still held by the form isn't sent along,
  // and without a chosen time there is no send_time.
  const [sent] = app.requests(CREATE);
  expect(sent).toMatchObject({ range: 'choice_students', student_ids: [bound.id] });
  expect(sent).not.toHaveProperty('class_ids');
  expect(sent).not.toHaveProperty('send_time');
});

test('a step back while a message is being sent keeps it if it is refused', async () => {
  await openPage('wechat_notify_list');
  await app.tap('新建群发');
  await app.tap('全部在读');
  await app.type('输入群发内容', '明天记得带画笔');
  // With everyone turned into a former student, the range 全部在读 is empty and the school refuses the
  // message.
  for (const one of school.students) one.new_status = 'history';
  // Holds the request back, so that the back press falls between the submit and its answer.
  // Without it the refusal could arrive first.
  const letThrough = app.hold(CREATE);
  await app.tap('提交');
  BackHandler.press();
  await letThrough();
  await expect.poll(() => app.toasts).toEqual(['通知范围内没有学员']);
  await app.sees('输入群发内容');
});

test('who hasn’t confirmed a message gets it again', async () => {
  const notice = school.notices.find((one) => one.feedback && one.classes)!;
  const open = notice.sent!.filter((one) => !one.confirmed);
  // Unread students who aren't bound still count as unread, but the resend doesn't reach them.
  const reached = open.filter(({ student }) => student.bind_wechat);
  await openPage('wechat_mass_detail', { wechat_mass_id: notice.id });
  await app.sees(`未读(${open.length})`);
  await app.scrollTo('再次通知未读学员');
  await app.tap('再次通知未读学员');
  await app.sees(`已重新发送给${reached.length}名学员`);
  await app.tap('确定');
  await app.sees('已重发1次');

  await app.asOther('确认收到', { to: reached[0].student.name });
  await app.tap('已读(');
  // One more than had confirmed before. With 10 sent and 4 open it would be 10 - 4 + 1 = 7.
  await app.sees(`已读(${notice.sent!.length - open.length + 1})`);
  await app.scrollTo(reached[0].student.name);
});

test('a sent message is corrected and deleted, and can then be sent anew', async () => {
  const notice = school.notices.find((one) => one.feedback && one.classes)!;
  await openPage('wechat_mass_detail', { wechat_mass_id: notice.id });
  await app.tap('更多');
  await app.tap('修改内容');
  await app.tap('继续');
  await app.type('输入群发内容', '展览改到周日');
  await app.tap('提交');
  await app.sees('展览改到周日');
  // Just the text was retyped, so both attachments have to survive the correction.
  expect(notice.attachments).toHaveLength(2);

  await app.tap('更多');
  await app.tap('删除本次群发');
  await app.tap('确定');
  await app.sees('再发一次');
  expect(notice.deleted).toBe(true);
  expect(app.count('再次通知未读学员')).toBe(0);
  await app.tap('再发一次');
  await app.sees('新建群发');
  await app.sees('2个班级');
  await app.sees('现在');
  await app.tap('提交');
  await expect.poll(newest).toMatchObject({ content: '展览改到周日', classes: notice.classes });
});

const waiting = () => school.notices.find((one) => !one.sent) as NoticeRecord;

test.each([
  [30, true],
  [10, false],
])('of a message due in %i minutes, the time is kept: %s', async (minutes, isKept) => {
  const notice = waiting();
  // send_time is in seconds: 30 minutes ahead adds 1800, 10 minutes adds 600.
  notice.send_time = Math.floor(Date.now() / 1000) + minutes * 60;
  await openPage('wechat_mass_detail', { wechat_mass_id: notice.id });
  await app.tap('修改');
  await app.tap('重新编辑');
  await app.sees('编辑群发');
  await app.sees(isKept ? '星期' : '现在');
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['提交成功']);
  // With its time kept the message goes on waiting; with the time reset to 现在 it is sent on
  // submit.
  expect(!!notice.sent).toBe(!isKept);
  expect(newest()).toBe(notice);
});

test('a waiting message is deleted without a question', async () => {
  const notice = waiting();
  await openPage('wechat_notify_list');
  await app.tap(notice.content);
  await app.tap('更多');
  await app.tap('删除本次群发');
  await app.sees('群发记录');
  await app.sees('已删除');
  await app.misses('待发送');
});

test('a message that goes out while its menu is open isn’t deleted without the question', async () => {
  const notice = waiting();
  await openPage('wechat_mass_detail', { wechat_mass_id: notice.id });
  await app.tap('更多');
  await app.sees('重新编辑');
  // One second after the epoch is long past, so the message counts as sent although the open menu
  // still offers what belongs to a waiting one.
  notice.send_time = 1;
  await app.tap('删除本次群发');
  await app.sees('通知已发送，删除后用户点击消息看到的内容为空，确认删除？');
  await app.tap('取消');
  expect(notice.deleted).toBeFalsy();
});

test('a message that may have gone out isn’t sent corrected without a question', async () => {
  const { length } = school.notices;
  await openPage('wechat_mass_create_edit', { edit_params: { range: 'all_in_progress' } });
  await app.type('输入群发内容', '明天停课');
  // The school takes the message but the answer gets lost: the number of notices grows by one
  // while the form stays open. The next submit must therefore ask before it creates a second one.
  app.lose(CREATE);
  await app.tap('提交');
  await expect.poll(() => school.notices).toHaveLength(length + 1);
  await app.type('输入群发内容', '明天停课一次');
  await app.tap('提交');
  await app.sees('请先查看群发记录');
  await app.tap('取消');
  expect(school.notices).toHaveLength(length + 1);
});
