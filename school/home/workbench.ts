/*
 * Answers which entries the workbench shows to a caller, in groups. The full table is built once,
 * when the module loads, and is shared by every request. The route filters it by what the org
 * offers and by what the caller's role has to do with, adds parameters to a few entries and drops
 * groups left empty. It builds new objects on the way, so the shared table stays unchanged.
 */
import type * as Api from '../../src/home/WorkbenchApi';
import type { WorkbenchGroup, WorkbenchItem } from '../../src/home/WorkbenchItem';
import { ownView } from '../analysis/perfSettings';
import { administers, arranges, stocks } from '../common/family';
import { answer, type Routes } from '../common/routes';
import { type IconName, iconUri } from '../icons/iconUri';
import { followsRenewals } from '../renewals/plans';

/**
 * The inner `title` hides the outer one: in an item, `title` is the key that the route compares,
 * and `title_desc` is the text shown. The tint is one for the whole group.
 */
const group = (
  key: string,
  title: string,
  tint: string,
  items: [key: string, title: string, icon: IconName][],
): WorkbenchGroup => ({
  group: key,
  group_desc: title,
  item: items.map(([title, title_desc, icon]) => ({
    title,
    title_desc,
    type: 'app',
    icon_uri: iconUri(icon, tint),
  })),
});

/**
 * The first word of each entry is matched by name in the route below, in `NOT_TEACHING` and in
 * `params`. Renaming one here without the others changes who sees it or loses its parameters.
 */
const workbench = [
  group('admin', '教务管理', '#CFE1FF', [
    ['makeup', '补课', 'calendar-sync'],
    ['ask_for_leave', '请假', 'calendar-x-2'],
    ['course', '课程', 'book-open'],
    ['appointment', '约课', 'calendar-plus'],
    ['classroom', '教室', 'door-open'],
    ['student_transfer', '转班', 'arrow-left-right'],
    ['student_pause', '停课复课', 'circle-pause'],
    ['face_recognition', '刷脸考勤', 'scan-face'],
    ['student_quit', '退班', 'user-round-minus'],
    ['court_entry', '场地入场', 'scan-qr-code'],
    ['simple_consume', '自由扣课', 'ticket-minus'],
    ['teacher_perf_self', '我的业绩', 'award'],
  ]),
  group('interaction', '家校互动', '#C9F0DC', [
    ['moments', '师生圈', 'aperture'],
    ['assignments_new', '学习任务', 'notebook-pen'],
    ['birthday', '生日提醒', 'cake'],
    ['mini_student_manage', '家长端', 'smartphone'],
    ['assignments', '作业', 'book-check'],
    ['reward_point', '积分', 'gift'],
    ['sms', '短信', 'message-square-text'],
    ['micro_website', '微官网', 'globe'],
  ]),
  group('finance', '报名/财务', '#FFE2BD', [
    ['student_orders', '报名记录', 'receipt-text'],
    ['card_type', '课卡类型', 'wallet-cards'],
    ['unified_collection_code', '统一收款码', 'qr-code'],
    ['payment', '收支流水', 'arrow-down-up'],
    ['contract', '电子合同', 'file-pen-line'],
    ['sundry', '杂费', 'box'],
    ['dashboard', '仪表盘', 'chart-pie'],
    ['stock_in_out_record', '出入库', 'package-open'],
    ['tovrel_account', '收银账户', 'landmark'],
    ['teacher_perf', '老师业绩', 'trophy'],
    ['sales_achievement', '销售业绩', 'chart-no-axes-column'],
    ['sales_commission', '销售提成', 'badge-percent'],
  ]),
  group('crm', '招生/续费', '#FFD9D6', [
    ['need_follow_leads', '今日待跟进', 'phone-call'],
    ['trial_lesson', '试听课', 'ticket'],
    ['remain_notify', '待续费', 'refresh-cw'],
    ['completed_leads', '公海', 'waves'],
    ['smart_form', '智能表单', 'clipboard-list'],
    ['leads_activity', '跟进记录', 'history'],
    ['renew_manage', '续费计划', 'target'],
    ['wechat_work_contact', '企微客户', 'contact-round'],
  ]),
];
/**
 * Keys of groups, not of items.
 */
const TEACHING = ['admin', 'interaction'];
/**
 * Both stand in the `interaction` group, so they would reach teachers with it if they weren't
 * taken out here.
 */
const NOT_TEACHING = ['sms', 'micro_website']; // what is bought, and what sells

/**
 * An item has to pass both tests, `isOffered` for the org and `isTheirs` for the role. With a
 * `sales_statistics_type` of "commission", `sales_commission` stays and `sales_achievement` goes;
 * with none, neither matches. For staff who don't arrange, `renew_manage` is let through by its
 * own rule, since its group isn't a teaching one.
 */
export const workbenchRoutes: Routes = {
  'GET /workbench': answer<typeof Api.getWorkbenchList>((school, _params, caller) => {
    const { org, staff } = caller;
    /** An org follows its sales in one way, or not at all. */
    const isOffered = ({ title }: WorkbenchItem) =>
      (!title.startsWith('sales_') || title === `sales_${org.sales_statistics_type}`) &&
      (title !== 'teacher_perf_self' || !!ownView(school, caller));
    /** Teachers have to do with lessons, not with selling, but with the renewals that they see to. */
    const isTheirs = (of: string, { title }: WorkbenchItem) =>
      arranges(staff) ||
      (TEACHING.includes(of) && !NOT_TEACHING.includes(title)) ||
      (title === 'renew_manage' && followsRenewals(school, caller));
    // Worked out once, since two of the entries below need it.
    const setting = administers(school, caller);
    /** What a page shows only to some. */
    const params: Record<string, object> = {
      teacher_perf: { setting },
      reward_point: {
        reward_point_mall: arranges(staff),
        reward_point_rule: setting,
        read_only: !stocks(school, caller),
      },
    };
    // Copies the item, as the table is shared between requests. Items without an entry in `params`
    // get an undefined `param`.
    const itemOf = (item: WorkbenchItem) => ({ ...item, param: params[item.title] });
    // `one` keeps the group's key and its title, and the key is what `isTheirs` checks.
    const groups = workbench.map(({ item, ...one }) => ({
      ...one,
      item: item.filter((own) => isOffered(own) && isTheirs(one.group, own)).map(itemOf),
    }));
    // A teacher who follows no renewals loses `finance` and `crm` altogether; one who does gets
    // `crm` with `renew_manage` alone.
    return { workbench: groups.filter(({ item }) => item.length) };
  }),
};
