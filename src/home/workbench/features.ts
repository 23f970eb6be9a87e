/*
 * Decides which items of the workbench the app can open, what they are called and where a press
 * leads. The table features does two jobs: its keys say what is supported and, apart from the two
 * sales entries, name the page to open, while its values are the English titles. Groups should
 * pass through supported first, because openItem takes any remaining title for a page name without
 * checking.
 */
import { LANGUAGE_IS_EN } from '../../app/LocalizationUtils';
import { openWebPage, pushPage } from '../../app/NativeUtils/windows';
import type { PageName } from '../../app/pageTable';
import type { WorkbenchGroup, WorkbenchItem } from '../WorkbenchItem';

/** What this version of the app can open, with its English name. */
const features = {
  makeup: 'Makeup',
  ask_for_leave: 'Leave',
  course: 'Course',
  sundry: 'Sundry',
  stock_in_out_record: 'Stock',
  appointment: 'Appointment',
  classroom: 'Classroom',
  student_transfer: 'Class Transfer',
  student_quit: 'Class Drop',
  student_pause: 'Suspension',
  renew_manage: 'RenewPlan',
  court_entry: 'Court',
  face_recognition: 'Face Recog',
  simple_consume: 'Consume',
  moments: 'Moments',
  assignments: 'Assignments',
  assignments_new: 'Assignments New',
  birthday: 'Birthday',
  mini_student_manage: 'ParentClient',
  sms: 'SMS',
  reward_point: 'Reward Points',
  student_orders: 'Orders',
  tovrel_account: 'TovrelAccount',
  unified_collection_code: 'PaymentCode',
  card_type: 'Cards',
  payment: 'Payment',
  teacher_perf: 'Performance',
  teacher_perf_self: 'Performance',
  sales_achievement: 'Sales',
  sales_commission: 'Sales',
  dashboard: 'Dashboard',
  contract: 'Contract',
  need_follow_leads: 'TodayPending',
  trial_lesson: 'Trial',
  micro_website: 'Mini Website',
  smart_form: 'SmartForm',
  leads_activity: 'Follow-ups',
  completed_leads: 'Open Sea',
  remain_notify: 'Renewal',
  wechat_work_contact: 'WWechat',
} satisfies Partial<Record<PageName | 'sales_achievement' | 'sales_commission', string>>;

/**
 * Adding crm here gives it an English name without making it supported, since isSupported looks at
 * features alone.
 */
const englishItems = new Map(Object.entries({ ...features, crm: 'Leads' }));
const englishGroups = new Map([
  ['admin', 'Academic Affairs System'],
  ['interaction', 'Interaction'],
  ['报名/财务', 'Order/Finance'],
]);

/** The groups without what only a newer app can open. */
export const supported = (groups: WorkbenchGroup[] = []) =>
  groups
    .map((group) => ({ ...group, item: (group.item ?? []).filter(isSupported) }))
    .filter(({ item }) => item.length);

/**
 * Looks at own keys, because with a plain lookup a title like constructor would be found on the
 * prototype. Web pages need no entry, and any other type is refused.
 */
const isSupported = ({ type, title }: WorkbenchItem) =>
  type === 'webview' || (type === 'app' && Object.hasOwn(features, title));

/**
 * In English, a title without a translation is shown as it stands.
 */
export const itemTitle = ({ title, title_desc }: WorkbenchItem) =>
  LANGUAGE_IS_EN ? (englishItems.get(title) ?? title) : title_desc;

/**
 * The English name is looked up by group, then by group_desc, which is why the map can hold a
 * Chinese key. Groups that match neither share the last title.
 */
export const groupTitle = ({ group, group_desc }: WorkbenchGroup) =>
  LANGUAGE_IS_EN
    ? (englishGroups.get(group) ?? englishGroups.get(group_desc) ?? 'Leads/Renewal')
    : group_desc;

/**
 * Web pages come first, because their title is free text and could equal the name of a feature.
 * The defaults replace missing fields, not null.
 */
export function openItem({ type, title = '', url = '', param = {} }: WorkbenchItem) {
  if (type === 'webview') openWebPage(url, title);
  else if (title === 'sales_achievement' || title === 'sales_commission') {
    // Both sales entries open the same page, which tells them apart by payment_type; their param
    // is not passed on.
    pushPage('payment_statics', { payment_type: title });
  } else pushPage(title as PageName, param as never);
}
