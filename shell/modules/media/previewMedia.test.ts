/*
 * Turns a picture in the preview and checks who stores the result once the preview closes. With a
 * record's id the shell uploads the picture and replaces it in the record; without one it only
 * tells the app, and the form is left to store it. Both cases run through the same steps, with the
 * expected number of uploads as the switch.
 */
import { expect, test, vi } from 'vitest';
import { listen } from '../../../src/app/events';
import type { PublicModule } from '../../../src/app/NativeUtils/Native';
import { picture } from '../../../test/files';
import { app, logIn, school } from '../../../test/openPage';
import { keepFile } from './localFiles';

const { nativePublicModule: shell } = (
  globalThis as unknown as { nativeModuleProxy: { nativePublicModule: PublicModule } }
).nativeModuleProxy;

test.for([
  ['a stored review is taken over by it', 1],
  ['a form is left to the form', 0],
] as const)('a turned picture of %s', async ([, uploads]) => {
  logIn();
  const [review] = school.moments.teacher_review;
  const heard = vi.fn();
  const { remove } = listen('refreshMountPicture', heard);
  const attachments = [{ url: (await keepFile(await picture())).path }];
  const preview = { attachment_type: 'image', attachments, ref_type: 'teacher_review' };
  // Without ref_id the preview takes the picture for one of a form.
  const record = uploads ? { ref_id: review.id } : {};
  shell.previewImageOrVideo('', JSON.stringify({ ...preview, ...record }));
  // Three quarters are an odd number, so width and height change places; four would count as
  // unturned.
  for (let turn = 0; turn < 3; turn++) await app.tap('旋转');
  const image = document.querySelector<HTMLImageElement>('.viewer img');
  await expect.poll(() => image?.naturalHeight).toBe(40); // it lies on its side
  // Turning alone tells the app nothing; the event comes after closing.
  expect(heard).not.toHaveBeenCalled();
  await app.tap('关闭');
  await expect.poll(() => heard).toHaveBeenCalledTimes(1);
  remove();

  const { data, idx } = heard.mock.calls[0][0];
  const { type, file_key } = JSON.parse(data);
  expect([type, idx]).toEqual(['image', 0]);
  expect(app.requests('PUT /files')).toHaveLength(uploads);
  expect(school.files.has(file_key)).toBe(uploads > 0);
  expect(review.attachments.map((one) => one.file_key)).toEqual([
    uploads ? file_key : undefined,
    undefined,
  ]);
});
