/*
 * Follows the founding of an org from the empty form to the tabs, and the founding of a campus
 * under a region. The checks compare the exact bodies of the requests, since the form cleans what
 * is typed and leaves out what doesn't apply. One test also makes the loading of the questions
 * fail, to see that the user isn't stuck.
 */
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { app, logIn, openPage, school } from '../../../test/openPage';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { readProfile } from '../UserProfile';

const QUESTIONS = 'GET /org/first_trial_application/info';

/** Somebody without an org applies for one, from key to key. */
async function found() {
  // User 3 goes through the form by keyboard alone: each Enter moves to the next field and the
  // last one sends. The input is untidy on purpose, as "021-5555" has to arrive as "0215555" and
  // "01234" as "0123".
  logIn(3, 0);
  await openPage('select_create_or_join_org', { is_hide_back: true });
  await app.tap('创建新机构');
  (await app.sees('请输入机构名称')).focus();
  await userEvent.keyboard('知行书法{Enter}021-5555{Enter}徐汇区{Enter}01234{Enter}林语桐{Enter}');
}

test('founding an org leads over three questions into its tabs', async () => {
  await found();
  await app.sees('您的机构主要教什么？');
  expect(app.requests('POST /org/trial_application.json')).toEqual([
    {
      infos: { name: '知行书法', tel: '0215555', address: '徐汇区' },
      name: '林语桐',
      invitation_code: '0123',
    },
  ]);
  expect(readProfile().org_count).toBe(2);

  await app.tap('书法');
  await app.tap('50人以下');
  await app.tap('提交');
  // Two of the three questions are answered by now, so this first attempt only brings the toast
  // and sends nothing.
  expect(app.toasts).toEqual(['您回答完后再提交~']);
  await app.tap('展会');
  await app.tap('提交');
  await app.sees('工作台');
  expect(getLocalOrg().name).toBe('知行书法');
  // The id that the application returned is also the id of the org that is now current.
  expect(app.requests('POST /org/fill_trial_application.json')).toEqual([
    {
      trial_application_id: getLocalOrg().id,
      infos: { training_business_area: '书法', student_count: '50人以下', channel: '展会' },
    },
  ]);
});

test('questions that could not be loaded are asked for again, and the org list is the only way back', async () => {
  app.fail(QUESTIONS, '服务器繁忙');
  await found();
  await app.sees('服务器繁忙(500)');
  // While the questions are missing there is neither a button to submit nor one to go back; only
  // the retry and the switch of org are left.
  expect(app.count('提交') + app.count('返回')).toBe(0);
  await app.tap('重试');
  await app.sees('您的机构主要教什么？');

  await app.tap('切换机构');
  await app.sees('知行书法');
  expect(app.count('返回')).toBe(0);
});

test('a new org needs all but the invitation code', async () => {
  await openPage('create_org');
  await app.type('机构名称', '知行书法');
  await app.type('联系电话', '0215555');
  await app.type('详细地址', '徐汇区');
  await app.tap('提交申请');
  expect(app.toasts).toEqual(['请填写完整的信息']);
  await app.type('姓名', '林语桐');
  await app.tap('提交申请');
  await app.sees('您的机构主要教什么？');
  // The invitation code may stay untouched, and then its key is absent from the body.
  expect(app.requests('POST /org/trial_application.json')[0]).not.toHaveProperty('invitation_code');
});

// With shared staff the campus has no principal to enter and the request carries none; otherwise
// both name and mobile are required.
test.each([
  { share_staff: true, principal: {} },
  { share_staff: false, principal: { user_name: '许安然', mobile: '13800000002' } },
])(
  'a campus under a region, its staff shared: $share_staff',
  async ({ share_staff, principal }) => {
    await openPage('create_org', { is_region: true, parent_id: 2, share_staff });
    await app.type('机构名称', '青屿·长宁校区');
    await app.type('联系电话', '0216666');
    await app.type('详细地址', '长宁区');
    expect(app.count('邀请码')).toBe(0);
    expect(app.count('校长信息')).toBe(share_staff ? 0 : 1);
    if (!share_staff) {
      await app.type('姓名', '许安然');
      await app.tap('创建校区');
      expect(app.toasts).toEqual(['请填写校长信息']);
      // The spaces are typed as people write a number; the request must carry "13800000002".
      await app.type('手机号', '138 0000 0002');
    }
    await app.tap('创建校区');
    await app.windowClosed();
    const infos = { name: '青屿·长宁校区', tel: '0216666', address: '长宁区' };
    expect(app.requests('POST /org/v2/create_to_region.json')).toEqual([
      { parent_id: 2, ...infos, ...principal },
    ]);
    expect(school.orgs.at(-1)).toMatchObject({ parent_id: 2, ...infos });
  },
);
