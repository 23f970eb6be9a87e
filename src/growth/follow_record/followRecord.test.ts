/*
 * Follows one record through three visits to the form: created, then saved to the student's
 * record, then edited once more. The parents must hear of it exactly once, at the second visit.
 */
import { expect, test } from 'vitest';
import { lessonOn } from '../../../school/sample/stories';
import { app, openPage, school } from '../../../test/openPage';

test('a follow-up record reaches the parents once it is wanted there, and stays', async () => {
  const lesson = lessonOn(school, 0, '创意美术启蒙A班');
  const { student } = lesson.students[0];
  const { student_activity: records } = school.moments;
  await openPage('add_edit_follow_record', { student_id: student.id, lesson_id: lesson.id });
  await app.tap('提交');
  expect(app.toasts).toEqual(['请添加跟进内容或媒体信息']);
  await app.type('跟进记录', '妈妈想换到周六。');
  await app.tap('选择沟通方式');
  await app.tap('微信');
  await app.tap('提交');
  await app.windowClosed();
  // This is the school's own object, not a copy, so the last expectations see what later edits did
  // to it.
  const record = records.at(-1);
  expect(record).toMatchObject({ student, lesson, contact_method: '微信' });
  // Counted after the creation, so that only messages caused by the edits are compared.
  const told = school.messages.length;

  const activity = { id: record?.id, content: record?.content, contact_method_desc: '微信' };
  await openPage('add_edit_follow_record', { activity });
  await app.tap('保存到成长记录');
  await app.tap('提交');
  await app.windowClosed();
  expect(school.messages.slice(told)).toMatchObject([{ to: `${student.name}的家长` }]);

  // With the flag already set the form sends none, so the stored one stays true and no second
  // message goes out.
  await openPage('add_edit_follow_record', { activity: { ...activity, save_to_moment: true } });
  await app.sees('已保存到成长档案');
  await app.tap('提交');
  await app.windowClosed();
  expect(record).toMatchObject({ save_to_moment: true, lesson });
  expect(school.messages).toHaveLength(told + 1);
});
