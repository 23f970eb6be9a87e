/*
 * Answers requests about students' reward points: the entries of an org in a span of time, a
 * ranking, one student's record by month, and points given or taken by hand. Nothing is stored
 * here. Entries and balances are read from the points books, and a change by hand goes back into
 * them through addPoints. In between, the helpers from entries turn each entry into what the
 * client shows. checkOpen is shared with the redemptions, so that an org with points closed
 * refuses both.
 */
import { orderBy, sumBy } from 'es-toolkit';
import { formatTime } from '../../src/common/CommonUtils/dateTexts';
import type * as Api from '../../src/points/RewardPointApi';
import type { RewardPointDataRecord } from '../../src/points/RewardPointApi';
import { actOf } from '../books/act';
import type { PointEntry } from '../books/Books';
import { pointNameIn, pointRulesOf } from '../books/pointRules';
import { addPoints, pointEntriesOf, pointsOf } from '../books/points';
import { find } from '../common/find';
import { page } from '../common/lists';
import { answer, Refusal, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { School, StudentRecord } from '../School';
import { describe, extraOf, kindOf, referTypeOf, studentsIn } from './entries';

/**
 * The most that one addition by hand may give: 99999 passes, 100000 is refused. Deductions are not
 * held to it.
 */
const MOST = 99_999;

/** The last first. */
const newest = (entries: PointEntry[]) =>
  orderBy(entries.toReversed(), [({ time }) => time], ['desc']);

/**
 * Splits the signed amount for display: an entry of -10 becomes negative true and point 10, while
 * one of 0 counts as not negative. An entry without a staff member leaves op_user undefined.
 */
const dataRow = (entry: PointEntry): RewardPointDataRecord => ({
  record_content: describe(entry),
  negative: entry.point < 0,
  point: Math.abs(entry.point),
  op_user: entry.by && { name: entry.by.name },
  record_date: entry.time,
  student_name: entry.student.name,
});

/** Nobody gets or spends points where there are none. */
export function checkOpen(school: School, { org_id }: StudentRecord) {
  if (pointRulesOf(school, org_id).closed) throw new Refusal('积分功能未开启');
}

export const recordRoutes: Routes = {
  'GET /reward_point/get_point_data_list': answer<typeof Api.getRewardPointDataList>(
    (school, { start_date, end_date, filter_type, ...paging }, { org }) => {
      // The span is half open: an entry at exactly start_date is in, one at end_date is out, so
      // that two adjoining spans never show the same entry twice.
      const entries = studentsIn(school, org)
        .flatMap((one) => pointEntriesOf(school, one))
        .filter(({ time }) => time >= start_date && time < end_date);
      // Grouped before filter_type narrows the list, so the three totals stay the same whichever
      // kind is shown.
      const kinds = Map.groupBy(entries, kindOf);
      // A kind without entries has no group in the map and sums to 0.
      const total = (kind: ReturnType<typeof kindOf>) =>
        sumBy(kinds.get(kind) ?? [], ({ point }) => point);
      const shown = filter_type ? (kinds.get(filter_type) ?? []) : entries;
      // Deductions are stored as negative numbers, so a sum of -30 is shown as 30. Subtracting
      // from 0 rather than negating keeps an empty sum from becoming -0. If the wiped entries sum
      // to 10, 0 - 10 would be -10, and the floor makes it 0.
      return {
        reward_point_available: !pointRulesOf(school, org.id).closed,
        offer_points: total('offer'),
        deductions_points: 0 - total('deductions'),
        wiped_points: Math.max(0, 0 - total('wiped')), // more may come back than was spent
        point_data_list: page(newest(shown), paging).map(dataRow),
      };
    },
  ),
  'GET /workbench/reword_point_rank': answer<typeof Api.getRewardPointRank>(
    (school, paging, { org }) => {
      // Students at zero or below take no place, and their balances do not lower
      // total_reward_points.
      const holders = studentsIn(school, org)
        .map((one) => ({ ...namedOf(one), total_reward_point: pointsOf(school, one) }))
        .filter((one) => one.total_reward_point > 0);
      const ranked = orderBy(holders, [(one) => one.total_reward_point], ['desc']);
      const totals = ranked.map((one) => one.total_reward_point);
      // Works because totals is sorted from high to low and indexOf finds the first equal one: 90,
      // 70, 70, 40 get the places 1, 2, 2, 4. It covers all holders rather than one page, so
      // places run on over the pages.
      const rankOf = (total: number) => totals.indexOf(total) + 1; // equals share a place
      return {
        reward_point_available: !pointRulesOf(school, org.id).closed,
        point_name: pointNameIn(school, org.id),
        total_reward_points: sumBy(totals, (total) => total),
        reward_point_ranking: page(ranked, paging).map((student) => ({
          rank: rankOf(student.total_reward_point),
          student,
        })),
      };
    },
  ),
  'GET /students/reward_point/list': answer<typeof Api.requestStudentPointRecord>(
    (school, { student_id, ...paging }, caller) => {
      const student = find(school, caller, 'students', student_id);
      // newest reverses before its stable sort, so of two entries with the same time the one
      // listed later comes first.
      const shown = page(newest([...pointEntriesOf(school, student)]), paging);
      // Grouping follows paging, so a month can be split over two pages, each holding just its own
      // part. The map keeps the order of insertion, which leaves the latest month first.
      const months = Map.groupBy(shown, ({ time }) => formatTime(time, 'YYYY-MM'));
      return {
        point_name: pointNameIn(school, student.org_id),
        total_point: pointsOf(school, student),
        periods: Array.from(months, ([period_str, entries]) => ({
          period_str,
          reward_points_record: entries.map((entry) => ({
            point: entry.point,
            reward_desc: describe(entry),
            refer_type: referTypeOf(entry),
            op_user: entry.by && { name: entry.by.name, mobile: entry.by.mobile },
            create_time: entry.time,
            extra: extraOf(entry),
          })),
        })),
      };
    },
  ),
  'POST /students/reward_point/add_or_reduce.json': answer<typeof Api.rewardPointOpt>(
    (school, { student_id, point, note, refer_type }, caller) => {
      const student = find(school, caller, 'students', student_id);
      checkOpen(school, student);
      // The amount comes without a sign, since refer_type gives the direction. A negative number
      // let through here would turn a deduction into a gift.
      if (!(Number.isInteger(point) && point >= 1)) throw new Refusal('积分值无效，请重新输入');
      if (!note) throw new Refusal('请输入备注');
      // Whatever is not 'add' takes points away: 30 is booked as 30 with 'add' and as -30
      // otherwise.
      const isGiven = refer_type === 'add';
      if (isGiven && point > MOST) throw new Refusal(`最大输入${MOST}`);
      const act = actOf(caller.staff, note);
      addPoints(school, { ...act, student, point: isGiven ? point : -point });
    },
  ),
};
