/*
 * Checks the read-only view of attachments in a rendered screen, and the sizing of its tiles by
 * calling the function directly. Most screen tests go through one helper, which puts a spy in
 * place of the preview and hands it back. Player events are emitted by hand, so no sound has to
 * play.
 */
import { expect, test, vi } from 'vitest';
import { app, openScreen } from '../../../test/openPage';
import type { AttachmentItem } from './AttachmentItem';
import { AttachmentsView } from './AttachmentsView';
import { getImageVideoWH } from './getImageVideoWH';

const item = (type: AttachmentItem['type'], key: number | string): AttachmentItem => ({
  type,
  url: `/api/files/${key}`,
});

/**
 * The fixed maxWidth lets tiles appear without waiting for a layout to be measured. The returned
 * spy takes the taps that would otherwise open a preview.
 */
async function show(attachments: AttachmentItem[]) {
  const didClick = vi.fn();
  await openScreen(() => (
    <AttachmentsView attachments={attachments} maxWidth={300} didClick={didClick} />
  ));
  return didClick;
}

test('nine tiles stand for all, until the ninth is tapped', async () => {
  const images = Array.from({ length: 12 }, (_, key) => item('image', key));
  const didClick = await show(images);
  // Twelve pictures less nine tiles leave three hidden. Tapping the ninth only unfolds, which is
  // why the spy must still be untouched afterwards.
  await app.sees('+3');
  await app.tap('图片9');
  await app.misses('+3');
  expect(didClick).not.toHaveBeenCalled();
  await app.tap('图片12');
  expect(didClick).toHaveBeenCalledWith('image', images, 11);
});

test('a picture is counted among pictures', async () => {
  const [video, first, second] = [item('video', 'v'), item('image', 1), item('image', 2)];
  const file = { ...item('file', 'f'), name: '课件.pdf' };
  const didClick = await show([file, video, first, second]);
  // Labels count all tiles, the index counts pictures only: the third tile, after a video, is the
  // second picture, so index 1.
  await app.tap('图片3');
  await app.tap('视频1');
  await app.tap('课件.pdf');
  expect(didClick.mock.calls).toEqual([
    ['image', [first, second], 1],
    ['video', video, 0],
    ['file', file, 0],
  ]);
});

test('while the length of a stored video is asked for, the user sees it and opens one preview', async () => {
  const video = { ...item('video', 'v'), file_key: 'v' };
  const letThrough = app.hold('POST /oss/get_video_info.json');
  // No didClick here, so the tap takes the real way to the preview and its request.
  await openScreen(() => <AttachmentsView attachments={[video]} maxWidth={300} />);
  await app.tap('视频1');
  await app.sees('加载中');
  await letThrough();
  await app.sees('关闭');
  await app.misses('加载中');
});

// 60 is the edge: minutes are split off only above it.
test.for([
  [9, '9"'],
  [60, '60"'],
  [65, `1'5"`],
] as const)('%i seconds read %s', async ([duration, text]) => {
  await show([{ ...item('audio', 'a'), duration }]);
  await app.sees(text);
});

test('a recording shows where the player is, and lets a finger move it', async () => {
  await show([item('audio', 'a'), item('audio', 'b')]);
  await app.sees('播放');
  const { emit } = await import('../../app/events');
  const { SoundManager } = await import('../../app/SoundManager');
  // Replaces the real call, so only the position handed over is checked.
  const moved = vi.spyOn(SoundManager, 'onSlidingComplete').mockReturnValue();

  // The key is an empty playAudioKey followed by the place among the recordings.
  emit('audioPlayer', { audioKey: ',idx:0', status: 'playing', progress: 0.5 });
  await app.sees('暂停');
  const knob = await app.sees('播放进度');
  const drag = (type: string, clientX: number) =>
    knob.dispatchEvent(new MouseEvent(type, { clientX, buttons: 1, bubbles: true }));
  const slide = () => {
    drag('mousedown', 100);
    drag('mousemove', 110);
    drag('mousemove', 118);
    drag('mouseup', 118);
    return moved.mock.calls;
  };
  // The whole drag is repeated until one has been taken, and exactly one call may have been made
  // by then.
  await expect.poll(slide).toEqual([[0.7]]); // a knob that has just been drawn may not listen yet

  // Both recordings hear this event. The first finds a foreign key and falls back to idle, so one
  // pause button and one slider remain.
  emit('audioPlayer', { audioKey: ',idx:1', status: 'playing' });
  await expect.poll(() => [app.count('暂停'), app.count('播放进度')]).toEqual([1, 1]);
  emit('audioPlayer', { audioKey: '' });
  await app.misses('暂停');
});

/**
 * Gives each tile as "width x height", rounded, since thirds of a width are seldom whole.
 */
const sides = (count: number, width: number, picture = {}) =>
  Array.from({ length: count }, (_, index) => {
    const tile = getImageVideoWH(count, index, width, picture);
    return [tile.width, tile.height].map((side) => Math.round(Number(side))).join('x');
  });

test('tiles fill the width, the larger ones first', () => {
  expect(sides(1, 200, { width: 300, height: 600 })).toEqual(['50x100']);
  expect(sides(1, 200)).toEqual(['100x100']);
  // Two tiles of 150 and a gap of 2 make 302. Three in a row have two gaps, so 298 / 3 gives 99.
  expect(sides(2, 302)).toEqual(['150x150', '150x150']);
  expect(sides(3, 302)).toEqual(['200x200', '100x99', '100x99']);
  expect(sides(4, 302)).toEqual(Array(4).fill('150x150'));
  expect(sides(5, 302)).toEqual([...Array(2).fill('150x150'), ...Array(3).fill('99x99')]);
  expect(sides(6, 304)).toEqual(Array(6).fill('100x100'));
  expect(sides(7, 302)).toEqual([...Array(4).fill('150x150'), ...Array(3).fill('99x99')]);
});

test.for([
  [2, ['TopLeft BottomLeft', 'TopRight BottomRight']],
  [3, ['TopLeft BottomLeft', 'TopRight', 'BottomRight']],
  [4, ['TopLeft', 'TopRight', 'BottomLeft', 'BottomRight']],
  [5, ['TopLeft', 'TopRight', 'BottomLeft', '', 'BottomRight']],
  [6, ['TopLeft', '', 'TopRight', 'BottomLeft', '', 'BottomRight']],
] as const)('the outer corners of %i tiles are round', ([count, corners]) => {
  // Collects the corner names from the style keys. A key that names no corner gives an empty list,
  // which flatMap drops, so a tile without round corners reads as an empty string.
  const rounded = corners.map((_, index) =>
    Object.keys(getImageVideoWH(count, index, 300))
      .flatMap((name) => /^border(.+)Radius$/.exec(name)?.[1] ?? [])
      .join(' '),
  );
  expect(rounded).toEqual(corners);
});
