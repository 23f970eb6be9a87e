import { page, unbuilt } from '../app/page';

export const analysisPages = {
  teacher_perf: unbuilt('老师业绩统计'),
  teacher_perf_detail: unbuilt('老师业绩详情'),
  teacher_perf_statics_class: unbuilt('老师业绩分班统计'),
  teacher_perf_statics_lesson: unbuilt('老师业绩明细'),
  teacher_perf_not_tab: unbuilt('老师业绩统计'),
  teacher_perf_self: unbuilt('老师业绩统计'),
  org_group_finance_flow_analysis: unbuilt('现金流分析'),
  org_group_lesson_consume_analysis: unbuilt('课消分析'),
  org_group_order_analysis: unbuilt('订单分析'),
  dashboard: unbuilt('仪表盘'),
  leads_follow: unbuilt('线索跟进分析'),
  trial_lesson_convert: unbuilt('试听转化分析'),
  card_remain: unbuilt('课卡剩余分析'),
  attendances_rate: unbuilt('到课率分析'),
  consume_amount: page('学费确认收入分析', () => import('./metrics/ConsumeAmountAnalysis')),
  order_analysis: unbuilt('订单分析'),
  remain_income_recognition: unbuilt('待确认学费分析'),
  teacher_review_rate: unbuilt('课评率回评率分析'),
  parent_teacher_interaction: unbuilt('家长互动情况'),
};
