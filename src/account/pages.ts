import { page, unbuilt } from '../app/page';

export const accountPages = {
  select_org_list: page('', () => import('./orgs/SelectOrgList')),
  select_create_or_join_org: page('', () => import('./create/SelectCreateOrJoinOrg')),
  create_org: page('', () => import('./create/CreateOrg')),
  submit_other_org_info: page('', () => import('./create/SubmitOtherOrgInfo')),
  set_staff_name: page('', () => import('./staffName/SetStaffName')),
  logOff: unbuilt('注销账号'),
  user_info_edit: unbuilt('个人信息'),
  update_user_name: unbuilt('修改姓名'),
  update_user_mobile: unbuilt('更换手机号'),
  setting: unbuilt('设置'),
  show_user_mobile: unbuilt('手机号'),
  about_us: unbuilt('关于我们'),
  change_language: unbuilt('语言设置'),
  welcome: unbuilt(),
  login: unbuilt(),
  country_list: unbuilt('选择国家和地区'),
  verify_code: unbuilt(),
};
