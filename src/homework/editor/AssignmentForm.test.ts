/*
 * Pins down what the form sends and which days a plan covers. The table lays a few fields over the
 * defaults of `formOf` and compares the result of `contentOf` for new and edited tasks. The other
 * tests check `taskDays`, `missingIn` and `weekdaysText`, where weekday 0 is Monday.
 */
import { expect, test } from 'vitest';
import { dayjs } from '../../common/CommonUtils/dayjs';
import type { AssignmentType } from '../Assignment';
import { taskDays, weekdaysText } from '../taskDays';
import { type AssignmentForm, contentOf, formOf, missingIn } from './AssignmentForm';

const at = (day: string) => dayjs(day).unix();
const WEEK = [0, 1, 2, 3, 4, 5, 6];

// A deadline is dropped when nothing is handed in online, and an edited check-in sends no days.
// Practice with a single group gets the whole week in place of its weekday 3, since weekdays
// matter only from two groups on.
test.each<[AssignmentType, boolean, Partial<AssignmentForm>, object]>([
  [
    'normal',
    true,
    { submit_online: false, deadline: 9 },
    { submit_online: false, score_homework: false },
  ],
  ['normal', true, { deadline: 9 }, { submit_online: true, deadline: 9, score_homework: false }],
  [
    'normal',
    false,
    { submit_online: false, scoring: { score_type: 'level' } },
    { submit_online: false, score_homework: true, score_type: 'level', level_range: [] },
  ],
  [
    'daka',
    true,
    { start_date: 1, end_date: 2, byweekday: [3], scoring: { score_type: 'star', full_score: 5 } },
    {
      ...{ start_date: 1, end_date: 2, byweekday: [3] },
      ...{ score_homework: true, score_type: 'star', full_score: 5 },
    },
  ],
  ['daka', false, { content: '写生' }, { content: '写生', score_homework: false }],
  [
    'practice',
    true,
    { start_date: 1, byweekday: [3], task_group_eids: ['a'] },
    { start_date: 1, byweekday: WEEK, task_group_eids: ['a'] },
  ],
  ['practice', false, { byweekday: [3] }, {}],
])('what is sent of %s, new: %s, with %o', (type, isNew, fields, sent) => {
  const form = { ...formOf(), title: '题', ...fields };
  expect(contentOf(type, form, isNew)).toEqual({ title: '题', ...sent });
});

test.each([
  ['2024-01-01', '2024-01-14', [0, 1, 2, 3, 4], 10],
  ['2024-01-01', '2024-01-14', [5, 6], 4],
  ['2024-01-02', '2024-01-05', [0], 0],
  ['2024-01-05', '2024-01-02', WEEK, 0],
])('from %s to %s on %o there are %d days', (first, last, byweekday, count) => {
  const period = { start_date: at(first), end_date: at(last), byweekday };
  expect(taskDays(period)).toHaveLength(count);
  // With a title set, the only complaint left for a new check-in is that its period holds no day,
  // so the message must be missing exactly when the count is above 0.
  const missing = missingIn('daka', { ...formOf(), title: '题', ...period }, true);
  expect(!missing).toBe(count > 0);
});

test('practice without weekdays goes on every day, and ends', () => {
  const start_date = at('2024-01-02');
  expect(taskDays({ start_date, byweekday: [], count: 3 }).at(-1)).toBe(at('2024-01-04'));
  // 2 January 2024 is a Tuesday, so three days on Mondays and Wednesdays fall on the 3rd, 8th and
  // 10th.
  expect(taskDays({ start_date, byweekday: [0, 2], count: 3 }).at(-1)).toBe(at('2024-01-10'));
});

test('weekdays have a name together', () => {
  expect([WEEK, [0, 1, 2, 3, 4], [0, 2, 4]].map((days) => weekdaysText(days))).toEqual([
    '每天',
    '工作日',
    '周一、周三、周五',
  ]);
});
