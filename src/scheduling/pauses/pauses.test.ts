/*
 * Plays two stories through the app against the sample school: a student is paused with an end,
 * and a running pause gets a new end and is then ended early. Each story taps through real pages,
 * then checks the requests sent or the school's own records. The day picker is native, so
 * `SelectDateModule.show` is replaced by one that answers at once.
 */
import { expect, test, vi } from 'vitest';
import { purchasesOf } from '../../../school/books/card';
import { openCards } from '../../../school/books/cards';
import { dayOf, timeOf } from '../../../school/sample/dates';
import { studentNamed } from '../../../school/sample/stories';
import { pauseOf } from '../../../school/timetable/roll';
import { app, openPage, school } from '../../../test/openPage';
import { SelectDateModule } from '../../app/NativeUtils/modules';

const PAUSE = 'POST /students/pause.json';
/**
 * Searches anew at each call, so a check after an edit reads what the school holds by then. Pauses
 * without an end, or with one not after `timeOf(0)`, are passed over.
 */
const pausing = () => school.pauses.find((one) => one.until && one.until > timeOf(0))!;

test('a student pauses until a day, for a reason', async () => {
  const { id: student_id } = studentNamed(school, '陈思远');
  await openPage('student_apply_pause', { student_id });
  await app.tap('确定');
  // The reason is asked for before the day; the day is missed only once the switch for an
  // automatic end is on.
  await expect.poll(() => app.toasts).toEqual(['请输入休学原因']);
  await app.type('输入原因(必填)', '旅行');
  await app.tap('定期自动复课');
  await app.tap('确定');
  await expect.poll(() => app.toasts.at(-1)).toBe('请选择复课时间');
  vi.spyOn(SelectDateModule, 'show').mockImplementation((_, answer) => answer(timeOf(9)));
  await app.tap('复课时间');
  await app.sees(dayOf(9));
  // Off and on again: the second tap brings the field back, but empty.
  await app.tap('定期自动复课');
  await app.tap('定期自动复课');
  await app.sees('选择日期 '); // the day went with the switch
  await app.tap('复课时间');
  await app.sees(dayOf(9));
  await app.tap('确定');
  await app.windowClosed();
  const auto_cancel_pause_date = timeOf(9);
  // Comparing the whole list also proves that the two refused attempts sent nothing.
  expect(app.requests(PAUSE)).toEqual([{ student_id, reason: '旅行', auto_cancel_pause_date }]);
  expect(pauseOf(school, studentNamed(school, '陈思远'))).toMatchObject({ note: '旅行' });
});

test('a pause gets another end, and ends today with cards that last longer', async () => {
  const { student } = pausing();
  // Moves the expiry of everything bought on the student's open cards to day 99, so the cards
  // outlast the pause.
  for (const card of openCards(school, student)) {
    for (const purchase of purchasesOf(card)) purchase.expire_date = dayOf(99);
  }
  await openPage('student_pause');
  await app.tap('更多');
  await app.tap('休学中学员查询');
  await app.sees('共2名学员休学中');
  await app.tap(student.name);
  await app.sees('休学中');
  vi.spyOn(SelectDateModule, 'show').mockImplementation((_, answer) => answer(timeOf(40)));
  await app.tap('自动复课时间');
  await expect.poll(() => app.toasts).toContain('修改成功！');
  // The new end is still ahead, so `pausing` finds this pause again.
  expect(pausing().until).toBe(timeOf(40));

  await app.tap('现在复课');
  await app.tap('确定');
  await app.sees('课卡有效期顺延');
  await app.tap('课卡有效期顺延');
  // With the extension switched on, an empty number of days is refused.
  await app.type('请输入天数', '');
  await app.tap('确定');
  await expect.poll(() => app.toasts.at(-1)).toBe('请输入顺延天数');
  // The leading zero shows that the days are sent as a number: '05' becomes 5.
  await app.type('请输入天数', '05');
  await app.tap('确定');
  await app.sees('已复课'); // on the page below, which knows
  // The first request only asks, with `confirm_resume` false; the second confirms and carries the
  // days. The refused empty entry left no trace in between.
  expect(app.requests('POST /students/pause/cancel.json')).toEqual([
    { student_id: student.id, confirm_resume: false },
    { student_id: student.id, confirm_resume: true, delay_days: 5 },
  ]);
  // The list below must have noticed: its total falls from 2 to 1 and the student is gone.
  await app.back();
  await app.sees('共1名学员休学中');
  expect(app.count(student.name)).toBe(0);
});
