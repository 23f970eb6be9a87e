import { useRef } from 'react';
import { expect, test } from 'vitest';
import { choose, picture } from '../../../test/files';
import { app, openScreen, school } from '../../../test/openPage';
import { post } from '../../app/api';
import { Page } from '../../app/Page';
import { HeaderButton } from '../controls/HeaderButton';
import type { AttachmentItem } from './AttachmentItem';
import type { AttachmentsEditor } from './AttachmentsEditor';
import { CommonEditAttachmentsView } from './CommonEditAttachmentsView';
import { getParamsAttachments } from './getParamsAttachments';

function Form(props: { attachments?: AttachmentItem[]; max_count?: number }) {
  const editor = useRef<AttachmentsEditor>(null);
  const send = () => {
    const attachments = getParamsAttachments(editor.current!.getAttachments());
    if (attachments) post('/works', { attachments });
  };
  return (
    <Page right={<HeaderButton title="提交" onPress={send} />}>
      <CommonEditAttachmentsView
        ref={editor}
        supportSelectTypes={['image', 'video', 'audio']}
        {...props}
      />
    </Page>
  );
}

async function open(props = {}) {
  await openScreen(Form, props);
  app.answer('POST /works', () => ({}));
}
async function add(...files: File[]) {
  await app.tap('图片');
  await app.tap('从相册选择');
  await choose(...files);
}
/** What the form sends, and whether the school has those files. */
async function sent() {
  await app.tap('提交');
  await expect.poll(() => app.requests('POST /works')).toHaveLength(1);
  return app.requests('POST /works')[0].attachments as Record<string, string>[];
}

test('a picked picture is uploaded while its progress shows, and sent by its key', async () => {
  await open();
  const file = await picture('teal', 600_000);
  const first = app.hold('PUT /files');
  const second = app.hold('PUT /files');
  await add(file);
  await app.sees('正在等待处理');
  await app.tap('提交');
  expect(app.toasts).toEqual(['媒体文件上传中']);
  await first();
  await app.sees('93%');
  await second();
  await app.misses('93%');

  const [{ image }] = await sent();
  const stored = school.files.get(image)!;
  expect(await stored.content.bytes()).toEqual(await file.bytes());
});

test('a failed upload says why, and can be tried again', async () => {
  await open();
  const uploads = (count: number) =>
    expect.poll(() => app.requests('PUT /files')).toHaveLength(count);
  app.fail('PUT /files', '空间不足');
  await add(await picture('teal'), await picture('tomato'));
  await uploads(2);
  await app.tap('提交');
  expect(app.toasts).toEqual(['媒体文件上传失败：第1张图片']);

  await app.tap('图片1');
  await app.sees('空间不足');
  app.setOffline();
  await app.tap('重新上传');
  await uploads(3);
  await app.sees('上传失败');
  app.setOffline(false);
  await app.tap('图片1'); // at once, as there is nothing to say
  await app.misses('上传失败');
  await uploads(4);
  await app.misses('正在等待处理');
  expect(await sent()).toHaveLength(2);
});

test('what is picked beyond the limit stays out', async () => {
  await open({ max_count: 2 });
  await add(await picture('teal'), await picture('tomato'), await picture('gold'));
  await app.sees('图片2');
  expect(app.count('图片3')).toBe(0);
  await app.tap('视频');
  expect(app.toasts).toEqual(['最多还能添加2个', '达到最大上传个数']);
});

const stored = (...keys: string[]): AttachmentItem[] =>
  keys.map((key) => ({ type: 'image', url: `/api/files/${key}` }));
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

test('a picture held and moved changes places, and is sent there', async () => {
  await open({ attachments: stored('a', 'b', 'c', 'd') });
  const middleOf = async (name: string) => {
    const { x, y, width, height } = (await app.sees(name)).getBoundingClientRect();
    return { clientX: x + width / 2, clientY: y + height / 2 };
  };
  const picked = await app.sees('图片1');
  const [from, to] = [await middleOf('图片1'), await middleOf('图片3')];
  const move = (type: string, place: typeof from, buttons = 1) =>
    picked.dispatchEvent(new MouseEvent(type, { ...place, buttons, bubbles: true }));

  move('mousedown', from);
  await pause(600);
  move('mousemove', { ...from, clientX: from.clientX + 20 });
  move('mousemove', to);
  move('mouseup', to, 0);
  await expect.poll(() => middleOf('图片1')).toEqual(from);
  expect(await sent()).toEqual(['b', 'c', 'a', 'd'].map((image) => ({ image })));
});
