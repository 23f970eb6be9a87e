/*
 * Starts the app as a fresh installation, gives either answer to the consent question, and starts
 * it again to see what was remembered.
 */
import { expect, test, vi } from 'vitest';
import { app } from '../../../test/openPage';
import { startApp } from '../../../test/startApp';
import { nativePublicModule as shell } from '../../app/NativeUtils/modules';

/**
 * Reads the storage directly, where the keys stand behind the prefix tovrel:.
 */
const stored = (key: string) => localStorage.getItem(`tovrel:${key}`);

test('a new user agrees, looks at what the app does, and gets to the login for good', async () => {
  const initSDKs = vi.spyOn(shell, 'initSDKs');
  await startApp();
  await app.tap('《隐私政策》');
  await app.back();
  // Opening an agreement doesn't count as agreeing.
  expect(stored('init_sdks')).toBeNull();
  await app.tap('同意并继续');
  expect(initSDKs).toHaveBeenCalledWith('{}');
  await app.sees('点名签到');
  await app.sees('家校互动');

  await app.tap('进入Tovrel');
  await app.tap('取消'); // the login by one tap, which opens by itself
  await app.sees('手机号登录');
  await startApp();
  await app.tap('取消');
  await app.sees('手机号登录');
});

test('who does not agree leaves the app, and is asked again next time', async () => {
  // Does nothing here, so that the test can go on after the refusal.
  const leave = vi.spyOn(shell, 'exitAppProcess').mockImplementation(() => {});
  await startApp();
  await app.tap('暂不使用');
  expect(leave).toHaveBeenCalled();
  await startApp();
  await app.sees('温馨提示');
  // This user agreed but never went on to the login: the slides appear again, without the
  // question.
  await startApp({ init_sdks: 'agree' });
  await app.sees('进入Tovrel');
  expect(app.count('温馨提示')).toBe(0);
});
