/*
 * Drives the built app bundle on a simulated phone and checks what its pages show and where they
 * put it. Each test starts a phone of its own, opens pages as windows on it and waits for
 * `settled` before reading texts or places, since pages render through the phone's timers. At the
 * end `stop` cancels the timers still pending.
 */
import { expect, test } from 'vitest';
import { lessonOn } from '../../school/sample/stories';
import { SIZE } from './openScreen';
import { startPhone } from './startPhone';

test('a lesson gets a picture', async () => {
  const phone = startPhone();
  const { id: lesson_id } = lessonOn(phone.records, 0, '创意美术启蒙A班');
  const form = phone.open('edit_lesson_content', { lesson_id });
  await phone.settled();
  form.type('输入课节名称', '画彩虹');
  // `settled` can return after about 15 ms of quiet, so this pause runs on the test's own timer.
  await new Promise((over) => setTimeout(over, 300)); // a tap right after a page came counts as doubled
  form.tap('图片');
  await phone.settled();
  // The shell reports 0.5 and the page is to show 75%, so the text is not simply the raw progress.
  phone.tell('refreshUploadMediaProgress', {
    type: 'image',
    fileId: 'picked',
    status: 'loading',
    progress_value: 0.5,
  });
  await phone.settled();
  expect(form.texts()).toContain('75%');
  phone.stop();
  // Errors inside the app are collected here instead of thrown, so without this check the test
  // could pass although the app had failed.
  expect(phone.failures).toEqual([]);
});

test('a title is in the middle of the screen, or else fills the room between the buttons', async () => {
  const phone = startPhone();
  const title = '青屿教育集团徐汇校区的详细地址和交通方式';
  const tab = phone.open('classes', { isTab: true });
  const form = phone.open('update_org_info', { type: 'address', title });
  await phone.settled();

  const [short] = tab.places('班级');
  expect(short.x + short.width / 2).toBeCloseTo(SIZE.width / 2, 0);
  // Each text can be found in several places; the first one counts.
  const [[back], [long], [save]] = ['返回', title, '保存'].map(form.places);
  expect(long.x - (back.x + back.width)).toBe(4);
  expect(save.x - (long.x + long.width)).toBeLessThan(24); // around its text, the button is filled
  expect(save.x + save.width).toBeLessThan(SIZE.width);
  phone.stop();
});

test('a switch is beside the middle of its label', async () => {
  const phone = startPhone();
  const { id: lesson_id } = lessonOn(phone.records, 0, '创意美术启蒙A班');
  const form = phone.open('suspend_lesson', { lesson_id });
  await phone.settled();
  // Both the label and the switch answer to this text, one by showing it and one by its
  // accessibility label. A label at y 100 with height 20 and a switch at y 94 with height 32 both
  // have their middle at 110.
  const [label, toggle] = form.places('通知学员恢复上课').map(({ y, height }) => y + height / 2);
  expect(toggle).toBe(label);
  phone.stop();
});
