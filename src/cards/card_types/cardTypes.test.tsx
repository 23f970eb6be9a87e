/*
 * Drives the card type pages as a user would, by tapping and typing what is on screen, and checks
 * the texts shown, the requests made and the `school` data behind them. Failed, held and altered
 * replies are set up through `app` just before the step they are meant for, so the order of the
 * lines within a test matters.
 */
import { expect, test, vi } from 'vitest';
import { app, logIn, openPage, school, standIn } from '../../../test/openPage';
import { emit } from '../../app/events';
import { useGoBack } from '../../app/navigation';
import { Text } from '../../app/Text';

/**
 * Looks the type up anew on each call, so it also finds one that was created during the test.
 */
const typeNamed = (name: string) =>
  school.cardTypes.find((one) => one.org_id === 3 && one.name === name)!;
/**
 * Compares by identity: a spec refers to the very card type object.
 */
const specsOf = (name: string) =>
  school.specs.filter(({ card_type }) => card_type === typeNamed(name));
const courseId = (name: string) =>
  school.courses.find((one) => one.org_id === 3 && one.name === name)!.id;

// Follows a new type from the empty form through its limits and first price back to the list.
test('a new card type is limited to courses, gets a price, and is in the list', async () => {
  await openPage('card_type');
  await app.tap('设立新课卡类型');
  await app.tap('开设储值卡');
  await expect.poll(() => app.toasts).toEqual(['已存在储值卡']);
  await app.tap('设立新课卡类型');
  await app.tap('按课时收费');
  await app.tap('保存');
  expect(app.toasts).toContain('请输入课卡名字');
  await app.type('如：常规课时卡', '音乐通卡');
  await app.tap('所有课程');
  await app.tap('声乐');
  // This is the first row of the picker, which clears the tick just made; the tap before on the
  // same text opened the picker from the form.
  await app.tap('所有课程');
  await app.tap('声乐');
  await app.tap('钢琴');
  await app.tap('保存');
  await app.sees('声乐、钢琴');
  await app.tap('保存');

  await app.sees('请创建收费标准');
  emit('may_have_changed'); // another app was in front
  // One request for opening the page and one for the event. The second must not leave another
  // prompt behind, which the count of 0 further down proves.
  await expect.poll(() => app.requests('GET /card_types/detail').length).toBe(2);
  expect(typeNamed('音乐通卡').limited_course_ids).toEqual([courseId('声乐'), courseId('钢琴')]);
  await app.tap('添加收费标准');
  await app.type('输入课时数量', '20');
  // A price of 0 is accepted; what is refused below is the expiry without days.
  await app.type('输入价格(支持2位小数)', '0');
  await app.tap('课时存在有效期');
  await app.tap('提交');
  expect(app.toasts.at(-1)).toBe('请输入有效期天数');
  await app.type('输入天数', '90');
  await app.tap('提交');
  await app.sees('20课时（有效期90天）');
  expect(app.count('请创建收费标准')).toBe(0);

  // The detail page took the form's place, so one step back reaches the list.
  await app.back(); // past the form, which is no longer there
  await app.sees('课卡类型设置');
  await app.scrollTo('可学课程：钢琴、声乐');
  await app.sees('收费标准：20课时（有效期90天）');
});

// Covers a failed load of the fields and the emptying of a note.
test('without its fields a card type is not saved; what was emptied is none', async () => {
  const { id } = typeNamed('书法课卡');
  typeNamed('书法课卡').note = '软笔';
  await openPage('card_type_detail', { card_type_id: id });
  await app.tap('更多');
  await app.sees('取消');
  app.fail('GET /card_types/fields');
  await app.tap('编辑');
  await app.sees('编辑课时卡');
  await app.sees('重试');
  // The save button depends on the loaded fields; saving without them would send a form that lacks
  // the limits.
  expect(app.count('保存')).toBe(0);
  await app.tap('重试');
  await app.type('卡描述', '');
  await app.tap('保存');
  // `formOf` leaves an empty note out of the form, and that has to remove the stored one.
  await expect.poll(() => typeNamed('书法课卡').note).toBeUndefined();
  await app.misses('软笔');
});

// Covers both sheets of the renewal settings.
test('parents see the prices that are ticked; a failure keeps the ticks', async () => {
  const { id } = typeNamed('书法课卡');
  const visible = () => specsOf('书法课卡').map((spec) => !!spec.visible);
  expect(visible()).toEqual([false, false, true]);
  await openPage('card_type_detail', { card_type_id: id });
  // Holds the reply back so that the second tap falls into the time when the first is still
  // waiting.
  const letThrough = app.hold('GET /card_types/specs/v2');
  await app.tap('可见收费标准');
  await app.tap('可见收费标准'); // a second sheet would put the old ticks back
  await letThrough();
  await app.sees('选择可见收费标准');
  expect(app.requests('GET /card_types/specs/v2')).toHaveLength(1);
  await app.tap('10课时');
  app.fail('POST /card_types/specs/visible.json');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toHaveLength(1);
  // The ticks went from [no, no, yes] to [yes, no, yes] before the failed save. Unticking the last
  // one now gives [yes, no, no], which only comes out if the failure kept the first tick.
  await app.tap('年度套餐');
  await app.tap('确定');
  await app.misses('选择可见收费标准');
  expect(visible()).toEqual([true, false, false]);

  await app.tap('可升级的课卡');
  await app.sees('选择可升级的课卡');
  await app.tap('钢琴课卡');
  await app.tap('确定');
  // Both rows read 1 by now: one price is visible and one upgrade is ticked.
  await expect.poll(() => app.count('1个')).toBe(2);
});

// Covers the two ways in which the refresh event spares the list a reload.
test('a deleted card type leaves the list at once; a reply without one changes nothing', async () => {
  await openPage('card_type');
  await app.tap('书法课卡');
  await app.tap('更多');
  await app.sees('取消');
  await app.tap('删除');
  await app.tap('确定');
  await app.sees('课卡类型设置');
  await app.misses('书法课卡');

  await app.tap('口才课卡');
  await app.tap('编辑');
  const { emit } = await import('../../app/events');
  // With an empty reply there is no card type to put into the row, so the list two pages below
  // must keep the old one.
  app.answer('GET /card_types/detail', () => ({}));
  emit('card_type_marnager_refresh_info_for_list', { card_type_id: typeNamed('口才课卡').id });
  await app.back();
  await app.back();
  await app.sees('口才课卡');
});

test('whoever may not edit sees no way to', async () => {
  logIn(2);
  await openPage('card_type_detail', { card_type_id: typeNamed('书法课卡').id });
  // Waits for the content first; on a page still loading, the counts would be 0 for everyone.
  await app.sees('年度套餐');
  const offers = ['更多', '编辑', '删除', '添加收费标准', '可见收费标准'].map(app.count);
  expect(offers).toEqual([0, 0, 0, 0, 0]);
});

// Switches to the campuses' tab, once with a failure and once without.
test('a headquarters sees what its campuses sell, campus by campus', async () => {
  logIn(1, 1);
  await openPage('card_type', { is_not_normal_org: true });
  await app.sees('集团通用课时卡');
  app.fail('GET /card_types/child_orgs/all/v2');
  await app.tap('下级机构');
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.sees('集团通用课时卡');
  // The failed switch left the own list and its tab in place, so the same tab can be tapped again
  // and is not ignored as already chosen.
  await app.tap('下级机构');
  await app.sees('青屿·前滩校区');
  expect(app.count('设立新课卡类型')).toBe(0);
  await app.scrollTo('青屿·静安校区');
  expect(app.requests('GET /card_types/child_orgs/all/v2').at(-1)).toMatchObject({ pn: 1 });
});

/**
 * A minimal goods editor that keeps to the order the list relies on: first report the sale, then
 * go back.
 */
function GoodsEditor({ didUpdateGoods }: { didUpdateGoods: () => void }) {
  const goBack = useGoBack();
  const save = () => {
    didUpdateGoods();
    goBack();
  };
  return <Text onPress={save}>上架</Text>;
}

test('goods are made of a card type; once they are saved the list is left', async () => {
  await standIn('card_type_add_edit_goods_list', GoodsEditor);
  const didUpdateGoods = vi.fn();
  await openPage('card_type', { is_add_card_type_goods: true, didUpdateGoods });
  await app.sees('选择对外出售课卡类型');
  expect(app.count('设立新课卡类型')).toBe(0);
  await app.tap('书法课卡');
  await app.tap('上架');
  // Going back from the editor shows the list again, which then has to close by itself.
  await app.windowClosed();
  expect(didUpdateGoods).toHaveBeenCalledOnce();
});
