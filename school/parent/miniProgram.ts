/*
 * Answers for the page where an org sees how many parents it reaches and sets what they may do in
 * the mini program. The choices are stored on the org as parents_may and read through parentsMay,
 * which fills in the usual ones, so both the form and its reply show a full set. The counts are
 * worked out from the school's records at each request.
 */
import { sumBy } from 'es-toolkit';
import type * as Api from '../../src/parent/hub/MiniStudentApi';
import { administers, settings } from '../common/family';
import { heldBy } from '../common/find';
import { keepCode, qrPicture } from '../common/qrPicture';
import { answer, type Routes } from '../common/routes';
import type { Org, School } from '../School';
import { isUnreached } from '../students/wechat';
import { linkOf, type WebPage } from '../web/webPages';

declare module '../School' {
  interface Org {
    /** What parents can do in the mini program; the rest is as for a new org. */
    parents_may?: Api.MiniStudentChoices;
  }
}

/**
 * A choice that the org has stored wins, even a false over a true here; one missing from
 * parents_may falls back to this value.
 */
const USUAL: Api.MiniStudentChoices = {
  view_remain_lesson_count: true,
  view_student_order: true,
  view_student_wallet: true,
  view_class: true,
  view_student_score: true,
  video_download_allow: true,
  view_other_student_homework: false,
  allow_ask_for_leave: true,
  ask_for_leave_before_lesson: '0d2h',
  teacher_rating: true,
  view_sign_time_range: '',
};

/** What parents can do in the mini program. */
export const parentsMay = ({ parents_may }: Org) => ({ ...USUAL, ...parents_may });

const shownSetting = (org: Org): Api.MiniStudentSetting => ({
  ...parentsMay(org),
  view_configs: { show_student_wallet: true },
});

const menuHelp = (): WebPage => ({
  title: '将家长端配置到公众号菜单',
  lines: [
    '1. 用管理员账号登录微信公众平台，打开“自定义菜单”。',
    '2. 添加菜单“家长端”，选择“跳转小程序”，再选择家长端小程序。',
    '3. 保存并发布。家长在公众号里点菜单，就能打开家长端。',
  ],
});

/** Where everybody can see the code of the official account. */
const accountCode = (school: School, { id }: Org) =>
  keepCode(school, `account-code-${id}`, `https://wechat.example/account/${id}`);

export const miniProgramRoutes: Routes = {
  'GET /org/mini_student/info': answer<typeof Api.getOrgMiniStudentInfo>(
    (school, _params, caller, request) => {
      const { org } = caller;
      const own = school.students.filter(heldBy(school, org));
      const bound = own.filter((one) => !isUnreached(one));
      // Only students in progress are counted as unbound, while bound takes any status, so the two
      // needn't add up to all students of the org.
      const unbound = own.filter((one) => one.new_status === 'in_progress' && isUnreached(one));
      const isOurs = heldBy(school, org);
      // A bound student counts once for each mobile, and once if there is none: students with 2, 0
      // and 1 mobiles make a student_agent_count of 4 and a wechat_bind_count of 3.
      return {
        student_agent_count: sumBy(bound, ({ mobiles = [] }) => mobiles.length || 1),
        wechat_bind_count: bound.length,
        view_config: { can_manage_org_setting: administers(school, caller) },
        wechat_service: {
          head_img: org.logo_uri,
          nick_name: org.name,
          qrcode_url: accountCode(school, org),
        },
        no_bind_wechat_students_count: unbound.length,
        set_wx_platform_menu_html: linkOf(request, school, 'help with the menu', menuHelp),
        wechat_massed_count: school.notices.filter((one) => isOurs(one) && one.sent).length,
        have_teacher_rating: school.ratings.some(isOurs),
        org_micro_website_desc: '看课表、交作业、收老师的点评',
        shareWXMini: {
          title: `${org.name}家长端`,
          path: `pages/index/index?org_id=${org.id}`,
          userName: 'gh_tovrel',
        },
      };
    },
  ),
  'GET /mini_student/qr_code': answer<typeof Api.getMiniStudentQrCode>((_, { org_id }) =>
    qrPicture(`https://mini.example/org/${org_id}`),
  ),
  ...settings({
    'GET /org/mini_student/setting': answer<typeof Api.getOrgMiniStudentSetting>(
      (_school, _params, { org }) => shownSetting(org),
    ),
    'POST /org/mini_student/setting/update.json': answer<typeof Api.updateMiniStudentSetting>(
      (_school, change, { org }) => {
        // Stores the full set, not just the change. From then on this org no longer follows an
        // edit of USUAL.
        org.parents_may = { ...parentsMay(org), ...change };
        return shownSetting(org);
      },
    ),
  }),
};
