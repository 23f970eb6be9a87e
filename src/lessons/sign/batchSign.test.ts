/*
 * Runs the batch sign page against the sample school and checks who ends up signed in. The tests
 * change the school's own lesson entries, before opening for what the page should load, or
 * afterwards for what a colleague does meanwhile. They then tap through the form and look at the
 * requests, the toasts and the same entries again.
 */
import { expect, test, vi } from 'vitest';
import { actOf } from '../../../school/books/act';
import { askLeave, lessonOn } from '../../../school/sample/stories';
import { drop } from '../../../school/timetable/settle';
import { mark } from '../../../school/timetable/signsBooks';
import { keepFile } from '../../../shell/modules/media/localFiles';
import { expectBalance } from '../../../test/expectBalance';
import { picture } from '../../../test/files';
import { app, openPage, school } from '../../../test/openPage';
import { SingleImagePickerModule } from '../../app/NativeUtils/modules';

const SIGN = 'POST /sign/batch_create';
const CHECK = 'POST /face_recognition/face/check.json';

/** On leave, and one with too little on the card; six have a registered face. */
async function open() {
  const lesson = lessonOn(school, 0, '少儿口才表达班');
  await openPage('lesson_batch_sign', { lesson_id: lesson.id });
  // Belongs to the loaded form, so the tests go on once the students are there.
  await app.sees('业绩归属');
  return lesson;
}

async function photograph() {
  const image = await keepFile(await picture());
  // Stands in for the native camera: the callback gets no error and the kept file. It has to be in
  // place before the tap.
  vi.spyOn(SingleImagePickerModule, 'showImagePicker').mockImplementation((_, callback) =>
    callback(null, image),
  );
  await app.tap('拍照签到');
}

test('whoever is on leave is only signed in on purpose, and short cards are asked about', async () => {
  const { students } = await open();
  // An entry of the school itself, not a copy, so `signed` can be read again after the request.
  const leave = students.find(({ tag }) => tag)!;
  await app.tap('批量签到');
  await app.sees('如下学员课卡已用完，是否继续签到？');
  await app.tap('继续签到');
  await app.windowClosed();
  expect(leave.signed).toBeFalsy();
  expect(students.filter(({ signed }) => signed).length).toBeGreaterThan(8);
  // The first request is answered with the question about used-up cards; the second repeats it
  // with the confirmation added and nothing else changed.
  const [first, second] = app.requests(SIGN);
  expect(second).toEqual({ ...first, confirm_sign: 1 });
  expect(second).toMatchObject({ opsign_user_id: 1 });
  expectBalance(school);
});

test('the photo chooses whom it shows, and goes with their signs', async () => {
  await open();
  await photograph();
  // The match has to be in before signing, or the request would carry the choice from before the
  // photo.
  await app.sees('张人脸，匹配');
  await app.tap('批量签到');
  await expect.poll(() => app.requests(SIGN)).toHaveLength(1);
  const [{ photo_image, student_ids }] = app.requests(SIGN);
  // The request names the photo by its key in the store, not by its address.
  expect(school.files.has(String(photo_image))).toBe(true);
  // The ids travel as one string with commas, so they are split into numbers before the lookup.
  const shown = String(student_ids).split(',').map(Number);
  expect(shown.every((id) => school.students.find((one) => one.id === id)?.face_photo)).toBe(true);
});

test('whom the photo shows keeps the mark of an earlier sign, and needs no other one', async () => {
  const { students } = lessonOn(school, 0, '少儿口才表达班');
  const known = students.filter(({ student }) => student.face_photo);
  // Has to happen before `open`, as the page reads the signs when it loads.
  for (const entry of known) entry.signed = true;
  await open();
  await photograph();
  await app.sees('张人脸，匹配');
  await app.sees('已签到');
  await app.tap('批量签到');
  await expect.poll(() => app.toasts).toEqual(['所选学员都已签到']);
});

test('who can’t be signed in is shown with the reason, but not to be chosen', async () => {
  const lesson = await open();
  await app.sees('正在休学');
  await app.tap('全选');
  // Three of the 16 have an obstacle and stay out, even when everybody is chosen.
  await app.sees('已选13名，共16名');
  // A suspended lesson bars each of its students. With nobody left to sign in, the page shows the
  // empty picture instead of the form.
  lesson.suspended = true;
  await openPage('lesson_batch_sign', { lesson_id: lesson.id });
  await app.sees('暂无可签到的学员');
  await openPage('lesson_detail', { lesson_id: lesson.id });
  // Seen first, so that the missing buttons below aren't just a page that is still loading.
  await app.sees('共16名');
  await app.misses('批量签到');
  await app.misses('发通知');
});

test('a failed check of the faces leaves the choice as it was', async () => {
  await open();
  const count = (await app.sees('已选')).textContent;
  // Set up before the photo is taken, since the check follows the upload.
  app.fail(CHECK, '识别失败');
  await photograph();
  await expect.poll(() => app.toasts).toEqual(['识别失败']);
  // The upload itself worked, so the card keeps the photo and offers another try.
  await app.sees('重新上传');
  expect((await app.sees('已选')).textContent).toBe(count);
});

test('whoever has asked for leave isn’t signed in before somebody has answered', async () => {
  const lesson = lessonOn(school, 0, '少儿口才表达班');
  // Neither signed nor tagged, so the open request is the one thing that keeps this student out.
  const { student } = lesson.students.find(({ signed, tag }) => !signed && !tag)!;
  askLeave(school, lesson, { student }, '发烧');
  await open();
  await app.sees('请假待处理');
  await app.tap('批量签到');
  await expect.poll(() => app.requests(SIGN)).toHaveLength(1);
  // Compared as whole ids: in the unsplit string, 1 would also be found within 12.
  expect(String(app.requests(SIGN)[0].student_ids).split(',')).not.toContain(`${student.id}`);
});

test('whom a colleague marks or takes off meanwhile isn’t signed in with the others, and is named', async () => {
  const lesson = await open();
  const { students } = lesson;
  // Picked before the changes below, so `others` holds students whom nobody touches.
  const [ill, gone, ...others] = students.filter(({ signed, tag }) => !signed && !tag);
  // The page is already open and its list is out of date from here on.
  mark(school, lesson, ill, '请假', 0, actOf());
  drop(school, lesson, gone);
  await app.tap('批量签到');
  await app.tap('继续签到');
  await app.windowClosed();
  expect(students.filter(({ signed }) => signed).length).toBeGreaterThan(7);
  expect(others.some(({ signed }) => signed)).toBe(true);
  expect(ill).toMatchObject({ tag: '请假', signed: false });
  const names = [ill, gone].map(({ student }) => student.name).join('、');
  // One toast names both, in the order of the list, whether marked or taken off.
  expect(app.toasts).toEqual([`${names}的状态已变化，未签到`]);
});

test('whom a colleague marks while the question is read isn’t signed in either', async () => {
  const lesson = await open();
  const ill = lesson.students.find(({ signed, tag }) => !signed && !tag)!;
  await app.tap('批量签到');
  await app.sees('如下学员课卡已用完，是否继续签到？');
  // Comes after the first request and before the confirmation, so a look at the list before the
  // question isn't enough.
  mark(school, lesson, ill, '请假', 0, actOf());
  await app.tap('继续签到');
  await app.windowClosed();
  expect(ill).toMatchObject({ tag: '请假', signed: false });
  expect(app.toasts).toEqual([`${ill.student.name}的状态已变化，未签到`]);
});
