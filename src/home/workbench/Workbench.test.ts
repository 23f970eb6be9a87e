/*
 * Checks which features the workbench shows, where they lead and how they are laid out. Most tests
 * replace the server's reply with groups built by the two helpers below, and then open the tab,
 * which asks for them at once.
 */
import { expect, test } from 'vitest';
import { topWindow } from '../../../shell/windows/windows';
import { app } from '../../../test/openPage';
import { openTab } from '../../../test/openTab';
import type { WorkbenchItem } from '../WorkbenchItem';

const WORKBENCH = 'GET /workbench';

/**
 * The key doubles as the text on screen, so a test can find a feature by its key.
 */
const item = (title: string, more: Partial<WorkbenchItem> = {}): WorkbenchItem => ({
  title,
  title_desc: title,
  type: 'app',
  ...more,
});
/**
 * Groups are named by their place: the first is group0 in the reply and 第1组 on the screen.
 */
const offer = (...groups: WorkbenchItem[][]) =>
  app.answer(WORKBENCH, () => ({
    workbench: groups.map((item, place) => ({
      group: `group${place}`,
      group_desc: `第${place + 1}组`,
      item,
    })),
  }));

test('a teacher finds what teaching needs, the principal also the money', async () => {
  await openTab('workbench', 2);
  await app.sees('请假');
  expect([app.count('收支流水'), app.count('短信')]).toEqual([0, 0]);

  await openTab('workbench');
  await app.tap('收支流水');
  await app.sees('财务流水');
});

test('what only a newer app can open stays out of sight', async () => {
  // In the first group each item fails for its own reason: crm has an English name but is no
  // feature, constructor exists on every plain object's prototype, and course has an unknown type.
  // With all three gone, the group's title must go too.
  offer(
    [item('crm'), item('constructor'), item('course', { type: 'mini' as 'app' })],
    [item('hologram'), item('sms'), item('帮助中心', { type: 'webview', url: '/privacy.html' })],
  );
  await openTab('workbench');
  await app.sees('sms');
  for (const hidden of ['第1组', 'crm', 'constructor', 'course', 'hologram']) {
    expect(app.count(hidden)).toBe(0);
  }
  await app.tap('帮助中心');
  await app.sees('在浏览器中打开');
  expect(document.querySelector('iframe')?.getAttribute('src')).toBe('/privacy.html');
});

// The id 7 does not reach the address, because the sales entries pass on their own name instead of
// their param. The other items keep theirs.
test.each([
  [
    item('sales_commission', { param: { id: 7 } }),
    '/payment_statics?payment_type=sales_commission',
  ],
  [item('reward_point', { param: { from: 'home' } }), '/reward_point?from=home'],
  [item('birthday'), '/birthday'],
])('$title opens its page', async (given, address) => {
  offer([given]);
  await openTab('workbench');
  await app.tap(given.title);
  expect(topWindow()?.address).toBe(address);
});

test('the fifth of five features stands under the first', async () => {
  offer(['sms', 'course', 'sundry', 'payment', 'contract'].map((title) => item(title)));
  await openTab('workbench');
  // Compares middles, since titles differ in width but are centred in their cells. Rounding
  // removes fractions of a pixel.
  const place = async (title: string) => {
    const { x, width, y } = (await app.sees(title)).getBoundingClientRect();
    return { middle: Math.round(x + width / 2), y };
  };
  const [first, fourth, fifth] = [
    await place('sms'),
    await place('payment'),
    await place('contract'),
  ];
  // An equal height puts the fourth in the first row, so the window has four columns and the fifth
  // must wrap.
  expect(fourth.y).toBe(first.y);
  expect(fifth.y).toBeGreaterThan(first.y);
  expect(fifth.middle).toBe(first.middle);
});

test('a workbench without features says so', async () => {
  // The reply has no workbench at all, which supported treats as an empty list.
  app.answer(WORKBENCH, () => ({}));
  await openTab('workbench');
  await app.sees('暂无可用功能');
});

test('a failed start can be tried again; a later failure leaves the page as it is', async () => {
  app.fail(WORKBENCH);
  await openTab('workbench');
  await app.sees('服务器开小差了(500)');
  await app.tap('重试');
  await app.tap('课程');

  // The tab loads again on the way back, now with groups on display, so no retry button may
  // replace them.
  app.fail(WORKBENCH, '网络太慢了');
  await app.back();
  await expect.poll(() => app.toasts).toContain('网络太慢了');
  await app.sees('课程');
  expect(app.count('重试')).toBe(0);
});
