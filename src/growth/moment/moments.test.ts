/*
 * Tries out praises and comments on the list of a lesson's reviews, mostly where something goes
 * wrong or happens at the same time. Requests are held back, failed or robbed of their reply, and
 * the tests then look at both the screen and the school's records. Drafts and recordings must
 * survive a failure, and nothing may be stored twice.
 */
import { BackHandler } from 'rn-host';
import { expect, test } from 'vitest';
import { lessonOn } from '../../../school/sample/stories';
import { choose, picture, plugInMicrophone } from '../../../test/files';
import { app, openPage, school } from '../../../test/openPage';

const COMMENT = 'POST /teacher_reviews/add_comment.json';

/** The one review of today's art lesson: a parent has praised it and commented on it. */
async function openReviews() {
  const lesson = lessonOn(school, 0, '创意美术启蒙A班');
  await openPage('teacher_review_and_student_work', {
    lesson_id: lesson.id,
    type: 'teacher_review',
  });
  // Waiting for the two praises makes sure that the list is drawn before a test taps on it.
  await app.sees('等2人点赞');
  // The live record, so expectations on it see what the requests have done.
  return school.moments.teacher_review[0];
}

test('a praise is given and taken back', async () => {
  const review = await openReviews();
  await app.tap('点赞');
  await app.sees('等3人点赞');
  expect(review.praises).toHaveLength(3);
  await app.tap('点赞');
  await app.sees('等2人点赞');
  expect(review.praises).toHaveLength(2);
  await app.tap('点赞'); // all within two seconds, and none a doubled tap
  await app.sees('等3人点赞');
});

test('a praise keeps what others have said meanwhile', async () => {
  const { emit } = await import('../../app/events');
  const review = await openReviews();
  // The praise reaches the school, but its reply waits until `letThrough` is called.
  const letThrough = app.hold('POST /teacher_reviews/praise.json');
  await app.tap('点赞');
  await expect.poll(() => review.praises).toHaveLength(3);
  // Somebody else's praise arrives: two at first, the own one and this make four.
  review.praises.unshift({ ...review.praises[0] });
  emit('refresh_teacher_review_list');
  await app.sees('等4人点赞');
  // The late reply takes out the own praise and puts it back among the other three, which gives
  // four. Counting from the two seen at the tap would give three.
  await letThrough();
  await app.sees('等4人点赞');
});

test('a comment begun in a long list is still there after a look at others', async () => {
  const { teacher_review: reviews } = school.moments;
  const [review] = reviews;
  // Each copy is one second older than the one before, so they follow the original in order and
  // the thirtieth comes last.
  for (let place = 1; place <= 30; place++) {
    reviews.push({
      ...review,
      id: 900 + place,
      time: review.time - place,
      content: `第${place}条`,
    });
  }
  await openReviews();
  await app.tap('评论');
  await app.type('评论', '画得真好');
  BackHandler.press();
  await app.misses('发送');
  const last = await app.scrollTo('第30条');
  let list = last.parentElement!;
  // Climbs to the element that really scrolls, the first one that is not at its top.
  while (list.scrollTop === 0) list = list.parentElement!;
  // All 31 reviews carry this comment, so fewer than 30 on the page proves that rows out of sight
  // are not drawn. The draft can't have lived on in its row.
  expect(app.count('周六带来给大家看看！')).toBeLessThan(30);
  list.scrollTop = 0;
  await app.sees('第1条');
  await app.tap('评论');
  expect(((await app.sees('评论')) as HTMLInputElement).value).toBe('画得真好');
});

test('a comment that fails stays, also when the sheet is closed', async () => {
  await openReviews();
  await app.tap('评论');
  await app.tap('发送');
  expect(app.toasts).toEqual(['评论内容不能为空']);
  await app.type('评论', '画得真好');
  // The failure comes after the empty attempt, which is stopped with a message before anything is
  // sent.
  app.fail(COMMENT, '网络繁忙');
  await app.tap('发送');
  await expect.poll(() => app.toasts).toContain('网络繁忙');
  BackHandler.press();
  await app.misses('发送');
  await app.tap('评论');
  expect(((await app.sees('评论')) as HTMLInputElement).value).toBe('画得真好');
  await app.tap('发送');
  await app.misses('发送');
  await app.sees('画得真好');
  // Once sent, the draft is gone and the sheet opens empty.
  await app.tap('评论');
  expect(((await app.sees('评论')) as HTMLInputElement).value).toBe('');
});

test('a comment whose reply got lost stands there once when it is sent again', async () => {
  await openReviews();
  const count = school.comments.length;
  await app.tap('周六带来给大家看看！');
  await app.type('回复宋雨薇:', '太好了');
  // The reply is stored, yet the app never hears of it and has to treat it as failed.
  app.lose('POST /comment/reply.json');
  const looks = () => app.requests('GET /teacher_reviews/list').length;
  const before = looks();
  await app.tap('发送');
  await expect.poll(looks).toBeGreaterThan(before); // what the list finds, the sheet covers
  await new Promise((drawn) => setTimeout(drawn, 100));
  await app.tap('发送');
  await app.misses('发送');
  // Two taps on send, one more comment.
  expect(school.comments).toHaveLength(count + 1);
});

test('a picture is a comment of its own', async () => {
  await openReviews();
  await app.tap('评论');
  await app.tap('从相册选择');
  await choose(await picture());
  await app.misses('发送');
  expect(school.comments.at(-1)?.attachments).toMatchObject([{ type: 'image' }]);
});

test('a recording that does not get through is offered again', async () => {
  plugInMicrophone();
  await openReviews();
  await app.tap('评论');
  await app.tap('录音');
  await app.sees('0:01');
  app.fail(COMMENT, '网络繁忙');
  await app.tap('完成');
  await app.sees('录音发送失败，是否重新发送？');
  await app.tap('确定');
  await expect.poll(() => school.comments.at(-1)?.attachments).toMatchObject([{ type: 'audio' }]);
  await app.sees('1"'); // otherwise the next test would be asked whether to send it again
  // The second attempt sends the comment again but not the file, which had been uploaded before
  // the failure.
  expect(app.requests('PUT /files')).toHaveLength(1);
});

test('somebody is answered, and the own answer deleted', async () => {
  await openReviews();
  await app.tap('周六带来给大家看看！');
  await app.type('回复宋雨薇:', '太好了');
  await app.tap('发送');
  await app.misses('发送');
  // Tapping the own comment offers to delete it, where tapping somebody else's began an answer.
  await app.tap('太好了');
  await app.tap('删除评论');
  await app.misses('太好了');
});
