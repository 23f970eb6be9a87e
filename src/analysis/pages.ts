import { page, unbuilt } from '../app/page';

export const analysisPages = {
  teacher_perf: unbuilt('老师业绩统计'),
  teacher_perf_detail: unbuilt('老师业绩详情'),
  teacher_perf_statics_class: unbuilt('老师业绩分班统计'),
  teacher_perf_statics_lesson: unbuilt('老师业绩明细'),
  teacher_perf_not_tab: unbuilt('老师业绩统计'),
  teacher_perf_self: unbuilt('老师业绩统计'),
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
