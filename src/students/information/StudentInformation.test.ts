/*
 * Opens the information page of the first student, works its menus, and checks both the stored
 * data and that the profile is fetched again.
 */
import { expect, test } from 'vitest';
import { friendsOf } from '../../../school/crm/wechatFriends';
import { app, openPage, school } from '../../../test/openPage';

test('another number becomes the default one, and is no longer offered as such', async () => {
  const [student] = school.students;
  student.mobiles?.push({ mobile: '13700000000', relation: '爸爸' });
  await openPage('student_information', { student_id: student.id });
  await app.tap('爸爸');
  await app.tap('设为默认手机号');
  await expect.poll(() => student.default_mobile).toBe('13700000000');
  // The second request is the reload after the change. Tapping before it could open the menu with
  // the old default number.
  await expect.poll(() => app.requests('GET /students/profile/1001')).toHaveLength(2);
  await app.tap('爸爸');
  await app.sees('复制手机号');
  expect(app.count('设为默认手机号')).toBe(0);
});

test('whoever followed the student in WeChat can be taken off', async () => {
  const [student] = school.students;
  // bind_wechat brings up the card of WeChat followers, which the second half needs.
  Object.assign(student, { bind_wechat: true, aliases: ['小远'] });
  await openPage('student_information', { student_id: student.id });
  await app.sees('小远');
  // 家长 is the WeChat Work contact and 母亲 the WeChat subscriber; each has its own menu entry and
  // confirmation.
  await app.tap(`更多${student.name}家长`);
  await app.tap('取消关联');
  await app.tap('确定');
  await app.sees('关联企微好友');
  await expect.poll(() => friendsOf(school, student)).toEqual([]);
  await expect.poll(() => app.requests('GET /students/profile/1001')).toHaveLength(2);
  // The first menu has to be gone before the next one is opened.
  await app.misses('取消关联');
  await app.tap(`更多${student.name}母亲`);
  await app.tap('取消绑定');
  await app.tap('确定');
  await app.sees('邀请绑定微信');
  expect(app.toasts).toEqual(['学员绑定的微信已删除']);
});
