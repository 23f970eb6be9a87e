/*
 * Checks trial lessons and teacher ratings from the user's side, logging in anew before each test.
 * Two of the cases make a request fail on purpose, to show that a failed load neither opens an
 * empty form nor wipes figures already on screen.
 */
import { beforeEach, expect, test } from 'vitest';
import { app, logIn, openPage, school } from '../../test/openPage';
import { getDateMmethodTs } from '../common/CommonUtils/dateRanges';

beforeEach(() => logIn());

test('whoever asks to try a lesson is a lead of the chosen follower, once', async () => {
  await openPage('trial_lesson_appointment_list');
  await app.sees('已完成');
  const [leads, wishes] = [school.leads.length, school.trialWishes.length];
  await app.asOther('预约试听', { 手机号: '13900001234' });
  await app.asOther('预约试听', { 手机号: '13900001234' });
  // The same phone number asks twice: both wishes are recorded, but they share one lead.
  expect([school.leads.length, school.trialWishes.length]).toEqual([leads + 1, wishes + 2]);
  const { salesman } = school.leads.at(-1)!;
  expect(salesman).toBe(school.orgs.find(({ id }) => id === 3)?.trial_guide?.salesman);
});

test('a guide that could not be loaded is not replaced by nothing', async () => {
  const org = school.orgs.find(({ id }) => id === 3)!;
  app.fail('GET /org_micro_website/trial_lesson_appointment');
  await openPage('trial_lesson_appointment_update');
  await app.sees('重试');
  // Without the loaded guide there is no submit button, so an empty form can't overwrite it.
  expect(app.count('提交')).toBe(0);
  await app.tap('重试');
  await app.type('比如赠送2课时+定制学习方案', '送一节体验课');
  await app.tap('提交');
  await expect.poll(() => org.trial_guide?.text).toBe('送一节体验课');
  // Only the text was typed; the follower chosen earlier must still be there after the save.
  expect(org.trial_guide?.salesman).toBeTruthy();
});

test('ratings are summed up by teacher, and stay while others fail to come', async () => {
  const { start_time: start_ts } = getDateMmethodTs('lastMonth');
  const { end_time: end_ts } = getDateMmethodTs('thisMonth');
  const [first, second] = school.ratings;
  const [teacher] = first.lesson.teachers;
  // Sharing a lesson gives both ratings the same teacher, whose average is (5 + 2) / 2 = 3.5.
  second.lesson = first.lesson;
  school.ratings = [
    { ...first, rating: 5 },
    { ...second, rating: 2 },
  ];
  await openPage('teacher_rating_analysis', { start_ts, end_ts });
  await app.sees(teacher.name);
  await app.sees('3.5');
  app.fail('GET /teacher_ratings/analysis_by_teacher');
  await app.tap(' ~ ');
  await app.tap('上周');
  await expect.poll(() => app.toasts).toEqual(['服务器开小差了']);
  // The reload for 上周 failed, so the earlier average remains.
  await app.sees('3.5');
});
