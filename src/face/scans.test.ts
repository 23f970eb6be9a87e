/*
 * End-to-end tests of the scan pages, run against an in-memory school. Each one prepares the
 * school, makes a scan, then taps through the app by its visible texts and checks the screen, the
 * toasts or the school's own data. They cover announcing new scans, settling a failed one, binding
 * a scan to a lesson and releasing it, joining for once, and having no device.
 */
import { beforeEach, expect, test } from 'vitest';
import { configOf, scanFace } from '../../school/face/scanning';
import { lessonOn } from '../../school/sample/stories';
import { placeOf } from '../../school/timetable/lessons';
import { expectBalance } from '../../test/expectBalance';
import { app, logIn, openPage, school } from '../../test/openPage';

const NEWS = '有新的刷脸记录，点击刷新';
const GET_NEW = 'GET /face_recognition/face_scan_record/get_new';

beforeEach(() => {
  logIn();
  // Vitest runs a function returned from beforeEach as cleanup, so the balance is checked after
  // every test, not before.
  return () => expectBalance(school);
});

/** Somebody whom no device has seen yet, in a lesson of today that they can be signed in to. */
function comer() {
  const lesson = lessonOn(school, 0, 'Scratch创意编程1班');
  // The student must be unsigned, untagged and have a card, or the later sign-in and payment steps
  // would not apply. If the sample has none, the destructuring throws at once.
  const { student } = lesson.students.find(({ signed, tag, card }) => !signed && !tag && card)!;
  // A name of its own lets the tests find this student by text alone.
  student.name = '甲小满';
  return { lesson, student };
}

test('scans are announced while it is today, also after a poll has failed', async () => {
  const { student } = comer();
  await openPage('face_scan_record_list');
  await app.sees('今天');
  // Set before the scan, so a poll fails first and the news has to come from a later one. The
  // empty toasts below show that the failure stays silent.
  app.fail(GET_NEW);
  scanFace(school, 3, student, { isClear: false });
  await app.tap(NEWS);
  await app.sees('甲小满');
  await app.misses(NEWS);
  expect(app.toasts).toEqual([]);

  await app.tap('今天');
  await app.tap('昨天');
  await app.sees('暂无刷脸记录');
  // On yesterday's records polling should rest: the count is taken, a new scan is made, and after
  // 2500 ms no further request may have been sent.
  const asked = app.requests(GET_NEW).length;
  scanFace(school, 3, student);
  await new Promise((over) => setTimeout(over, 2500));
  expect(app.requests(GET_NEW)).toHaveLength(asked);
});

test('a failed scan is settled in a few taps, and its filter stays in sight', async () => {
  // Emptied so that the filter reads exactly 异常1 after the one unclear scan.
  school.faceScans = [];
  const scan = scanFace(school, 3, comer().student, { isClear: false });
  await openPage('face_scan_record_list');
  await app.tap('异常1');
  await app.tap('甲小满');
  await app.tap('处理');
  // Submitted twice too early: first without a status, then without a note. Each gives its own
  // toast, in that order.
  await app.tap('确定');
  await app.tap('无效');
  await app.tap('确定');
  expect(app.toasts).toEqual(['请选择修改的状态', '请填写备注']);
  await app.type('备注', '姐姐刷的');
  await app.tap('发送通知');
  app.fail('POST /face_recognition/face_scan_record/change_status.json', '网络繁忙');
  await app.tap('确定');
  await expect.poll(() => app.toasts.at(-1)).toBe('网络繁忙');
  await app.tap('确定'); // what was typed is still there
  await app.sees('无效刷脸');
  expect(scan).toMatchObject({ status: 'invalid', note: '姐姐刷的' });
  expect(school.messages.at(-1)?.text).toContain('甲小满的刷脸记录已作废');

  await app.back();
  await app.sees('暂无刷脸记录');
  // Back on the list the filter is still on, so the settled scan is hidden and the count is 0.
  // Tapping the filter again lifts it, and the student reappears.
  await app.tap('异常0');
  await app.sees('甲小满');
});

test('a scan signs in to a lesson, and lets go of it again', async () => {
  const { lesson, student } = comer();
  const { id: face_scan_record_id } = scanFace(school, 3, student);
  await openPage('face_scan_record_detail', { face_scan_record_id });
  await app.sees('未找到关联课节');
  await app.tap('关联课节签到');
  await app.tap('Scratch创意编程1班');
  await app.sees('签到成功');
  // Checked in the school's data as well, since the text on screen alone wouldn't prove the
  // sign-in was stored.
  expect(placeOf(lesson, student)?.signed).toBe(true);

  await app.tap('Scratch创意编程1班');
  await app.tap('进入签到详情');
  await app.tap('刷脸记录');
  await app.tap('Scratch创意编程1班');
  await app.tap('取消关联并去撤销签到');
  await app.sees('未找到关联课节');
  expect(placeOf(lesson, student)?.signed).toBe(false);
});

test('whoever comes for once joins the lesson, pays, and is signed in by the scan', async () => {
  const { student } = comer();
  // Another lesson of the same day than the student's own, which is why the app warns of a clash
  // before the join goes through.
  const lesson = lessonOn(school, 0, '创意美术进阶B班');
  const { id: face_scan_record_id } = scanFace(school, 3, student);
  await openPage('face_scan_record_detail', { face_scan_record_id });
  await app.tap('关联课节签到');
  await app.tap('临时上课');
  await app.tap('创意美术进阶B班');
  await app.sees('选择所用课卡');
  await app.tap('剩余');
  await app.tap('确定');
  await app.tap('仍然提交'); // their own lesson is at the same time
  await app.sees('签到成功');
  expect(placeOf(lesson, student)).toMatchObject({ signed: true, have_temp_class: true });
});

test('an org without a device is told how to get one, even where none can be set up', async () => {
  school.faceDevices = [];
  // Drops the config that configOf finds for 3, so that activating a device fails with the toast
  // below, and the settings entry is expected to be absent.
  school.faceConfigs = school.faceConfigs.filter((one) => one !== configOf(school, 3));
  await openPage('face_scan_record_list');
  await app.tap('去激活设备');
  expect(app.toasts).toEqual(['当前机构初始化设备失败，请联系客服初始化']);
  expect(app.count('刷脸设置')).toBe(0);
});
