/*
 * Keeps the point rules of the orgs in one list on the school. An org without an entry reads as a
 * fresh default, which is stored on its first change, so that reading writes nothing.
 */
import type { RewardPointRule, RuleCell } from '../../src/points/RewardPointRule';
import type { School } from '../School';

declare module '../School' {
  interface School {
    pointRules: PointRules[];
  }
}

export interface PointRules extends RewardPointRule {
  org_id: number;
  /** The class assistant shows the points mall. */
  shows_mall?: boolean;
}

/**
 * Shared by the cells of all defaults: replace a cell, never change it in place.
 */
const OFF: RuleCell = { opened: false, point: 0 };

/** What holds until an org has changed something. */
const usual = (org_id: number): PointRules => ({
  org_id,
  closed: false,
  point_name: '',
  cells: {
    sign: OFF,
    homework: OFF,
    bind_wechat: OFF,
    share_moments: OFF,
    student_order: OFF,
    convert_student_order: { opened: true, point: 100 },
    clear_points_no_card: OFF,
  },
});

export const pointRulesOf = ({ pointRules }: School, org_id: number) =>
  pointRules.find((one) => one.org_id === org_id) ?? usual(org_id);

export function changePointRules(school: School, org_id: number, change: Partial<PointRules>) {
  const rules = pointRulesOf(school, org_id);
  // Compares by identity: a default made just now is not in the list yet.
  if (!school.pointRules.includes(rules)) school.pointRules.push(rules);
  // Shallow: `cells` in a change replaces the whole set.
  Object.assign(rules, change);
}

export const pointNameIn = (school: School, org_id: number) =>
  pointRulesOf(school, org_id).point_name || '积分';
