import type { ScoreLevelRange } from '../../src/homework/HomeworkScoreRule';

/** The lists of levels that homework can be marked by, the best level first. */
export const levelRanges: ScoreLevelRange[] = [
  { desc: 'A-D', range: ['A', 'B', 'C', 'D'] },
  { desc: '优良中差', range: ['优', '良', '中', '差'] },
  { desc: '甲乙丙', range: ['甲', '乙', '丙'] },
];
