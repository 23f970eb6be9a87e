/*
 * Runs `useDraft` through a small form with one text field and a picture editor, opened as a
 * screen of the app. Before each test a form with a text and an uploaded picture is left as a
 * draft, so each test begins with something stored. The tests then reopen the form and vary what
 * happens around the lookup of the draft's files, the periodic saving and the leaving.
 */
import { useRef, useState } from 'react';
import { BackHandler } from 'rn-host';
import { beforeEach, expect, test, vi } from 'vitest';
import { closeAllWindows } from '../../../shell/windows/windows';
import { choose, picture } from '../../../test/files';
import { app, openScreen, school } from '../../../test/openPage';
import { Page } from '../../app/Page';
import { TextInput } from '../../app/TextInput';
import type { AttachmentsEditor } from './AttachmentsEditor';
import { CommonEditAttachmentsView } from './CommonEditAttachmentsView';
import { useDraft } from './useDraft';

const EXIST = 'POST /oss/find_attachments_exist.json';

function Review() {
  const editor = useRef<AttachmentsEditor>(null);
  const [content, setContent] = useState('');
  const { leave } = useDraft({
    draft: ['teacher_review', 7, 12],
    texts: { content },
    restore: (texts) => setContent(texts.content ?? ''),
    editor,
  });
  return (
    <Page onBack={leave}>
      <TextInput placeholder="点评" value={content} onChangeText={setContent} />
      <CommonEditAttachmentsView ref={editor} supportSelectTypes={['image']} />
    </Page>
  );
}
const open = () => openScreen(Review);
/**
 * Polls, because the stored text reaches the field only after the draft has been read.
 */
const shows = (text: string) =>
  expect.poll(async () => ((await app.sees('点评')) as HTMLInputElement).value).toBe(text);

async function leave(answer: string) {
  await app.back();
  await app.tap(answer);
  await app.windowClosed();
}
async function addPicture(ink?: string) {
  await app.tap('图片');
  await app.tap('从相册选择');
  await choose(await picture(ink));
}
/** First a tile says that it waits, then how far it is. */
async function uploaded() {
  // The tile has to be there first: the two checks for missing texts would also pass before it is
  // drawn.
  await app.sees('图片1');
  await app.misses('正在等待处理');
  await app.misses('%');
}

beforeEach(async () => {
  await open();
  await app.type('点评', '很专心');
  await addPicture();
  await uploaded();
  await leave('保存草稿并退出');
});

// Declining to save stores an empty text, which is why the third opening finds neither text nor
// picture.
test('a form that was left comes back as it was', async () => {
  await open();
  await shows('很专心');
  await app.sees('图片1');
  await leave('不保存');
  await open();
  await shows('');
  expect(app.count('图片1')).toBe(0);
});

test('a form comes back as it was when the app has ended over it, such as with the login', async () => {
  // Only intervals are faked, so the draft's timer can be moved on while timeouts and promises
  // keep running.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  await open();
  await app.sees('图片1');
  await app.type('点评', '很耐心');
  // Five seconds cover several rounds of the one-second saving.
  vi.advanceTimersByTime(5000);
  vi.useRealTimers();
  // The windows close without `leave`, so the new text can only come from the periodic saving.
  closeAllWindows();
  await open();
  await shows('很耐心');
  await app.sees('图片1');
});

// While the lookup is held, the editor is still empty; the picture survives because `useDraft`
// adds the attachments it hasn't handed over yet to what it saves.
test('leaving before the draft is back loses nothing of it', async () => {
  const letThrough = app.hold(EXIST);
  await open();
  await shows('很专心');
  BackHandler.press();
  await letThrough();
  await app.tap('保存草稿并退出');
  await app.windowClosed();
  await open();
  await shows('很专心');
  await app.sees('图片1');
});

test('a picture added before the draft is back stands after those of the draft', async () => {
  const letThrough = app.hold(EXIST);
  await open();
  await shows('很专心');
  // Clicks the elements directly.
  for (const button of ['图片', '从相册选择']) (await app.sees(button)).click(); // faster than the overlay
  await choose(await picture('gold'));
  // The new picture is the first tile for now; once the lookup ends, the draft's picture is put
  // before it and it becomes the second.
  await app.sees('图片1');
  await letThrough();
  await app.sees('图片2');
});

test('a draft whose files could not be looked up is loaded again', async () => {
  app.fail(EXIST);
  await open();
  await app.sees('加载草稿失败');
  expect(app.count('图片1')).toBe(0);
  await app.tap('重新加载');
  await app.sees('图片1');
});

test('a file that is gone from the object store can only be removed', async () => {
  school.files.clear();
  await open();
  await app.tap('图片1');
  await app.sees('资源已过期，请重新上传');
  // The message itself contains these words, so a count of one proves that no button offers them.
  expect(app.count('重新上传')).toBe(1); // in the message alone
  await app.tap('删除图片');
  await app.misses('图片1');
});

test('whoever leaves during an upload is asked what to keep', async () => {
  await open();
  await app.sees('图片1');
  // Without a connection the second upload can't finish, so leaving asks about unfinished uploads
  // instead of offering the plain draft.
  app.setOffline();
  await addPicture('gold');
  await app.sees('图片2');
  await app.back();
  // Waiting on keeps the form open, so `leave` can go back a second time and choose differently.
  await app.tap('继续等待');
  await leave('保留已上传');
  app.setOffline(false);
  await open();
  await app.sees('图片1');
  expect(app.count('图片2')).toBe(0);
});
