import type * as ClassApi from '../../src/classes/ClassSettingApi';
import type { getOrgScoreDefaultLevelRanges } from '../../src/org/OrgApi/rules';
import { answer, type Routes } from '../common/routes';
import { classOf } from '../timetable/find';
import { levelRanges } from './levelRanges';
import { scoringOf } from './settingRoutes';

export const scoringRoutes: Routes = {
  'GET /org/default_level_ranges': answer<typeof getOrgScoreDefaultLevelRanges>(() => ({
    default_level_ranges: levelRanges,
  })),
  'POST /classes/homework_score_setting/update.json': answer<
    typeof ClassApi.requestClassHomeworkScoreSetting
  >((school, { class_id, ...rule }, { org }) => {
    classOf(school, org, class_id).scoring = scoringOf(rule);
  }),
};
