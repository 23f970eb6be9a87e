/*
 * Follows a picture from the choice of its source to the object store, and counts the uploads that
 * the fake server sees. The same ink is meant to give the same file, which is how a repeated pick
 * is recognised.
 */
import { expect, test } from 'vitest';
import { choose, picture } from '../../../test/files';
import { app } from '../../../test/openPage';
import { selectUploadImage, uploadSelectImage } from './ImageUploadUtils';

async function pick(ink: string) {
  // Not awaited yet: it resolves only after the source and the picture have been chosen below.
  const picked = selectUploadImage('选取机构LOGO');
  await app.sees('选取机构LOGO');
  await app.tap('从相册选择');
  await choose(await picture(ink));
  return picked;
}

test('a picture that the object store knows is not sent again', async () => {
  const { key } = await uploadSelectImage(await pick('teal'));
  const again = await uploadSelectImage(await pick('teal'));
  expect(again).toEqual({ key, url: `/api/files/${key}` });
  expect(app.requests('PUT /files')).toHaveLength(1);
});

// Naming a format skips the search by SHA-1, so the same face is uploaded twice.
test('a face is always sent, as a JPEG to a bucket of its own', async () => {
  const face = await pick('tan');
  await uploadSelectImage(face, 'jpeg', 'face');
  await uploadSelectImage(face, 'jpeg', 'face');
  const facts = { type: 'image/jpeg', bucket: 'face' };
  expect(app.requests('PUT /files')).toMatchObject([facts, facts]);
});

test('a picture that could not be stored is spoken of', async () => {
  const image = await pick('red');
  app.fail('PUT /files');
  await expect(uploadSelectImage(image)).rejects.toMatchObject({ msg: '上传图片失败' });
  expect(app.toasts).toEqual(['上传图片失败']);
});
