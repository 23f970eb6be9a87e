/*
 * Reads and changes the reward point settings of an org, and clears the points of its students. An
 * edit may carry just some of the settings: each one that is present goes to changePointRules by
 * itself, and the answer is read from the books again afterwards. Sent cells are checked and
 * merged with the stored ones before anything is written.
 */
import type * as Api from '../../src/points/RewardPointApi';
import type { RewardPointRule, RuleCell, RuleCells } from '../../src/points/RewardPointRule';
import { actOf } from '../books/act';
import { changePointRules, pointRulesOf } from '../books/pointRules';
import { clearPoints } from '../books/points';
import { settings } from '../common/family';
import { answer, Refusal, type Routes } from '../common/routes';
import type { Org, School } from '../School';
import { studentsIn } from './entries';

const MOST = 99_999;

const settingOf = (school: School, { id }: Org) => {
  const { closed, point_name, cells } = pointRulesOf(school, id);
  return { reward_point_setting: { closed, point_name, cells } };
};

/**
 * Both ends are allowed: 1 and 99999 pass, while 0, 1.5 and 100000 are refused.
 */
function checkNumber(count: number) {
  if (!(Number.isInteger(count) && count >= 1 && count <= MOST)) {
    throw new Refusal(`请输入1到${MOST}的整数`);
  }
}

/** A rule that is switched off keeps its numbers, whatever they are. */
function changedCell<Cell extends RuleCell>(before: Cell, sent: Cell): Cell {
  const { opened, ...numbers } = sent;
  // Numbers sent with a switched-off rule are neither checked nor kept: a stored point of 5 stays
  // 5 even if 0 is sent with opened false.
  if (!opened) return { ...before, opened: false };
  // Everything in a cell besides opened is taken for a count, so a field of another type would be
  // refused here.
  for (const count of Object.values(numbers)) checkNumber(count);
  return { ...before, opened: true, ...numbers };
}

function changed({ cells }: RewardPointRule, sent: Partial<RuleCells>): RuleCells {
  const keys = Object.keys(sent) as (keyof RuleCells)[];
  // hasOwn rather than the in operator, so that inherited names such as toString do not pass for
  // rules.
  if (!keys.every((key) => Object.hasOwn(cells, key))) throw new Refusal('没有这条规则');
  const fresh = keys.map((key) => [key, changedCell(cells[key], sent[key]!)]);
  // Builds a new object in which rules that were not sent stay as they are.
  return { ...cells, ...Object.fromEntries(fresh) };
}

export const ruleRoutes: Routes = settings({
  'GET /org/reward_point_setting': answer<typeof Api.getRewardPointSettings>(
    (school, _params, { org }) => settingOf(school, org),
  ),
  'POST /org/reward_point/edit.json': answer<typeof Api.editRewardPointSettings>(
    (school, sent, { org }) => {
      if ('cells' in sent) {
        // Worked out before the first write, so a refused cell also keeps closed and point_name
        // from changing.
        const cells = changed(pointRulesOf(school, org.id), sent.cells); // may refuse
        changePointRules(school, org.id, { cells });
      }
      // Asks for the key and not for its value, because false is a real setting here: it opens the
      // points again.
      if ('closed' in sent) changePointRules(school, org.id, { closed: !!sent.closed });
      if ('point_name' in sent) changePointRules(school, org.id, { point_name: sent.point_name });
      return settingOf(school, org);
    },
  ),
  'POST /reward_point/clearing_org_points.json': answer<typeof Api.clearingOrgPoints>(
    (school, { note }, { org, staff }) => {
      // Refused before the loop, so no student is cleared without a reason on record.
      if (!note.trim()) throw new Refusal('备注不能为空！');
      for (const student of studentsIn(school, org))
        clearPoints(school, student, actOf(staff, note));
    },
  ),
});
