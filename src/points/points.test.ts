/*
 * Drives the points pages the way a user would, by tapping, typing and reading the screen, against
 * a school whose data the tests can read and change directly. Many tests therefore check twice:
 * what the page shows, and what the school has stored. Changing the school behind an open page
 * plays the part of a colleague. Toasts add up in the course of a test, so a check of the whole
 * list also proves that no other toast came before it.
 */
import { beforeEach, expect, test } from 'vitest';
import { actOf } from '../../school/books/act';
import { changePointRules, pointRulesOf } from '../../school/books/pointRules';
import { addPoints, pointsOf } from '../../school/books/points';
import { hasDone, receiversOf } from '../../school/homework/assignments';
import { handIn } from '../../school/homework/homeworks';
import { othersOf } from '../../school/others';
import { endRedemption } from '../../school/points/redemptions';
import { expectBalance } from '../../test/expectBalance';
import { app, logIn, openPage, school } from '../../test/openPage';
import { openTab } from '../../test/openTab';

// Vitest runs the function returned here after each test, so the balance of the school's books is
// checked every time without a test asking for it.
beforeEach(() => {
  logIn();
  return () => expectBalance(school);
});

/**
 * The rights that bring up the mall tab and the rules tab.
 */
const all = { reward_point_mall: true, reward_point_rule: true };
/**
 * Reads the rules anew on each call, so a check after a save doesn't look at an old copy.
 */
const rules = () => pointRulesOf(school, 3);

/** Somebody who has this many points, with a name of their own. */
function holder(point: number) {
  // Picks a student of org 3 without points, so that the balance afterwards is exactly `point`.
  // The school needs to have one left: otherwise the next line throws.
  const student = school.students.find((one) => one.org_id === 3 && !pointsOf(school, one))!;
  student.name = '甲小满';
  addPoints(school, { ...actOf(), student, point, note: '入学' });
  return student;
}

// Opened without the rights, the page has the ranking but neither of the other two tabs.
test('tabs show by right, and say so while the org has no points', async () => {
  await openPage('reward_point');
  await app.sees('积分排名');
  expect([app.count('积分商城'), app.count('积分规则')]).toEqual([0, 0]);

  await openPage('reward_point', all);
  await app.tap('积分规则');
  await app.tap('开启积分功能');
  // The name row is drawn only while points are on. Waiting for it to go makes sure that the
  // switch was saved before the mall is looked at.
  await app.misses('积分名称');
  await app.tap('积分商城');
  await app.sees('当前积分功能未开启');
  await app.tap('积分规则');
  await app.tap('开启积分功能');
  await app.sees('积分名称');
  await app.tap('积分商城');
  await app.sees('星空保温杯 500ml');
});

// The late entry is what tells old data from new: it is on the screen at first and absent from the
// view by 按发放.
test('points data change as a whole, or not at all', async () => {
  const student = holder(30);
  addPoints(school, { ...actOf(), student, point: -12, note: '迟到了' });
  await openPage('reward_point');
  await app.sees('迟到了');
  // Fails the next request of this kind only: the first tap brings the toast and leaves the old
  // rows, the second gets through.
  app.fail('GET /reward_point/get_point_data_list', '网络繁忙');
  await app.tap('按发放');
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  await app.sees('迟到了');
  await app.tap('按发放');
  await app.misses('迟到了');
});

// Writes the odd state straight into the school, as the page itself refuses to save a 0.
test('a rule counts from 1, and one that was stored with 0 can be switched off', async () => {
  const { cells } = rules();
  changePointRules(school, 3, { cells: { ...cells, sign: { opened: true, point: 0 } } });
  await openPage('reword_point_grant_integral_settings');
  // Switching off asks for no number, so the stored 0 is no obstacle.
  await app.tap('签到送积分');
  await app.misses('每次签到送');
  // Switching on again finds 0 and asks. Confirming the empty field gives the first toast, and the
  // typed 0 gives the second.
  await app.tap('签到送积分');
  await app.tap('确定');
  await app.type('每次签到送多少积分', '0');
  await app.tap('确定');
  expect(app.toasts).toEqual(['参数不能为空！', '非法参数！']);
  await app.type('每次签到送多少积分', '8');
  await app.tap('确定');
  await app.sees('8积分');
  expect(rules().cells.sign).toEqual({ opened: true, point: 8 });
});

// The sheet closes after the request has succeeded, so after the failure the second try needs no
// typing.
test('a failed clearing keeps the reason that was typed', async () => {
  const student = holder(30);
  await openPage('reward_point', all);
  await app.tap('积分规则');
  await app.tap('清空所有学员积分');
  await app.type('清空积分原因', '学期结束');
  app.fail('POST /reward_point/clearing_org_points.json', '网络繁忙');
  await app.tap('确定');
  await app.sees('您是否要进行此操作');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  // Nothing was cleared by the failed request.
  expect(pointsOf(school, student)).toBe(30);
  await app.tap('确定');
  await app.sees('您是否要进行此操作');
  await app.tap('确定');
  await expect.poll(() => app.toasts.at(-1)).toBe('积分已清零');
  expect(pointsOf(school, student)).toBe(0);
});

// Follows one balance all the way: 50 + 15 = 65, minus 60 for the pencils leaves 5, and
// withdrawing the redemption brings back 65.
test('points are given, spent in the mall, and come back when that is undone', async () => {
  const student = holder(50);
  await openPage('student_reward_point', { student_id: student.id });
  await app.tap('增加');
  await app.type('输入增加数量', '15');
  // Sent without a note on purpose: this is refused with 请输入备注, the one toast expected below.
  await app.tap('提交');
  await app.type('备注(必填)', '抢答全对');
  await app.tap('提交');
  await app.sees('65');
  await app.sees('抢答全对');
  expect(app.toasts).toEqual(['请输入备注']);
  expect(pointsOf(school, student)).toBe(65);

  await app.tap('兑换商品');
  await app.tap('选择商品');
  // Costs more than the 65 points there are, so picking it is refused.
  await app.tap('迷你篮球');
  expect(app.toasts.at(-1)).toBe('积分不足');
  await app.tap('水溶彩铅24色');
  // Two of the pencils would cost 120, which is more than 65. This gives the second 积分不足; back at
  // one piece the order goes through.
  await app.tap('增加商品');
  await app.tap('提交');
  await expect.poll(() => app.toasts.filter((text) => text === '积分不足')).toHaveLength(2);
  await app.tap('减少商品');
  await app.tap('提交');
  await app.sees('兑换商品：水溶彩铅24色');
  expect(pointsOf(school, student)).toBe(5);

  // Withdraws it from the org's side, on the page that lists the redemptions.
  await openPage('point_redeem_received');
  await app.sees('甲小满');
  await app.tap('撤销领取');
  await app.sees('确定撤销学员的商品兑换吗？');
  await app.tap('确定');
  await expect.poll(() => pointsOf(school, student)).toBe(65);
});

// Submitting at an outdated price takes nothing and shows the new price instead. The second
// submission accepts it: 200 - 90 = 110.
test('goods whose price has changed meanwhile are not redeemed before that was seen', async () => {
  const student = holder(200);
  await openPage('student-redeem-points-for-products', { student_id: student.id });
  await app.tap('选择商品');
  await app.tap('水溶彩铅24色');
  const goods = school.pointGoods.find(({ name }) => name === '水溶彩铅24色')!;
  // Changed in the school after the page has picked the goods, so the page still holds the old
  // price.
  goods.redeem_expend = 90;
  await app.tap('提交');
  await app.sees('90积分');
  expect(app.toasts).toEqual(['所需积分已变化，请核对后重新提交']);
  expect(pointsOf(school, student)).toBe(200);
  await app.tap('提交');
  await expect.poll(() => pointsOf(school, student)).toBe(110);
});

test('a redemption that a colleague has ended shows so once it is touched', async () => {
  await openPage('point_redeem_received');
  await app.sees('撤销领取');
  // Ends the open redemptions behind the page, whose rows still show their buttons.
  for (const one of school.redemptions.filter(({ ended }) => !ended))
    endRedemption(school, one, '已撤销', actOf());
  await app.tap('撤销领取');
  await app.tap('确定');
  // The tap meets a redemption that is already over: the toast says so, and the buttons go.
  await expect.poll(() => app.toasts).toEqual(['此兑换已撤销']);
  await app.misses('撤销领取');
});

// One share brings 5 points here, so a daily limit of 4 is refused, while 5 is accepted because
// equal is enough.
test('a day brings at least the points of one share', async () => {
  await openPage('reword_point_grant_integral_settings');
  await app.tap('分享一次送');
  await app.type('每天最多', '4');
  await app.tap('确定');
  expect(app.toasts).toEqual(['每天最多的积分不能少于每次分享的积分']);
  await app.type('每天最多', '5');
  await app.tap('确定');
  await expect.poll(() => rules().cells.share_moments.max_point_by_day).toBe(5);
});

// Types 60 against a balance of 20. The only toast names the limit, and the submission still goes
// through.
test('no more points are taken than there are', async () => {
  const student = holder(20);
  await openPage('student_reward_point', { student_id: student.id });
  await app.tap('减少');
  await app.type('输入减少数量(最大20)', '60');
  await app.type('备注(必填)', '转班');
  await app.tap('提交');
  await app.misses('减少');
  await app.sees('转班');
  expect(app.toasts).toEqual(['最大输入20']);
});

test('goods are put into the mall, changed, and taken off the shelf', async () => {
  await openPage('reward_point', all);
  await app.tap('积分商城');
  await app.tap('新增商品');
  // An empty form complains about the missing main picture and nothing else.
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['请上传商品主图']);
  await app.back();

  await app.tap('星空保温杯 500ml');
  await app.tap('更多');
  await app.tap('编辑');
  await app.type('请输入商品名称', '保温杯');
  // The leading zero has to disappear: 0900 is stored as the number 900.
  await app.type('请输入兑换商品所需积分', '0900');
  await app.type('请输入商品介绍', '');
  await app.tap('提交');
  await app.sees('900');
  const goods = school.pointGoods.find(({ name }) => name === '保温杯')!;
  // The main picture wasn't touched and must survive the edit. The emptied description is stored
  // as undefined, while the one detail picture stays.
  expect(goods).toMatchObject({ redeem_expend: 900, main_image: [{ file_key: 'sample-bottle' }] });
  expect([goods.description, goods.detail_images?.length]).toEqual([undefined, 1]);

  await app.tap('更多');
  await app.tap('下架');
  await app.sees('已下架');
  await app.back();
  await app.sees('保温杯');
  // The name typed in the edit is found, and the other goods leave the screen.
  await app.type('请输入搜索关键字', '保温');
  await app.misses('迷你篮球');
  await app.sees('保温杯');
});

// Picks a student who has yet to hand in this homework, since it earns its 5 points once.
test('a homework earns points once, and its record leads to it', async () => {
  const occurrence = school.occurrences.find(({ assignment }) => assignment.org_id === 3)!;
  const student = receiversOf(school, occurrence).find((one) => !hasDone(school, occurrence, one))!;
  const before = pointsOf(school, student);
  handIn(school, occurrence, student, { content: '写完了', attachments: [] });
  expect(pointsOf(school, student)).toBe(before + 5);
  await openPage('student_reward_point', { student_id: student.id });
  // The record's title is the link; the heading of the points page going away shows that another
  // page opened.
  await app.tap(`提交作业：${occurrence.assignment.title}`);
  await app.misses('积分记录');
});

// Two shares bring 5 points each, 10 in all. After that no message to this student offers the
// share button.
test('a parent who shares a review earns points, up to the most of a day', async () => {
  const [{ student }] = school.moments.teacher_review.filter(({ org_id }) => org_id === 3);
  const before = pointsOf(school, student);
  await openPage('student_reward_point', { student_id: student.id });
  await app.sees('积分记录');
  for (let i = 0; i < 2; i++) await app.asOther('分享到朋友圈', { to: student.name });
  const left = othersOf(school, 3).filter(({ to }) => to.includes(student.name));
  expect(left.flatMap(({ answers }) => Object.keys(answers))).not.toContain('分享到朋友圈');
  expect(pointsOf(school, student)).toBe(before + 10);
});

// The same entry leads to different tabs: opened with 2, the workbench brings neither mall nor
// rules, and without it the rules can be reached.
test('the workbench tells who keeps the mall, and who sets the rules', async () => {
  await openTab('workbench', 2);
  await app.tap('积分');
  await app.sees('积分排名');
  expect([app.count('积分商城'), app.count('积分规则')]).toEqual([0, 0]);
  await openTab('workbench');
  await app.tap('积分');
  await app.tap('积分规则');
  await app.sees('开启积分功能');
});
