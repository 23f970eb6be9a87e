/*
 * Runs the score page as a user would: creating a transcript with limits on the scores, leaving
 * with unsaved input, and changing an existing transcript. The outcome is read from the toasts,
 * the request sent or the school's data.
 */
import { BackHandler } from 'rn-host';
import { expect, test } from 'vitest';
import { lessonOn } from '../../../school/sample/stories';
import { app, openPage, school } from '../../../test/openPage';

const CREATE = 'POST /transcripts/batch/create.json';

const art = () => lessonOn(school, 0, '创意美术启蒙A班');
/**
 * Functions, so the students are looked up when a test asks for them and not while the file loads.
 */
const [first, second] = [0, 1].map((place) => () => art().students[place].student);

test('scores are typed up to the full mark', async () => {
  await openPage('batch_student_score_upload', { lesson_id: art().id, total_score: '' });
  await app.sees('创意美术启蒙A班');
  await app.tap('提交');
  await app.type('输入名称', '素描小测');
  await app.tap('提交');
  await app.type(first().name, '120');
  await expect
    .poll(() => app.toasts)
    .toEqual(['请输入成绩名称', '学员成绩不可全部为空', '最大输入100']);
  // The third decimal is not taken, so 7.25 is what arrives in the request below.
  await app.type(second().name, '7.256');

  await app.tap('成绩考核');
  await app.tap('口算小测'); // out of 20
  await app.tap('提交');
  // The total fell to 20 after typing, so the check on submit has to catch the first score.
  await expect.poll(() => app.toasts.at(-1)).toBe(`${first().name}的成绩超过总分20`);
  // Zero is a real score and must be sent, unlike an empty field.
  await app.type(first().name, '0');
  await app.tap('提交');
  await app.windowClosed();
  expect(app.requests(CREATE)).toMatchObject([
    {
      total_score: 20,
      score_category_id: school.scoreCategories[1].id,
      student_score: [
        { student: first().id, score: 0 },
        { student: second().id, score: 7.25 },
      ],
    },
  ]);
});

test('typed scores are not lost by a stray back', async () => {
  await openPage('batch_student_score_upload', { lesson_id: art().id });
  await app.type(first().name, '95');
  BackHandler.press();
  // Cancelling keeps the page open; only the second attempt, once confirmed, leaves it.
  await app.tap('取消');
  await app.back();
  await app.tap('确定');
  await app.windowClosed();
  await openPage('batch_student_score_upload', { lesson_id: art().id });
  await app.sees('输入分数');
  await app.back(); // nothing is lost
  await app.windowClosed();
});

test('a transcript is changed as a whole', async () => {
  const [transcript] = school.transcripts;
  const { id: transcript_id, title, total_score } = transcript;
  transcript.content = '很好';
  const given = { lesson_id: art().id, transcript_id, title, total_score, content: '很好' };
  await openPage('batch_student_score_upload', given);
  const field = () =>
    document.querySelector<HTMLInputElement>(`input[aria-label="${first().name}"]`);
  // Waits for the stored score to load, as clearing the field before that would prove nothing.
  await expect.poll(() => field()?.value).toBe('98');
  await app.type(first().name, '');
  await app.tap('提交');
  await app.windowClosed();
  // The cleared score is dropped rather than saved as 0, which leaves ten.
  expect(transcript.scores).toHaveLength(10);
  expect(transcript.content).toBe('很好');
});
