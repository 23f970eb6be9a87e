/*
 * Hands out the default level ranges and stores the rule by which a class's homework is scored.
 */
import type * as ClassApi from '../../src/classes/ClassSettingApi';
import type { getOrgScoreDefaultLevelRanges } from '../../src/org/OrgApi/rules';
import { answer, checkRight, type Routes } from '../common/routes';
import { looksAfter } from '../timetable/figures';
import { classOf } from '../timetable/find';
import { levelRanges } from './levelRanges';
import { scoringOf } from './settingRoutes';

export const scoringRoutes: Routes = {
  'GET /org/default_level_ranges': answer<typeof getOrgScoreDefaultLevelRanges>(() => ({
    default_level_ranges: levelRanges,
  })),
  'POST /classes/homework_score_setting/update.json': answer<
    typeof ClassApi.requestClassHomeworkScoreSetting
  >((school, { class_id, ...rule }, { org, staff }) => {
    const of = classOf(school, org, class_id);
    // The right depends on the class, so that is looked up first.
    checkRight(looksAfter(staff)(of));
    // A rule without a `score_type` comes back as undefined, which clears the class's setting.
    of.scoring = scoringOf(rule);
  }),
};
