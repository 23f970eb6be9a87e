import { isEqual } from 'es-toolkit';
import type * as ClassApi from '../../src/classes/ClassSettingApi';
import { scoringText } from '../../src/homework/HomeworkScoreRule';
import type { getOrgScoreDefaultLevelRanges } from '../../src/org/OrgApi/rules';
import { answer, Refusal, type Routes } from '../common/routes';
import { classOf } from '../timetable/find';
import { levelRanges } from './levelRanges';

const TYPES = ['score', 'star', 'level'];

export const scoringRoutes: Routes = {
  'GET /org/default_level_ranges': answer<typeof getOrgScoreDefaultLevelRanges>(() => ({
    default_level_ranges: levelRanges,
  })),
  'POST /classes/homework_score_setting/update.json': answer<
    typeof ClassApi.requestClassHomeworkScoreSetting
  >((school, { class_id, score_type, full_score, level_range }, { org }) => {
    const of = classOf(school, org, class_id);
    if (!score_type) {
      of.scoring = undefined;
      return;
    }
    if (!TYPES.includes(score_type)) throw new Refusal('评分方式不正确');
    if (score_type === 'level' ? !level_range?.length : !full_score) {
      throw new Refusal('请选择评分方式');
    }
    const { desc } = levelRanges.find(({ range }) => isEqual(range, level_range)) ?? {};
    const rule = { score_type, full_score, level_range };
    of.scoring = { ...rule, desc: scoringText(rule, desc ?? level_range?.join('')) };
  }),
};
