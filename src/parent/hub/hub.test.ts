/*
 * Runs the mini program's page against a simulated school: sharing it, failing to share it, and
 * changing what parents may do. The native share calls are replaced by spies, and answers of the
 * server are overridden or made to fail per test.
 */
import { expect, test, vi } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';
import { ShareModule } from '../../app/NativeUtils/modules';

const INFO = 'GET /org/mini_student/info';

test('the mini program is shared as a card, or through WeChat Work as a picture with its code', async () => {
  // The empty implementations keep the native side out of it, so the calls themselves are what is
  // checked.
  const card = vi.spyOn(ShareModule, 'shareMiniProgramToWx').mockImplementation(() => {});
  const picture = vi.spyOn(ShareModule, 'shareImageToWechatWork').mockImplementation(() => {});
  await openPage('mini_student_manage');
  await app.sees('微信群发');
  await app.tap('分享小程序');
  await app.tap('微信');
  // Only the second and fourth arguments are fixed, and the outer list also demands that there was
  // exactly one call.
  const shared = [expect.any(String), 'gh_tovrel', expect.any(String), '青屿·徐汇校区家长端'];
  await expect.poll(() => card.mock.calls).toEqual([shared]);
  await app.tap('分享小程序');
  await app.tap('企业微信');
  await expect.poll(() => picture.mock.calls).toHaveLength(1);
  expect(app.toasts).toEqual([]);
});

test('without the card, whoever shares it is told', async () => {
  // This answer has no card and no account, and both counts are 0, so the rows for them must be
  // missing below.
  app.answer(INFO, () => ({ wechat_bind_count: 0, no_bind_wechat_students_count: 0 }));
  app.answer('GET /wechat_work/self_agent_info', () => ({ corpid: '1', agentid: '2' }));
  await openPage('mini_student_manage');
  await app.sees('0');
  expect(app.count('使用家长数')).toBe(0);
  expect(app.count('关联公众号')).toBe(0);
  expect(app.count('未绑定的在读学员')).toBe(0);
  await app.tap('分享小程序');
  // Polled because the toast comes only after the asynchronous sharing has given up.
  await expect.poll(() => app.toasts).toEqual(['分享失败，请稍后重试']);
});

test('what parents can do is kept at once, and shown as the school has it', async () => {
  const org = () => school.orgs.find(({ id }) => id === 3)!;
  await openPage('mini_student_manage');
  await app.tap('家长端功能配置');
  await app.tap('请假要提前多久');
  await app.tap('1天');
  await app.tap('12小时');
  await app.tap('确定');
  await app.sees('1天12小时');
  await app.tap('限制家长查看签到记录');
  await app.tap('仅可查看9个月内');
  await app.tap('确定');
  // The choice of 9 months reaches the server as a number of days.
  await expect.poll(() => org().parents_may?.view_sign_time_range).toBe('273d');

  // The refused change must be undone on screen: the row on how early to ask is still there after
  // the toast. The second tap goes through, and the row disappears.
  app.fail('POST /org/mini_student/setting/update.json');
  await app.tap('允许申请请假');
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.sees('请假要提前多久');
  await app.tap('允许申请请假');
  await app.misses('请假要提前多久');
  // Switching leave off doesn't erase the time chosen before: 1天 and 12小时 stay stored as '1d12h'.
  expect(org().parents_may).toMatchObject({
    allow_ask_for_leave: false,
    ask_for_leave_before_lesson: '1d12h',
  });
});
