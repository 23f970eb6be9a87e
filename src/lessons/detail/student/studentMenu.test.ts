/*
 * Checks the menu of a student who isn't signed in, one case per row: the fields that matter, the
 * expected actions in their order, and the state of the lesson. The closing 更多... is left out of
 * the rows and added by the test, as it ends each menu.
 */
import { expect, test } from 'vitest';
import type { LessonStudent } from '../../LessonStudent';
import { studentMenu } from './studentMenu';

const BOOKED = { appointment_status: 'in_progress' } as const;
const terminated = { card_terminated: true };
const booked = { appointment_student: {} };

const SUSPENDED = { suspended: true };

test.each<[Partial<LessonStudent>, string, typeof BOOKED | typeof SUSPENDED | undefined]>([
  [{ have_temp_class: true }, '删除此临时学员', SUSPENDED],
  [{ tag: '请假' }, '', SUSPENDED],
  [{}, '签到 标记旷课 标记请假', undefined],
  [{ tag: '旷课' }, '签到 标记请假 安排补课...', undefined],
  [{ tag: '请假' }, '签到 标记旷课 安排补课...', undefined],
  [{ tag: '请假', use_type: 'duration' }, '签到 标记旷课', undefined],
  [{ tag: '请假', have_temp_shift: true }, '签到 标记旷课', undefined],
  [{ tag: '请假', have_trial_lesson: true }, '签到 标记旷课', undefined],
  [{ tag: '请假', ...booked }, '签到 取消此学员的约课 标记旷课', BOOKED],
  [{ have_makeup_origins: true, have_temp_class: true }, '完成补课', undefined],
  [{ have_temp_class: true, tag: '请假' }, '签到 删除此临时学员', undefined],
  [{ ...terminated, have_makeup_origins: true }, '', undefined],
  [{ ...terminated, ...booked }, '取消此学员的约课', BOOKED],
  [{ ...terminated, ...booked, have_temp_class: true }, '删除此临时学员', BOOKED],
])('%o can: %s', (student, actions, lesson) => {
  const menu = studentMenu(student as LessonStudent, lesson ?? {});
  // Where no action is expected, the joined text would begin with a blank, which trim takes away.
  expect(menu.actions.join(' ')).toBe(`${actions} 更多...`.trim());
  // A title is there just when signing is impossible, by the card or by the lesson.
  expect(!!menu.title).toBe(!!student.card_terminated || lesson === SUSPENDED);
});
