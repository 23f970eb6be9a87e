/*
 * Runs the message page on top of the shell's own message store, so that what counts as read there
 * can be compared with the badges on the page. The cases cover reporting messages as seen, tapping
 * them, leaving out empty ones and the hint about notifications.
 */
import { expect, test, vi } from 'vitest';
import { messageModule } from '../../../shell/modules/messages';
import { topWindow } from '../../../shell/windows/windows';
import { app, openPage } from '../../../test/openPage';
import { nativePublicModule } from '../../app/NativeUtils/modules';

const SEEN = 'POST /org/app_messages';
/**
 * Asks the shell how many messages are unread. It answers through a callback with a JSON array, of
 * which the last one given is counted.
 */
function unread() {
  const answer = vi.fn();
  messageModule.getUnreadMessages(answer);
  return (JSON.parse(answer.mock.lastCall?.[0]) as unknown[]).length;
}

// A failed report leaves the three messages unread, and opening the page again repeats it. The
// badges stay even then, since only a tap removes them.
test('messages that are shown count as read, once the server knows', async () => {
  app.fail(SEEN, '网络繁忙');
  await openPage('messages');
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  expect(unread()).toBe(3);

  await openPage('messages');
  await expect.poll(unread).toBe(0);
  expect(app.requests(SEEN).at(-1)).toEqual({ read_message_ids: '3,2,1' });
  expect(app.count('最新')).toBe(3);
});

test('a message opens what it is about, if there is anything', async () => {
  await openPage('messages');
  await app.sees('欢迎使用Tovrel');
  expect(app.count('查看详情')).toBe(2);
  const before = topWindow();
  await app.tap('欢迎使用Tovrel');
  expect(app.count('最新')).toBe(2);
  expect(topWindow()).toBe(before);
  await app.tap('请假申请');
  await expect.poll(() => topWindow()?.address).toBe('/ask_for_leave');
});

// Two messages are kept but only the one with a title becomes a card, hence one badge.
test('a push without a text takes no place among the others', async () => {
  const kept = [{ id: 5 }, { id: 6, content: { title: '有学员约课' } }];
  vi.spyOn(nativePublicModule, 'getMessages').mockImplementationOnce((give) =>
    give(JSON.stringify(kept)),
  );
  await openPage('messages');
  await app.sees('有学员约课');
  expect(app.count('最新')).toBe(1);
});

test('whoever has switched notifications off is told where to allow them', async () => {
  await openPage('messages');
  await app.tap('点击查看解决方案');
  await app.sees('需要打开消息通知的开关');
  await app.tap('去设置');
  await app.sees('系统设置');
});
