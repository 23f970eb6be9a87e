/*
 * Follows the statistics of yesterday to the students, their lessons and the spreadsheet. The
 * first test counts the figures it expects from the lessons of the test school; the second answers
 * with a student of its own to see what a failed load leaves in place.
 */
import { expect, test } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';
import { getDateMmethodTs } from '../../common/CommonUtils/dateRanges';

const LIST = 'GET /signs/no_signed_in_period/v2';
const STATISTIC = 'GET /signs/statistic_in_period';
const { start_time: start_ts, end_time: end_ts } = getDateMmethodTs('yesterday');

/**
 * One entry for each student in each lesson, so a student with two lessons counts twice. A lesson
 * that starts exactly at end_ts is out, and so is a suspended one.
 */
const places = () =>
  school.lessons
    .filter((one) => one.org_id === 3 && one.start_time >= start_ts && one.start_time < end_ts)
    .filter(({ suspended }) => !suspended)
    .flatMap(({ students }) => students);

test('the figures lead to the students behind them, and to each of their lessons', async () => {
  const [missing] = places().filter(({ signed }) => !signed);
  await openPage('sign_statistic', { start_ts, end_ts });
  await app.sees('昨天');
  await app.sees(`${places().filter(({ signed }) => signed).length}`);

  await app.scrollTo(missing.student.name);
  await app.tap(missing.student.name);
  await app.sees('课节明细');
  await app.tap('-');
  await expect
    .poll(() => app.requests('GET /sign/v2'))
    .toMatchObject([{ student_id: missing.student.id }]);

  await app.back(); // what was changed there may count here
  await expect.poll(() => app.requests(STATISTIC)).toHaveLength(2);
});

test('a kind that fails to load changes nothing, and the spreadsheet is of the same days', async () => {
  const student = (id: number) => ({
    student: { id, name: `学员${id}` },
    info: { bottom_count: 4 },
  });
  // Only full attendance has a student, so 4次签到 can't come from the kind that the page opens with.
  app.answer(LIST, ({ type }: { type: string }) => ({
    students: type === 'full_attendance' ? [student(1)] : [],
  }));
  await openPage('sign_statistic', { start_ts, end_ts });
  await app.tap('全勤');
  await app.sees('4次签到');
  app.fail(LIST);
  await app.tap('未签到');
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.sees('4次签到');
  await app.tap('学员1'); // no lessons to show
  expect(app.count('课节明细')).toBe(0);

  // toEqual also proves that the kind isn't sent along.
  await app.tap('导出未签到');
  await expect
    .poll(() => app.requests('GET /signs/no_signed_in_period/export'))
    .toEqual([{ start_ts, end_ts }]);
});
