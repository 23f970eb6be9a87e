/*
 * Runs the attachments editor with the system set to Android, once with a real picture that is
 * turned and once with a made-up path on the phone. The setting has to be stored before the editor
 * is imported, so each test imports it within its own body.
 */
import { NativeModules } from 'react-native';
import { expect, test, vi } from 'vitest';
import { choose, picture } from '../../../test/files';
import { app, logIn, openScreen } from '../../../test/openPage';

test('a browser as "android" shows a picked picture, and the same one turned', async () => {
  logIn();
  localStorage.setItem('tovrel:device_system', 'android'); // read once, when the app loads
  const { CommonEditAttachmentsView: Editor } = await import('./CommonEditAttachmentsView');
  await openScreen(() => (
    <Editor supportSelectTypes={['image']} is_mount_picture ref_type="works" />
  ));
  // Held back, so that what is shown can't come from the store.
  app.hold('PUT /files'); // the picture is still on the phone alone
  await app.tap('图片');
  await choose(await picture());
  const shown = async () => {
    const image = (await app.sees('图片1')).querySelector('img');
    // The natural size is known only once the picture is decoded.
    await image?.decode();
    return image && [image.naturalWidth, image.naturalHeight];
  };
  await expect.poll(shown).toEqual([40, 30]);

  await app.tap('图片1');
  await app.tap('旋转');
  await app.tap('关闭');
  // A quarter turn swaps the sides, 40 by 30 to 30 by 40, so the size tells that the new picture
  // is shown.
  await expect.poll(shown).toEqual([30, 40]);
});

test('a file of the phone is read anew once it has changed, and stays when its tile goes', async () => {
  logIn();
  localStorage.setItem('tovrel:device_system', 'android');
  const { CommonEditAttachmentsView: Editor } = await import('./CommonEditAttachmentsView');
  const { fileModule, nativePublicModule, RNMultipleImagePickerModule: picker } = NativeModules;
  const deleted = vi.spyOn(fileModule, 'deleteFile');
  // No file stands behind the path, so its hash is made up.
  const hashed = vi.spyOn(nativePublicModule, 'sha1WithFilePath').mockReturnValue('a1');
  vi.spyOn(picker, 'showImagePicker').mockImplementation((_, answer) =>
    (answer as (error: null, items: object[]) => void)(null, [
      { path: 'file:///DCIM/1.jpg', fileId: '1' },
    ]),
  );
  await openScreen(() => <Editor supportSelectTypes={['image']} />);
  await app.tap('图片');
  const picture = (await app.sees('图片1')).querySelector('img');
  // The timestamp makes the address a new one, so a cached picture of the same path isn't shown.
  expect(picture?.src).toMatch(/^file:\/\/\/DCIM\/1\.jpg\?timestamp=\d+$/);
  // Hashing gets the bare path, without the scheme or the timestamp.
  expect(hashed).toHaveBeenCalledWith('DCIM/1.jpg');
  await app.tap('删除图片1');
  await app.misses('图片1');
  expect(deleted).not.toHaveBeenCalled(); // it is the user's own
  // The spies sit on the shared `NativeModules` objects, so they are taken off again.
  vi.restoreAllMocks();
});
