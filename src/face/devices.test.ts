/*
 * Walks through binding a device and changing the scan settings, checking toasts, requests and the
 * simulated school's data.
 */
import '../../shell/modules/dialogs/actOnPhone';
import { expect, test } from 'vitest';
import { configOf } from '../../school/face/scanning';
import { app, openPage, school } from '../../test/openPage';

const STATUS = 'GET /face_recognition/face/device/bind_status';

// The first tap lacks a name and the second a password, hence two toasts and none about the
// network, which is filled in already. A forced failure of the status request must not end the
// polling, and going back must land on the device list. At the end the password must not be found
// in local storage.
test('a device binds itself, also after a failed look, and the form is not come back to', async () => {
  await openPage('face_device_list');
  await app.tap('绑定新设备');
  await app.tap('成功');
  await app.tap('生成设备激活码');
  await app.type('设备名', '后门');
  await app.tap('生成设备激活码');
  expect(app.toasts).toEqual(['请输入设备名称', '请输入WIFI密码']);
  await app.type('WIFI密码', 'geheim88');
  await app.tap('生成设备激活码');
  await app.sees('请出示给需要激活的设备');
  app.fail(STATUS);
  const device = school.faceDevices.at(-1)!;
  expect(device.code).toBeTruthy();
  device.bind_time = 0;
  await app.sees('绑定成功');
  expect(app.requests(STATUS).length).toBeGreaterThan(1);
  await app.back();
  await app.sees('后门');
  expect(school.files.has(device.code!)).toBe(false);
  expect(localStorage.length && JSON.stringify({ ...localStorage })).not.toContain('geheim88');
});

// 200 is over the limit, so 180 is kept, and it must still be there to save after the visit to the
// device page.
test('minutes that were typed survive a look at the devices', async () => {
  await openPage('face_scan_setting');
  await app.type('课节开始前', '200');
  expect(app.toasts).toEqual(['最大输入180']);
  await app.tap('设备管理');
  await app.sees('绑定新设备');
  await app.back();
  await app.tap('保存');
  await app.misses('保存');
  expect(configOf(school, 3)).toMatchObject({ lesson_begin_minute: 180, lesson_after_minute: 15 });
});
