/*
 * Plays through the contact pages as a user would, against a school held in memory. Checks are
 * made on what the screen shows, on the requests that were sent and on the school's own data.
 * Steps within a test build on each other, so their order can't be changed freely.
 */
import { expect, test } from 'vitest';
import { friendsOf } from '../../../school/crm/wechatFriends';
import { app, openPage, school } from '../../../test/openPage';

/**
 * Looks a contact up by id in the school's data. The ! only quiets the type checker: an unknown id
 * gives undefined and fails where it is used.
 */
const friend = (id: string) => school.wechatFriends.find((one) => one.external_userid === id)!;

test('the title counts friends once all are there, and a search finds them by their child', async () => {
  await openPage('wechat_work_contact');
  await app.sees('小满妈妈');
  // The first page is showing but more are to come, so the title must not have a number yet.
  expect(app.count('企微好友(')).toBe(0);
  // Taken from the data instead of written as a number, so the test still holds when contacts are
  // added to org 3.
  const count = school.wechatFriends.filter(({ org_id }) => org_id === 3).length;
  await app.scrollTo('已删除');
  await app.sees(`企微好友(${count})`);
  await app.tap('搜索企微好友');
  await app.type('搜索企微好友', '林 小满');
  await app.sees('林先生');
  await app.tap('小满妈妈');
  await app.sees('昵称: 阳光灿烂');
});

test('a friend gets another name, a student and a record', async () => {
  const { external_userid } = friend('wm-3');
  const [student] = school.students;
  await openPage('wechat_work_contact_detail', { external_userid });
  await app.tap('云淡风轻');
  await app.sees('编辑备注');
  await app.tap('提交'); // nothing has changed
  // Proves that the press on the disabled button sent nothing; without this, an unchanged name
  // could go out unnoticed.
  expect(app.requests('POST /wechat_work/contact/alias/edit.json')).toEqual([]);
  await app.type('备注名', '思远外婆');
  await app.tap('提交');
  await app.sees('昵称: 云淡风轻');

  await app.tap('+ 新增关联');
  await app.tap(student.name);
  await app.sees('昵称: 云淡风轻');
  await app.tap(`更多${student.name}`);
  // Checks the link in the school's data before it is taken away again, so that the later absence
  // of the name really shows an unlinking.
  expect(friendsOf(school, student).map(({ contact }) => contact?.name)).toContain('云淡风轻');
  await app.tap('取消关联');
  await app.tap('确定');
  await app.misses(student.name);

  await app.tap('添加跟进记录');
  await app.type('跟进记录', '周六来接孩子');
  await app.tap('提交');
  await app.sees('周六来接孩子');
  await app.tap('更多');
  await app.tap('编辑');
  // Editing begins from the record that was just saved, and the new text has to replace it on the
  // page.
  await app.type('跟进记录', '周日来接孩子');
  await app.tap('提交');
  await app.sees('周日来接孩子');
  await app.tap('更多');
  await app.tap('删除');
  await app.tap('确定');
  await app.misses('周日来接孩子');
});

test('a student’s family is picked among the friends, and only once', async () => {
  // Starts with a student who has no contact yet, otherwise the first pick might already meet an
  // existing link.
  const student = school.students.find((one) => !friendsOf(school, one).length)!;
  const link = { is_relation: true, student_id: student.id, student_name: student.name };
  await openPage('wechat_work_contact', { ...link, user_id: 1 });
  await app.tap('林先生');
  await app.sees(`确定将「${student.name}」关联「林先生」?`);
  await app.tap('确定');
  await app.windowClosed();
  expect(friend('wm-2').students).toContain(student);

  // The same pick again, on a newly opened page whose rows now carry the link.
  await openPage('wechat_work_contact', { ...link, user_id: 1 });
  await app.tap('林先生');
  await app.sees(`「${student.name}」已关联「林先生」`);
  await app.tap('确定');
  // Still one request after two picks: the second ended with the message.
  expect(app.requests('POST /wechat_work/student/link.json')).toHaveLength(1);
});
