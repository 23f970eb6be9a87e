/*
 * Opens the share card for real and looks at what it answers, once with pictures that load and
 * once with one that can't.
 */
import { expect, test } from 'vitest';
import { sizedAttachments } from '../../../school/common/attachments';
import { qrPicture } from '../../../school/common/qrPicture';
import { app, logIn, school } from '../../../test/openPage';
import { tryModal } from '../../../test/tryModal';
import { TeacherReviewShareView } from './TeacherReviewShareView';

test('a card is captured once its pictures are there', async () => {
  logIn();
  const { content, attachments } = school.moments.teacher_review[0];
  const detail = { content, attachments: sizedAttachments(school, attachments) };
  // The card wants the code as Base64, so the picture's bytes become characters one by one before
  // they are encoded.
  const code = new Uint8Array(await (await qrPicture('https://example.com')).arrayBuffer());
  const qrCode = btoa(String.fromCharCode(...code));
  const answers = await tryModal(TeacherReviewShareView, { detail, qrCode });
  // Longer than the 15 seconds the card itself waits, so its own answer comes first.
  await expect.poll(() => answers, { timeout: 20_000 }).toEqual([expect.stringMatching(/^blob:/)]);
  const picture = await createImageBitmap(await (await fetch(answers[0] as string)).blob());
  expect(picture.width).toBe(3 * 375);
  expect(picture.height).toBeGreaterThan(3 * 700); // two pictures, each 236 high

  // An address that leads nowhere makes the image fail. The card must answer with nothing, and the
  // toast without "(1)" shows that the pictures were the cause.
  const [first] = detail.attachments;
  const broken = { ...detail, attachments: [{ ...first, url: '/api/files/none' }] };
  const failures = await tryModal(TeacherReviewShareView, { detail: broken, qrCode });
  await expect.poll(() => failures).toEqual([undefined]);
  expect(app.toasts).toEqual(['生成分享内容失败']);
});
