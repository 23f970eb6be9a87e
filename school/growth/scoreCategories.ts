/*
 * Serves the list of score categories and lets them be created, edited and deleted within the
 * caller's org. Create and edit pass their input through the same check, `written`, before
 * anything is stored. A deleted category only gets a flag, which the list filters out.
 */
import type * as Api from '../../src/growth/MomentsAndTranscriptsApi';
import { stocks } from '../common/family';
import { find } from '../common/find';
import { nextId } from '../common/lists';
import { answer, Refusal, type Routes, writtenBy } from '../common/routes';

type Written = Parameters<typeof Api.requestCreateScoreCategory>[0];

function written({ title, total_score }: Written) {
  if (!title) throw new Refusal('请输入考核名称');
  if (title.length > 16) throw new Refusal('考核名称最大16个字符');
  // Asked as a negated range so that NaN is refused too: both of its comparisons are false.
  if (!(total_score >= 2 && total_score <= 999)) throw new Refusal('总分需在2-999之间');
  // Only these two fields go on, so nothing else that was sent can overwrite `id` or `org_id`.
  return { title, total_score };
}

/** What the org gives scores for. */
export const scoreCategoryRoutes: Routes = writtenBy(stocks, {
  'GET /score/category/list': answer<typeof Api.getScoreCategoryList>(
    ({ scoreCategories }, _, { org }) => ({
      list: scoreCategories.filter(({ org_id, deleted }) => org_id === org.id && !deleted),
    }),
  ),
  'POST /score/category/create.json': answer<typeof Api.requestCreateScoreCategory>(
    (school, sent, { org }) => {
      const id = nextId(school, 'scoreCategories');
      school.scoreCategories.push({ id, org_id: org.id, ...written(sent) });
    },
  ),
  'POST /score/category/edit.json': answer<typeof Api.requestEditScoreCategory>(
    (school, { score_category_id, ...sent }, { org }) => {
      // `written` throws before the assignment begins, so a refused edit leaves the category as it
      // was.
      Object.assign(find(school, org, 'scoreCategories', score_category_id), written(sent));
    },
  ),
  // Scores that were given for it still name it.
  'POST /score/category/delete.json': answer<typeof Api.requestDeleteScoreCategory>(
    (school, { score_category_id }, { org }) => {
      find(school, org, 'scoreCategories', score_category_id).deleted = true;
    },
  ),
});
