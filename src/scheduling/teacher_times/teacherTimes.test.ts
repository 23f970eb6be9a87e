/*
 * Drives the pages of a teacher's bookable times through the app and checks both the request sent
 * and the records of the sample school. The first test adds a time to a teacher without any, the
 * second changes and deletes one while a colleague edits it too.
 */
import { expect, test } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';

const ADD = 'POST /users/appointment/v2/add_available_time.json';
const timesOf = (teacher_id: number) =>
  school.teacherTimes.filter((one) => one.teacher_id === teacher_id);

test('a teacher who cannot be booked gets a time, on days in the order of choosing', async () => {
  const teacher = school.staff.find(({ org_id, name }) => org_id === 3 && name === '贺一帆')!;
  await openPage('all_teacher_available_time_list');
  await app.tap('贺一帆');
  await app.sees('贺一帆的可约课时间');
  await app.tap('添加可约课时间');
  await app.tap('确定');
  await app.tap('到');
  await app.tap('02时');
  await app.tap('确定');
  // The picker has a 确定 of its own. Waiting until it is gone makes the next tap reach the page's
  // button.
  await app.misses('选择结束时间');
  await app.tap('确定');
  expect(app.toasts).toEqual(['结束时间不能早于开始时间', '请勾选星期']);
  // 二 is tapped twice and so ends up unticked. The request keeps the order of tapping, [5, 1, 3],
  // while the list shows the days sorted.
  for (const day of ['五', '一', '二', '三', '二']) await app.tap(`星期${day}`);
  await app.tap('确定');
  await app.sees('每周一、三、五');
  expect(app.requests(ADD)).toEqual([
    {
      teacher_id: teacher.user_id,
      start_time: '00:00',
      end_time: '02:00',
      days: [5, 1, 3],
      org_id: 0,
    },
  ]);
  // The request carried org_id 0, yet the stored time belongs to org 3, the teacher's.
  expect(timesOf(teacher.user_id)).toMatchObject([{ org_id: 3 }]);
  await app.back();
  await app.sees('1个时段');
});

test('a time of one’s own is changed and deleted; the way back closes the window', async () => {
  await openPage('teacher_available_time_list', { teacher_id: 1, org_id: 3, child_org_id: 3 });
  await app.tap('09:00-12:00');
  await app.tap('星期六');
  // Changed behind the open form, which still holds 12:00. The save must keep this 11:00 and take
  // only the day from the form.
  timesOf(1)[0].end_time = '11:00'; // by a colleague
  await app.tap('确定');
  await app.sees('每周日');
  await app.tap('09:00-11:00');
  await app.tap('删除此时间段');
  await app.sees('确认删除此时间段？');
  await app.tap('确定');
  await expect.poll(() => timesOf(1)).toHaveLength(1);
  await app.sees('18:00-20:30');
  await app.misses('09:00-11:00');
  await app.back();
  await app.windowClosed();
});
