/*
 * Drives the record pages through the app as a user would, against a sample school whose data the
 * tests also read and extend directly. Most checks look for words on the screen; the deletion is
 * checked in the school's own data as well.
 */
import { expect, test } from 'vitest';
import { lessonOn } from '../../../school/sample/stories';
import { app, openPage, school } from '../../../test/openPage';

/** With a review, a work and follow-up records, old and new. */
const painter = () => lessonOn(school, 0, '创意美术启蒙A班').students[3].student;
/**
 * Reads the school's records at each call, so a call after a deletion sees what is left.
 */
const recordsOf = ({ id }: { id: number }) =>
  school.moments.student_activity.filter(({ student }) => student.id === id);

// The steps build on each other: the deletion at the end looks for the words that the edit before
// it has saved.
test('a record is added, changed and deleted where it is listed', async () => {
  await openPage('student_activity_list', { student_id: painter().id, type: 'student' });
  await app.sees('画册已经带回家。');
  await app.tap('添加跟进记录');
  await app.type('跟进记录', '爸爸来接。');
  await app.tap('提交');
  await app.misses('提交'); // the form shows the words, too
  await app.sees('爸爸来接。');

  await app.tap('更多'); // of the newest
  await app.tap('编辑');
  await app.type('跟进记录', '外婆来接。');
  await app.tap('保存到成长记录');
  await app.tap('提交');
  await app.sees('外婆来接。');
  await app.tap('更多');
  await app.tap('编辑');
  await app.sees('已保存到成长档案'); // the row knows
  await app.back();

  await app.tap('更多');
  await app.tap('删除');
  await app.tap('确定');
  await app.misses('外婆来接。');
  expect(recordsOf(painter()).map(({ content }) => content)).not.toContain('外婆来接。');
});

test('from a lesson nothing is added; long lists come page by page', async () => {
  const [record] = recordsOf(painter());
  for (let place = 1; place <= 30; place++) {
    // Each copy lies 60 further back: from a record at 10000, place 1 gets 9940 and place 30 gets
    // 8200. The ids differ, too, because the list tells its rows apart by id.
    const time = record.time - 60 * place;
    school.moments.student_activity.push({ ...record, id: place, time, content: `第${place}条` });
  }
  await openPage('student_activity_list', { student_id: painter().id, type: 'lesson' });
  await app.sees('第1条');
  expect(app.count('添加跟进记录')).toBe(0);
  await app.scrollTo('带了画册来，一起挑了参展的画。');
});

test('the archive holds what parents may read, and follows what is done on a page of its own', async () => {
  await openPage('student_grow_record', { student_id: painter().id });
  await app.sees('课堂点评');
  await app.scrollTo('说好月底再看看要不要升到提高班。');
  expect(app.count('画册已经带回家。')).toBe(0);

  // Opened afresh, as the first part has scrolled away from the top. That the review is still seen
  // at the end tells one removed row from an emptied list.
  await openPage('student_grow_record', { student_id: painter().id });
  await app.tap('彩色城堡');
  await app.tap('更多');
  await app.tap('删除');
  await app.misses('彩色城堡');
  await app.sees('课堂点评');
});
