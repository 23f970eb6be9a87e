/*
 * Drives the attachment editor as a user would: picks files, watches uploads, submits, and
 * compares what the form posts. Small helpers open the form, add pictures and wait for the
 * finished request. Files come either through the web chooser or from a mocked phone picker, which
 * can also hand over media with odd durations or paths. Uploads are held or made to fail to look
 * at the states in between, and mocks are undone after each test.
 */
import { delay } from 'es-toolkit/promise';
import { type ComponentProps, createRef, useRef, useState } from 'react';
import { NativeModules } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { keepFile } from '../../../shell/modules/media/localFiles';
import { tell } from '../../../shell/modules/tell';
import { choose, picture, plugInMicrophone } from '../../../test/files';
import { app, openScreen, school } from '../../../test/openPage';
import { post } from '../../app/api';
import { MultipleImagePickerModule } from '../../app/NativeUtils/modules';
import type { PickedMedia } from '../../app/NativeUtils/Native';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { HeaderButton } from '../controls/HeaderButton';
import type { AttachmentItem } from './AttachmentItem';
import type { AttachmentsEditor } from './AttachmentsEditor';
import { CommonEditAttachmentsView } from './CommonEditAttachmentsView';
import { getParamsAttachments } from './getParamsAttachments';

/**
 * Stands for a real form: it reads the editor through its ref only when submit is tapped. Props
 * are spread first, so a test can't change the ref or the three add buttons.
 */
function Form(props: ComponentProps<typeof CommonEditAttachmentsView>) {
  const editor = useRef<AttachmentsEditor>(null);
  const send = () => {
    const attachments = getParamsAttachments(editor.current!.getAttachments());
    // Nothing is posted while the attachments can't be sent yet, which lets a test tap submit
    // early.
    if (attachments) post('/works', { attachments });
  };
  return (
    <Page right={<HeaderButton title="提交" onPress={send} />}>
      <CommonEditAttachmentsView
        {...props}
        ref={editor}
        supportSelectTypes={['image', 'video', 'audio']}
      />
    </Page>
  );
}

afterEach(() => void vi.restoreAllMocks());

async function open(props = {}) {
  await openScreen(Form, props);
  app.answer('POST /works', () => ({}));
}
async function add(...files: File[]) {
  await app.tap('图片');
  await app.tap('从相册选择');
  await choose(...files);
}
/** What the form sends once everything is uploaded. */
async function sent() {
  // Submit is tapped again on each poll, as taps during an upload post nothing. Polling ends at
  // the first request, so exactly one is expected.
  const works = async () => {
    await app.tap('提交');
    return app.requests('POST /works');
  };
  await expect.poll(works, { interval: 100 }).toHaveLength(1);
  return app.requests('POST /works')[0].attachments as Record<string, string>[];
}

test('a picked picture is uploaded while its progress shows, and sent by its key', async () => {
  await open();
  const file = await picture('teal', 600_000);
  // Two holds on the same route are let go in turn, and the percentage is read between them.
  const first = app.hold('PUT /files');
  const second = app.hold('PUT /files');
  await add(file);
  await app.sees('正在等待处理');
  // Submitting during the upload gives a toast instead of a request.
  await app.tap('提交');
  expect(app.toasts).toEqual(['媒体文件上传中']);
  await first();
  await app.sees('93%');
  await second();

  // The posted key must lead to the very bytes that were picked.
  const [{ image }] = await sent();
  const stored = school.files.get(image)!;
  expect(await stored.content.bytes()).toEqual(await file.bytes());
});

test('a failed upload says why, and can be tried again', async () => {
  await open();
  const uploads = (count: number) =>
    expect.poll(() => app.requests('PUT /files')).toHaveLength(count);
  // Set before the pictures are added, so the first of the two uploads meets it. The toast then
  // names picture 1.
  app.fail('PUT /files', '空间不足');
  await add(await picture('teal'), await picture('tomato'));
  await uploads(2);
  await app.tap('提交');
  expect(app.toasts).toEqual(['媒体文件上传失败：第1张图片']);

  await app.tap('图片1');
  await app.sees('空间不足');
  // Being offline makes the second failure one without a message. That is what the later tap
  // relies on to retry without a dialog.
  app.setOffline();
  await app.tap('重新上传');
  await uploads(3);
  await app.sees('上传失败');
  app.setOffline(false);
  await app.tap('图片1'); // at once, as there is nothing to say
  await app.misses('上传失败');
  expect(await sent()).toHaveLength(2);
});

test('what is picked beyond the limit stays out', async () => {
  await open({ max_count: 2 });
  await add(await picture('teal'), await picture('tomato'), await picture('gold'));
  await app.sees('图片2');
  expect(app.count('图片3')).toBe(0);
  await app.tap('视频');
  // The first toast comes from picking three where two fit, the second from tapping an add button
  // when the editor is full.
  expect(app.toasts).toEqual(['最多还能添加2个', '达到最大上传个数']);
});

test('a recording is uploaded and sent with its length', async () => {
  plugInMicrophone();
  await open();
  await app.tap('录音');
  // Waits for a full second on the clock, so that the length shown and sent is 1.
  await app.sees('0:01');
  await app.tap('完成');
  await app.sees('1"');
  const [{ audio, duration }] = await sent();
  expect(duration).toBe(1);
  expect(school.files.get(audio)?.type).toBe('audio/wav');
});

/** What the phone's own picker hands over. */
function pickOnPhone(...items: PickedMedia[]) {
  // Stays in force until it is mocked again or restored. The picker's options are ignored, so the
  // test alone decides what is "picked".
  vi.spyOn(MultipleImagePickerModule, 'showImagePicker').mockImplementation((_, callback) =>
    callback(null, items),
  );
}

// The first two lie just outside the limits: 301 against five minutes, and 1.5 against two
// seconds. The third has a fine length but a path where nothing can be read.
test.for([
  [{ duration: 301 }, '此视频时长已超过5分钟，无法上传！'],
  [{ duration: 1.5 }, '当前视频长度低于2秒，无法上传！'],
  [{ duration: 60, path: 'gone' }, '无法读取此文件，请重新选择'],
] as [Partial<PickedMedia>, string][])(
  'a video of %o stays out of the upload and says why',
  async ([video, reason]) => {
    await open();
    // The bytes are a picture's; the duration makes it pass for a video. The case is spread last,
    // so its path replaces the real one.
    pickOnPhone({ ...(await keepFile(await picture())), ...video });
    await app.tap('视频');
    await app.tap('从相册选择');
    await app.tap('视频1');
    await app.sees(reason);
    await app.tap('确定');
    // A good picture follows, to show that the refused video doesn't block the queue.
    pickOnPhone(await keepFile(await picture()));
    await app.tap('图片');
    await app.tap('从相册选择');
    await app.sees('正在等待处理');
    await app.misses('正在等待处理'); // whatever was to be uploaded before it has been
    // One request in all, the picture's, proves that the video was never sent.
    expect(app.requests('PUT /files')).toHaveLength(1);
  },
);

test('of several pictures, one without a hash is uploaded like the others', async () => {
  await open();
  const [first, second] = [await keepFile(await picture()), await keepFile(await picture('gold'))];
  // Only the first call gives an empty hash; later ones reach the module's own function again.
  vi.spyOn(NativeModules.nativePublicModule, 'sha1WithFilePath').mockReturnValueOnce('');
  pickOnPhone(first, second);
  await app.tap('图片');
  await app.tap('从相册选择');
  expect(await sent()).toHaveLength(2);
});

test('a video without a first frame is uploaded all the same', async () => {
  await open();
  pickOnPhone({ ...(await keepFile(await picture())), duration: 60 });
  await app.tap('视频');
  await app.tap('从相册选择');
  await app.sees('视频1');
  // Only the key is sent, with no field for a cover.
  expect(await sent()).toEqual([{ video: expect.any(String) }]);
});

test('a picture changed in the preview takes the place of the old one', async () => {
  // The video is put between the two pictures, so that a place among pictures and a place among
  // tiles differ.
  await open({
    attachments: stored('a', 'b').toSpliced(1, 0, { type: 'video', url: '/api/files/v' }),
    is_mount_picture: true,
    ref_type: 'works',
  });
  await app.sees('图片3');
  const data = JSON.stringify(await keepFile(await picture()));
  // Another ref_type, so this one must be ignored. Had it been taken, picture 'a' would have
  // changed.
  tell('refreshMountPicture', { ref_type: 'other', ref_id: 0, idx: 0, data });
  // idx counts pictures only: 1 is 'b', although it is the third tile.
  tell('refreshMountPicture', { ref_type: 'works', ref_id: 0, idx: 1, data });
  const [first, video, changed] = await sent();
  expect([first, video]).toEqual([{ image: 'a' }, { video: 'v' }]);
  expect(school.files.has(changed.image)).toBe(true);
});

/**
 * Items as a server gives them, without a file_key, so the key sent is the last part of the url.
 * Tests above may use this too, as their bodies run after the whole module has been read.
 */
const stored = (...keys: string[]): AttachmentItem[] =>
  keys.map((key) => ({ type: 'image', url: `/api/files/${key}` }));

test('a picture held and moved changes places, and is sent there', async () => {
  await open({ attachments: stored('a', 'b', 'c', 'd') });
  const middleOf = async (name: string) => {
    const { x, y, width, height } = (await app.sees(name)).getBoundingClientRect();
    return { clientX: x + width / 2, clientY: y + height / 2 };
  };
  const picked = await app.sees('图片1');
  // Both places are measured before the drag, while no tile is moving.
  const [from, to] = [await middleOf('图片1'), await middleOf('图片3')];
  const move = (type: string, place: typeof from, buttons = 1) =>
    picked.dispatchEvent(new MouseEvent(type, { ...place, buttons, bubbles: true }));

  const { width } = picked.getBoundingClientRect();
  move('mousedown', from);
  // The tile grows when the hold has been noticed. Only then do the moves begin.
  await expect.poll(() => picked.getBoundingClientRect().width).toBeGreaterThan(width); // lifted
  move('mousemove', { ...from, clientX: from.clientX + 20 });
  move('mousemove', to);
  move('mouseup', to, 0);
  // Labels follow the order, so the tile now called picture 1 must have settled where the dragged
  // one began.
  await expect.poll(() => middleOf('图片1')).toEqual(from);
  // 'a' goes from first to third place; 'b' and 'c' each move up by one, and 'd' stays.
  expect(await sent()).toEqual(['b', 'c', 'a', 'd'].map((image) => ({ image })));
});

test('a picture after a video is the one that its preview opens at', async () => {
  const { nativePublicModule } = NativeModules;
  const preview = vi.spyOn(nativePublicModule, 'previewImageOrVideo').mockReturnValue(undefined);
  const [first, second] = stored('a', 'b');
  await open({ attachments: [{ type: 'video', url: '/api/files/v' }, first, second] });
  await app.tap('图片3');
  // The second argument is JSON. The tapped tile is third, but the preview gets the two pictures
  // alone, so its position must count without the video.
  const { attachments, click_position } = JSON.parse(preview.mock.lastCall?.[1] as string);
  expect(attachments[click_position].url).toBe(second.url);
  expect(attachments).toHaveLength(2);
});

/**
 * Created outside the component, so the test can read both editors directly.
 */
const [upper, lower] = [createRef<AttachmentsEditor>(), createRef<AttachmentsEditor>()];
/**
 * Each editor offers a different kind, so the button names tell them apart. The text in the middle
 * unmounts the lower one.
 */
function TwoEditors() {
  const [isOpen, setOpen] = useState(true);
  return (
    <>
      <CommonEditAttachmentsView ref={upper} supportSelectTypes={['image']} />
      <Text onPress={() => setOpen(false)}>收起</Text>
      {isOpen && <CommonEditAttachmentsView ref={lower} supportSelectTypes={['video']} />}
    </>
  );
}

test('two editors on a page share the queue, and nothing else', async () => {
  // An editor that is closed has no ref left and reads as undefined, unlike an open one without
  // items, which gives an empty list.
  const states = () =>
    [upper, lower].map(({ current }) => current?.getAttachments().map(({ status }) => status));
  await openScreen(TwoEditors);
  const letThrough = app.hold('PUT /files');
  await add(await picture());
  // The picture's request must be under way and held before the video is added, so that the video
  // has to wait behind it.
  await expect.poll(() => app.requests('PUT /files')).toHaveLength(1);
  expect(states()).toEqual([['loading'], []]);

  pickOnPhone({ ...(await keepFile(await picture('gold'))), duration: 60 });
  await app.tap('视频');
  await app.tap('从相册选择');
  await app.sees('视频1');
  await delay(400); // it has been handed to the queue
  await app.tap('收起'); // takes its own video along, not the other's picture
  await letThrough();
  await expect.poll(states).toEqual([['success'], undefined]);
  // Still only the picture's request: the waiting video left the queue with its editor.
  expect(app.requests('PUT /files')).toHaveLength(1);
});
