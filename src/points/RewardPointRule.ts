/** A rule is switched on or off, and keeps its number meanwhile. */
export interface RuleCell {
  opened: boolean;
  /** Points, or for `clear_points_no_card` days. */
  point: number;
}

/** What students get points for by themselves. */
export type GrantKey = 'student_order' | 'sign' | 'homework' | 'bind_wechat' | 'share_moments';

export type RuleKey = GrantKey | 'convert_student_order' | 'clear_points_no_card';

export type RuleCells = Record<Exclude<RuleKey, 'share_moments'>, RuleCell> & {
  share_moments: RuleCell & { max_point_by_day?: number };
};

/** How an org deals with points. */
export interface RewardPointRule {
  /** The org has no points at the moment. */
  closed: boolean;
  /** What it calls them; "积分" where it has no word of its own. */
  point_name: string;
  cells: RuleCells;
}
