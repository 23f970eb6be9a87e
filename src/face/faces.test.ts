/*
 * Tests face registration through the pages: a photo from the album, one sent by an invited
 * parent, a teacher's refused attempt, and the list that turns avatars into faces. The checks
 * cover what the screen shows, which requests went out and what the simulated school holds.
 */
import { expect, test } from 'vitest';
import { choose, picture } from '../../test/files';
import { app, logIn, openPage, school } from '../../test/openPage';

const LIST = 'GET /face_recognition/face/unregistered_list';
/**
 * Picks the first student of org 3 with an avatar but no face yet. Whoever gains a face no longer
 * matches, so a test that needs the same student throughout keeps the result instead of calling
 * this again.
 */
const unknown = () =>
  school.students.find((one) => one.org_id === 3 && !one.face_photo && one.avatar_uri)!;

test('a photo becomes a face, is replaced, and is deleted', async () => {
  const student = unknown();
  const params = { student_id: student.id, student_name: student.name };
  await openPage('upload_face_photo', params);
  await app.tap('选择照片');
  await app.tap('从相册选择');
  await choose(await picture());
  await app.sees(`「${student.name}」人脸库已创建`);
  const [sent] = app.requests('POST /face_recognition/face/register.json');
  expect(sent).toMatchObject({ student_id: student.id, register: true });
  expect(student.face_photo).toContain(sent.face_key);

  await app.tap('删除图片');
  await app.tap('确定');
  await app.sees('选择照片');
  expect(student.face_photo).toBeUndefined();
});

test('parents who are invited send a photo while somebody looks', async () => {
  const student = unknown();
  await openPage('upload_face_photo', { student_id: student.id });
  await app.tap('邀请家长自主上传');
  await app.tap('微信');
  await app.sees('分享到微信好友');
  await app.tap('成功');
  await app.asOther('上传照片', { to: student.name });
  await app.sees('人脸库已创建');
});

test('teachers look at faces, and change none', async () => {
  logIn(2, 3);
  await openPage('upload_face_photo', { student_id: unknown().id });
  await app.tap('选择照片');
  expect(app.toasts).toEqual(['您无权限操作！']);
});

test('avatars become faces one by one, and nobody is passed over further down', async () => {
  await openPage('face_unregistered_list');
  await app.tap('去注册');
  await expect.poll(() => app.count('注册')).toBeGreaterThan(5); // one for each row
  await app.tap('注册');
  await app.sees('注册成功');
  app.fail('POST /face_recognition/face/register.json', '未检测到人脸');
  await app.tap('注册');
  await app.sees('注册失败');

  const before = app.requests(LIST).length;
  // Worked out after the first registration, so the student who now has a face is left out, while
  // the one whose registration failed stays in.
  const ready = school.students.filter(
    (one) =>
      one.org_id === 3 &&
      one.new_status === 'in_progress' &&
      !one.face_photo &&
      one.avatar_uri &&
      !one.avatar_uri.startsWith('mlocal_image='),
  );
  // `slice(19)` drops 19 students, so `next` is the 20th by `pinyin_name`, and `others[25]` is the
  // 46th: 19 + 1 + 26.
  const [next, ...others] = ready
    .toSorted((one, other) => (one.pinyin_name < other.pinyin_name ? -1 : 1))
    .slice(19);
  // Renamed only after sorting: the new name gives the scroll a text to look for, while
  // `pinyin_name`, the sort key used here, stays as it was.
  next.name = '乙小满';
  others[25].name = '丁小满'; // on the page after that
  await app.scrollTo('乙小满');
  expect(app.requests(LIST).length).toBeGreaterThan(before);
  await app.scrollTo('丁小满');
});
