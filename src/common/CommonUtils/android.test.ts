import { Alert, Platform } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { installNative } from '../../../shell/installNative';
import { toasts } from '../../../shell/modules/feedback';

const STORAGE = ['READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE'];
let granted: string[] = [];
let asked: string[] = [];
let refused = false;
const denied = vi.fn();
const called = vi.fn();

installNative(async () => new Response());
const { nativeModuleProxy } = globalThis as unknown as { nativeModuleProxy: object };
const short = (permission: string) => permission.replace('android.permission.', '');
// The inner object is replaced whole by the assignment, hence the spread that keeps its other
// functions.
Object.assign(nativeModuleProxy, {
  nativePublicModule: {
    ...(nativeModuleProxy as { nativePublicModule: object }).nativePublicModule,
    getSystem: () => 'android',
    showPermissionDenyPopup: denied,
    pushNative: (_: string, options: object) => called(options),
  },
  PermissionsAndroid: {
    checkPermission: async (permission: string) => granted.includes(short(permission)),
    requestPermission: async (permission: string) => {
      asked.push(short(permission));
      return refused ? 'denied' : 'granted';
    },
  },
});
/**
 * Static imports would be hoisted above the patch, and `IS_ANDROID` is a constant fixed when its
 * module loads.
 */
const { qxAlert } = await import('./qxAlert');
const { requestAlbum, requestPermissionAlert } = await import('./requestPermissionAlert');
const { callPhone } = await import('./callPhone');

/** The alerts shown, each answered with the button that `answer` names. */
let alerts: unknown[][] = [];
let answer = '确定';
// Presses the matching button at once, so a promise waiting for the answer goes on without a real
// dialog.
vi.spyOn(Alert, 'alert').mockImplementation((title, message, buttons) => {
  alerts.push([title, message, buttons]);
  buttons?.find(({ text }) => text === answer)?.onPress?.();
});

beforeEach(() => {
  [granted, asked, alerts, refused, answer] = [[], [], [], false, '确定'];
  // Emptied in place, because the array is shared with the module that exports it.
  toasts.length = 0;
  vi.clearAllMocks();
});

test('a picture is shared once the user knows why and allows it', async () => {
  expect(await requestAlbum()).toBe(true);
  expect(alerts[0][0]).toBe('Tovrel需要访问您的相册,用于图片分享');
  expect(asked).toEqual(['READ_MEDIA_IMAGES']);
});

test('older phones are asked for the storage', async () => {
  // Once is enough: the version is read a single time per request. "32" is below 33, so both
  // storage permissions stay as they are.
  vi.spyOn(Platform, 'Version', 'get').mockReturnValueOnce('32' as never);
  await requestAlbum();
  expect(asked).toEqual(STORAGE);
});

test('what is allowed already needs no words', async () => {
  granted = ['CALL_PHONE'];
  await callPhone('13800138000');
  expect(alerts).toEqual([]);
  expect(called).toHaveBeenCalledWith({ nativeName: 'calling_phone', phone_number: '13800138000' });
});

test('a refusal is taken, and the way to the settings shown', async () => {
  refused = true;
  await callPhone('13800138000');
  expect(denied).toHaveBeenCalledWith('tel');

  // Turning down the reason ends the request before the system is asked, so `asked` still holds
  // the one entry of the first call.
  answer = '取消';
  await callPhone('13800138000');
  expect(asked).toEqual(['CALL_PHONE']); // not asked again
  expect(called).not.toHaveBeenCalled();
});

test('nothing to ask for is a failure', async () => {
  expect(await requestPermissionAlert([], 'file')).toBe(false);
  expect(toasts).toEqual(['获取权限错误']);
});

// The first title has 9 characters and stays the heading; the second has 15, above the limit of
// 10, and moves to the message.
test('a long title is the message, and the buttons can turn around', () => {
  const buttons = [{ text: '取消' }, { text: '删除' }];
  qxAlert('确定删除这个班级?', buttons);
  qxAlert('删除后,相关班级的课程将置为空', buttons, true);
  expect(alerts).toMatchObject([
    ['确定删除这个班级?', undefined, buttons],
    ['', '删除后,相关班级的课程将置为空', [{ text: '删除' }, { text: '取消' }]],
  ]);
  // The turning works on a copy, so the caller's array keeps its order.
  expect(buttons[0].text).toBe('取消');
});
