/*
 * Drives the small website's pages against the sample school and then checks what became of the
 * school's data. `school` is shared state that the tests read and write directly, so counts are
 * taken before acting and compared afterwards. Where a change may arrive some time after a tap,
 * `expect.poll` asks again until it fits.
 */
import { expect, test, vi } from 'vitest';
import { pictureKey } from '../../../school/sample/files';
import { choose, picture } from '../../../test/files';
import { app, openPage, school } from '../../../test/openPage';
import { ShareModule } from '../../app/NativeUtils/modules';

/**
 * Looks the org up anew at each call and hands out the school's own object, so setting a field on
 * it changes the sample data.
 */
const org = () => school.orgs.find(({ id }) => id === 3)!;

test('the small website counts its visitors, and is shared as a card', async () => {
  // The empty implementation keeps the native call from running, while its arguments are still
  // recorded.
  const card = vi.spyOn(ShareModule, 'shareMiniProgramToWx').mockImplementation(() => {});
  await openPage('micro_website');
  await app.sees('今日访问');
  const { length } = school.siteVisits;
  await app.asOther('访问');
  expect(school.siteVisits).toHaveLength(length + 1);
  await app.tap('分享小程序');
  await app.tap('微信');
  const shared = [expect.any(String), 'gh_tovrel', expect.any(String), '青屿·徐汇校区微官网'];
  await expect.poll(() => card.mock.calls).toEqual([shared]);
});

test('nothing is sold before WeChat takes payments', async () => {
  org().pay_ways = ['merchant'];
  await openPage('micro_website');
  await app.sees('精彩互动');
  await app.tap('课卡售卖');
  await app.sees('需要先开通微信支付');
  await app.tap('关闭');
  // Changed in the data while the page is open, hence the second `openPage` before the same tap is
  // tried again.
  org().pay_ways = ['wechat'];
  await openPage('micro_website');
  await app.sees('精彩互动');
  await app.tap('课卡售卖');
  await app.sees('新增线上售卖');
});

test('pictures at the top are added and taken away', async () => {
  await openPage('micro_website');
  await app.tap('官网头图');
  await app.tap('删除图片1');
  await app.tap('添加图片');
  await app.tap('从相册选择');
  await choose(await picture());
  // After the deletion one picture was left, so a second label shows that the new one has arrived.
  await app.sees('删除图片2');
  await app.tap('确定');
  await app.sees('2张');
  // The first of two pictures went, so `pencils` moved up to place 0 and the new key follows it.
  expect(org().site_pictures).toEqual([pictureKey('pencils'), expect.any(String)]);
  expect(school.files.has(org().site_pictures![1])).toBe(true);
});

test('what was made private is no longer shown; what was praised stays', async () => {
  const shown = () =>
    Object.values(school.moments)
      .flat()
      .filter(({ visual_range }) => visual_range === 'all');
  const [work] = school.moments.student_works.filter(({ content }) => content === '彩色城堡');
  const { length } = shown();
  await openPage('org_micro_website_moments_info_list');
  await app.scrollTo(work.content);
  await app.tap(work.content);
  await app.tap('点赞');
  await expect.poll(() => work.praises).toHaveLength(1);
  await app.back();
  await app.sees('0评论   1点赞');
  // Set behind the page's back: the row is still there to be tapped, and is gone after coming back
  // from it.
  work.visual_range = 'org';
  await app.tap(work.content);
  await app.back();
  await app.misses(work.content);
  await app.tap('取消展示');
  await app.tap('确定');
  // Two fewer: `work`, set to `org` above, and the one taken off by hand. Had 6 been shown, 4
  // would be left.
  await expect.poll(shown).toHaveLength(length - 2);
});
