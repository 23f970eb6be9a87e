/** How homework is scored, if it is: by points, by stars or by one of several levels. */
export interface HomeworkScoreRule {
  score_type?: 'score' | 'star' | 'level' | '';
  /** The most points, or the number of stars. */
  full_score?: number;
  /** The names of the levels, the best first. */
  level_range?: string[];
  /** The rule as `scoringText` tells it. */
  desc?: string;
}

declare module '../app/events' {
  interface AppEvents {
    /** The rule of the assignment that is being written, which is empty when it isn't scored. */
    homework_score_setting_change: HomeworkScoreRule;
  }
}

/** One of the org's lists of levels. */
export interface ScoreLevelRange {
  desc: string;
  range: string[];
}

/** "分数（100分制）", "星级（五星）", "等级（ABCD）": the last with the name of its list. */
export function scoringText({ score_type, full_score = 0 }: HomeworkScoreRule, levels = '') {
  if (score_type === 'score') return `分数（${full_score}分制）`;
  if (score_type === 'star') return `星级（${'零一二三四五'[full_score]}星）`;
  return score_type === 'level' ? `等级（${levels}）` : '';
}
