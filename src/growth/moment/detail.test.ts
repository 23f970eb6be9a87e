/*
 * Runs the detail page together with the lists it is opened from. Praises, edits, removals and
 * turned pictures must show in the list behind, and reviews must stay manageable after their
 * lesson or student is gone. The tests compare the screen with the records in `school`, which the
 * requests change in place.
 */
import { pull } from 'es-toolkit';
import { expect, test } from 'vitest';
import type { LessonRecord } from '../../../school/School';
import { tell } from '../../../shell/modules/tell';
import { app, openPage, school } from '../../../test/openPage';

const TURTLE = '会转弯的海龟';

test('what is changed on its own page shows in the feed', async () => {
  await openPage('moments');
  await app.tap(TURTLE);
  await app.sees('作品详情');
  await app.tap('点赞');
  await app.sees('等1人点赞');
  await app.tap('更多');
  await app.tap('编辑');
  await app.sees('AI润色');
  await app.type(TURTLE, '会跳舞的海龟');
  await app.tap('提交');
  await app.sees('会跳舞的海龟');
  // From here the feed is seen again, and it must show both changes made on the other page.
  await app.back();
  await app.sees('师生圈');
  await app.sees('会跳舞的海龟');
  await app.sees('等1人点赞');

  await app.tap('会跳舞的海龟');
  await app.tap('更多');
  await app.tap('删除');
  await app.misses('会跳舞的海龟');
  await app.sees('师生圈');
  expect(school.moments.student_works.some(({ content }) => content === '会跳舞的海龟')).toBe(
    false,
  );
});

// The first case takes the lesson out of the school, the second empties its list of students; both
// change the arrays in place.
test.each([
  ['its lesson is gone', (lesson: LessonRecord) => pull(school.lessons, [lesson])],
  ['the student is off the roll', (lesson: LessonRecord) => lesson.students.splice(0)],
])('a review can be read, changed and taken back once %s', async (_, end) => {
  const [review] = school.moments.teacher_review;
  // Read before anything changes: `content` has to keep the old text, by which the review is found
  // on the screen and in the form.
  const { lesson, student, content } = review;
  end(lesson!);
  // Opened from the student's record, as the way through the lesson may no longer exist.
  await openPage('student_grow_record', { student_id: student.id });
  await app.tap(content);
  await app.tap('更多');
  await app.tap('编辑');
  await app.sees('AI润色');
  await app.type(content, '进步很大');
  await app.tap('提交');
  await app.sees('点评详情');
  await app.sees('进步很大');
  expect(review.content).toBe('进步很大');
  await app.tap('更多');
  await app.tap('删除');
  await app.misses('进步很大');
  expect(school.moments.teacher_review).not.toContain(review);
});

test('a review is shared as a picture that leads to it', async () => {
  const { lesson, student } = school.moments.teacher_review[0];
  // A review is looked up by these two ids, not by its own.
  const place = { lesson_id: lesson?.id, student_id: student.id };
  await openPage('teacher_review_and_student_works_detail', { type: 'teacher_review', ...place });
  await app.tap('分享');
  await app.tap('朋友圈');
  await app.sees('分享到朋友圈');
  expect(app.toasts).toEqual([]);
});

test('a picture that was turned in the preview takes its place in the feed', async () => {
  const { id, type } = school.moments.student_works.find(({ content }) => content === TURTLE)!;
  await openPage('moments');
  // The row has to be there first: an event that finds no matching row changes nothing.
  await app.sees(TURTLE);
  // The picture travels as JSON text, which the list parses before it puts it in the place of
  // image 0.
  const data = JSON.stringify({ type: 'image', url: '/api/files/sample-robot?turned' });
  tell('refreshMountPicture', { ref_type: type, ref_id: id, idx: 0, data });
  await expect.poll(() => document.querySelectorAll('img[src*="turned"]')).toHaveLength(1);
});
