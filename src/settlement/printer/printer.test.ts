/*
 * Drives the printer pages through the whole app with a simulated printer: finding, connecting,
 * printing, losing the connection and changing the settings. The tests share helpers that open a
 * receipt and work the printer below the app. They watch toasts, the cached device id and the
 * paper, and poll for what happens asynchronously.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { app, logIn, openPage, school } from '../../../test/openPage';
import { bluetoothModule } from '../../app/NativeUtils/modules';

beforeEach(() => logIn());

/**
 * The order must have a note, since the last test waits for it to appear on the receipt.
 */
const openReceipt = () => {
  const order = school.orders.find((one) => one.org_id === 3 && one.delivered && one.note)!;
  return openPage('printer_index', { student_order_id: order.id });
};
const paper = () => document.querySelector('.strip')?.textContent ?? '';

/** Below the app, the printer is a line that opens. */
async function atPrinter(deed: string) {
  // Opened only when closed, as another tap on the line would shut it again.
  if (!document.querySelector('details[open]')) await app.tap('手边的打印机');
  await app.tap(deed);
}

test('a printer is found, prints the receipt once, and is known the next time', async () => {
  await openReceipt();
  await app.tap('未连接打印设备，手动连接');
  await app.tap('小票打印机');
  // The id is cached only after the connection stands, so this wait keeps the test from going back
  // too early.
  await expect.poll(() => localStorage.getItem('tovrel:connected_bluetooth_id')).toMatch(/01$/);
  await app.back();
  await app.tap('打印');
  await expect.poll(() => app.toasts).toContain('打印任务发送成功');
  // A second copy on the paper would give two matches.
  await expect.poll(() => paper().match(/凭证类型/g)).toHaveLength(1);
  await atPrinter('撕下小票');

  await app.back();
  await openReceipt();
  await app.sees('已连接设备:小票打印机，点击更换设备');
  await atPrinter('关手机蓝牙');
  await app.sees('Tovrel检测到设备蓝牙未打开，请前往打开');
});

test('a printer that is chosen while the page still looks for it stays connected', async () => {
  const { connect } = bluetoothModule;
  const id = 'DC:0D:30:00:58:01';
  localStorage.setItem('tovrel:connected_bluetooth_id', id);
  const late = Promise.withResolvers<void>();
  // Holds back the first connection attempt until `late` resolves; later attempts go straight to
  // the real `connect`.
  const looks = vi
    .spyOn(bluetoothModule, 'connect')
    .mockImplementationOnce((...asked) => late.promise.then(() => connect(...asked)));
  await openReceipt();
  // The first call is the page's own attempt with the cached id, the second comes from the tap on
  // the list.
  await expect.poll(() => looks.mock.calls.length, { timeout: 3000 }).toBe(1);
  await app.tap('未连接打印设备，手动连接');
  await app.tap('小票打印机');
  await expect.poll(() => looks.mock.calls.length).toBe(2);
  // The tapped connection finishes before the older attempt is let go, so the older one ends last
  // and could disturb it.
  await looks.mock.results[1].value;
  late.resolve();
  await looks.mock.results[0].value;
  await app.back();
  await app.tap('打印');
  await expect.poll(() => app.toasts).toContain('打印任务发送成功');
  await atPrinter('撕下小票');
});

test('a printer is connected again after Bluetooth was off', async () => {
  await openReceipt();
  await app.tap('未连接打印设备，手动连接');
  await app.tap('小票打印机');
  await atPrinter('关手机蓝牙');
  await app.tap('蓝牙已关闭');
  await app.tap('打开蓝牙');
  // This tap connects only because the list cleared its selected id when Bluetooth went off;
  // otherwise `connect` would return early for the same id.
  await app.tap('小票打印机');
  await expect.poll(() => bluetoothModule.isConnected('DC:0D:30:00:58:01')).toBe(true);
  await app.back();
  await app.sees('已连接设备:小票打印机，点击更换设备');
});

test('a printer that was switched off is noticed, and so is one that is none', async () => {
  await openReceipt();
  await app.tap('未连接打印设备，手动连接');
  await app.tap('小票打印机');
  await expect.poll(() => localStorage.getItem('tovrel:connected_bluetooth_id')).toMatch(/01$/);
  // The page still holds the device, so the print button stays enabled and the check at the press
  // has to notice the loss.
  await atPrinter('关打印机');
  await app.back();
  await app.tap('打印');
  await expect.poll(() => app.toasts).toContain('设备已断开连接');
  await app.tap('未连接打印设备，手动连接');
  await app.tap('教室音箱');
  // The loudspeaker connects and is cached like a printer; that it takes no print data shows only
  // when printing looks for a place to write to.
  await expect.poll(() => localStorage.getItem('tovrel:connected_bluetooth_id')).toMatch(/02$/);
  await app.back();
  await app.tap('打印');
  await expect.poll(() => app.toasts).toContain('该设备不支持打印');
  await atPrinter('开打印机');
});

test('what the org prints besides shows on the receipt at once', async () => {
  await openReceipt();
  await app.misses('备注：');
  await app.tap('打印配置');
  // The failed save has to leave the switch off. Otherwise the second tap would turn it off
  // instead of on, and the note would be absent at the end.
  app.fail('POST /org/print/setting_edit.json', '网络繁忙');
  await app.tap('显示备注');
  await expect.poll(() => app.toasts).toContain('网络繁忙');
  await app.tap('显示备注');
  await app.tap('欢迎语');
  await app.type('请输入欢迎语', '期待再见');
  await app.tap('确定');
  await app.sees('期待再见');
  await app.back();
  await app.sees('备注：');
  await app.sees('期待再见');
});
