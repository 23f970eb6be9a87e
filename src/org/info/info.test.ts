/*
 * Follows the org info, campus and management pages through whole tasks, against a simulated
 * `school` that plays the server. `logIn` sets the user and the org before a page opens, which
 * decides what they may do. Results are checked on the screen, in the recorded requests and in the
 * staff and orgs of `school`; where a case needs a special reply, the test replaces or holds it.
 */
import { BackHandler } from 'rn-host';
import { expect, test } from 'vitest';
import { choose, picture } from '../../../test/files';
import { app, logIn, openPage, school } from '../../../test/openPage';
import { openTab } from '../../../test/openTab';
import { lastFront } from '../../app/front';

const PROPERTY = 'POST /org/property';
const orgOf = (id: number) => school.orgs.find((one) => one.id === id);
/**
 * Undefined once the user has no staff entry in the org, which is how a test can tell that they
 * left it.
 */
const rolesOf = (user_id: number, org_id: number) =>
  school.staff.find((one) => one.user_id === user_id && one.org_id === org_id)?.roles;

test('what an org says of itself is changed one by one, and shows at once', async () => {
  await openPage('org_info');
  await app.tap('联系电话');
  // Saved untouched: the page must close without a request.
  await app.tap('保存');
  await app.sees('机构信息');
  expect(app.requests(PROPERTY)).toEqual([]);

  await app.tap('联系电话');
  await app.type('请输入联系电话', '');
  await app.tap('保存');
  expect(app.toasts).toEqual(['请输入修改内容']);
  // The hyphen is typed on purpose, to see the field drop it.
  await app.type('请输入联系电话', '0216438-0399');
  await app.tap('保存');
  await app.sees('02164380399');

  await app.tap('机构LOGO');
  await app.tap('从相册选择');
  await choose(await picture());
  // Two and not three: the untouched save sent nothing, so these are the phone number and the
  // logo.
  await expect.poll(() => app.requests(PROPERTY)).toHaveLength(2);
  const [tel, logo] = app.requests(PROPERTY);
  expect(tel).toEqual({ tel: '02164380399', id: 0 });
  // `toEqual` passes over undefined fields, so this also holds for an `id` that is present but
  // undefined.
  expect(logo).toEqual({ logo: expect.any(String) });
  await expect.poll(() => orgOf(3)?.logo_uri).toContain(logo.logo);
});

test('a page left before a late reply takes no other with it', async () => {
  await openPage('org_info');
  await app.tap('联系电话');
  await app.type('请输入联系电话', '02164380399');
  // Holds back the reply, so that the page can be left while its save is still under way.
  const reply = app.hold(PROPERTY);
  await app.tap('保存');
  BackHandler.press(); // it is sent first
  lastFront.time -= 300;
  BackHandler.press();
  await app.misses('保存');
  // The reply arrives after the page has gone. Its `goBack` must not close the org info page
  // underneath, which the next line looks for.
  await reply();
  await app.sees('机构LOGO');
});

test('a teacher sees the org as it is, and can leave it', async () => {
  logIn(2, 3);
  await openPage('org_info');
  // Must do nothing for a teacher: had it opened the edit page, the menu button tapped next
  // wouldn't be there.
  await app.tap('联系电话');
  await app.tap('更多');
  expect(app.count('解散并退出机构')).toBe(0);
  await app.tap('退出机构');
  await app.sees('确认退出此机构？');
  await app.tap('确定');
  await expect.poll(() => rolesOf(2, 3)).toBeUndefined();
  await app.misses('机构信息');
});

test('the principal hands over the role to somebody who has logged in, and leaves the org', async () => {
  await openTab('my');
  await app.tap('青屿·徐汇校区');
  // Walks from the menu to the picked colleague. It can run twice because a refused handover
  // leaves the user on the org page.
  const pick = async (name: string) => {
    await app.tap('更多');
    await app.tap('校长权限移交给...');
    await app.scrollTo(name);
    await app.tap(name);
  };
  // A colleague who has never logged in is turned away with a message before the confirming
  // question.
  await pick(school.staff.find((one) => one.org_id === 3 && one.unactivated)!.name);
  await app.sees('要移交的用户还未激活，无法移交，请让此用户下载app并登陆，再执行移交操作');
  await app.tap('确定');

  await pick('许安然');
  await app.sees('确认将校长角色移交给「许安然」？移交后你将变为普通管理者');
  await app.tap('确定');
  await app.sees('创建机构');
  // The new principal keeps the role of teacher, while the old one no longer has that of
  // principal.
  expect(rolesOf(2, 3)).toEqual(['校长', '老师']);
  expect(rolesOf(1, 3)).toEqual(['校长助理', '教务', '老师']);
});

test('a campus gets another principal, and is dissolved', async () => {
  logIn(1, 1);
  await openPage('orgs_manage');
  await app.tap('青屿·静安校区');
  await app.tap('更换');
  await app.tap('输入校长手机号');
  await app.type('输入校长手机号', '13800000005');
  await app.tap('保存');
  await app.sees('13800000005'); // nobody has given a name yet
  await app.tap('更换');
  await app.tap('选择员工');
  await app.tap('秦景行');
  await app.sees('秦景行');
  // Both ways of replacing a principal end in one request, told apart by `mobile` and `user_id`,
  // and both aim at campus 4, not at org 1 where the user works.
  expect(app.requests('POST /org/lead/change.json')).toEqual([
    { mobile: '13800000005', org_id: 4 },
    { user_id: 6, org_id: 4 },
  ]);

  await app.tap('更多');
  await app.tap('解散此机构');
  await app.tap('确定');
  await app.sees('增加新校区');
  await app.misses('青屿·静安校区');
});

test('a menu of the server never lets a campus take the headquarters along', async () => {
  logIn(1, 1);
  // Of these four only `dissolve` may appear for a campus: the page has no handler there for the
  // first two, and none at all for `rename`.
  const top_menu = ['quit', 'dissolve_and_quit', 'rename', 'dissolve'];
  app.answer('GET /org/group/infos', () => ({ org: { id: 4 }, view_configs: { top_menu } }));
  await openPage('org_info', { obj_org_id: 4 });
  await app.tap('更多');
  await app.sees('解散此机构');
  expect(app.count('退出机构')).toBe(0);
});

test('the menu offers what the server allows, each with its page', async () => {
  // Just two flags and no `top_menu`, so anything else that depends on the server has to stay
  // hidden.
  app.answer('GET /org/manage/view_configs', () => ({
    view_configs: { student_recovery: true, one2one_appointment: true },
  }));
  await openPage('lead_org_manager');
  await app.sees('已删学员恢复');
  await app.sees('一对一约课规则');
  // Counts can't be negative, so a sum of 0 means that none of the three is shown.
  expect(app.count('导出所有数据') + app.count('收支账户配置') + app.count('更多')).toBe(0);
  await app.tap('课耗规则');
  await app.sees('旷课是否扣课');
});
