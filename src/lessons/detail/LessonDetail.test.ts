import { expect, test } from 'vitest';
import { openLesson } from '../../../test/openLesson';
import { app } from '../../../test/openPage';

const SPEECH = '少儿口才表达班';
const DETAIL = 'GET /lesson/v2';

test('a student who is signed in moves to those who have come', async () => {
  await openLesson(SPEECH);
  await app.tap('温晨曦');
  await app.tap('签到');
  await app.sees('共16名，签到1名（1人归许安然）');
  await app.sees('剩余1课时');
  await app.scrollTo('余梓萱');
  expect((await app.sees('余梓萱')).compareDocumentPosition(await app.sees('温晨曦'))).toBe(
    Node.DOCUMENT_POSITION_FOLLOWING,
  );
});
