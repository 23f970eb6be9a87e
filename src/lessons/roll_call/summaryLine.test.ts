/*
 * Checks the Chinese line: missing counts are left out, none at all means full attendance, and an
 * empty sign_statistic_desc gives an empty line.
 */
import '../../../test/openPage';
import { expect, test } from 'vitest';
import { summaryLine } from './summaryLine';

test.each([
  [{}, '共12人次，全部出勤🌞'],
  [{ all_ask_for_leave_tag_count: 2, all_no_tag_count: 1 }, '共12人次，请假2，未标记1'],
  [{ all_absent_tag_count: 3 }, '共12人次，旷课3'],
  [{ sign_statistic_desc: '' }, ''],
])('%o is told as "%s"', (counts, line) => {
  expect(summaryLine({ sign_statistic_desc: '签到', should_sign_count: 12, ...counts })).toBe(line);
});
