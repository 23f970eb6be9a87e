/*
 * Runs the poster page through the app, with the native share replaced by a spy, so that the tests
 * can check what would be sent and when. They cover the way to moments, the look of the captured
 * image, a school without a logo and a picture that doesn't load.
 */
import { expect, test, vi } from 'vitest';
import { faceOf } from '../../../school/sample/faces';
import { app, openPage, school } from '../../../test/openPage';
import { Clipboard, ShareModule } from '../../app/NativeUtils/modules';

const picture = faceOf('女', 3);

test('the poster goes to one’s moments with a text to paste', async () => {
  const copied = vi.spyOn(Clipboard, 'setString').mockResolvedValue();
  const shared = vi.spyOn(ShareModule, 'shareImageToWechat').mockImplementation(() => {});
  await openPage('wechat_notice_share', { head_img: picture, qrcode_url: picture });
  await app.tap('分享');
  await app.tap('朋友圈');
  await app.sees('粘贴');
  // The hint is still open here, so nothing may have been shared before the user confirms it.
  expect(shared).not.toHaveBeenCalled();
  await app.tap('知道了');
  // Capturing and fetching the text take time after the tap, hence the polling. It also proves
  // that the picture is sent exactly once.
  await expect.poll(() => shared.mock.calls).toEqual([[expect.any(String), '1']]);
  expect(copied).toHaveBeenCalledWith(expect.stringContaining('绑定孩子'));
});

test('the notices stand side by side in the shared picture, too', async () => {
  const shared = vi.spyOn(ShareModule, 'shareImageToWechat').mockImplementation(() => {});
  // The method may already be spied on by the test above, so its earlier calls are cleared before
  // one call is counted.
  shared.mockClear();
  await openPage('wechat_notice_share', { head_img: picture, qrcode_url: picture });
  await app.tap('分享');
  await app.tap('微信');
  await expect.poll(() => shared.mock.calls).toHaveLength(1);
  const poster = await createImageBitmap(await (await fetch(shared.mock.calls[0][0])).blob());
  const brush = new OffscreenCanvas(poster.width, poster.height).getContext('2d')!;
  brush.drawImage(poster, 0, 0);
  // Places are fractions of the image, so the pixel density of the capture doesn't matter.
  const inkAt = (x: number) =>
    brush.getImageData(x * poster.width, 0.408 * poster.height, 1, 1).data.join();
  // Of 641 units, 0.534 is about 342, just inside the second notice, which begins near 328; 0.02
  // is about 13, left of the first. The height of 408 lies in the upper padding of the first row,
  // so no letter is hit.
  expect(inkAt(0.534)).not.toBe(inkAt(0.02)); // the second notice, and the ground beside them
});

test('a school without a logo invites parents, too', async () => {
  for (const org of school.orgs) org.logo_uri = undefined;
  await openPage('mini_student_manage');
  await app.tap('邀请家长绑定');
  await app.sees('微信通知');
  await openPage('wechat_notice_share', { qrcode_url: picture });
  await app.sees('分享');
});

test('a picture that fails can be tried again', async () => {
  await openPage('wechat_notice_share', { head_img: picture, qrcode_url: 'data:broken' });
  await app.sees('图片加载失败');
  // A poster with a failed picture must not be offered for sharing.
  expect(app.count('分享')).toBe(0);
  await app.tap('重试');
  await app.sees('图片加载失败');
});
