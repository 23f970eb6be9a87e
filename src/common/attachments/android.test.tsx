import { expect, test } from 'vitest';
import { choose, picture } from '../../../test/files';
import { app, logIn, openScreen } from '../../../test/openPage';

test('a browser as "android" shows a picked picture, and the same one turned', async () => {
  logIn();
  localStorage.setItem('tovrel:device_system', 'android'); // read once, when the app loads
  const { CommonEditAttachmentsView: Editor } = await import('./CommonEditAttachmentsView');
  await openScreen(() => (
    <Editor supportSelectTypes={['image']} is_mount_picture ref_type="works" />
  ));
  app.hold('PUT /files'); // the picture is still on the phone alone
  await app.tap('图片');
  await choose(await picture());
  const shown = async () => {
    const image = (await app.sees('图片1')).querySelector('img');
    await image?.decode();
    return image && [image.naturalWidth, image.naturalHeight];
  };
  await expect.poll(shown).toEqual([40, 30]);

  await app.tap('图片1');
  await app.tap('旋转');
  await app.tap('关闭');
  await expect.poll(shown).toEqual([30, 40]);
});
