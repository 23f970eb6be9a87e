/*
 * Registers the account pages under the names by which the app opens them. Each entry holds a
 * function with a dynamic import, so a page's module is loaded only when that function is called.
 */
import { inner, page } from '../app/page';

/**
 * The keys are used as plain strings elsewhere, such as `jumpPage(navigation, 'create_org')`, so
 * renaming one means changing those calls too.
 */
export const accountPages = {
  select_org_list: page('', () => import('./orgs/SelectOrgList')),
  select_create_or_join_org: page('', () => import('./create/SelectCreateOrJoinOrg')),
  create_org: page('', () => import('./create/CreateOrg')),
  submit_other_org_info: page('', () => import('./create/SubmitOtherOrgInfo')),
  set_staff_name: page('', () => import('./staffName/SetStaffName')),
  logOff: page('注销账号', () => import('./logOff/LogOff')),
  user_info_edit: page('个人信息', () => import('./profile/UserInfoEdit')),
  update_user_name: page('修改姓名', () => import('./profile/UpdateUserName')),
  update_user_mobile: page('更换手机号', () => import('./profile/UpdateUserMobile')),
  setting: page('设置', () => import('./settings/Setting')),
  show_user_mobile: page('手机号', () => import('./profile/ShowUserMobile')),
  about_us: page('关于我们', () => import('./about/AboutUs')),
  change_language: page('多语言设置', () => import('./settings/ChangeLanguage')),
  welcome: inner(page('', () => import('./welcome/Welcome'))),
  login: inner(page('', () => import('./login/Login'))),
  country_list: page('选择国家和地区', () => import('./countries/CountryList')),
  verify_code: inner(page('', () => import('./code/VerifyCode'), 'mobile')),
};
