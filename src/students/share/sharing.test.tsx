/*
 * Opens the two modals of this folder through tryModal, which collects what each one answers, and
 * checks those answers together with the toasts and rows the user sees.
 */
import { expect, test } from 'vitest';
import { app, logIn } from '../../../test/openPage';
import { tryModal } from '../../../test/tryModal';
import { getWechatBindQRcode } from '../StudentApi/binding';
import { SelMigrateOrgsModal } from './SelMigrateOrgsModal';
import { StudentInviteShareView } from './StudentInviteShareView';

test("the poster's picture comes back, or else the user is told", async () => {
  logIn();
  const qrCode = await getWechatBindQRcode({ student_id: 1001 });
  const answers = await tryModal(StudentInviteShareView, { student: { name: '陈思远' }, qrCode });
  await expect.poll(() => answers, { timeout: 20_000 }).toEqual([expect.stringMatching(/^blob:/)]);
  const picture = await createImageBitmap(await (await fetch(answers[0] as string)).blob());
  // The poster is expected at three pixels per point on a width of 375, so 1125 pixels.
  expect(picture.width).toBe(3 * 375);

  // This text is no JPEG, so the image's onError runs: one toast, then close without a value,
  // which arrives as undefined.
  const failures = await tryModal(StudentInviteShareView, { qrCode: 'broken' });
  await expect.poll(() => failures).toEqual([undefined]);
  expect(app.toasts).toEqual(['获取二维码错误']);
});

test('a student moves to another campus of the group, never to their own', async () => {
  const answers = await tryModal(SelMigrateOrgsModal, {});
  await app.sees('青屿·前滩校区');
  expect(app.count('青屿·徐汇校区')).toBe(0);
  await app.tap('青屿·静安校区');
  await expect.poll(() => answers).toMatchObject([{ id: 4 }]);
});
