/*
 * Drives the renewal pages by taps and typing and checks both the screen and the school's data
 * behind it. The helpers read that data at the moment of the call, so their results change as a
 * test goes on. Counts needed for comparison are therefore stored before the first action. Where
 * the data or the toasts follow a tap with some delay, the tests poll for them.
 */
import { expect, test, vi } from 'vitest';
import { actOf } from '../../school/books/act';
import { followerOf } from '../../school/renewals/followers';
import { createPlan } from '../../school/renewals/plans';
import { app, openPage, school } from '../../test/openPage';
import { openTab } from '../../test/openTab';
import { ThreeWheelPickerViewModule } from '../app/NativeUtils/modules';

/**
 * Method and path in one string, used both to look up the requests sent and to make one fail.
 */
const ITEMS = 'GET /renew_plan/items';
/**
 * The plan that stands last at the moment of the call, so it can be another one after a plan was
 * added.
 */
const plan = () => school.renewPlans.at(-1)!;
/**
 * Deleted items stay in the data with a mark, so they are filtered out here to match the counts in
 * the tabs.
 */
const itemsOf = (status: string) =>
  school.renewItems.filter((one) => one.plan === plan() && one.status === status && !one.deleted);
const countOf = (status: string) => itemsOf(status).length;

test('a card is followed up, and what became of it shows in the plan', async () => {
  await openPage('renew_manage');
  // Kept as numbers, since countOf would give the changed counts later on.
  const [waiting, failed] = [countOf('waiting'), countOf('fail')];
  const item = itemsOf('waiting').at(-1)!;
  await app.sees(`待续费(${waiting})`);
  await app.tap(item.card.student.name);
  await app.tap('添加跟进记录');
  await app.type('跟进记录', '月底搬去苏州');
  await app.tap('提交');
  await app.sees('月底搬去苏州');
  await app.tap('待续费');
  await app.tap('续费失败');
  // Waits until the school holds the new status before the page is left, so that the counts looked
  // at next can include it.
  await expect.poll(() => item.status).toBe('fail');
  await app.back();
  await app.tap(`续报失败(${failed + 1})`);
  await app.sees('月底搬去苏州');
  await app.sees(`待续费(${waiting - 1})`);

  // Deleting takes the count from failed + 1 back to failed. Restoring the card from the list of
  // deleted ones empties that list and brings the count up again.
  await app.tap(item.card.student.name);
  await app.tap('更多');
  await app.tap('从当前续费计划删除');
  await app.tap('确定');
  await app.sees(`续报失败(${failed})`);
  await app.tap('更多');
  await app.tap('已删的待续费');
  await app.tap(item.card.student.name);
  await app.tap('（已从待续费删除,点击恢复）');
  await app.tap('确定');
  await app.sees('暂无数据');
  await app.back();
  await app.sees(`续报失败(${failed + 1})`); // it is there again, in the tab that was left
  await app.sees('月底搬去苏州');
});

test('filters hold for the cards, their counts and every later page', async () => {
  await openPage('renew_manage');
  await app.sees(`待续费(${countOf('waiting')})`);
  // The follower is taken from a waiting card, so the filter leaves at least that one.
  const { follower } = itemsOf('waiting').find((one) => one.follower)!;
  await app.tap('筛选');
  await app.tap(follower!.name);
  await app.tap('确定');
  const own = itemsOf('waiting').filter((one) => one.follower === follower);
  await app.sees(`待续费(${own.length})`);
  // Shows that the filter went out with the request, the id as a string, and was not just applied
  // to the rows on the screen.
  expect(app.requests(ITEMS).at(-1)).toMatchObject({
    renew_plan_id: plan().id,
    teacher_ids: `${follower!.user_id}`,
  });

  // The load of the other tab is made to fail. The tab that was open has to stay selected, with
  // the error told in a single toast.
  app.fail(ITEMS, '网络繁忙');
  await app.tap(`续报失败`);
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  expect((await app.sees('待续费(')).closest('[role=tab]')?.ariaSelected).toBe('true');
});

test('what was renewed is confirmed one by one, past the first page', async () => {
  for (const item of itemsOf('waiting')) item.time = 0; // all were bought since then
  const all = countOf('waiting');
  // Confirming 20 one by one has to leave some over, or the button for all would have nothing to
  // do.
  expect(all).toBeGreaterThan(20);
  await openPage('renew_plan_need_confirm_list', { id: plan().id }); // as links name it
  // The expected count falls by one each round: with left at 20 it is all - 1, with left at 1 it
  // is all - 20. Polling before the next tap keeps the confirmations apart.
  for (let left = 20; left > 0; left--) {
    await app.tap('确认已续报');
    await expect.poll(() => countOf('waiting')).toBe(all - 21 + left);
  }
  // This confirms the rest and closes the page, so the window is waited for before the final
  // count.
  await app.tap('全部确认已续报');
  await app.windowClosed();
  expect(countOf('waiting')).toBe(0);
});

test('a plan stays while its cards are looked at, also when a colleague begins another', async () => {
  await openPage('renew_manage');
  // Title, count and card are taken now, because plan() may name the colleague's plan after
  // createPlan.
  const { title } = plan();
  const waiting = countOf('waiting');
  const item = itemsOf('waiting').at(-1)!;
  await app.tap(item.card.student.name);
  await app.sees('添加跟进记录');
  // Changed in the school's data and not on the page, so the lower count can only come from
  // loading again on the way back.
  item.status = 'fail';
  createPlan(
    school,
    school.orgs.find(({ id }) => id === 3)!,
    { ...plan(), title: '同事的计划' },
    [],
    actOf(),
  );
  await app.back();
  await app.sees(`待续费(${waiting - 1})`);
  await app.sees(title);
});

test('a plan whose reply got lost is not created twice under another name', async () => {
  await openPage('renew_manage');
  const before = school.renewPlans.length;
  await app.tap(plan().title);
  await app.tap('创建续费计划');
  await app.type('计划名称', '春季');
  await app.tap('提交');
  // Only the reply is lost: the poll below finds one plan more, although the app got no answer.
  app.lose('POST /renew_plan/create.json');
  await app.tap('继续创建');
  await expect.poll(() => school.renewPlans.length).toBe(before + 1);
  // Another name must not lead to a second plan. The page warns, and after cancelling the number
  // is still before + 1.
  await app.type('计划名称', '春季续费');
  await app.tap('提交');
  await app.sees('计划可能已创建');
  await app.tap('取消');
  expect(school.renewPlans).toHaveLength(before + 1);
});

test('teachers find the plan once a card in it is theirs', async () => {
  const own = school.staff.find(({ org_id, user_id }) => org_id === 3 && user_id === 2)!;
  // The teacher is taken off each card first, so that the single assignment further down is what
  // makes the entry appear.
  const theirs = school.renewItems.filter(({ follower }) => follower === own);
  for (const item of theirs) item.follower = undefined;
  await openTab('workbench', 2);
  // Waits for the page to be drawn; a count taken at once would be 0 even if the entry were still
  // to come.
  await app.sees('积分');
  expect(app.count('续费计划')).toBe(0);
  const [item] = itemsOf('waiting');
  item.follower = own;
  // The tab is opened afresh, as the one drawn before dates from when no card was the teacher's.
  await openTab('workbench', 2);
  await app.tap('续费计划');
  await app.sees(item.card.student.name);
});

test('a new plan asks for what each teacher takes care of, and then shows', async () => {
  await openPage('renew_manage');
  await app.tap(plan().title);
  await app.tap('创建续费计划');
  // Three refusals follow one another: a name of spaces, no teacher, and a teacher without cards.
  // The toasts checked below prove their order and that none came twice.
  await app.type('计划名称', '  ');
  await app.tap('提交');
  await app.type('计划名称', '春季续费');
  await app.tap('最先分到的班级老师');
  await app.tap('按课卡分配');
  await app.tap('提交');
  await app.tap('添加老师');
  await app.tap('许安然');
  await app.tap('确定');
  await app.tap('提交');
  await expect
    .poll(() => app.toasts)
    .toEqual(['请输入计划名称', '请选择老师！', '许安然未设置对应的课卡']);
  await app.tap('选择负责的课卡');
  await app.tap('钢琴课卡');
  await app.tap('确定');
  await app.tap('提交');
  await app.tap('继续创建');
  await app.sees('春季续费');
  // By now plan() names the new plan, so this count is of its cards.
  await app.sees(`待续费(${countOf('waiting')})`);
  // toBe compares identity, so the follower has to be the very staff object that followerOf finds
  // for this card.
  const { card, follower } = itemsOf('waiting')[0];
  expect(follower).toBe(followerOf(school, plan(), card));
});

test('a new plan takes in cards by the rule as it has just been changed', async () => {
  await openPage('create_renew_plan', {});
  await app.tap('修改待续费规则');
  await app.type('剩余课时少于', '12');
  await app.tap('保存');
  // Looks the element up at each poll, as the text around it changes only after the rule is saved.
  const rule = async () => (await app.sees('修改待续费规则')).parentElement?.textContent;
  await expect.poll(rule).toContain('剩余课时少于12课时');
});

test('cards are added by hand, each student with one of theirs', async () => {
  await openPage('renew_manage');
  const before = countOf('waiting');
  // Takes the cards of every plan, deleted items included, so the card found below has been in
  // none.
  const known = new Set(school.renewItems.map(({ card }) => card));
  // The student has to be in progress as well as the card, because the page asks only for such
  // students.
  const { student, card_type } = school.cards.find(
    (card) =>
      card.org_id === 3 &&
      card.status === 'in_progress' &&
      card.student.new_status === 'in_progress' &&
      !known.has(card),
  )!;
  await app.tap('添加课卡');
  await app.tap('搜索学员');
  await app.type('搜索学员', student.name);
  await app.tap(student.name);
  await app.tap(card_type.name);
  await app.tap('确 定');
  await app.sees(`待续费(${before + 1})`);
});

test('managers that the school refuses are not shown', async () => {
  await openPage('renew_plan_edit_manager', { renew_manager: [] });
  await app.tap('管理员');
  await app.tap('许安然');
  // The first save is refused and 无 has to remain, since the names change only after the request
  // succeeds. The second try goes through, and both the school and the row then have the teacher.
  app.fail('POST /renew_plan/update_manager.json', '网络繁忙');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  await app.sees('无');
  await app.tap('管理员');
  await app.tap('许安然');
  await app.tap('确定');
  await expect.poll(() => school.renewRules[0]?.managers).toMatchObject([{ user_id: 2 }]);
  await app.sees('许安然');
});

test('a school sets which cards are due, and the list follows', async () => {
  // Stands in for the native picker and answers 3 at once, which becomes the repeat count checked
  // at the end.
  vi.spyOn(ThreeWheelPickerViewModule, 'show').mockImplementation((_, answer) => answer('3'));
  await openPage('remain_notify');
  await app.sees('剩余少于4课时');
  await app.tap('设置');
  // The amounts are checked in the order lessons, balance, days. With balance and days both at 0
  // the toast is about the balance, and the days are complained of only once the balance is
  // mended.
  await app.type('剩余课时少于', '0');
  await app.tap('保存');
  await expect.poll(() => app.toasts).toEqual(['请输入剩余课时数,范围值1-9999']);
  await app.type('剩余课时少于', '12');
  await app.type('少于', '0');
  await app.type('储值余额少于', '0');
  await app.tap('保存');
  // Earlier toasts stay in the list, so only the last one is compared.
  await expect.poll(() => app.toasts.at(-1)).toBe('请输入剩余储值额,范围值1-9999');
  await app.type('储值余额少于', '300');
  await app.tap('保存');
  await expect.poll(() => app.toasts.at(-1)).toBe('请输入剩余天数,范围值1-9999');
  await app.type('少于', '30');
  await app.tap('自动通知');
  await app.tap('连续通知几天（最大3）');
  await app.tap('保存');
  await app.sees('剩余少于12课时');
  expect(school.renewRules[0]).toMatchObject({
    remain_threshold: 12,
    renew_notify_open: true,
    renew_notify_repeat_count: 3,
  });
});

test('parents are reminded from the list, which then says so', async () => {
  await openPage('remain_notify');
  await app.tap('少儿编程年卡');
  await app.tap('提醒续费');
  await app.sees('选择合适短信');
  // No template is chosen yet, so this tap gives the first of the two toasts checked below. The
  // second 发送 goes through.
  await app.tap('发送');
  await app.tap('到店续费提醒');
  await app.tap('发送');
  await app.sees('已通知1次');
  expect(app.toasts).toEqual(['请选择短信模板', '续费短信发送成功']);
  // The message sent has to name the card that was tapped at the start.
  expect(school.messages.at(-1)?.text).toContain('少儿编程年卡');
});
