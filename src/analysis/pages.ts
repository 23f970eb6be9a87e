/*
 * Maps the names of the analysis pages to their titles and components. Each component sits behind
 * an import function, so its module is not loaded along with this table but when that function is
 * called. Some entries also name a parameter, such as teacher_id or class_id.
 */
import { page } from '../app/page';

/**
 * The keys are what jumpPage is given, as in PerfRankings and PerfSelf, so renaming one means
 * changing its callers too. An empty title leaves the naming to the page: PerfTeacherDetail puts
 * its own together from the perf_title it is opened with.
 */
export const analysisPages = {
  teacher_perf: page('老师业绩统计', () => import('./teacher_performance/PerfLeadTab')),
  teacher_perf_detail: page('', () => import('./teacher_performance/PerfTeacherDetail')),
  teacher_perf_statics_class: page(
    '',
    () => import('./teacher_performance/PerfTeacherStaticsByClass'),
    'teacher_id',
  ),
  teacher_perf_statics_lesson: page(
    '',
    () => import('./teacher_performance/PerfTeacherStaticsByLesson'),
    'class_id',
  ),
  teacher_perf_not_tab: page(
    '老师业绩统计',
    () => import('./teacher_performance/PerfTeacherStatics'),
  ),
  teacher_perf_self: page('老师业绩统计', () => import('./teacher_performance/PerfSelf')),
  org_group_finance_flow_analysis: page('现金流分析', () => import('./group/FinanceFlow')),
  org_group_lesson_consume_analysis: page('课消分析', () => import('./group/LessonConsume')),
  org_group_order_analysis: page('订单分析', () => import('./group/GroupOrderAnalysis')),
  dashboard: page('仪表盘', () => import('./dashboard/Dashboard')),
  leads_follow: page('线索跟进分析', () => import('./metrics/LeadsFollowAnalysis')),
  trial_lesson_convert: page('试听转化分析', () => import('./metrics/TrialLessonConvertAnalysis')),
  card_remain: page('课卡剩余分析', () => import('./metrics/CardRemain')),
  attendances_rate: page('到课率分析', () => import('./metrics/AttendancesRateAnalysis')),
  consume_amount: page('学费确认收入分析', () => import('./metrics/ConsumeAmountAnalysis')),
  order_analysis: page('订单分析', () => import('./metrics/OrderAnalysis')),
  remain_income_recognition: page(
    '待确认学费分析',
    () => import('./metrics/RemainIncomeRecognitionAnalysis'),
  ),
  teacher_review_rate: page(
    '课评率回评率分析',
    () => import('./metrics/TeacherReviewRateAnalysis'),
  ),
  parent_teacher_interaction: page(
    '家长互动情况',
    () => import('./metrics/ParentTeacherInteractionAnalysis'),
  ),
};
